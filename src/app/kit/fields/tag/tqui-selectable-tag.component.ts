import { Component, input, output, ViewEncapsulation } from '@angular/core';

/** A tag to tap. The page writes its new state back. */
@Component({
  selector: 'tqui-selectable-tag',
  template: `
    <button
      class="tqui-selectable-tag"
      type="button"
      [class.tqui-selectable-tag--selected]="isSelected()"
      [attr.aria-pressed]="isSelected()"
      (click)="tagClick.emit($event)"
    >
      <span class="tqui-selectable-tag__label"><ng-content /></span>
    </button>
  `,
  styleUrl: './tqui-selectable-tag.component.scss',
  encapsulation: ViewEncapsulation.None,
  host: { class: 'tqui-selectable-tag' },
})
export class TquiSelectableTagComponent {
  readonly isSelected = input(false);
  readonly tagClick = output<Event>();
}
