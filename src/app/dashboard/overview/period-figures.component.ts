import { Component, computed, effect, inject, input, untracked } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { map } from 'rxjs';
import { DateService } from '../../core/date/date.service';
import { Figure } from '../../core/figure/figure';
import type { Query } from '../../core/requests/api';
import { isUnanswered } from '../../core/requests/api-error';
import type { OverviewQuery } from '../../work-order/order/work-order-overview';
import { WorkOrderService } from '../../work-order/work-order.service';
import { countsOver } from '../date-count-series';
import { PeriodChoice } from '../period-choice';
import { CompletionFiguresComponent } from './completion-figures.component';
import { type CountedAs, LineChartComponent } from './line-chart.component';
import { OVERVIEW_KIND } from './overview-kind';
import { OverviewState } from './overview-state';
import { type Scope, selectionOf } from './scope';
import { TradeFiguresComponent } from './trade-figures.component';

/** What happened in a period that the user chooses. */
@Component({
  selector: 'app-period-figures',
  imports: [CompletionFiguresComponent, LineChartComponent, TradeFiguresComponent],
  template: `
    <app-line-chart [period]="period" [type]="type()" [figure]="series" />
    @if (!isOffline()) {
      @if (withTrades()) {
        <app-trade-figures [query]="query()" />
      }
      @if (type() === 'Completed' && completion) {
        <app-completion-figures [query]="completionQuery()" [isTeam]="scope().kind !== 'person'" />
      }
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      gap: var(--space-4);
    }
  `,
})
export class PeriodFiguresComponent {
  private readonly state = inject(OverviewState);
  private readonly workOrders = inject(WorkOrderService);

  readonly scope = input.required<Scope>();
  readonly type = input.required<CountedAs>();
  readonly withTrades = input(false);

  protected readonly completion = inject(OVERVIEW_KIND).completion;
  protected readonly period = new PeriodChoice(inject(DateService), {
    language: inject(TranslateService).currentLang,
    first: 'week',
    restarts: this.state.restarts,
  });
  protected readonly series = new Figure<readonly number[]>();
  /** The chart says so for all: the other figures come with its next attempt. */
  protected readonly isOffline = computed(() => isUnanswered(this.series.failure()));
  protected readonly query = computed((): OverviewQuery | undefined => {
    const selection = selectionOf(this.scope(), this.state.buildings());
    return selection && { ...selection, ...this.period.span(), type: this.type() };
  });
  protected readonly completionQuery = computed((): OverviewQuery | undefined => {
    const query = this.query();
    return query && { ...query, type: this.completion?.type };
  });

  constructor() {
    effect(() => {
      const query = this.query();
      this.state.restarts();
      untracked(() => this.series.load(query && this.seriesFor(query)));
    });
  }

  private seriesFor(query: OverviewQuery) {
    const span = this.period.span();
    return this.workOrders
      .getWorkOrderDateCount(query as Query)
      .pipe(map((counts) => countsOver(counts, span)));
  }
}
