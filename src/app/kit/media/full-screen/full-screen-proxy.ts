import { type Binding, DestroyRef, Directive, ElementRef, inject, type Type } from '@angular/core';
import { delay, type Subscription } from 'rxjs';
import { ModalService } from '../../core/modal/modal.service';
import { onPageEvent } from '../../core/overlay/on-page-event';
import { type TquiModalRef } from '../../core/modal/tqui-modal-ref';
import { observeResize } from '../../element-resize';

/**
 * Stands in a page for a screen that covers the page. The page binds the proxy's inputs and outputs and opens the
 * screen through it; when the page goes away, its screen goes too.
 */
@Directive()
export abstract class FullScreenProxy<Screen extends object> {
  private readonly modalService = inject(ModalService);
  private readonly place = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private opened: { ref: TquiModalRef; screen: Screen } | null = null;
  private placeChanges: Subscription | undefined;

  constructor() {
    inject(DestroyRef).onDestroy(this.dismissModal);
    onPageEvent('ionViewWillLeave', () => this.makeWay());
    onPageEvent('ionViewDidEnter', () => this.followPlace());
  }

  /** The open screen, or null. */
  get modal(): Screen | null {
    return this.opened?.screen ?? null;
  }

  readonly dismissModal = (): void => {
    this.placeChanges?.unsubscribe();
    this.place.style.cssText = '';
    this.opened?.ref.close();
    this.opened = null;
  };

  /** For the page to which a notification leads. The screen is there again when the user comes back. */
  protected makeWay(): void {
    this.opened?.ref.hide(true);
  }

  /** Opens the screen, in place of one that is still open, with the proxy's signals and outputs bound to it. */
  protected open(type: Type<Screen>, bindings: Binding[]): Screen {
    this.dismissModal();
    const [ref, screen] = this.modalService.open(type, bindings);
    this.opened = { ref, screen };
    // Nobody hears that an element is hidden which has no size.
    this.place.style.cssText = 'position: absolute; width: 1px; height: 1px';
    this.placeChanges = observeResize(this.place)
      .pipe(delay(0))
      .subscribe(() => this.followPlace());
    return screen;
  }

  /** A record that stands in place of its page comes and goes without an event of the page. Some proxies stand in none. */
  private followPlace(): void {
    if (this.place.isConnected && !this.place.getClientRects().length) this.makeWay();
    else this.opened?.ref.hide(false);
  }
}
