import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { TquiBaseSelectFieldComponent } from '../../kit/fields/base-select-field/tqui-base-select-field.component';
import { TquiInputFieldComponent } from '../../kit/fields/input-field/tqui-input-field.component';
import { TquiTextareaFieldComponent } from '../../kit/fields/textarea-field/tqui-textarea-field.component';
import { DateFieldComponent } from './date-field.component';
import type { FieldValue, FormField, InputAreaField, TextAreaField } from './form-field';
import { SinglePickerComponent } from './single-picker.component';

/** One field of a form, drawn from its record. Typed text goes into the record's `value` by itself. */
@Component({
  selector: 'app-form-field',
  imports: [
    DateFieldComponent,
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

  protected type(field: InputAreaField | TextAreaField, text: string): void {
    field.value.set(text);
    if (text.trim()) field.errMsg.set('');
    this.report(text);
  }

  protected report(value: FieldValue<FormField>): void {
    this.onValueChange.emit(value as FieldValue<F>);
  }
}
