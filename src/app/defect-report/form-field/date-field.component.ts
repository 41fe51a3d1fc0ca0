import { Component, input, output, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { DateSheetComponent } from '../../core/date/date-sheet.component';
import { dayjs } from '../../core/date/dayjs';
import { TquiBaseSelectFieldComponent } from '../../kit/fields/base-select-field/tqui-base-select-field.component';
import type { DateTimePickerField } from './form-field';

/** A `DateTimePickerField` with the sheet in which the date is picked. */
@Component({
  selector: 'app-date-field',
  imports: [DateSheetComponent, TquiBaseSelectFieldComponent, TranslatePipe],
  template: `
    @let errMsg = field().errMsg();
    <tqui-base-select-field
      [label]="field().label | translate"
      [value]="field().value()"
      [errorMessage]="errMsg && (errMsg | translate)"
      (click)="open(dates)"
    />
    <app-date-sheet
      #dates
      confirmText="COMMON.DONE"
      [title]="field().title"
      [endDate]="field().endDate()"
      [refusal]="field().timeErrMsg()"
      [(selectedDate)]="selectedDate"
      (confirm)="take(dates)"
    />
  `,
})
export class DateFieldComponent {
  readonly field = input.required<DateTimePickerField>();
  readonly picked = output<Date>();

  protected readonly selectedDate = signal(new Date());

  protected open(sheet: DateSheetComponent): void {
    // With seconds, the current minute could be still to come.
    this.selectedDate.set(dayjs(this.field().date()).startOf('minute').toDate());
    this.field().timeErrMsg.set(undefined);
    sheet.present();
  }

  /** The page has written its judgement when `emit` returns. */
  protected take(sheet: DateSheetComponent): void {
    this.picked.emit(this.selectedDate());
    if (!this.field().timeErrMsg()) sheet.dismiss();
  }
}
