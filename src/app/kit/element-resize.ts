import { Observable } from 'rxjs';

/** Emits each time the element changes size, its first size included. */
export function observeResize(element: Element): Observable<void> {
  return new Observable((subscriber) => {
    const observer = new ResizeObserver(() => subscriber.next());
    observer.observe(element);
    return () => observer.disconnect();
  });
}
