import {
  afterRenderEffect,
  Component,
  type ElementRef,
  input,
  output,
  viewChild,
  ViewEncapsulation,
} from '@angular/core';
import { IonTextarea } from '@ionic/angular/ion-textarea';
import { TquiLabelledTextControl } from '../text-control/labelled-text-control.directive';

/** Several lines of text. */
@Component({
  selector: 'tqui-textarea-field',
  imports: [IonTextarea],
  templateUrl: './tqui-textarea-field.component.html',
  styleUrl: './tqui-textarea-field.component.scss',
  encapsulation: ViewEncapsulation.None,
  host: {
    class: 'tqui-textarea-field',
    '[class.tqui-textarea-field--focused]': 'isFocused()',
    '[class.tqui-textarea-field--error]': '!!errorMessage()',
    '[class.tqui-textarea-field--disabled]': 'disabled()',
    '[class.tqui-textarea-field--float]': 'isFloating()',
  },
})
export class TquiTextareaFieldComponent extends TquiLabelledTextControl {
  readonly enterkeyhint = input<IonTextarea['enterkeyhint']>('done');
  readonly rows = input(5);
  readonly hint = input('');

  readonly textareaFocused = output<Event>();
  readonly textareaBlurred = output<Event>();

  private readonly note = viewChild<ElementRef<HTMLElement>>('note');

  constructor() {
    super();
    // Above a keyboard that leaves little room, nobody would see that the text is too long.
    afterRenderEffect(() => {
      const isTelling = this.errorMessage() || this.hint();
      if (isTelling && this.isFocused()) this.note()?.nativeElement.scrollIntoView({ block: 'nearest' });
    });
  }
}
