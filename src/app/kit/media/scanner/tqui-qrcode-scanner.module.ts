/*
 * Offers the QR code scanner's modal and its proxy to NgModule-based code.
 */
import { NgModule } from '@angular/core';
import { TquiQrcodeScannerModalProxyComponent } from './tqui-qrcode-scanner-modal-proxy.component';
import { TquiQrcodeScannerModalComponent } from './tqui-qrcode-scanner-modal.component';

/**
 * One list for both, so that what is imported is also exported.
 */
const pieces = [TquiQrcodeScannerModalComponent, TquiQrcodeScannerModalProxyComponent];

@NgModule({ imports: pieces, exports: pieces })
export class TquiQrcodeScannerModule {}
