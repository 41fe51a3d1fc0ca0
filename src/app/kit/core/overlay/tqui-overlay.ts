import { Overlay, OVERLAY_DEFAULT_CONFIG, type OverlayConfig, type OverlayRef } from '@angular/cdk/overlay';
import { type Provider, Service } from '@angular/core';

/** The browser's top layer would put overlays above the toolkit's own layers and out of a scoped container. */
export const inOwnLayer = { usePopover: false } as const;

/** For a component with a stock control that opens an overlay by itself. */
export const OVERLAY_IN_OWN_LAYER: Provider = { provide: OVERLAY_DEFAULT_CONFIG, useValue: inOwnLayer };

/** Opens overlays in the nearest `tquiCdkOverlayContainer` element, else in the app-wide container. */
@Service()
export class TquiOverlay extends Overlay {
  override create(config?: OverlayConfig): OverlayRef {
    return super.create({ ...config, ...inOwnLayer });
  }
}
