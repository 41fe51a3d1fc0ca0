import { NgModule } from '@angular/core';
import { TquiCaptureImagePreviewModalFooterComponent } from './tqui-capture-image-preview-modal-footer.component';
import { TquiCaptureImagePreviewModalProxyComponent } from './tqui-capture-image-preview-modal-proxy.component';
import { TquiCaptureImagePreviewModalComponent } from './tqui-capture-image-preview-modal.component';

const pieces = [
  TquiCaptureImagePreviewModalComponent,
  TquiCaptureImagePreviewModalFooterComponent,
  TquiCaptureImagePreviewModalProxyComponent,
];

@NgModule({ imports: pieces, exports: pieces })
export class TquiCaptureImagePreviewModule {}
