import { DestroyRef, ElementRef, inject } from '@angular/core';

/**
 * Follows the page around the component that is being created. A page that the user has left stays alive, but nothing in
 * it is drawn any more: what it opens over the screen could not be closed by its own buttons.
 */
export function onPageEvent(
  event: 'ionViewDidEnter' | 'ionViewWillLeave' | 'ionViewDidLeave',
  act: () => void,
): void {
  const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  const listen = ({ target }: Event) => {
    if ((target as Node).contains(host)) act();
  };
  // The events of a page don't bubble.
  document.addEventListener(event, listen, { capture: true });
  inject(DestroyRef).onDestroy(() => document.removeEventListener(event, listen, { capture: true }));
}
