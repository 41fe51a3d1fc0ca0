import { Component, computed, input } from '@angular/core';

type Row = readonly number[];

const TEN = Array.from({ length: 10 });

/** Widths of the bars in per cent, line by line, for each card. */
const SHAPES: Readonly<Record<string, readonly (readonly Row[])[]>> = {
  list: TEN.map(() => [[40], [90], [60], [30, 25]]),
  detail: [[[40], [90], [60], [30, 25]], Array.from({ length: 6 }, () => [[20], [60]]).flat()],
  po: TEN.map(() => [[35], [100], [30, 30], [20, 20]]),
  wo: TEN.map(() => [[35], [100], [30]]),
};

/** Stands in for items and their orders while they load. */
@Component({
  selector: 'app-skeleton',
  template: `
    @for (card of cards(); track $index) {
      <div class="card">
        @for (line of card; track $index) {
          <div class="line">
            @for (width of line; track $index) {
              <span class="skeleton__bar" [style.width.%]="width"></span>
            }
          </div>
        }
      </div>
    }
  `,
  styles: `
    :host {
      display: block;
      overflow: hidden;
      padding: 0 var(--space-4);
    }

    .card {
      margin-bottom: var(--space-3);
      padding: var(--space-3) var(--space-4);
      background: var(--color-paper);
      border-radius: var(--radius-2);
      box-shadow: var(--shadow-card);
    }

    .line {
      display: flex;
      justify-content: space-between;
    }

    .skeleton__bar {
      height: 16px;
      margin: var(--space-1) 0;
    }
  `,
  host: { class: 'skeleton', 'aria-hidden': 'true' },
})
export class InventorySkeletonComponent {
  readonly page = input('list');

  protected readonly cards = computed(() => SHAPES[this.page()] ?? []);
}
