import { Component, ElementRef, inject, input, output, ViewEncapsulation } from '@angular/core';

/** A pill to tap, mostly a filter. The page writes its new state back. */
@Component({
  selector: 'tqui-chip',
  template: `
    <button
      class="tqui-chip__chip"
      type="button"
      [class.tqui-chip__chip--selected]="isSelected()"
      [class.tqui-chip__chip--disabled]="disabled()"
      [class.tqui-chip__chip--withArrow]="icon()"
      [disabled]="disabled()"
      [attr.aria-pressed]="isSelected()"
      (click)="chipClick.emit($event)"
    >
      <span class="tqui-chip__label"><ng-content /></span>
      @if (icon()) {
        <span class="tqui-chip__icon material-icons-outlined" aria-hidden="true">{{ icon() }}</span>
      }
    </button>
  `,
  styleUrl: './tqui-chip.component.scss',
  encapsulation: ViewEncapsulation.None,
  host: { class: 'tqui-chip' },
})
export class TquiChipComponent {
  readonly isSelected = input(false);
  readonly disabled = input(false);
  /** A glyph at the end, as "arrow_drop_down". */
  readonly icon = input<string | null>(null);

  readonly chipClick = output<MouseEvent>();

  /** For a page that opens a popover at the chip. */
  readonly elRef = inject<ElementRef<HTMLElement>>(ElementRef);
}
