import { ApplicationRef, type IdleService, inject, Service } from '@angular/core';
import { NavigationEnd, Router } from '@angular/router';
import {
  debounceTime,
  filter,
  finalize,
  first,
  merge,
  Observable,
  shareReplay,
  type Subscription,
  switchMap,
  take,
  timer,
} from 'rxjs';

/** Milliseconds without an open request or navigation after which the first page has what it shows. */
const quiet = 200;
/** A slow server holds up what is fetched ahead for no longer. */
const patience = 10_000;
const idleAtLatest = 1000;

/**
 * Tells all that is fetched ahead when the device has nothing else to do. Never before the first page shows: a device
 * that only waits for an answer looks idle, and would still be busy when the answer comes.
 */
@Service()
export class SpareTime implements IdleService {
  private readonly isStable = inject(ApplicationRef).isStable;
  private readonly requests = new Map<number, Subscription>();
  private lastId = 0;

  readonly firstPageShown = inject(Router).events.pipe(
    first((event) => event instanceof NavigationEnd),
    switchMap(() => merge(this.isStable.pipe(debounceTime(quiet), filter(Boolean)), timer(patience))),
    take(1),
    shareReplay(1),
  );

  constructor() {
    this.firstPageShown.subscribe();
  }

  /** Emits once. */
  idle(options?: IdleRequestOptions): Observable<IdleDeadline | undefined> {
    return this.firstPageShown.pipe(
      switchMap(() => nextIdle(options)),
      take(1),
    );
  }

  requestOnIdle(callback: (deadline?: IdleDeadline) => void, options?: IdleRequestOptions): number {
    const id = ++this.lastId;
    const request = this.idle(options).pipe(finalize(() => this.requests.delete(id)));
    this.requests.set(id, request.subscribe(callback));
    return id;
  }

  cancelOnIdle(id: number): void {
    this.requests.get(id)?.unsubscribe();
  }
}

/** Not every web view tells when it is idle, and one that draws nothing new may keep it to itself. */
function nextIdle(options?: IdleRequestOptions): Observable<IdleDeadline | undefined> {
  return new Observable((subscriber) => {
    if (!('requestIdleCallback' in globalThis)) return timer(0).subscribe(() => subscriber.next(undefined));
    const id = requestIdleCallback((deadline) => subscriber.next(deadline), {
      timeout: idleAtLatest,
      ...options,
    });
    return () => cancelIdleCallback(id);
  });
}
