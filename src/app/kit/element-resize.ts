import { type ChangeDetectorRef } from '@angular/core';
import { Observable, tap } from 'rxjs';

/** Emits each time the element changes size, its first size included. */
export function observeResize(element: Element): Observable<void> {
  return new Observable((subscriber) => {
    const observer = new ResizeObserver(() => subscriber.next());
    observer.observe(element);
    return () => observer.disconnect();
  });
}

/** `observeResize` for a component: its view is checked after each emission. */
export function elementResizeStream(element: Element, changeDetector: ChangeDetectorRef): Observable<void> {
  return observeResize(element).pipe(tap(() => changeDetector.markForCheck()));
}
