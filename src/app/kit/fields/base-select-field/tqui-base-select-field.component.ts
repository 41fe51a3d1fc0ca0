import { _IdGenerator } from '@angular/cdk/a11y';
import { Component, inject, input, ViewEncapsulation } from '@angular/core';

/** The look of a select field. What a tap opens is up to whoever places it. */
@Component({
  selector: 'tqui-base-select-field',
  templateUrl: './tqui-base-select-field.component.html',
  styleUrl: './tqui-base-select-field.component.scss',
  encapsulation: ViewEncapsulation.None,
  host: {
    class: 'tqui-base-select-field',
    '[class.tqui-base-select-field--error]': '!!errorMessage()',
    '[class.tqui-base-select-field--disabled]': 'disabled()',
  },
})
export class TquiBaseSelectFieldComponent {
  readonly value = input<string | null>('');
  readonly label = input('');
  readonly placeholder = input<string>();
  /** Only greys the field: it stays with the page to open nothing. */
  readonly disabled = input(false);
  readonly errorMessage = input<string | null>();

  protected readonly errorId = inject(_IdGenerator).getId('tqui-base-select-field-error-');
}
