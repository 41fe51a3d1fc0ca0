import { Component } from '@angular/core';

const LABEL = [64, 14];
const VALUE = [240, 24];

/** Stands in for the details while the order loads. */
@Component({
  selector: 'app-detail-skeleton',
  template: `
    @for (card of cards; track $index) {
      <div class="card">
        @for (bar of card; track $index) {
          @if (bar) {
            <span class="skeleton__bar" [style.width.px]="bar[0]" [style.height.px]="bar[1]"></span>
          } @else {
            <hr />
          }
        }
        @if ($index === 1) {
          <div class="columns">
            @for (column of [0, 1, 2]; track column) {
              <div>
                <span class="skeleton__bar" style="width: 64px; height: 14px"></span>
                <span class="skeleton__bar" style="width: 85px; height: 24px"></span>
              </div>
            }
          </div>
        }
      </div>
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      gap: var(--space-3);
      padding: var(--space-3) var(--space-4);
    }

    .card {
      padding: var(--space-4);
      background: var(--color-paper);
      border-radius: var(--radius-2);
      box-shadow: var(--shadow-card);
    }

    .skeleton__bar {
      margin: var(--space-2) 0;
    }

    hr {
      height: 1px;
      margin: var(--space-3) 0;
      background: var(--color-line);
      border: 0;
    }

    .columns {
      display: grid;
      grid-template-columns: repeat(3, minmax(0, 1fr));

      > div + div {
        padding-left: var(--space-2);
        border-left: 1px solid var(--color-line);
      }
    }
  `,
  host: { class: 'skeleton', 'aria-hidden': 'true' },
})
export class DetailSkeletonComponent {
  /** Width and height of each bar; null is a rule. */
  protected readonly cards = [
    [LABEL, VALUE, [200, 16], [135, 14]],
    [LABEL, LABEL, VALUE, null, LABEL, VALUE, null, LABEL, VALUE, null, LABEL, VALUE, null],
    [LABEL, VALUE],
    [LABEL, VALUE],
  ];
}
