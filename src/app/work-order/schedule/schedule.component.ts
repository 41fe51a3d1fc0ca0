import { Component, computed, effect, inject, signal, viewChild } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { dayChange } from '../../core/date/day-change';
import { dayjs } from '../../core/date/dayjs';
import { onVisit } from '../../core/pages/on-visit';
import type { ApiError } from '../../core/requests/api-error';
import type { WeekRange } from '../../kit/fields/weekly-calendar/calendar-week';
import { TquiWeeklyCalendarModule } from '../../kit/fields/weekly-calendar/tqui-weekly-calendar.module';
import { TquiTabModule } from '../../kit/media/tab-group/tqui-tab.module';
import { AppLifecycle } from '../../platform/app-lifecycle';
import { Network } from '../../platform/network';
import { OpenOrderComponent } from '../detail/open-order.component';
import type { FilterSelection } from '../filter-section/filter-option';
import { WorkOrderFilterSectionComponent } from '../filter-section/work-order-filter-section.component';
import { networkNotice } from '../network-notice';
import { orderIdOf, type OrderVisit } from '../order/work-order';
import { RenewingComponent } from '../renewing.component';
import { CardAssignmentComponent } from '../staff/card-assignment.component';
import { WorkOrderToolbarComponent } from '../toolbar/work-order-toolbar.component';
import { WorkOrderService } from '../work-order.service';
import { DateDots, weekOf } from './date-dots';
import { DayOrders } from './day-orders';
import { ScheduleOptions } from './schedule-options';
import { scheduleKey } from './schedule-store';
import { ScheduleTabComponent } from './schedule-tab.component';
import { isTeammate, type ScheduleQuestion, type StatusOption, toolbarInfo } from './schedule-view';
import { StatusFilterComponent } from './status-filter.component';

const HOME = '/admin/workOrderTabs/schedule';
const OWN_OPTION = 2;

/** Work planned by day: what starts on the chosen one, and what goes on from an earlier one. */
@Component({
  selector: 'app-schedule',
  imports: [
    CardAssignmentComponent,
    IonHeader,
    OpenOrderComponent,
    RenewingComponent,
    ScheduleTabComponent,
    StatusFilterComponent,
    TquiTabModule,
    TquiWeeklyCalendarModule,
    TranslatePipe,
    WorkOrderFilterSectionComponent,
    WorkOrderToolbarComponent,
  ],
  providers: [DateDots, DayOrders, ScheduleOptions],
  templateUrl: './schedule.component.html',
  styleUrls: ['../../core/navbar/icon-button.scss', './schedule.component.scss'],
})
export class ScheduleComponent {
  private readonly router = inject(Router);
  private readonly network = inject(Network);
  private readonly workOrders = inject(WorkOrderService);
  protected readonly options = inject(ScheduleOptions);
  protected readonly dayOrders = inject(DayOrders);
  protected readonly dots = inject(DateDots);

  protected readonly filterSection = viewChild(WorkOrderFilterSectionComponent);
  protected readonly statusFilter = viewChild.required(StatusFilterComponent);
  private readonly detail = viewChild.required(OpenOrderComponent);

  protected readonly startDate = dayjs().subtract(6, 'month').toDate();
  protected readonly endDate = dayjs().add(6, 'month').toDate();
  protected readonly tabs = [
    { index: 0, label: 'SCHEDULE.START_TODAY', workorderType: 'target' },
    { index: 1, label: 'SCHEDULE.ONGOING', workorderType: 'ongoing' },
  ] as const;

  private today = new Date();
  protected readonly tabIndex = signal(0);
  protected readonly question = this.dayOrders.question;
  protected readonly toolbarInfo = computed(() => toolbarInfo(this.question().view, this.options.viewer()));
  protected readonly isFiltered = computed(() => [1, 2, 3].includes(this.question().statuses.length));

