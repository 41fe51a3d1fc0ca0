/*
 * Bundles the top sheet and its header, so one import brings both tags to a template.
 */
import { NgModule } from '@angular/core';
import { TquiModalTopSheetHeaderComponent } from './tqui-modal-top-sheet-header.component';
import { TquiModalTopSheetComponent } from './tqui-modal-top-sheet.component';

const pieces = [TquiModalTopSheetComponent, TquiModalTopSheetHeaderComponent];

@NgModule({ imports: pieces, exports: pieces })
export class TquiModalTopSheetModule {}
