import { Overlay, OVERLAY_DEFAULT_CONFIG, type OverlayConfig, type OverlayRef } from '@angular/cdk/overlay';
import { inject, type Provider, Service } from '@angular/core';
import { NavigationEnd, NavigationStart, Router } from '@angular/router';
import { filter, skipWhile, take } from 'rxjs';

/** The browser's top layer would put overlays above the toolkit's own layers and out of a scoped container. */
export const inOwnLayer = { usePopover: false } as const;

/** For a component with a stock control that opens an overlay by itself. */
export const OVERLAY_IN_OWN_LAYER: Provider = { provide: OVERLAY_DEFAULT_CONFIG, useValue: inOwnLayer };

/** Opens overlays in the nearest `tquiCdkOverlayContainer` element, else in the app-wide container. */
@Service()
export class TquiOverlay extends Overlay {
  private readonly router = inject(Router);

  override create(config?: OverlayConfig): OverlayRef {
    const overlay = super.create({ ...config, ...inOwnLayer });
    if (config?.disposeOnNavigation) this.disposeOnArrival(overlay);
    return overlay;
  }

  /** By itself an overlay follows the browser's history alone, and would cover what a notification opens. */
  private disposeOnArrival(overlay: OverlayRef): void {
    this.router.events
      .pipe(
        // Opened while its own page is on its way, it stays.
        skipWhile((event) => !(event instanceof NavigationStart)),
        filter((event) => event instanceof NavigationEnd),
        take(1),
      )
      .subscribe(() => overlay.dispose());
  }
}
