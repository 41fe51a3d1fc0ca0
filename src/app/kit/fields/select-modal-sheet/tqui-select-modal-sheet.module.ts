import { NgModule } from '@angular/core';
import { TquiModalSheetModule } from '../../core/modal-sheet/tqui-modal-sheet.module';
import { TquiSelectModalSheetComponent } from './tqui-select-modal-sheet.component';

/** Brings along the header, bar and footer that a page puts into the sheet. */
@NgModule({
  imports: [TquiSelectModalSheetComponent],
  exports: [TquiSelectModalSheetComponent, TquiModalSheetModule],
})
export class TquiSelectModalSheetModule {}
