import { Component, computed, input } from '@angular/core';

/** Widths of the bars in percent, and how often they repeat. */
const shapes = {
  list: { bars: [30, 80, 55], count: 6 },
  rows: { bars: [30, 90], count: 10 },
  cards: { bars: [40, 60, 90, 90], count: 6 },
} as const;

/** Stands in for what is being loaded. */
@Component({
  selector: 'app-skeleton',
  template: `
    @for (block of blocks(); track block) {
      <div class="block">
        @for (width of shape().bars; track $index) {
          <span class="skeleton__bar" [style.width.%]="width"></span>
        }
      </div>
    }
  `,
  styles: `
    :host {
      display: block;
      overflow: hidden;
    }

    .block {
      display: grid;
      gap: var(--space-2);
      margin: 0 var(--space-4) var(--space-3);
      padding: var(--space-4);
      background: var(--color-paper);
      border-radius: var(--radius-2);
    }
  `,
  host: { class: 'skeleton', 'aria-hidden': 'true' },
})
export class StockTakeSkeletonComponent {
  readonly page = input.required<keyof typeof shapes>();

  protected readonly shape = computed(() => shapes[this.page()]);
  protected readonly blocks = computed(() => Array.from({ length: this.shape().count }, (_, index) => index));
}
