import { Component, computed, effect, inject, untracked } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { map } from 'rxjs';
import { DateService } from '../../core/date/date.service';
import { ErrorPageComponent } from '../../core/error-page/error-page.component';
import { Figure } from '../../core/figure/figure';
import { FigureComponent } from '../../core/figure/figure.component';
import { isUnanswered } from '../../core/requests/api-error';
import { DefectReportService } from '../../defect-report/defect-report.service';
import type { DefectOverview, DefectTypeCount } from '../../defect-report/records/defect-statistics';
import { judgeDefectTypeCodeKey } from '../../defect-report/records/defect-tables';
import { handleDefectTypeIcon } from '../../defect-report/records/defect-type-icon';
import { minFormatDay } from '../duration';
import { type KeyFigure, KeyFiguresComponent } from '../key-figures.component';
import { PeriodChoice } from '../period-choice';
import { lookOf } from './categories';
import { DefectStatisticsState } from './defect-statistics-state';
import { type LineSeries, lineSeries } from './line-series';
import { PeriodPickerComponent } from './period-picker.component';
import { StatLineChartComponent } from './stat-line-chart.component';
import { type StatBarItem, StatisticsBarComponent } from './statistics-bar.component';

/** What was reported and done in a period that the user chooses. */
@Component({
  selector: 'app-period-defects',
  imports: [
    ErrorPageComponent,
    FigureComponent,
    KeyFiguresComponent,
    PeriodPickerComponent,
    StatisticsBarComponent,
    StatLineChartComponent,
    TranslatePipe,
  ],
  template: `
    <app-period-picker [period]="period" />
    @if (offline(); as failure) {
      <app-error-page [info]="failure" (onBtnClick)="load()" />
    } @else {
      @if (period.kind() !== 'day') {
        <app-line-chart
          [period]="period"
          [figure]="series"
          [totalNumber]="overview.value()?.reportedDefectCount"
        />
      }
      <app-figure [figure]="overview" [height]="120">
        <app-key-figures [figures]="counts()" />
        <hr />
        <app-key-figures [figures]="times()" />
      </app-figure>
      @if (isCategory()) {
        <app-figure [figure]="types">
          @if (bars().length) {
            <hr />
            <h2>{{ 'DEFECT_REPORT.REPORTED_DEFECTS_BY_TYPES' | translate }}</h2>
            <app-statistics-bar [infos]="bars()" [max]="maxBarChartCount()" (onClick)="openList($event)" />
          }
        </app-figure>
      }
    }
  `,
  styleUrl: './period-defects.component.scss',
})
export class PeriodDefectsComponent {
  private readonly requests = inject(DefectReportService);
  private readonly router = inject(Router);
  private readonly state = inject(DefectStatisticsState);

  protected readonly period = new PeriodChoice(inject(DateService), {
    language: inject(TranslateService).currentLang,
    first: 'month',
    years: 2,
  });
  protected readonly series = new Figure<readonly LineSeries[]>();
  protected readonly overview = new Figure<DefectOverview>();
  protected readonly types = new Figure<readonly DefectTypeCount[]>();

  /** One type of defects needs no bars. */
  protected readonly isCategory = computed(() => !this.state.scope()?.type);
  protected readonly counts = computed((): KeyFigure[] => {
    const {
      reportedDefectCount = 0,
      cancelledDefectCount = 0,
      closedDefectCount = 0,
    } = this.overview.value() ?? {};
    return [
      // Otherwise it stands over the line.
      ...(this.period.kind() === 'day'
        ? [{ label: 'DEFECT_REPORT.REPORTED_DEFECT', value: reportedDefectCount }]
        : []),
      { label: 'DEFECT_REPORT.CANCELLED_DEFECT', value: cancelledDefectCount },
      { label: 'DEFECT_REPORT.CLOSED_DEFECT', value: closedDefectCount },
    ];
  });
  protected readonly times = computed((): KeyFigure[] => [
    { label: 'DEFECT_REPORT.AVG_RESPONSE_TIME', value: minFormatDay(this.overview.value()?.avgResponseTime) },
    { label: 'DEFECT_REPORT.AVG_CLOSE_TIME', value: minFormatDay(this.overview.value()?.avgCloseTime) },
  ]);
  protected readonly bars = computed(() =>
    (this.types.value() ?? []).map(({ defectType: value, count }): StatBarItem => {
      const isNearMiss = judgeDefectTypeCodeKey(value) === 'NEARMISS';
      const { color } = lookOf(isNearMiss ? 'NEAR_MISS' : 'HK_GENERAL');
      return { value, label: this.state.typeText(value), icon: handleDefectTypeIcon(value), color, count };
    }),
  );
  protected readonly maxBarChartCount = computed(() => Math.max(0, ...this.bars().map(({ count }) => count)));

  /** One notice for all figures, when none of them has come. */
  protected readonly offline = computed(() => {
    const failure = this.overview.failure();
    const hasFigures = this.series.value() ?? this.types.value();
    return isUnanswered(failure) && !hasFigures ? failure : undefined;
  });
  private readonly query = computed(() => {
    const selection = this.state.selection();
    return selection && { ...selection, ...this.period.span() };
  });

  constructor() {
    effect(() => {
      this.query();
      untracked(() => this.load());
    });
  }

  protected load(): void {
    const query = this.query();
    this.series.load(query && this.period.kind() !== 'day' ? this.seriesFor(query) : undefined);
    this.overview.load(query && this.requests.getDefectOverview(query));
    this.types.load(query && this.isCategory() ? this.requests.getDefectTypeCount(query) : undefined);
  }

  protected openList({ value: defectType }: StatBarItem): void {
    const path = '/admin/defectReport/defectReportsTab/defect-list';
    void this.router.navigate([path], { queryParams: { defectType } });
  }

  private seriesFor(query: Parameters<DefectReportService['getDefectDateCount']>[0]) {
    const [span, shown] = [this.period.span(), this.state.scope()!.category];
    return this.requests.getDefectDateCount(query).pipe(map((answer) => lineSeries(answer, shown, span)));
  }
}
