import { Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { WholeDatesComponent } from '../../../core/date/whole-dates.component';
import type { StockTakeSummary } from '../stock-take';
import { TakeStatusComponent } from '../take-status.component';

/** How far a stock take has come on this device. */
export type TakeProgress = 'INPROGRESS' | 'DOWNLOADING' | 'FAILED' | 'UPLOADING' | 'UPLOADED';

/** One stock take of the list. */
@Component({
  selector: 'app-take-card',
  imports: [TakeStatusComponent, TranslatePipe, WholeDatesComponent],
  template: `
    @let row = take();
    <span class="line">
      <span class="number">{{ row.transNo }}</span>
      <app-take-status [status]="row.status" />
    </span>
    <span class="title">{{ row.description }}</span>
    <span class="line">
      <span class="period" [class.over]="isOver()">
        <img src="assets/icon/stock-take/schedule{{ isOver() ? '_grey' : '' }}.svg" alt="" />
        @if (row.startDate && row.endDate) {
          <app-whole-dates [text]="row.startDate + ' ' + ('COMMON.TO' | translate) + ' ' + row.endDate" />
        } @else {
          -
        }
      </span>
      @switch (progress()) {
        @case ('INPROGRESS') {
          <span class="badge">
            <img src="assets/icon/stock-take/download_done.svg" alt="" />{{
              'STOCKTAKE.INPROGRESS' | translate
            }}
          </span>
        }
        @case ('DOWNLOADING') {
          <span class="badge faint">{{ 'STOCKTAKE.DOWNLOADING' | translate }}</span>
        }
        @case ('FAILED') {
          <span class="badge failed">{{ 'STOCKTAKE.DOWNLOAD_FAILED' | translate }}</span>
        }
        @case ('UPLOADING') {
          <span class="badge faint">{{ 'STOCKTAKE.UPLOADING' | translate }}</span>
        }
        @case ('UPLOADED') {
          <span class="badge done">{{ 'STOCKTAKE.UPLOADED' | translate }}</span>
        }
      }
    </span>
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--space-1);
      padding: var(--space-3) var(--space-4);
      background: var(--color-paper);
      border-left: 4px solid var(--edge, var(--color-grey-2));
      border-radius: var(--radius-2);
      box-shadow: var(--shadow-card);
    }

    :host(.status_D) {
      --edge: var(--color-gold);
    }

    :host(.status_W) {
      --edge: var(--color-amber);
    }

    :host(.status_A) {
      --edge: var(--color-green);
    }

    .line {
      display: flex;
      flex-wrap: wrap;
      gap: var(--space-1) var(--space-2);
      align-items: center;
      justify-content: space-between;
    }

    .number {
      color: var(--color-ink-muted);
      font-size: var(--text-xs);
    }

    .title {
      display: -webkit-box;
      overflow: hidden;
      font-size: var(--text-l);
      font-weight: 600;
      overflow-wrap: anywhere;
      -webkit-box-orient: vertical;
      -webkit-line-clamp: 2;
    }

    .period,
    .badge {
      display: inline-flex;
      gap: var(--space-1);
      align-items: center;
    }

    .period {
      color: var(--color-brown);
      font-size: var(--text-s);
    }

    .over {
      color: var(--color-ink-muted);
    }

    .badge {
      color: var(--color-amber-deep);
      font-size: var(--text-xs);
      font-weight: 600;
    }

    .faint {
      opacity: 0.8;
    }

    .failed {
      color: var(--color-red);
    }

    .done {
      color: var(--color-green);
    }

    img {
      width: 18px;
      height: 18px;
    }
  `,
  host: { '[class]': '"status_" + take().status' },
})
export class TakeCardComponent {
  readonly take = input.required<StockTakeSummary>();
  readonly isActive = input(true);
  readonly progress = input<TakeProgress>();

  protected readonly isOver = computed(() => !this.isActive() && this.take().status === 'T');
}
