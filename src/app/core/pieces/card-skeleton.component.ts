import { Component, computed, input } from '@angular/core';

/** One card: the widths of its bars in per cent, line by line. */
export type CardShape = readonly (readonly number[])[];

/** Cards of grey bars, while what they stand for loads. */
@Component({
  selector: 'app-card-skeleton',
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
      gap: var(--space-3);
      justify-content: space-between;
    }

    .skeleton__bar {
      height: 16px;
      margin: var(--space-1) 0;
    }
  `,
  host: { class: 'skeleton', 'aria-hidden': 'true' },
})
export class CardSkeletonComponent {
  readonly shape = input.required<CardShape>();
  readonly count = input(10);

  protected readonly cards = computed(() => Array<CardShape>(this.count()).fill(this.shape()));
}
