import { Component } from '@angular/core';

/** Stands in for the rows of the notifications. */
@Component({
  selector: 'app-skeleton',
  template: `
    @for (row of rows; track row) {
      <div class="row">
        <span class="skeleton__bar circle"></span>
        <div class="text">
          <span class="skeleton__bar" style="width: 50%"></span>
          <span class="skeleton__bar" style="width: 90%"></span>
        </div>
      </div>
    }
  `,
  styles: `
    :host {
      display: block;
      overflow: hidden;
      background: var(--color-paper);
    }

    .row {
      display: flex;
      gap: var(--space-3);
      padding: var(--space-3) var(--space-4);
    }

    .text {
      display: flex;
      flex: 1;
      flex-direction: column;
      gap: var(--space-2);
    }

    .skeleton__bar {
      height: 16px;
    }

    .circle {
      width: 44px;
      height: 44px;
      border-radius: 50%;
    }
  `,
  host: { class: 'skeleton', 'aria-hidden': 'true' },
})
export class NotificationsSkeletonComponent {
  protected readonly rows = Array.from({ length: 10 }, (_, index) => index);
}
