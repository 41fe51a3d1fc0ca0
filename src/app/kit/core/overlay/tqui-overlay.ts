import { Overlay } from '@angular/cdk/overlay';
import { Service } from '@angular/core';

/** Opens overlays in the nearest `tquiCdkOverlayContainer` element, else in the app-wide container. */
@Service()
export class TquiOverlay extends Overlay {}
