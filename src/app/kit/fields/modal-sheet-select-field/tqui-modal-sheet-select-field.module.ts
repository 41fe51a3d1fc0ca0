import { NgModule } from '@angular/core';
import { TquiModalSheetModule } from '../../core/modal-sheet/tqui-modal-sheet.module';
import { TquiModalSheetSelectFieldComponent } from './tqui-modal-sheet-select-field.component';

/** Brings along the header, bar and footer that a page puts into the sheet. */
@NgModule({
  imports: [TquiModalSheetSelectFieldComponent],
  exports: [TquiModalSheetSelectFieldComponent, TquiModalSheetModule],
})
export class TquiModalSheetSelectFieldModule {}
