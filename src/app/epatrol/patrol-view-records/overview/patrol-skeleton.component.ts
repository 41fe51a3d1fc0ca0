import { Component } from '@angular/core';

/** Stands where the figures of a day will appear. */
@Component({
  selector: 'patrolSkeleton',
  template: `
    <div class="card">
      <span class="skeleton__bar title"></span>
      <span class="ring"></span>
      @for (row of [1, 2, 3]; track row) {
        <span class="skeleton__bar"></span>
      }
    </div>
    <div class="card">
      <span class="skeleton__bar title"></span>
      @for (row of [1, 2, 3, 4, 5, 6, 7]; track row) {
        <span class="skeleton__bar"></span>
      }
    </div>
  `,
  styles: `
    .card {
      display: grid;
      gap: var(--space-3);
      margin-bottom: var(--space-3);
      padding: var(--space-4);
      background: var(--color-paper);
      border-radius: var(--radius-2);
    }

    .title {
      width: 50%;
    }

    .ring {
      justify-self: center;
      width: 150px;
      height: 150px;
      border: 10px solid var(--color-grey-4);
      border-radius: 50%;
    }
  `,
  host: { class: 'skeleton', 'aria-hidden': 'true' },
})
export class PatrolSkeletonComponent {}
