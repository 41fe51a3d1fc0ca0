import { Component, computed, inject, signal, viewChild } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { EMPTY } from 'rxjs';
import { ChipRowComponent } from '../../../core/pieces/chip-row.component';
import { DateSheetComponent } from '../../../core/date/date-sheet.component';
import { dayChange } from '../../../core/date/day-change';
import { dayjs } from '../../../core/date/dayjs';
import { FormatDatePipe } from '../../../core/date/format-date.pipe';
import { ErrorPageComponent } from '../../../core/error-page/error-page.component';
import { Figure } from '../../../core/figure/figure';
import { NavbarComponent } from '../../../core/navbar/navbar.component';
import { onVisit } from '../../../core/pages/on-visit';
import { NavbarIcon } from '../../../core/settings/enumerations';
import { TquiBarChartModule } from '../../../kit/core/bar-chart/tqui-bar-chart.module';
import { TquiDoughnutChartModule } from '../../../kit/core/doughnut-chart/tqui-doughnut-chart.module';
import { TquiChipModule } from '../../../kit/fields/chip/tqui-chip.module';
import { AppLifecycle } from '../../../platform/app-lifecycle';
import { routeStatus } from '../../route-status';
import { BuildingChipComponent } from '../building-chip.component';
import type { PatrolBuilding, PatrolSummary } from '../patrol-history';
import { PatrolOverviewService } from '../patrol-overview.service';
import { longestBar, maximumRemainder, startedShare } from './day-figures';
import { PatrolSkeletonComponent } from './patrol-skeleton.component';

/** In the order of the chart. */
const STATUSES = [
  { status: 'IP', color: 'var(--color-amber)' },
  { status: 'C', color: 'var(--color-green)' },
  { status: 'CE', color: 'var(--color-alert)' },
  { status: 'A', color: 'var(--color-grey-2)' },
] as const;

/** The patrols of one day, today unless another is chosen: how they stand, and how many were planned and begun. */
@Component({
  selector: 'overviewPage',
  imports: [
    BuildingChipComponent,
    ChipRowComponent,
    DateSheetComponent,
    ErrorPageComponent,
    FormatDatePipe,
    IonHeader,
    NavbarComponent,
    PatrolSkeletonComponent,
    TquiBarChartModule,
    TquiChipModule,
    TquiDoughnutChartModule,
    TranslatePipe,
  ],
  templateUrl: './overview-page.component.html',
  styleUrl: './overview-page.component.scss',
})
export class OverviewPageComponent {
  private readonly patrols = inject(PatrolOverviewService);
  private readonly translate = inject(TranslateService);
  private readonly dateSheet = viewChild.required(DateSheetComponent);

  protected readonly menuIcon = NavbarIcon.Menu;
  protected readonly building = signal<PatrolBuilding | null>(null);
  protected readonly time = signal(new Date());
  /** The day marked in the sheet; counts once it is applied. */
  protected readonly selectedTime = signal(this.time());
  protected readonly maxDate = signal(this.time());

  protected readonly summary = new Figure<PatrolSummary>();
  protected readonly shown = computed(() => {
    const summary = this.summary.value();
    if (!summary) return undefined;
    this.translate.currentLang();
    const statusSummaryList = summary.statusSummaryList ?? [];
    const buildingSummaryList = summary.buildingSummaryList ?? [];
    const percentages = maximumRemainder(statusSummaryList);
    return {
      ...summary,
      buildingSummaryList,
      total: statusSummaryList.reduce((sum, { count }) => sum + count, 0),
      data: STATUSES.map(({ status, color }) => ({
        label: this.translate.instant(routeStatus(status).text) as string,
        value: statusSummaryList.find((each) => each.status === status)?.count ?? 0,
        color,
        percentage: percentages.get(status),
      })),
      percentage: startedShare(summary),
      percentOf: 100 / longestBar(buildingSummaryList),
    };
  });

  /** Somebody wants another day than today: it stays. */
  private isDayChosen = false;
  /** The app was taken up again since the figures came. */
  private isOutdated = false;

  constructor() {
    const { resumed } = inject(AppLifecycle);
    resumed.pipe(takeUntilDestroyed()).subscribe(() => (this.isOutdated = true));
    const catchUp = () => this.catchUp();
    onVisit({
      address: '/admin/patrolRecordView/index',
      enter: catchUp,
      follow: [
        [resumed, catchUp],
        [dayChange(EMPTY), catchUp],
      ],
    });
  }

  protected openDate(): void {
    this.selectedTime.set(this.time());
    this.maxDate.set(new Date());
    this.dateSheet().present();
  }

  protected confirmDateBtn(): void {
    this.dateSheet().dismiss();
    this.time.set(this.selectedTime());
    this.isDayChosen = !isToday(this.time());
    this.load();
  }

  protected confirmBuildBtn(building: PatrolBuilding | null): void {
    this.building.set(building);
    this.load();
  }

  private catchUp(): void {
    const isOver = !this.isDayChosen && !isToday(this.time());
    if (isOver) this.time.set(new Date());
    if (isOver || (!this.summary.value() && !this.summary.isLoading())) this.load();
    else if (this.isOutdated && !this.isDayChosen) this.summary.retry();
    this.isOutdated = false;
  }

  private load(): void {
    const day = dayjs(this.time()).format('DD-MM-YYYY');
    this.summary.load(
      this.patrols.summary({
        buildingCode: this.building()?.code ?? null,
        patrolEndDate: `${day} 23:59:59`,
        patrolStartDate: `${day} 00:00:00`,
        searchText: '',
      }),
    );
  }
}

const isToday = (time: Date) => dayjs(time).isSame(dayjs(), 'day');
