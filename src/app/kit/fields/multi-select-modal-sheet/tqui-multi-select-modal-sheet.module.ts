import { NgModule } from '@angular/core';
import { TquiModalSheetModule } from '../../core/modal-sheet/tqui-modal-sheet.module';
import { TquiMultiSelectModalSheetComponent } from './tqui-multi-select-modal-sheet.component';

/** Brings along the header, bar and footer that a page puts into the sheet. */
@NgModule({
  imports: [TquiMultiSelectModalSheetComponent],
  exports: [TquiMultiSelectModalSheetComponent, TquiModalSheetModule],
})
export class TquiMultiSelectModalSheetModule {}
