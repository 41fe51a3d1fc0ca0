import { type OverlayRef } from '@angular/cdk/overlay';

/** One opened full-screen screen. The screen itself can inject it. */
export class TquiModalRef {
  constructor(readonly overlayRef: OverlayRef) {}

  /** It keeps what the user is doing on it. */
  hide(isHidden: boolean): void {
    this.overlayRef.hostElement.style.display = isHidden ? 'none' : '';
  }

  /** Removes the screen; nothing else does, not even leaving the page below it. */
  close(): void {
    this.overlayRef.dispose();
  }
}
