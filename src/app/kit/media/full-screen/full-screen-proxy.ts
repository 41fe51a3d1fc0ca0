import { type Binding, DestroyRef, Directive, inject, type Type } from '@angular/core';
import { ModalService } from '../../core/modal/modal.service';
import { onPageEvent } from '../../core/overlay/on-page-event';
import { type TquiModalRef } from '../../core/modal/tqui-modal-ref';

/**
 * Stands in a page for a screen that covers the page. The page binds the proxy's inputs and outputs and opens the
 * screen through it; when the page goes away, its screen goes too.
 */
@Directive()
export abstract class FullScreenProxy<Screen extends object> {
  private readonly modalService = inject(ModalService);
  private opened: { ref: TquiModalRef; screen: Screen } | null = null;

  constructor() {
    inject(DestroyRef).onDestroy(this.dismissModal);
    onPageEvent('ionViewWillLeave', () => this.makeWay());
    onPageEvent('ionViewDidEnter', () => this.opened?.ref.hide(false));
  }

  /** The open screen, or null. */
  get modal(): Screen | null {
    return this.opened?.screen ?? null;
  }

  readonly dismissModal = (): void => {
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
    return screen;
  }
}
