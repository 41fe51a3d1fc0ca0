/*
 * Draws one placeholder row for each entry of a fixed list of widths and keeps them all from
 * screen readers.
 */
import { Component } from '@angular/core';

/** Grey bars in a list of options, until these are there. */
@Component({
  selector: 'tqui-option-skeleton',
  template: `
    @for (width of widths; track $index) {
      <div><span class="skeleton__bar" [style.width.%]="width"></span></div>
    }
  `,
  styles: `
    :host {
      display: block;
    }

    div {
      display: flex;
      align-items: center;
      height: 55px;
      padding: 0 var(--space-4);
    }
  `,
  host: { class: 'skeleton', 'aria-hidden': 'true' },
})
export class TquiOptionSkeletonComponent {
  /**
   * In percent. Equal numbers may stand here too, as the loop tracks by index.
   */
  protected readonly widths = [60, 45, 70];
}
