/*
 * Handles one number of a time as text in a native input element. What is typed goes through
 * `typedTime` with the upper limit, is written back to the element and then emitted. `value` comes
 * from the parent alone, and entering or leaving the field shows it afresh.
 */
import { Component, input, output, signal, ViewEncapsulation } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { timeText, typedTime } from './time-text';
import { TquiDateTimePickerTimeControlComponent } from './tqui-date-time-picker-time-control.component';

/** The hours or the minutes, to type or to step through. */
@Component({
  selector: 'tqui-date-time-picker-time',
  imports: [TquiDateTimePickerTimeControlComponent, TranslatePipe],
  templateUrl: './tqui-date-time-picker-time.component.html',
  styleUrl: './tqui-date-time-picker-time.component.scss',
  encapsulation: ViewEncapsulation.None,
  host: {
    class: 'tqui-date-time-picker-time',
    '[class.tqui-date-time-picker-time--error]': 'isError()',
  },
})
export class TquiDateTimePickerTimeComponent {
  readonly min = input(0);
  readonly max = input(Infinity);
  readonly isError = input(false);
  readonly value = input(0);
  readonly name = input('');

  readonly inputChange = output<number>();

  protected readonly isFocused = signal(false);
  protected readonly timeText = timeText;

  protected type(field: HTMLInputElement): void {
    this.set(typedTime(field.value, this.max()), field);
  }

  protected set(value: number, field: HTMLInputElement): void {
    // Written straight into the element: if the number stays the same, a binding would see no
    // change and leave the raw typed text.
    field.value = timeText(value, this.isFocused());
    this.inputChange.emit(value);
  }

  /** The next digit typed begins a new number. */
  protected enter(field: HTMLInputElement): void {
    this.isFocused.set(true);
    field.value = timeText(this.value(), true);
    field.select();
  }

  protected leave(field: HTMLInputElement): void {
    this.isFocused.set(false);
    // Goes back to `value`, so a number that the parent didn't take over disappears here.
    field.value = timeText(this.value(), false);
  }
}
