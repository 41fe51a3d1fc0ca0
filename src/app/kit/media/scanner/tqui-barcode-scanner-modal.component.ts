/*
 * Adds the barcode texts to the shared scanner logic and hands itself to the layout for drawing.
 * The base class builds the root element's camera class from this tag, so renaming the selector
 * renames that class too.
 */
import { Component, input } from '@angular/core';
import { ScannerLayoutComponent } from './scanner-layout.component';
import { ScannerScreen } from './scanner-screen';

/** The full-screen barcode scanner. Pages open it through `tqui-barcode-scanner-modal-proxy`. */
@Component({
  selector: 'tqui-barcode-scanner-modal',
  imports: [ScannerLayoutComponent],
  template: '<tqui-scanner-layout [screen]="this" />',
  host: { class: 'tqui-barcode-scanner-modal' },
})
export class TquiBarcodeScannerModalComponent extends ScannerScreen {
  override readonly titleText = input('Focus on the barcode');
  override readonly dialogText = input('Invalid barcode');
}
