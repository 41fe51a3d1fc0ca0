/*
 * Opens the QR code screen through the shared proxy and adds three bindings of its own: a label
 * and two templates. Draws nothing itself.
 */
import { Component, input, inputBinding, type TemplateRef } from '@angular/core';
import { ScannerProxy } from './scanner-proxy';
import { TquiQrcodeScannerModalComponent } from './tqui-qrcode-scanner-modal.component';

/** Opens the QR code scanner over the page. */
@Component({ selector: 'tqui-qrcode-scanner-modal-proxy', template: '' })
export class TquiQrcodeScannerModalProxyComponent extends ScannerProxy<TquiQrcodeScannerModalComponent> {
  override readonly titleText = input('Scan QR Code');
  override readonly dialogText = input('Invalid QR code');
  /**
   * Shown below the frame, except in the state "error".
   */
  readonly scanAreaLabelText = input('Scan QR codes');
  /** Parts of the page that the scanner shows above and below its frame. */
  readonly extraHeaderTemplate = input<TemplateRef<unknown> | null>();
  /**
   * Left unset, it reaches the modal as undefined, which then renders nothing there.
   */
  readonly extraFooterTemplate = input<TemplateRef<unknown> | null>();

  presentModal(): Promise<TquiQrcodeScannerModalComponent> {
    // These are appended to the shared bindings, so later changes to them reach the open screen
    // too.
    return this.present(TquiQrcodeScannerModalComponent, [
      inputBinding('scanAreaLabelText', this.scanAreaLabelText),
      inputBinding('extraHeaderTemplate', this.extraHeaderTemplate),
      inputBinding('extraFooterTemplate', this.extraFooterTemplate),
    ]);
  }
}
