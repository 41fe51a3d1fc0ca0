import { NgModule } from '@angular/core';
import { TquiImageEditorAddTextOverlayComponent } from './tqui-image-editor-add-text-overlay.component';
import { TquiImageEditorCanvasComponent } from './tqui-image-editor-canvas.component';
import { TquiImageEditorFooterComponent } from './tqui-image-editor-footer.component';
import { TquiImageEditorModalProxyComponent } from './tqui-image-editor-modal-proxy.component';
import { TquiImageEditorModalComponent } from './tqui-image-editor-modal.component';

const pieces = [
  TquiImageEditorCanvasComponent,
  TquiImageEditorModalComponent,
  TquiImageEditorModalProxyComponent,
  TquiImageEditorFooterComponent,
  TquiImageEditorAddTextOverlayComponent,
];

@NgModule({ imports: pieces, exports: pieces })
export class TquiImageEditorModule {}
