import { NgTemplateOutlet } from '@angular/common';
import { Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { TquiDialogButtonComponent } from '../../kit/core/dialog/tqui-dialog-button.component';
import {
  TquiDialogContentComponent,
  TquiDialogFooterComponent,
  TquiDialogHeaderComponent,
} from '../../kit/core/dialog/tqui-dialog-slots';
import { TquiDialogComponent } from '../../kit/core/dialog/tqui-dialog.component';
import { FormatDatePipe } from '../date/format-date.pipe';
import { CLOSED_DIALOG, type DialogParam } from './dialog-param';

const LOCK = 1000;

/** Shows what `CustomDialogService` publishes. It never closes itself: the buttons' actions do. */
@Component({
  selector: 'app-custom-dialog',
  imports: [
    FormatDatePipe,
    NgTemplateOutlet,
    TquiDialogButtonComponent,
    TquiDialogComponent,
    TquiDialogContentComponent,
    TquiDialogFooterComponent,
    TquiDialogHeaderComponent,
    TranslatePipe,
  ],
  templateUrl: './custom-dialog.component.html',
  styleUrl: './custom-dialog.component.scss',
})
export class CustomDialogComponent {
  readonly dislogParam = input<DialogParam>(CLOSED_DIALOG);

  private locked = false;

  /** A second tap in a row doesn't count. */
  protected runPrimaryAction(): void {
    if (this.locked) return;
    this.locked = true;
    setTimeout(() => (this.locked = false), LOCK);
    this.dislogParam().primaryBtn.onClick?.();
  }
}
