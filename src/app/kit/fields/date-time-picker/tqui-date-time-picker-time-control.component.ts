import { Component, input, output, ViewEncapsulation } from '@angular/core';

/** The arrow over or under a time field; its content is the glyph's name. */
@Component({
  selector: 'tqui-date-time-picker-time-control',
  template: `
    <button
      type="button"
      [disabled]="disabled()"
      [attr.aria-label]="label()"
      (click)="controlClick.emit($event)"
    >
      <span class="material-icons-outlined" aria-hidden="true"><ng-content /></span>
    </button>
  `,
  styleUrl: './tqui-date-time-picker-time-control.component.scss',
  encapsulation: ViewEncapsulation.None,
  host: {
    class: 'tqui-date-time-picker-time-control',
    '[class.tqui-date-time-picker-time-control--disabled]': 'disabled()',
  },
})
export class TquiDateTimePickerTimeControlComponent {
  readonly disabled = input(false);
  /** Read aloud in place of the glyph. */
  readonly label = input('');
  readonly controlClick = output<MouseEvent>();
}
