import { Component, computed, input } from '@angular/core';

/** Widths of the bars in per cent, line by line. */
const LIST = [[30], [85], [20, 20]];
const DETAIL = [[30], [85], [20, 30, 30], [100], [70], [20, 20]];

/** Stands in for documents while they load. */
@Component({
  selector: 'app-document-skeleton',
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
      border-radius: var(--radius-1);
      box-shadow: var(--shadow-card);
    }

    .line {
      display: flex;
      gap: var(--space-2);
    }

    .skeleton__bar {
      height: 18px;
      margin: var(--space-1) 0;
    }
  `,
  host: { class: 'skeleton', 'aria-hidden': 'true' },
})
export class DocumentSkeletonComponent {
  readonly page = input<'list' | 'detail'>('list');

  protected readonly cards = computed(() => (this.page() === 'list' ? Array(10).fill(LIST) : [DETAIL]));
}
