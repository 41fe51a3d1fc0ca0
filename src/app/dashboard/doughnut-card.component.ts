import { Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { TquiDoughnutChartModule } from '../kit/core/doughnut-chart/tqui-doughnut-chart.module';
import type { Figure } from '../core/figure/figure';
import { FigureComponent } from '../core/figure/figure.component';
import type { Slice } from './slice';

/** How many there are by status or trade, with their total in the middle. */
@Component({
  selector: 'app-doughnut-chart',
  imports: [FigureComponent, TquiDoughnutChartModule, TranslatePipe],
  template: `
    @if (showTitle(); as title) {
      <h2>{{ title | translate }}</h2>
    }
    <app-figure [figure]="figure()" [height]="140">
      <tqui-doughnut-chart [data]="slices()">
        <strong>{{ total() ?? sum() }}</strong>
        <span>{{ unit() | translate }}</span>
      </tqui-doughnut-chart>
      <ng-content />
    </app-figure>
  `,
  styles: `
    :host {
      display: block;
    }

    h2 {
      margin: 0 0 var(--space-3);
      color: var(--color-ink-muted);
      font-size: var(--text-m);
      font-weight: 600;
      text-align: center;
    }

    strong {
      display: block;
      font-size: var(--text-2xl);
      line-height: 1.2;
    }

    span {
      color: var(--color-ink-muted);
      font-size: var(--text-xs);
    }

    // Ring and legend in the middle, the legend's rows under each other
    tqui-doughnut-chart {
      width: fit-content;
      margin: 0 auto;
    }
  `,
})
export class DoughnutChartComponent {
  readonly figure = input.required<Figure<unknown>>();
  readonly slices = input.required<readonly Slice[]>();
  /** Unless it is the sum of the slices. */
  readonly total = input<number>();
  /** I18n keys: over the ring, and of what is counted. */
  readonly showTitle = input('');
  readonly unit = input('OVERVIEW.WORK_ORDERS');

  protected readonly sum = computed(() => this.slices().reduce((sum, { value }) => sum + value, 0));
}
