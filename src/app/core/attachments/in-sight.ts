import {
  defer,
  distinctUntilChanged,
  EMPTY,
  filter,
  map,
  merge,
  NEVER,
  Observable,
  startWith,
  switchMap,
  takeWhile,
  tap,
} from 'rxjs';
import { observeResize } from '../../kit/element-resize';

export const isDisplayed = (element: Element): boolean => element.getClientRects().length > 0;

/** False while the page of an element is hidden behind another one. Ends when the element has been taken away. */
export const isShown = (element: Element): Observable<boolean> =>
  observeResize(element).pipe(
    startWith(undefined),
    takeWhile(() => element.isConnected, true),
    map(() => isDisplayed(element)),
    distinctUntilChanged(),
  );

/** Runs a stream for as long as an element is shown, and again from its start when it comes back. */
export const whileShown = <T>(element: Element, stream: Observable<T>): Observable<T> =>
  isShown(element).pipe(switchMap((isShown) => (isShown ? stream : element.isConnected ? NEVER : EMPTY)));

/** "ahead" is what the user has yet to scroll to; "passed" what they have left behind, by scrolling or with its page. */
export type Sight = 'seen' | 'ahead' | 'passed';

export const sightOf = (element: Element): Observable<Sight> =>
  defer(() => {
    let isInView: boolean | undefined;
    let wasSeen = false;
    const changes = merge(
      observeView(element).pipe(tap((inView) => (isInView = inView))),
      // Of an element out of view nobody hears that its page has been hidden.
      observeResize(element),
    );
    return changes.pipe(
      filter(() => isInView !== undefined),
      map((): Sight => {
        if (!isDisplayed(element)) return 'passed';
        wasSeen ||= !!isInView;
        return isInView ? 'seen' : wasSeen ? 'passed' : 'ahead';
      }),
      distinctUntilChanged(),
    );
  });

const observeView = (element: Element): Observable<boolean> =>
  new Observable((listener) => {
    const observer = new IntersectionObserver((entries) => listener.next(entries.at(-1)!.isIntersecting));
    observer.observe(element);
    return () => observer.disconnect();
  });
