import { Component, input, output, viewChild, ViewEncapsulation } from '@angular/core';
import { type MatAutocomplete, MatAutocompleteTrigger } from '@angular/material/autocomplete';
import { MatFormFieldModule } from '@angular/material/form-field';
import { MatInput } from '@angular/material/input';
import { TranslatePipe } from '@ngx-translate/core';
import { TQUI_FOCUSABLE } from '../focusable';
import { type FieldErrorMessage, followErrorMessage } from '../material-error-state';
import { TquiTextControl } from '../text-control/text-control.directive';

/** One line of text in the platform's form field, with an icon, a clear control or suggestions where wanted. */
@Component({
  selector: 'tqui-text-field',
  imports: [MatAutocompleteTrigger, MatFormFieldModule, MatInput, TranslatePipe],
  templateUrl: './tqui-text-field.component.html',
  styleUrl: './tqui-text-field.component.scss',
  encapsulation: ViewEncapsulation.None,
  providers: [{ provide: TQUI_FOCUSABLE, useExisting: TquiTextFieldComponent }],
  host: { class: 'tqui-text-field' },
})
export class TquiTextFieldComponent extends TquiTextControl {
  readonly label = input<string>();
  readonly type = input<string>();
  readonly errorMessage = input<FieldErrorMessage>();
  readonly icon = input<string>();
  readonly extraControl = input<'clear'>();
  /** The panel itself is placed inside this element. */
  readonly fieldMatAutocomplete = input<MatAutocomplete>();

  /** The page empties `value`. */
  readonly valueClear = output<Event>();
  readonly inputFocused = output<FocusEvent>();
  readonly inputBlurred = output<FocusEvent>();

  private readonly field = viewChild(MatInput);

  constructor() {
    super();
    followErrorMessage(this.errorMessage, this.field);
  }

  protected clear(event: Event): void {
    event.stopPropagation();
    this.valueClear.emit(event);
  }
}
