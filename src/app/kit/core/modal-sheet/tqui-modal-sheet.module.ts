import { NgModule } from '@angular/core';
import { TquiCommonModule } from '../slots/tqui-common.module';
import { TquiModalSheetContentComponent } from './tqui-modal-sheet-content.component';
import { TquiModalSheetFooterComponent } from './tqui-modal-sheet-footer.component';
import { TquiModalSheetHeaderComponent } from './tqui-modal-sheet-header.component';
import { TquiModalSheetStickyBarComponent } from './tqui-modal-sheet-sticky-bar.component';
import { TquiModalSheetComponent } from './tqui-modal-sheet.component';

const pieces = [
  TquiModalSheetComponent,
  TquiModalSheetHeaderComponent,
  TquiModalSheetStickyBarComponent,
  TquiModalSheetContentComponent,
  TquiModalSheetFooterComponent,
];

@NgModule({ imports: pieces, exports: [...pieces, TquiCommonModule] })
export class TquiModalSheetModule {}
