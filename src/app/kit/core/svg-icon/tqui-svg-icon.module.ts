import { NgModule } from '@angular/core';
import {
  TquiSvgIconAttachmentDefaultComponent,
  TquiSvgIconAttachmentDocComponent,
  TquiSvgIconAttachmentImageComponent,
  TquiSvgIconAttachmentPdfComponent,
  TquiSvgIconCheckComponent,
} from './tqui-svg-color-icons';
import {
  TquiSvgIconCloseComponent,
  TquiSvgIconDownloadComponent,
  TquiSvgIconArrowComponent,
  TquiSvgIconRefreshComponent,
  TquiSvgIconTickComponent,
  TquiSvgIconZoomInComponent,
  TquiSvgIconZoomOutComponent,
  TquiSvgIconUndoComponent,
  TquiSvgIconAddTextComponent,
  TquiSvgIconRotateComponent,
  TquiSvgIconBrushComponent,
  TquiSvgIconRemoveComponent,
  TquiSvgIconEditComponent,
} from './tqui-svg-icons';

const icons = [
  TquiSvgIconCloseComponent,
  TquiSvgIconDownloadComponent,
  TquiSvgIconArrowComponent,
  TquiSvgIconRefreshComponent,
  TquiSvgIconTickComponent,
  TquiSvgIconZoomInComponent,
  TquiSvgIconZoomOutComponent,
  TquiSvgIconUndoComponent,
  TquiSvgIconAddTextComponent,
  TquiSvgIconRotateComponent,
  TquiSvgIconBrushComponent,
  TquiSvgIconRemoveComponent,
  TquiSvgIconEditComponent,
  TquiSvgIconAttachmentDefaultComponent,
  TquiSvgIconAttachmentDocComponent,
  TquiSvgIconAttachmentImageComponent,
  TquiSvgIconAttachmentPdfComponent,
  TquiSvgIconCheckComponent,
];

@NgModule({ imports: icons, exports: icons })
export class TquiSvgIconModule {}
