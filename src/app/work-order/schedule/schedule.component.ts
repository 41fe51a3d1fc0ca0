import { Location } from '@angular/common';
import {
  afterNextRender,
  Component,
  computed,
  DestroyRef,
  effect,
  inject,
  Injector,
  signal,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import type { Subscription } from 'rxjs';
import { AppService } from '../../core/app.service';
import { dayjs } from '../../core/date/dayjs';
import { ErrorPageComponent } from '../../core/error-page/error-page.component';
import { failedRequestPage, noErrorPage } from '../../core/error-page/error-page-info';
import { InitDataService } from '../../core/init-data.service';
import type { ApiError } from '../../core/requests/api-error';
import { UserService } from '../../core/session/user.service';
import { OvkStatus } from '../../core/settings/enumerations';
import type { WeekRange } from '../../kit/fields/weekly-calendar/calendar-week';
import { TquiWeeklyCalendarModule } from '../../kit/fields/weekly-calendar/tqui-weekly-calendar.module';
import { TquiTabModule } from '../../kit/media/tab-group/tqui-tab.module';
import { Network } from '../../platform/network';
import { WorkorderDetailComponent } from '../detail/workorder-detail.component';
import type { FilterSelection } from '../filter-section/filter-option';
import { WorkOrderFilterSectionComponent } from '../filter-section/work-order-filter-section.component';
import { SelfAssignment } from '../self-assignment';
import { SeletUserComponent } from '../selet-user/selet-user.component';
import { WorkOrderToolbarComponent } from '../toolbar/work-order-toolbar.component';
import { orderIdOf, type WorkOrderCard } from '../work-order';
import { WorkOrderService } from '../work-order.service';
import { DateDots, weekOf } from './date-dots';
import { DayOrders } from './day-orders';
import { ScheduleOptions } from './schedule-options';
import { scheduleKey } from './schedule-store';
import { ScheduleTabComponent } from './schedule-tab.component';
import { type ScheduleQuestion, type StatusOption, toolbarInfo } from './schedule-view';
import { StatusFilterComponent } from './status-filter.component';

const HOME = '/admin/workOrderTabs/schedule';
const OWN_OPTION = 2;

/** Work planned by day: what starts on the chosen one, and what goes on from an earlier one. */
@Component({
  selector: 'app-schedule',
  imports: [
    ErrorPageComponent,
    IonHeader,
    ScheduleTabComponent,
    SeletUserComponent,
    StatusFilterComponent,
    TquiTabModule,
    TquiWeeklyCalendarModule,
    TranslatePipe,
    WorkorderDetailComponent,
    WorkOrderFilterSectionComponent,
    WorkOrderToolbarComponent,
  ],
  providers: [DateDots, DayOrders, ScheduleOptions],
  templateUrl: './schedule.component.html',
  styleUrl: './schedule.component.scss',
})
export class ScheduleComponent {
  private readonly injector = inject(Injector);
  private readonly router = inject(Router);
  private readonly location = inject(Location);
  protected readonly network = inject(Network);
  private readonly app = inject(AppService);
  private readonly user = inject(UserService);
  private readonly workOrders = inject(WorkOrderService);
  private readonly selfAssignment = inject(SelfAssignment);
  protected readonly options = inject(ScheduleOptions);
  protected readonly dayOrders = inject(DayOrders);
  protected readonly dots = inject(DateDots);

  protected readonly filterSection = viewChild(WorkOrderFilterSectionComponent);
  protected readonly statusFilter = viewChild.required(StatusFilterComponent);
  private readonly staffPicker = viewChild.required(SeletUserComponent);

  protected readonly startDate = dayjs().subtract(6, 'month').toDate();
  protected readonly endDate = dayjs().add(6, 'month').toDate();
  protected readonly tabs = [
    { index: 0, label: 'SCHEDULE.START_TODAY', workorderType: 'target' },
    { index: 1, label: 'SCHEDULE.ONGOING', workorderType: 'ongoing' },
  ] as const;

  protected readonly tabIndex = signal(0);
  /** The order whose detail is open, if any. An object of its own gives each a detail of its own. */
  protected readonly openOrders = signal<readonly { readonly workOrderId: number }[]>([]);
  protected readonly showDetail = computed(() => this.openOrders().length > 0);
  /** The order for the staff picker. */
  protected readonly assigned = signal({ workOrderId: -1, siteCode: '' });
  protected readonly errorPageInfo = signal(noErrorPage);
  /** An assignment is on its way. The list waits where it is, so that the user can go on from there. */
  protected readonly isAssigning = signal(false);

  protected readonly question = this.dayOrders.question;
  protected readonly toolbarInfo = computed(() => toolbarInfo(this.question().view, this.options.viewer()));
  protected readonly isFiltered = computed(() => [1, 2, 3].includes(this.question().statuses.length));

  /** What is followed while the page is shown. */
  private visit?: Subscription;

  constructor() {
    this.workOrders.onMyTrades
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.load({ view: this.options.ownView() }));
    inject(InitDataService).onInit(
      `${HOME}/home`,
      () => this.enter(),
      () => this.visit?.unsubscribe(),
    );
    inject(DestroyRef).onDestroy(() => this.visit?.unsubscribe());
    effect(() => {
      if (this.question().view === this.options.ownView()) this.filterSection()?.getStaff(OWN_OPTION);
    });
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

  protected selectStatuses(statuses: readonly StatusOption[]): void {
    if (this.network.online()) this.load({ statuses });
    else this.workOrders.showNoNetwork();
  }

  protected retry(): void {
    if (this.network.online()) this.load();
  }

  protected toSearch(): void {
    void this.router.navigate([`${HOME}/search`], { queryParams: { isSchedule: true } });
  }

  protected openDetail(workOrderId: number): void {
    this.workOrders.isEntryDetail = true;
    this.openOrders.set([{ workOrderId }]);
    this.workOrders.hiddenTabs();
  }

  /** Without an id when the order could not be loaded. */
  protected goBack({ workOrderId, type }: { workOrderId?: number; type: OvkStatus | null }): void {
    this.closeDetail();
    if (workOrderId !== undefined) void this.showChange(workOrderId, type);
    if (this.addressParams().has('isNotificationEnter')) this.location.back();
  }

  protected assign(order: WorkOrderCard): void {
    if (this.user.hasPermission('OVK_OP:aWOApp')) {
      this.assigned.set(order);
      afterNextRender(() => this.staffPicker().assignTo(), { injector: this.injector });
      return;
    }
    this.selfAssignment.offer(
      order,
      () => this.showChange(order.workOrderId, OvkStatus.Pending),
      (error) => this.errorPageInfo.set(failedRequestPage(error)),
    );
  }

  protected onConfirm(): void {
    this.workOrders.showSnackbar('WORK_ORDER.ASSIGNED_SUCCESSFULLY');
    this.isAssigning.set(false);
  }

  protected closeError(): void {
    this.errorPageInfo.set(noErrorPage);
  }

  protected async attempt(work: Promise<unknown>): Promise<void> {
    try {
      await work;
    } catch (error) {
      this.errorPageInfo.set(failedRequestPage(error as ApiError));
    }
  }

  /** Every visit begins with the user's own orders of today. */
  private enter(): void {
    this.visit?.unsubscribe();
    this.visit = this.app.networkChange$.subscribe((online) => this.tellOfNetwork(online));
    this.visit.add(this.workOrders.syncDataCompleted$.subscribe(() => this.dayOrders.clearMarks()));

    const day = dayjs().startOf('day').toDate();
    this.load({ view: this.options.ownView(), day, statuses: this.options.defaultOptions() }, weekOf(day));

    const workOrderId = orderIdOf(this.addressParams().get('id'));
    if (workOrderId) this.openDetail(workOrderId);
    else this.closeDetail();
  }

  private load(change?: Partial<ScheduleQuestion>, week?: WeekRange): void {
    void this.attempt(this.dayOrders.load(change).then(() => this.updateDot()));
    void this.loadDots(week);
  }

  private async loadDots(week?: WeekRange): Promise<void> {
    await this.dots.load(this.question(), week);
    this.updateDot();
  }

  /** What this device has moved away from the day, the server may still count there. */
  private updateDot(): void {
    if (this.dayOrders.isFree()) this.dots.remove(this.question());
  }

  private async showChange(workOrderId: number, type: OvkStatus | null): Promise<void> {
    this.workOrders.setUnsyncChangeDatas(workOrderId, type, scheduleKey(this.question()));
    await this.dayOrders.applyChange(workOrderId);
    this.updateDot();
  }

  private closeDetail(): void {
    this.workOrders.isEntryDetail = false;
    this.openOrders.set([]);
    this.workOrders.showTabs();
  }

  private tellOfNetwork(online: boolean): void {
    if (online) this.workOrders.dismissSnackbar();
    else this.workOrders.showSnackbar('COMMON.NO_NETWORK_CONNECTION', 'warning', 0);
  }

  private addressParams() {
    return this.router.parseUrl(this.router.url).queryParamMap;
  }
}
