import { Component } from '@angular/core';

/** Widths of the bars of one block in per cent, line by line: its header, its counts and its rows. */
const LINES = [[60], [25, 25], [40], [100], [100], [100], [40], [100], [100]];

/** Stands in for the widgets while they load: one card with two blocks. */
@Component({
  selector: 'app-skeleton',
  template: `
    <div class="card">
      <span class="skeleton__bar title"></span>
      <div class="blocks">
        @for (block of blocks; track $index) {
          <div class="block">
            @for (line of lines; track $index) {
              <div class="line">
                @for (width of line; track $index) {
                  <span class="skeleton__bar" [style.width.%]="width"></span>
                }
              </div>
            }
          </div>
        }
      </div>
    </div>
  `,
  styles: `
    .card {
      padding: var(--space-4);
      background: var(--color-paper);
      border-radius: var(--radius-1);
      box-shadow: var(--shadow-card);
    }

    .title {
      width: 40%;
      height: 20px;
    }

    .blocks {
      display: flex;
      flex-wrap: wrap;
      gap: var(--space-4);
    }

    .block {
      flex: 1 1 280px;
    }

    .line {
      display: flex;
      gap: 25%;
      margin-top: var(--space-4);

      .skeleton__bar {
        height: 20px;
      }
    }
  `,
  host: { class: 'skeleton', 'aria-hidden': 'true' },
})
export class HomeSkeletonComponent {
  protected readonly blocks = [0, 1];
  protected readonly lines = LINES;
}
