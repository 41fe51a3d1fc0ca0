/*
 * Supplies the barcode texts and the screen's type to the shared proxy, which does the opening and
 * binding. It draws nothing itself, as its template is empty.
 */
import { Component, input } from '@angular/core';
import { ScannerProxy } from './scanner-proxy';
import { TquiBarcodeScannerModalComponent } from './tqui-barcode-scanner-modal.component';

/** Opens the barcode scanner over the page. */
@Component({ selector: 'tqui-barcode-scanner-modal-proxy', template: '' })
export class TquiBarcodeScannerModalProxyComponent extends ScannerProxy<TquiBarcodeScannerModalComponent> {
  /**
   * Bound to the screen on opening, so this default replaces the modal's own.
   */
  override readonly titleText = input('Focus on the barcode');
  override readonly dialogText = input('Invalid barcode');

  presentModal(): Promise<TquiBarcodeScannerModalComponent> {
    return this.present(TquiBarcodeScannerModalComponent);
  }
}
