import { distinctUntilChanged, interval, map, merge, type Observable, skip, startWith } from 'rxjs';

/** Reports each new day, also one that came while the device slept. */
export function dayChange(resumed: Observable<unknown>): Observable<string> {
  return merge(interval(30_000), resumed).pipe(
    startWith(0),
    map(() => new Date().toDateString()),
    distinctUntilChanged(),
    skip(1),
  );
}
