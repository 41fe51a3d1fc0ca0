import { OverlayContainer } from '@angular/cdk/overlay';
import { Directive, ElementRef, inject } from '@angular/core';
import { SnackbarManager } from '../snackbar/snackbar-manager.service';
import { TquiOverlay } from './tqui-overlay';
import { TquiOverlayContainer } from './tqui-overlay-container';

/** What opens from inside its element (dialogs, sheets, snackbars) shows inside its element. */
@Directive({
  selector: '[tquiCdkOverlayContainer]',
  providers: [
    TquiOverlayContainer,
    { provide: OverlayContainer, useExisting: TquiOverlayContainer },
    TquiOverlay,
    SnackbarManager,
  ],
})
export class TquiCdkOverlayContainerDirective {
  constructor() {
    inject(TquiOverlayContainer).saveHostElement(inject<ElementRef<HTMLElement>>(ElementRef).nativeElement);
  }
}
