import { LiveAnnouncer } from '@angular/cdk/a11y';
import { createGlobalPositionStrategy, createOverlayRef, type OverlayRef } from '@angular/cdk/overlay';
import { ComponentPortal } from '@angular/cdk/portal';
import { inject, type Injector, inputBinding, Service } from '@angular/core';
import { takeUntil } from 'rxjs';
import { observeResize } from '../../element-resize';
import { inOwnLayer } from '../overlay/tqui-overlay';
import type { SnackbarConfig, SnackbarData } from './snackbar-data';
import { makeRoomFor } from './snackbar-place';
import { TquiSnackbarComponent } from './tqui-snackbar.component';

const DURATION = 3000;
const DISTANCE = {
  top: 'calc(max(20px, var(--safe-top)) + var(--tqui-snackbar-y-offset, 0px))',
  bottom:
    'calc(max(34px, var(--safe-bottom), var(--tqui-snackbar-footer, 0px) + 16px) + var(--tqui-snackbar-y-offset, 0px))',
};

/**
 * The one snackbar of the app, whichever overlay container it shows in.
 * Material's own would bring its buttons and ripples into the first download.
 */
@Service()
export class TquiSnackBar {
  private readonly announcer = inject(LiveAnnouncer);
  private current: OverlayRef | undefined;
  private timer: ReturnType<typeof setTimeout> | undefined;

  /** The injector decides which overlay container the bar shows in. */
  open(data: SnackbarData, config: SnackbarConfig, injector: Injector): void {
    this.dismiss();
    const { verticalPosition = 'top', horizontalPosition = 'center', duration = DURATION } = config;
    const position = createGlobalPositionStrategy(injector)[verticalPosition](DISTANCE[verticalPosition]);
    const overlay = createOverlayRef(injector, {
      ...inOwnLayer,
      positionStrategy:
        horizontalPosition === 'center'
          ? position.centerHorizontally()
          : position[horizontalPosition]('20px'),
      panelClass: ['tqui-snackbar-container', ...(config.containerClass?.match(/\S+/g) ?? [])],
    });
    this.current = overlay;
    overlay.attach(
      new ComponentPortal(TquiSnackbarComponent, null, null, null, [
        inputBinding('type', () => data.type),
        inputBinding('message', () => data.message ?? ''),
        inputBinding('dismissible', () => data.dismissible ?? false),
        inputBinding('dismiss', () => this.dismiss),
      ]),
    );
    // What it lies on can be tapped, unless it has a button itself.
    if (!data.dismissible) overlay.overlayElement.style.pointerEvents = 'none';
    observeResize(overlay.overlayElement)
      .pipe(takeUntil(overlay.detachments()))
      .subscribe(() => makeRoomFor(overlay.overlayElement));
    if (duration > 0) this.timer = setTimeout(this.dismiss, duration);
    this.announcer.announce(data.message, data.type === 'success' ? 'polite' : 'assertive');
  }

  readonly dismiss = (): void => {
    clearTimeout(this.timer);
    this.current?.dispose();
    this.current = undefined;
  };
}
