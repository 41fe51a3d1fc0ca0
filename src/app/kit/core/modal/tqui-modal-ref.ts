import { type OverlayRef } from '@angular/cdk/overlay';
import { inject } from '@angular/core';

/** One opened full-screen screen. The screen itself can inject it. */
export class TquiModalRef {
  /** What the phone's Back does. Unless the screen says so, nothing: leaving could lose somebody's work. */
  back?: () => void;

  constructor(readonly overlayRef: OverlayRef) {}

  /** Removes the screen; nothing else does, not even leaving the page below it. */
  close(): void {
    this.overlayRef.dispose();
  }
}

/** For the class of a full-screen screen: what the phone's Back does while nothing covers the screen. */
export function onBackButton(action: () => void): void {
  const ref = inject(TquiModalRef, { optional: true });
  if (ref) ref.back = action;
}
