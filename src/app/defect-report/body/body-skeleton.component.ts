import { Component } from '@angular/core';

/** Stands in for the cards while the report loads. */
@Component({
  selector: 'app-body-skeleton',
  template: `
    <div class="card">
      <span class="skeleton__bar" style="width: 45%"></span>
      <span class="skeleton__bar" style="width: 80%; height: 24px"></span>
      <div class="row">
        @for (photo of three; track photo) {
          <span class="skeleton__bar photo"></span>
        }
      </div>
      <hr />
      <span class="skeleton__bar" style="width: 30%"></span>
      <span class="skeleton__bar" style="width: 70%"></span>
      <hr />
      <div class="row">
        <span class="skeleton__bar avatar"></span>
        <span class="skeleton__bar" style="width: 50%"></span>
      </div>
    </div>
    @for (card of three; track card) {
      <div class="card">
        <span class="skeleton__bar" style="width: 40%"></span>
        <span class="skeleton__bar" style="width: 65%"></span>
      </div>
    }
  `,
  styles: `
    :host,
    .card {
      display: grid;
      gap: var(--space-3);
    }

    .card {
      padding: var(--space-4);
      background: var(--color-paper);
      border-radius: var(--radius-2);
      box-shadow: var(--shadow-card);
    }

    .row {
      display: flex;
      gap: var(--space-2);
      align-items: center;
    }

    .photo {
      width: 96px;
      height: 96px;
    }

    .avatar {
      width: 32px;
      height: 32px;
      border-radius: 50%;
    }

    hr {
      width: 100%;
      height: 1px;
      margin: 0;
      background: var(--color-line);
      border: 0;
    }
  `,
  host: { class: 'skeleton', 'aria-hidden': 'true' },
})
export class BodySkeletonComponent {
  protected readonly three = [0, 1, 2];
}
