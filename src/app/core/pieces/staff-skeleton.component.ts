import { Component, input } from '@angular/core';

/** Stands in for people who are being loaded. */
@Component({
  selector: 'app-staff-skeleton',
  template: `
    @for (row of rows; track row) {
      <div class="row">
        <span class="skeleton__bar avatar"></span>
        <div class="text">
          <span class="skeleton__bar" style="width: 50%"></span>
          <span class="skeleton__bar" style="width: 70%"></span>
          @if (tags()) {
            <div class="tags">
              <span class="skeleton__bar"></span>
              <span class="skeleton__bar"></span>
            </div>
          }
        </div>
      </div>
    }
  `,
  styles: `
    :host {
      display: block;
    }

    .row {
      display: flex;
      gap: var(--space-4);
      align-items: center;
      padding: var(--space-3) var(--space-4);
    }

    .avatar {
      flex: none;
      width: 40px;
      height: 40px;
      border-radius: 50%;
    }

    .text {
      display: grid;
      flex: 1;
      gap: var(--space-2);
    }

    .tags {
      display: flex;
      gap: var(--space-2);

      span {
        width: 72px;
        height: 20px;
      }
    }
  `,
  host: { class: 'skeleton', 'aria-hidden': 'true' },
})
export class StaffSkeletonComponent {
  /** The rows hold the workload, too. */
  readonly tags = input(false);

  protected readonly rows = Array.from({ length: 10 }, (_, index) => index);
}
