/*
 * Places a scan frame, a label and two optional templates of the page inside the shared layout,
 * and takes the camera logic from the base class. In the state "error" the label's text is emptied
 * but its paragraph stays. Renaming the selector also renames the camera class that the base class
 * sets on the root element.
 */
import { NgTemplateOutlet } from '@angular/common';
import { Component, input, type TemplateRef } from '@angular/core';
import { ScannerLayoutComponent } from './scanner-layout.component';
import { ScannerScreen } from './scanner-screen';

/** The full-screen QR code scanner, with room for parts of the page above and below its frame. */
@Component({
  selector: 'tqui-qrcode-scanner-modal',
  imports: [NgTemplateOutlet, ScannerLayoutComponent],
  template: `
    <tqui-scanner-layout [screen]="this">
      <div class="column">
        <div class="above"><ng-container [ngTemplateOutlet]="extraHeaderTemplate() ?? null" /></div>
        <div class="frame"></div>
        <div class="below">
          <p class="label">{{ state() === 'error' ? '' : scanAreaLabelText() }}</p>
          <ng-container [ngTemplateOutlet]="extraFooterTemplate() ?? null" />
        </div>
      </div>
    </tqui-scanner-layout>
  `,
  styleUrl: './tqui-qrcode-scanner-modal.component.scss',
  host: { class: 'tqui-qrcode-scanner-modal' },
})
export class TquiQrcodeScannerModalComponent extends ScannerScreen {
  override readonly titleText = input('Scan QR Code');
  override readonly dialogText = input('Invalid QR code');
  readonly scanAreaLabelText = input('Scan QR codes');
  /**
   * Rendered here, but its bindings still refer to the page that declared it.
   */
  readonly extraHeaderTemplate = input<TemplateRef<unknown> | null>();
  readonly extraFooterTemplate = input<TemplateRef<unknown> | null>();
}
