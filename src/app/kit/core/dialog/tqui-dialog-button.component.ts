/*
 * Passes a footer button's inputs, its click and its projected icon and label through to the kit's
 * own button.
 */
import { Component, input, output } from '@angular/core';
import { TquiButtonComponent } from '../button/tqui-button.component';

/** A button of a dialog's footer: outlined as "default", else filled. */
@Component({
  selector: 'tqui-dialog-button',
  imports: [TquiButtonComponent],
  template: `
    <tqui-button
      class="tqui-dialog-button__button"
      [type]="type() === 'default' ? 'stroked' : 'flat'"
      [color]="type()"
      [disabled]="disabled()"
      (buttonClick)="buttonClick.emit($event)"
    >
      <ng-content select="[tquiButtonIcon]" ngProjectAs="[tquiButtonIcon]" />
      <ng-content />
    </tqui-button>
  `,
  host: { class: 'tqui-dialog-button' },
})
export class TquiDialogButtonComponent {
  /**
   * Decides look and colour at once: 'default' gives a stroked button, 'primary' a flat one with
   * 'primary' as its colour.
   */
  readonly type = input('default');
  readonly disabled = input(false);
  readonly buttonClick = output<MouseEvent>();
}
