import { Component, computed, effect, inject, input, untracked } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { Figure } from '../../core/figure/figure';
import type { Query } from '../../core/requests/api';
import type { OverviewQuery, TradeCount } from '../../work-order/order/work-order-overview';
import { WorkOrderService } from '../../work-order/work-order.service';
import { DoughnutChartComponent } from '../doughnut-card.component';
import { slice } from '../slice';
import { OverviewState } from './overview-state';
import { tradeColors } from './trades';

/** Work orders by trade. */
@Component({
  selector: 'app-trade-figures',
  imports: [DoughnutChartComponent],
  template: `
    <app-doughnut-chart [showTitle]="title()" [figure]="figure" [slices]="slices()" [total]="total()" />
  `,
})
export class TradeFiguresComponent {
  private readonly state = inject(OverviewState);
  private readonly translate = inject(TranslateService);
  private readonly workOrders = inject(WorkOrderService);

  /** Nothing is asked for without one. */
  readonly query = input.required<OverviewQuery | undefined>();
  readonly title = input('');

  protected readonly figure = new Figure<readonly TradeCount[]>();
  protected readonly total = computed(() =>
    (this.figure.value() ?? []).reduce((sum, { count }) => sum + count, 0),
  );
  protected readonly slices = computed(() => {
    this.translate.currentLang();
    return Object.entries(tradeColors).map(([trade, color]) => {
      const known = this.figure.value()?.find((each) => each.trade === trade);
      const label = trade === 'O' ? this.translate.instant('WORK_ORDER.OTHERS') : this.state.tradeText(trade);
      return slice(label, color, known?.count);
    });
  });

  constructor() {
    effect(() => {
      const query = this.query();
      this.state.restarts();
      untracked(() =>
        this.figure.load(query && this.workOrders.getWorkOrderCountGroupByTrade(query as Query)),
      );
    });
  }
}
