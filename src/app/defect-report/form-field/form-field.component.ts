import { Component, input, output, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { DateSheetComponent } from '../../core/date/date-sheet.component';
import { dayjs } from '../../core/date/dayjs';
import { TquiBaseSelectFieldComponent } from '../../kit/fields/base-select-field/tqui-base-select-field.component';
import { TquiInputFieldComponent } from '../../kit/fields/input-field/tqui-input-field.component';
import { TquiTextareaFieldComponent } from '../../kit/fields/textarea-field/tqui-textarea-field.component';
import type { DateTimePickerField, FieldValue, FormField } from './form-field';
import { SinglePickerComponent } from './single-picker.component';

/** One field of a form, drawn from its record. Typed text goes into the record's `value` by itself. */
@Component({
  selector: 'app-form-field',
  imports: [
    DateSheetComponent,
    SinglePickerComponent,
    TquiBaseSelectFieldComponent,
    TquiInputFieldComponent,
    TquiTextareaFieldComponent,
    TranslatePipe,
  ],
  templateUrl: './form-field.component.html',
  styles: `
    :host {
      display: block;
    }
  `,
})
export class FormFieldComponent<F extends FormField> {
  readonly createField = input.required<F>();
  readonly onValueChange = output<FieldValue<F>>();

  /** The same record, which the template tells apart by its type. */
  protected readonly field = this.createField as () => FormField;
  protected readonly selectedDate = signal(new Date());

  protected openDate({ value, timeErrMsg }: DateTimePickerField, sheet: DateSheetComponent): void {
    const date = dayjs(value(), 'DD-MM-YYYY HH:mm');
    this.selectedDate.set(date.isValid() ? date.toDate() : new Date());
    timeErrMsg.set(undefined);
    sheet.present();
  }

  /** The page has written its judgement when `emit` returns. */
  protected takeDate({ timeErrMsg }: DateTimePickerField, sheet: DateSheetComponent): void {
    this.report(this.selectedDate());
    if (!timeErrMsg()) sheet.dismiss();
  }

  protected type(field: FormField, text: string): void {
    field.value.set(text);
    if (text) field.errMsg.set('');
    this.report(text);
  }

  protected report(value: FieldValue<FormField>): void {
    this.onValueChange.emit(value as FieldValue<F>);
  }
}
