import { Component, inject, input, output, signal, viewChild } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { CustomDialogService } from '../core/dialog/custom-dialog.service';
import type { ApiError } from '../core/requests/api-error';
import type { ScannerState } from '../kit/media/scanner/scanner-state';
import { TquiBarcodeScannerModalProxyComponent } from '../kit/media/scanner/tqui-barcode-scanner-modal-proxy.component';

/** Reads barcodes over the page until one is good, or the user closes it. */
@Component({
  selector: 'app-barcode-scanner',
  imports: [TquiBarcodeScannerModalProxyComponent, TranslatePipe],
  template: `
    <tqui-barcode-scanner-modal-proxy
      [state]="state()"
      [titleText]="'INVENTORY.FOCUS_BARCODE' | translate"
      [loadingText]="'INVENTORY.LOADING' | translate"
      [errorText]="'INVENTORY.ERROR_SCANNER' | translate"
      [errorConfirmText]="'INVENTORY.OPEN_SETTINDS' | translate"
      [dialogText]="'INVENTORY.INVALID_BARCODE' | translate"
      [dialogConfirmText]="'INVENTORY.OK' | translate"
      (scanResult)="judge($event)"
      (scanError)="state.set('error')"
      (dialogConfirm)="state.set('scanning')"
    />
  `,
})
export class BarcodeScannerComponent<T> {
  private readonly dialogs = inject(CustomDialogService);
  private readonly scanner = viewChild.required(TquiBarcodeScannerModalProxyComponent);

  /**
   * What a code stands for. With `null` the user is told that it is invalid, and can scan another; with nothing at all they
   * know already why there is no answer.
   */
  readonly lookUp = input.required<(code: string) => T | null | Promise<T | null | undefined>>();
  /** The answer for a good code; the scanner has closed. */
  readonly found = output<T>();

  protected readonly state = signal<ScannerState>('scanning');

  close(): void {
    this.scanner().dismissModal();
  }

  open(): void {
    this.state.set('scanning');
    void this.scanner().presentModal();
  }

  protected async judge(code: string): Promise<void> {
    const { modal } = this.scanner();
    this.state.set('loading');
    try {
      const answer = await this.lookUp()(code);
      // Nobody waits for it any longer once the user has closed the scanner.
      if (!modal || modal !== this.scanner().modal) return;
      if (answer === null) return this.state.set('dialog');
      this.scanner().dismissModal();
      if (answer !== undefined) this.found.emit(answer);
    } catch (failure) {
      if (!modal || modal !== this.scanner().modal) return;
      this.scanner().dismissModal();
      this.dialogs.showFailure(failure as ApiError);
    }
  }
}
