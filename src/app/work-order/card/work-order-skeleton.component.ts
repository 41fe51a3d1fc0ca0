import { Component, input } from '@angular/core';
import type { CardLayout } from './work-order-card.component';

const number = [74, 14];
const texts = [
  [240, 24],
  [200, 16],
  [135, 14],
];

/** Stands in for ten cards while a list loads. */
@Component({
  selector: 'app-skeleton',
  template: `
    @for (card of cards; track card) {
      <div class="block" [class.card]="page() === 'card'">
        @for (bar of page() === 'card' ? cardBars : listBars; track $index) {
          <span class="skeleton__bar" [style.width.px]="bar[0]" [style.height.px]="bar[1]"></span>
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
      margin: 0 var(--space-4) var(--space-3);
      padding: var(--space-3) var(--space-4);
      background: var(--color-paper);
      border-radius: var(--radius-2);
      box-shadow: var(--shadow-card);
    }

    .card {
      margin: 0;
      border-bottom: 1px solid var(--color-line);
      border-radius: 0;
      box-shadow: none;
    }

    .skeleton__bar {
      margin-bottom: var(--space-2);
    }
  `,
  host: { class: 'skeleton', 'aria-hidden': 'true' },
})
export class WorkOrderSkeletonComponent {
  readonly page = input<CardLayout>('card');

  protected readonly cards = Array.from({ length: 10 }, (_, index) => index);
  protected readonly cardBars = [number, ...texts];
  protected readonly listBars = [[59, 20], number, ...texts];
}
