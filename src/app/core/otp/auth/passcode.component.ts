import { Component, input, output } from '@angular/core';
import { passcodeLength, typedCode } from './typed-code';

/**
 * Boxes for the digits of a passcode. One field lies over all of them, so that a phone can fill in the code that has
 * come as a text message.
 */
@Component({
  selector: 'app-passcode',
  template: `
    <input
      #field
      inputmode="tel"
      autocomplete="one-time-code"
      [attr.aria-label]="label()"
      [attr.aria-invalid]="invalid()"
      [value]="code()"
      (input)="change(field)"
      (click)="toEnd(field)"
      (keydown)="toEnd(field)"
    />
    @for (place of places; track place) {
      <span aria-hidden="true" [class.next]="place === code().length">{{ code()[place] }}</span>
    }
  `,
  styleUrl: './passcode.component.scss',
  host: { '[class.invalid]': 'invalid()' },
})
export class PasscodeComponent {
  readonly label = input.required<string>();
  readonly code = input.required<string>();
  readonly invalid = input(false);
  /** The digits so far, on every change. A new code in full boxes is reported after an empty one. */
  readonly codeChanged = output<string>();

  protected readonly places = Array.from({ length: passcodeLength }, (_, place) => place);

  protected change(field: HTMLInputElement): void {
    const { code, begun } = typedCode(this.code(), field.value);
    // The binding doesn't notice what was typed in vain.
    field.value = code;
    if (begun) this.codeChanged.emit('');
    this.codeChanged.emit(code);
  }

  /** Nobody sees the caret, so it stays where the next digit goes. */
  protected toEnd(field: HTMLInputElement): void {
    const { length } = field.value;
    if (field.selectionStart === field.selectionEnd) field.setSelectionRange(length, length);
  }
}
