import { Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { WholeDatesComponent } from '../../../core/date/whole-dates.component';
import type { StockTakeHeader } from '../stock-take';
import { TakeStatusComponent } from '../take-status.component';

/** What a stock take is called, and when it is counted and was uploaded. */
@Component({
  selector: 'app-quarter-stock-take',
  imports: [TakeStatusComponent, TranslatePipe, WholeDatesComponent],
  template: `
    <div class="head">
      <h2>{{ header()?.description }}</h2>
      <app-take-status [status]="header()?.status" />
    </div>
    <dl>
      @for (line of lines(); track line.label) {
        <div>
          <dt>
            <img src="assets/icon/stock-take/{{ line.icon }}.svg" alt="" />
            <span>{{ line.label | translate }}</span>
          </dt>
          <dd>
            @if (line.from && line.to) {
              <app-whole-dates [text]="line.from + ' ' + (line.joint | translate) + ' ' + line.to" />
            } @else {
              -
            }
          </dd>
        </div>
      }
    </dl>
  `,
  styles: `
    :host {
      display: block;
      margin: 0 var(--space-4) var(--space-3);
      padding: var(--space-3) var(--space-4);
      background: var(--color-paper);
      border-radius: var(--radius-2);
      box-shadow: var(--shadow-card);
    }

    .head {
      display: flex;
      gap: var(--space-2);
      align-items: start;
      min-height: 24px;
    }

    h2 {
      display: -webkit-box;
      flex: 1;
      overflow: hidden;
      font-size: var(--text-l);
      font-weight: 600;
      -webkit-box-orient: vertical;
      -webkit-line-clamp: 2;
    }

    dl {
      display: grid;
      gap: var(--space-2);
      margin: var(--space-3) 0 0;

      // In larger text the value goes below its label
      div {
        display: flex;
        flex-wrap: wrap;
        gap: 0 var(--space-3);
        align-items: baseline;
        justify-content: space-between;
      }
    }

    dt {
      display: flex;
      gap: var(--space-1);
      align-items: center;
      color: var(--color-stone-text);
      font-size: var(--text-xs);

      // No higher than the label, whose text the value stands level with
      img {
        margin-block: -4px;
      }

      span {
        align-self: baseline;
      }
    }

    dd {
      flex: 1 1 6.5lh;
      margin: 0;
      font-size: var(--text-s);
      text-align: end;
    }
  `,
})
export class QuarterStockTakeComponent {
  readonly header = input<StockTakeHeader>();
  readonly inActive = input(false);

  protected readonly lines = computed(() => {
    const { startDate, endDate, freezeDate, unfreezeDate, lastUploadedDate, lastUploadedByName } =
      this.header() ?? {};
    const period = { icon: 'stockTakeIn', joint: 'COMMON.TO' };
    const upload = {
      icon: 'lastUploaded',
      joint: 'STOCKTAKE.BY',
      from: lastUploadedDate,
      to: lastUploadedByName,
    };
    const counting = { ...period, label: 'STOCKTAKE.STOCKTAKEIN', from: startDate, to: endDate };
    return this.inActive()
      ? [
          counting,
          // The end of the freeze comes first, as users know it.
          { ...period, label: 'STOCKTAKE.FREEZEPERIOD', from: unfreezeDate, to: freezeDate },
          { ...upload, label: 'STOCKTAKE.LASTUPLOADED' },
        ]
      : [counting, { ...upload, label: 'STOCKTAKE.UPLOADEDAT' }];
  });
}
