import { Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { Figure } from '../../core/figure/figure';
import { FigureComponent } from '../../core/figure/figure.component';
import { TquiLineGraphModule } from '../../kit/core/line-graph/tqui-line-graph.module';
import { yAxisOf } from '../date-count-series';
import type { PeriodChoice } from '../period-choice';
import { textsOf } from './categories';
import { DefectStatisticsState } from './defect-statistics-state';
import type { LineSeries } from './line-series';

/** How many defects were reported over time. A single day has no line. */
@Component({
  selector: 'app-line-chart',
  imports: [FigureComponent, TquiLineGraphModule, TranslatePipe],
  template: `
    <app-figure [figure]="figure()">
      <div class="graph">
        @if (totalNumber() !== undefined) {
          <p>
            {{ 'DEFECT_REPORT.REPORTED_DEFECTS_NUMBER' | translate: { number: totalNumber() } }}
            @if (totalNumber() && lineDatas().length > 1) {
              @for (line of lines(); track line.type) {
                <span [style.--color]="line.color">{{ titleOf(line) | translate }}</span>
              }
            }
          </p>
        }
        <tqui-line-graph
          role="img"
          [attr.aria-label]="countsText() || ('DEFECT_REPORT.NO_DEFECT_REPORTS' | translate)"
          [xAxisLabels]="xLabels()"
          [yAxisMax]="yAxis().max"
          [yAxisLabels]="yAxis().labels"
          [paddingTop]="36"
          [paddingRight]="20"
          [emptyText]="'DEFECT_REPORT.NO_DEFECT_REPORTS' | translate"
        >
          @for (line of lines(); track line.type) {
            <tqui-line-graph-data [data]="line.data" [color]="line.color" />
          }
        </tqui-line-graph>
      </div>
    </app-figure>
  `,
  styleUrl: './stat-line-chart.component.scss',
})
export class StatLineChartComponent {
  private readonly state = inject(DefectStatisticsState);

  readonly period = input.required<PeriodChoice>();
  readonly figure = input.required<Figure<readonly LineSeries[]>>();
  /** Reported in the period, as soon as it is known. */
  readonly totalNumber = input<number>();

  protected readonly lineDatas = computed(() => this.figure().value() ?? []);
  protected readonly lines = computed(() => this.lineDatas().filter(({ data }) => data.length));
  protected readonly countsText = computed(() =>
    this.lines()
      .map(({ data }) => data.join(', '))
      .join('; '),
  );
  protected readonly yAxis = computed(() => yAxisOf(this.lines().flatMap(({ data }) => data)));
  protected readonly xLabels = computed(() =>
    this.period()
      .period()
      .daysDesc.map(({ dayDesc }) => dayDesc),
  );

  protected titleOf({ type }: LineSeries): string {
    return textsOf(type, this.state.categories()).title;
  }
}
