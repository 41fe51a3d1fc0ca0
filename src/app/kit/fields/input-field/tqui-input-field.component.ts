/*
 * Adds the settings of an Ionic input to the labelled text control and turns its state into
 * classes on the host element. The signals behind those classes are inherited; the class itself
 * adds only inputs and outputs.
 */
import { Component, input, output, ViewEncapsulation } from '@angular/core';
import { IonInput } from '@ionic/angular/ion-input';
import { TquiLabelledTextControl } from '../text-control/labelled-text-control.directive';

/** One line of text. */
@Component({
  selector: 'tqui-input-field',
  imports: [IonInput],
  templateUrl: './tqui-input-field.component.html',
  styleUrl: './tqui-input-field.component.scss',
  encapsulation: ViewEncapsulation.None,
  host: {
    class: 'tqui-input-field',
    '[class.tqui-input-field--focused]': 'isFocused()',
    '[class.tqui-input-field--error]': '!!errorMessage()',
    '[class.tqui-input-field--disabled]': 'disabled()',
    '[class.tqui-input-field--float]': 'isFloating()',
  },
})
export class TquiInputFieldComponent extends TquiLabelledTextControl {
  /**
   * Typed after `IonInput` itself, so a value that it doesn't accept already fails when compiling.
   */
  readonly type = input<IonInput['type']>('search');
  readonly enterkeyhint = input<IonInput['enterkeyhint']>('enter');
  readonly autocomplete = input<IonInput['autocomplete']>('off');
  readonly autocorrect = input<'on' | 'off'>('off');

  readonly inputFocused = output<Event>();
  readonly inputBlurred = output<Event>();
}
