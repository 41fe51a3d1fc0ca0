import { Component, input } from '@angular/core';

/** Stands where the cards of a defect list will appear. */
@Component({
  selector: 'app-skeleton',
  template: `
    @if (page() === 'list') {
      @for (key of keys; track key) {
        <div class="card">
          <span class="skeleton__bar status"></span>
          <span class="skeleton__bar" style="width: 74px; height: 14px"></span>
          <div class="row">
            <div class="text">
              <span class="skeleton__bar" style="width: 200px; height: 16px"></span>
              <span class="skeleton__bar below" style="width: 200px; height: 16px"></span>
              <span class="skeleton__bar" style="width: 136px; height: 14px"></span>
            </div>
            <span class="skeleton__bar photo"></span>
          </div>
        </div>
      }
    }
  `,
  styles: `
    :host {
      display: block;
    }

    .card {
      position: relative;
      margin-bottom: var(--space-3);
      padding: 12px 12px 14px 14px;
      background: var(--color-paper);
      border-radius: var(--radius-1);
      box-shadow: var(--shadow-card);
    }

    .skeleton__bar {
      border-radius: 0;
    }

    .status {
      position: absolute;
      top: 10px;
      left: 0;
      width: 4px;
      height: 22px;
    }

    .row {
      display: flex;
      gap: var(--space-3);
      justify-content: space-between;
      margin-top: var(--space-2);
    }

    .text {
      display: flex;
      flex: 1;
      flex-direction: column;
      gap: var(--space-1);
      min-width: 0;
      height: 90px;
    }

    .below {
      margin-top: auto;
    }

    .photo {
      flex: none;
      width: 90px;
      height: 90px;
    }
  `,
  host: { class: 'skeleton', 'aria-hidden': 'true' },
})
export class DefectListSkeletonComponent {
  readonly page = input('list');

  protected readonly keys = Array.from({ length: 10 }, (_, index) => index);
}
