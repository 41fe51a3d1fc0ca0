import { NgModule } from '@angular/core';
import { TquiAttachmentPreviewModalProxyComponent } from './tqui-attachment-preview-modal-proxy.component';
import { TquiAttachmentPreviewModalComponent } from './tqui-attachment-preview-modal.component';

const pieces = [TquiAttachmentPreviewModalComponent, TquiAttachmentPreviewModalProxyComponent];

@NgModule({ imports: pieces, exports: pieces })
export class TquiAttachmentPreviewModule {}
