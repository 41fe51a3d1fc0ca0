import { DestroyRef, ElementRef, inject } from '@angular/core';

/**
 * Follows the pages around the component that is being created. A page that the user has left stays alive, but nothing in
 * it is drawn any more: what it opens over the screen could not be closed by its own buttons.
 */
export function onPageEvent(
  event: 'ionViewWillEnter' | 'ionViewDidEnter' | 'ionViewWillLeave' | 'ionViewDidLeave',
  act: (page: Element) => void,
): void {
  const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  const listen = ({ target }: Event) => {
    const page = target as Element;
    if (page.contains(host)) act(page);
  };
  // The events of a page don't bubble.
  document.addEventListener(event, listen, { capture: true });
  inject(DestroyRef).onDestroy(() => document.removeEventListener(event, listen, { capture: true }));
}
