import { DestroyRef, ElementRef, inject, Service } from '@angular/core';
import { Platform } from '@ionic/angular/platform';
import { isOnScreen } from './is-on-screen';

interface WayOut {
  readonly host: Element;
  readonly leave: () => unknown;
}

/** What the back button of an Android phone does. */
@Service()
export class PhoneBack {
  private readonly platform = inject(Platform);
  /** In the order in which their components were created: a detail after its page. */
  private readonly waysOut = new Set<WayOut>();

  /** Before the toolkit goes back in history, after it has closed its own menu and sheets. */
  listen(): void {
    this.platform.backButton.subscribeWithPriority(1, (next) => this.press(next));
  }

  add(way: WayOut): () => void {
    this.waysOut.add(way);
    return () => this.waysOut.delete(way);
  }

  /** Nothing moves beneath an open sheet or dialog, in which something may have been typed or signed. */
  private press(next: () => void): void {
    const sheet = [...document.querySelectorAll('[role=dialog]')].findLast(isOnScreen);
    const way = [...this.waysOut].findLast(
      ({ host }) => isOnScreen(host) && (!sheet || sheet.contains(host)),
    );
    if (way) way.leave();
    else if (!sheet) next();
  }
}

/**
 * While this component is on screen, the phone's back button takes its way out, like the arrow in its header. To be
 * called while a page, a detail or a viewer is created.
 */
export function onPhoneBack(leave: () => unknown): void {
  const host = inject<ElementRef<Element>>(ElementRef).nativeElement;
  inject(DestroyRef).onDestroy(inject(PhoneBack).add({ host, leave }));
}
