import { Component, input } from '@angular/core';
import type { ShowType } from './record-filters';

/** Stands where the cards of patrols will appear. */
@Component({
  selector: 'patrol-records-Skeleton',
  template: `
    @for (card of [1, 2, 3, 4, 5]; track card) {
      <div class="card">
        <div class="row">
          <span class="skeleton__bar" style="width: 45%"></span>
          <span class="skeleton__bar" style="width: 20%"></span>
        </div>
        @if (istype() === 'list') {
          <span class="skeleton__bar" style="width: 70%"></span>
        }
        <div class="row">
          <span class="skeleton__bar" style="width: 15%"></span>
          <span class="skeleton__bar" style="width: 40%"></span>
          <span class="skeleton__bar" style="width: 15%"></span>
        </div>
      </div>
    }
  `,
  styles: `
    :host {
      display: block;
      padding: var(--space-3) var(--space-4) 0;
      overflow: hidden;
    }

    .card {
      display: grid;
      gap: var(--space-4);
      margin-bottom: var(--space-3);
      padding: var(--space-4);
      background: var(--color-paper);
      border-radius: var(--radius-2);
      box-shadow: var(--shadow-card);
    }

    .row {
      display: flex;
      justify-content: space-between;
    }
  `,
  host: { class: 'skeleton', 'aria-hidden': 'true' },
})
export class PatrolRecordsSkeletonComponent {
  readonly istype = input.required<ShowType>();
}
