/*
 * Offers the barcode scanner's modal and its proxy to NgModule-based code.
 */
import { NgModule } from '@angular/core';
import { TquiBarcodeScannerModalProxyComponent } from './tqui-barcode-scanner-modal-proxy.component';
import { TquiBarcodeScannerModalComponent } from './tqui-barcode-scanner-modal.component';

/**
 * One list for both, so that what is imported is also exported.
 */
const pieces = [TquiBarcodeScannerModalComponent, TquiBarcodeScannerModalProxyComponent];

@NgModule({ imports: pieces, exports: pieces })
export class TquiBarcodeScannerModule {}
