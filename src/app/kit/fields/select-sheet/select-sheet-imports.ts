import { NgTemplateOutlet } from '@angular/common';
import { TquiListEndComponent } from '../../core/list-end/tqui-list-end.component';
import { TquiModalSheetContentComponent } from '../../core/modal-sheet/tqui-modal-sheet-content.component';
import { TquiModalSheetComponent } from '../../core/modal-sheet/tqui-modal-sheet.component';
import { TquiSvgIconCheckComponent } from '../../core/svg-icon/tqui-svg-color-icons';
import { TquiOptionSkeletonComponent } from '../option-skeleton.component';

/** What select-sheet.html is made of. */
export const selectSheetImports = [
  NgTemplateOutlet,
  TquiListEndComponent,
  TquiModalSheetComponent,
  TquiModalSheetContentComponent,
  TquiOptionSkeletonComponent,
  TquiSvgIconCheckComponent,
];