  constructor() {
    this.workOrders.onMyTrades
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.load({ view: this.viewOfUser() }));
    onVisit({
      address: `${HOME}/home`,
      enter: () => this.enter(),
      follow: [
        networkNotice(),
        [this.workOrders.syncDataCompleted$, () => this.dayOrders.clearMarks()],
        [dayChange(inject(AppLifecycle).resumed), () => this.showNewDay()],
      ],
      leave: () => this.workOrders.forgetNetwork(),
    });
    effect(() => {
      if (this.question().view === this.options.ownView()) this.filterSection()?.getStaff(OWN_OPTION);
    });
  }

  /** Who the user is as staff may be learnt while they look at other orders than their own. */
  private viewOfUser(): FilterSelection {
    const { view } = this.question();
    return view.type === 'user' && !isTeammate(view) ? this.options.ownView() : view;
  }

  protected selectView(view: FilterSelection): void {
    this.load({ view });
  }

  protected selectDay(date: Date | null): void {
    if (!date) return;
    const day = dayjs(date).startOf('day').toDate();
    this.load({ day }, weekOf(day));
  }

  /** The week of a chosen day has been loaded with the day. */
  protected showWeek(week: WeekRange): void {
    if (!dayjs(week.startDate).isSame(this.dots.week().startDate)) void this.loadDots(week);
  }

  protected openTab(index: number): void {
    this.tabIndex.set(index);
    this.loadMissing();
  }

  protected async leaveOrder(visit: OrderVisit | null): Promise<void> {
    if (visit) await this.showChange(visit);
    this.loadMissing();
  }

  protected selectStatuses(statuses: readonly StatusOption[]): void {
    if (this.network.online()) this.load({ statuses });
    else this.workOrders.showNoNetwork();
  }

  protected toSearch(): void {
    void this.router.navigate([`${HOME}/search`], { queryParams: { isSchedule: true } });
  }

  /** A change of this device takes the order where it now belongs, before the server knows. */
  protected async showChange(visit: OrderVisit): Promise<void> {
    const { workOrderId, isGone } = visit;
    this.workOrders.local.noteStatus(visit, scheduleKey(this.question()));
    if (isGone) await this.dayOrders.forget(workOrderId);
    else await this.dayOrders.applyChange(workOrderId);
    this.updateDot();
  }

  protected async attempt(work: Promise<unknown>): Promise<void> {
    try {
      await work;
    } catch (error) {
      this.workOrders.showFailure(error as ApiError);
    }
  }

  /** Every visit begins with the user's own orders of today. */
  private enter(): void {
    if (this.detail().isReturnedTo()) return;
    const day = dayjs().startOf('day').toDate();
    this.today = day;
    this.load({ view: this.options.ownView(), day, statuses: this.options.defaultOptions() }, weekOf(day));

    const address = this.router.parseUrl(this.router.url);
    this.detail().openFromAddress(orderIdOf(address.queryParamMap.get('id')));
  }

  /** Whoever left today's orders open in the evening finds those of the new day. */
  private showNewDay(): void {
    const ended = this.today;
    this.today = dayjs().startOf('day').toDate();
    if (dayjs(ended).isSame(this.question().day)) this.selectDay(this.today);
  }

  protected load(change?: Partial<ScheduleQuestion>, week?: WeekRange): void {
    void this.attempt(this.dayOrders.load(change).then(() => this.updateDot()));
    void this.loadDots(week);
  }

  /** What has failed out of sight: the network may have returned since. */
  private loadMissing(): void {
    const isEmpty = !this.dayOrders.tabs()[this.tabIndex()].data.length;
    if (isEmpty && this.dayOrders.failure() && !this.dayOrders.isLoading() && this.network.online())
      this.load();
  }

  private async loadDots(week?: WeekRange): Promise<void> {
    await this.dots.load(this.question(), week);
    this.updateDot();
  }

  /** What this device has moved away from the day, the server may still count there. */
  private updateDot(): void {
    if (this.dayOrders.isFree()) this.dots.remove(this.question());
  }
}
