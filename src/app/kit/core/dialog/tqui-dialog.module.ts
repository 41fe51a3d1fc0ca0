/*
 * Bundles the dialog with its slots and its footer button for a single import.
 */
import { NgModule } from '@angular/core';
import { TquiDialogButtonComponent } from './tqui-dialog-button.component';
import {
  TquiDialogContentComponent,
  TquiDialogFooterComponent,
  TquiDialogHeaderComponent,
} from './tqui-dialog-slots';
import { TquiDialogComponent } from './tqui-dialog.component';

/**
 * Serves as imports and exports alike, so a piece added here is also exported.
 */
const pieces = [
  TquiDialogComponent,
  TquiDialogHeaderComponent,
  TquiDialogContentComponent,
  TquiDialogFooterComponent,
  TquiDialogButtonComponent,
];

@NgModule({ imports: pieces, exports: pieces })
export class TquiDialogModule {}
