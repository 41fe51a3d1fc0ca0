import { Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { WholeDatesComponent } from '../../core/date/whole-dates.component';
import type { Figure } from '../../core/figure/figure';
import { FigureComponent } from '../../core/figure/figure.component';
import { TquiLineGraphModule } from '../../kit/core/line-graph/tqui-line-graph.module';
import { TquiArrowHeaderModule } from '../../kit/fields/arrow-header/tqui-arrow-header.module';
import { TquiButtonToggleModule } from '../../kit/fields/button-toggle/tqui-button-toggle.module';
import { yAxisOf } from '../date-count-series';
import type { PeriodChoice } from '../period-choice';

/** I18n keys: over the period, and in place of an empty line. */
const TEXTS = {
  Reported: { title: 'OVERVIEW.WORK_ORDERS_REPORTED_IN', none: 'OVERVIEW.NO_REPORTED_WORK_ORDERS' },
  Assigned: { title: 'OVERVIEW.WORK_ORDERS_ASSIGNED_IN', none: 'OVERVIEW.NO_ASSIGNED_WORK_ORDERS' },
  Completed: { title: 'OVERVIEW.WORK_ORDERS_COMPLETED_IN', none: 'OVERVIEW.NO_COMPLETED_WORK_ORDERS' },
};

export type CountedAs = keyof typeof TEXTS;

/** How many work orders there were over time, and the choice of that time. */
@Component({
  selector: 'app-line-chart',
  imports: [
    FigureComponent,
    TquiArrowHeaderModule,
    TquiButtonToggleModule,
    TquiLineGraphModule,
    TranslatePipe,
    WholeDatesComponent,
  ],
  template: `
    @let choice = period();
    <tqui-button-toggle-group [value]="choice.kind()" (valueChange)="choice.chooseKind($event.value)">
      @for (kind of kinds; track kind.value) {
        <tqui-button-toggle [value]="kind.value">{{ kind.label | translate }}</tqui-button-toggle>
      }
    </tqui-button-toggle-group>
    <tqui-arrow-header
      [currentIndex]="choice.index()"
      (currentIndexChange)="choice.choose(choice.periods()[$event])"
    >
      @for (each of choice.periods(); track each.startDate) {
        <tqui-arrow-header-item [title]="texts().title | translate">
          <app-whole-dates [text]="each.title" />
        </tqui-arrow-header-item>
      }
    </tqui-arrow-header>
    <app-figure [figure]="figure()">
      <tqui-line-graph
        role="img"
        [attr.aria-label]="lineData().join(', ') || (texts().none | translate)"
        [style.--tqui-line-graph-color]="type() === 'Completed' ? '#339749' : '#996122'"
        [data]="lineData()"
        [xAxisLabels]="xLabels()"
        [yAxisMax]="yAxis().max"
        [yAxisLabels]="yAxis().labels"
        [emptyText]="texts().none | translate"
      />
    </app-figure>
  `,
  styles: `
    :host {
      display: block;
    }

    tqui-arrow-header {
      margin: var(--space-2) 0;
    }

    tqui-line-graph {
      display: block;
      height: 152px;
    }
  `,
})
export class LineChartComponent {
  readonly period = input.required<PeriodChoice>();
  readonly type = input.required<CountedAs>();
  readonly figure = input.required<Figure<readonly number[]>>();

  protected readonly texts = computed(() => TEXTS[this.type()]);
  protected readonly lineData = computed(() => this.figure().value() ?? []);
  protected readonly yAxis = computed(() => yAxisOf(this.lineData()));
  protected readonly xLabels = computed(() =>
    this.period()
      .period()
      .daysDesc.map(({ dayDesc }) => dayDesc),
  );
  protected readonly kinds = [
    { value: 'week', label: 'OVERVIEW.WEEK' },
    { value: 'month', label: 'OVERVIEW.MONTH' },
    { value: 'quarter', label: 'OVERVIEW.QUARTER' },
  ];
}
