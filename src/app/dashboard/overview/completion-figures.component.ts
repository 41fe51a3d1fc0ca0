import { Component, computed, effect, inject, input, untracked } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Figure } from '../../core/figure/figure';
import { FigureComponent } from '../../core/figure/figure.component';
import type { Query } from '../../core/requests/api';
import { TquiDoughnutChartModule } from '../../kit/core/doughnut-chart/tqui-doughnut-chart.module';
import type { CompletedDashboard, OverviewQuery } from '../../work-order/order/work-order-overview';
import { WorkOrderService } from '../../work-order/work-order.service';
import { durationText } from '../duration';
import { type KeyFigure, KeyFiguresComponent } from '../key-figures.component';
import { OverviewState } from './overview-state';

/** How quickly orders were completed, and which share of each form type in time. */
@Component({
  selector: 'app-completion-figures',
  imports: [FigureComponent, KeyFiguresComponent, TquiDoughnutChartModule, TranslatePipe],
  template: `
    <app-figure [figure]="figure" [height]="64">
      <app-key-figures [figures]="keyFigures()" />
      @if (formTypes().length) {
        <h3>{{ 'OVERVIEW.OF_FORM_TYPES' | translate }}</h3>
        <ul>
          @for (form of formTypes(); track form.type) {
            <li>
              <tqui-doughnut-chart [data]="form.data" [displaySummary]="false">
                <strong>{{ form.percent }}%</strong>
              </tqui-doughnut-chart>
              {{ form.name }}
            </li>
          }
        </ul>
      }
    </app-figure>
  `,
  styles: `
    h3 {
      margin: var(--space-5) 0 var(--space-3);
      color: var(--color-ink-muted);
      font-size: var(--text-xs);
      font-weight: 400;
      text-align: center;
      text-wrap: balance;
    }

    ul {
      display: flex;
      flex-wrap: wrap;
      row-gap: var(--space-4);
      justify-content: center;
      margin: 0;
      padding: 0;
      list-style: none;
    }

    li {
      display: flex;
      flex-direction: column;
      gap: var(--space-1);
      align-items: center;
      width: 33.3%;
      font-size: var(--text-xs);
      text-align: center;
    }

    tqui-doughnut-chart {
      --tqui-doughnut-chart-graph-size: 64px;
    }
  `,
})
export class CompletionFiguresComponent {
  private readonly state = inject(OverviewState);
  private readonly workOrders = inject(WorkOrderService);

  readonly query = input.required<OverviewQuery | undefined>();
  /** Of a team, with how many orders each of it completed. */
  readonly isTeam = input(false);

  protected readonly figure = new Figure<CompletedDashboard>();
  protected readonly keyFigures = computed((): KeyFigure[] => {
    const { avgCompletedOrderCount, avgActualCompleteTime } = this.figure.value() ?? {};
    const time = {
      label: 'OVERVIEW.AVG_ACTUAL_COMPLETED_TIME',
      value: durationText(avgActualCompleteTime ?? 0),
    };
    const perPerson = {
      label: 'OVERVIEW.AVG_COMPLETED_WORK_ORDERS_PER_PERSON',
      value: avgCompletedOrderCount ?? 0,
    };
    return this.isTeam() ? [perPerson, time] : [time];
  });
  protected readonly formTypes = computed(() =>
    (this.figure.value()?.data ?? []).map(({ type, value }) => ({
      type,
      name: this.workOrders.formTypeString(type) ?? '',
      percent: Math.round(value * 100),
      data: [
        { label: type, value, color: '#339749' },
        { label: `${type}1`, value: 1 - value, color: '#BA3D3E' },
      ],
    })),
  );

  constructor() {
    effect(() => {
      const query = this.query();
      this.state.restarts();
      untracked(() =>
        this.figure.load(query && this.workOrders.getWorkOrderCompletedDashboard(query as Query)),
      );
    });
  }
}
