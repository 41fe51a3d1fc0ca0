import { type OverlayRef } from '@angular/cdk/overlay';

/** One opened full-screen screen. The screen itself can inject it. */
export class TquiModalRef {
  constructor(readonly overlayRef: OverlayRef) {}

  /** Removes the screen; nothing else does, not even leaving the page below it. */
  close(): void {
    this.overlayRef.dispose();
  }
}
