import { computed, DestroyRef, inject, Service, signal } from '@angular/core';
import { catchError, defer, forkJoin, map, type Observable, tap } from 'rxjs';
import { dayjs } from '../../core/date/dayjs';
import { answerOf } from '../../core/requests/answer-of';
import { type ApiError, isUnanswered, NoAnswer, noConnection } from '../../core/requests/api-error';
import { LatestRequest } from '../../core/requests/latest-request';
import type { Gesture } from '../../core/requests/paged-list';
import { firstOf, Reach } from '../../core/requests/reach';
import { whenScrollingRests } from '../../core/storage/when-scrolling-rests';
import { Network } from '../../platform/network';
import { type Queue, withQueue } from '../queue/with-queue';
import { PAGE_SIZE, type WorkOrderPage } from '../order/work-order';
import { StaffMeService } from '../staff/staff-me.service';
import { WorkOrderService } from '../work-order.service';
import {
  changesOf,
  withMarks,
  withoutOrder,
  withRefreshedTab,
  withScheduleChanges,
} from './schedule-changes';
import {
  emptyTabs,
  firstPage,
  type ScheduleTab,
  type ScheduleTabs,
  type TabIndex,
  withNextPage,
  withTab,
} from './schedule-day';
import { type KeptDay, scheduleKey, ScheduleStore } from './schedule-store';
import { isNobody, type ScheduleQuestion, viewParams } from './schedule-view';

/** How far the server's pages of a tab have been read. */
interface Reached {
  readonly page: number;
  readonly total: number;
  readonly isLast: boolean;
}

type FirstPages = readonly [WorkOrderPage, WorkOrderPage];

const noAnswer = new NoAnswer('No answer yet');
const noPage: WorkOrderPage = { content: [], totalElements: 0, totalPages: 0 };

/**
 * The orders of one day in their two tabs: what the server has sent, or the device has kept, with the changes of this
 * device laid over it. Cards move from tab to tab, so both are one state.
 */
@Service({ autoProvided: false })
export class DayOrders {
  private readonly workOrders = inject(WorkOrderService);
  private readonly staffMe = inject(StaffMeService);
  private readonly store = inject(ScheduleStore);
  private readonly network = inject(Network);
  private readonly reach = inject(Reach);

  private readonly firstPages = new LatestRequest();
  private readonly nextPages = [new LatestRequest(), new LatestRequest()];
  private readonly reached: Reached[] = [];
  /** Undefined while nothing is known about the day. */
  private readonly known = signal<ScheduleTabs | undefined>(undefined);
  private readonly keepAtRest = whenScrollingRests(() => this.keep());
  /** The user has chosen statuses since they came, and waits for an answer to just that. */
  private isFiltered = false;

  readonly question = signal<ScheduleQuestion>({
    view: { type: 'user', value: [], name: '' },
    day: dayjs().startOf('day').toDate(),
    statuses: [],
  });
  readonly tabs = computed(() => this.known() ?? emptyTabs);
  /** The day has no orders, which is not said of a day that could not be loaded. */
  readonly isFree = computed(() => !!this.known()?.every(({ count }) => count === 0));
  readonly isLoading = this.firstPages.busy;
  /** The kept day, or what was on screen, stands in for a late answer. */
  private readonly isKept = signal(false);
  readonly isRenewing = computed(() => this.isLoading() && this.isKept());
  readonly isLoadMore = this.nextPages.map(({ busy }) => busy);
  readonly isCutShort = this.nextPages.map(({ failure }) => computed(() => !!failure()));
  /** Why the day is only known as the device has kept it, or not at all. */
  readonly failure = signal<ApiError | undefined>(undefined);

  constructor() {
    // What is still on its way, or to be stored, would be kept for whoever has signed in since.
    inject(DestroyRef).onDestroy(() => {
      [this.firstPages, ...this.nextPages].forEach((each) => each.drop());
      this.known.set(undefined);
    });
  }

  /**
   * Both tabs from their beginning. When that fails, what was on screen stays, and a new question shows what the device
   * has kept for it, as it does without a network. Rejects when the server refuses and yet there is something to show.
   */
  async load(change?: Partial<ScheduleQuestion>): Promise<void> {
    if (change) {
      if (change.statuses) this.isFiltered = !change.view;
      this.question.update((question) => ({ ...question, ...change }));
      this.known.set(undefined);
    }
    const question = this.question();
    this.failure.set(undefined);
    this.isKept.set(false);
    this.nextPages.forEach((request) => request.drop());
    const asked = forkJoin([this.ask(0, 0), this.ask(1, 0)]);
    const found = this.reach.read<FirstPages | KeptDay>(asked, () => this.keptDay());
    const shown = withQueue(found, this.workOrders).pipe(
      map(({ answer: { value, isKept }, queue }) => {
        this.isKept.set(isKept);
        if (!('length' in value)) return this.showKept(value, queue, noAnswer);
        // The kept day had brought its own statuses.
        this.question.set(question);
        return this.showLoaded(value, queue);
      }),
      catchError((failure: ApiError) => {
        const kept = defer(() => this.storedDay());
        return withQueue(kept, this.workOrders).pipe(
          map(({ answer, queue }) => this.showKept(answer, queue, failure)),
        );
      }),
    );
    const failure = await firstOf(this.firstPages.ask(shown));
    if (failure && this.known() && !isUnanswered(failure)) throw failure;
  }

  /** The first page of one tab. Nothing happens without a network. */
  async refresh(index: TabIndex, gesture: Gesture): Promise<void> {
    if (!this.network.online()) return void gesture.complete();
    if (!this.known()) return this.load().finally(() => gesture.complete());
    if (this.isLoadMore[index]()) this.nextPages[index].drop();
    this.isKept.set(false);
    const asked = withQueue(this.ask(index, 0), this.workOrders).pipe(
      tap(({ answer, queue }) => this.showRefreshed(index, answer, queue)),
    );
    // What is on screen stands in for a late answer.
    const found = this.reach
      .read<unknown>(asked, async () => this.known())
      .pipe(tap(({ isKept }) => this.isKept.set(isKept)));
    await firstOf(this.firstPages.ask(found)).finally(() => gesture.complete());
  }

  /** The page after the last one that came, as long as that one was full. */
  async loadMore(index: TabIndex): Promise<void> {
    const { page, total: before, isLast } = this.reached[index];
    if (isLast || this.isLoadMore[index]()) return;
    const next = this.network.online() ? this.ask(index, page + 1) : noConnection;
    const request = this.nextPages[index].ask(withQueue(next, this.workOrders));
    // `isCutShort` tells of a failure.
    const found = await answerOf(request).catch(() => undefined);
    if (!found) return;
    const { answer, queue } = found;
    const { day } = this.question();
    const tab = withNextPage(this.tabs()[index], answer, { day, before });
    this.noteReached(index, page + 1, answer);
    const tabs = withScheduleChanges(withTab(this.tabs(), index, tab), this.changes(queue), day);
    this.known.set(withMarks(tabs, queue));
    this.keepAtRest();
  }

  /** The user comes back from an order: it goes where it now belongs. */
  async applyChange(workOrderId: number): Promise<void> {
    const queue = await this.workOrders.getUnsyncContent();
    const change = this.workOrders.local.unSyncChangeDatas[workOrderId];
    const tabs = this.known();
    if (!tabs) return;
    const changes = change ? ([[workOrderId, change]] as const) : [];
    this.show(withScheduleChanges(tabs, changes, this.question().day), queue);
  }

  /** The order is there no longer. */
  async forget(workOrderId: number): Promise<void> {
    const queue = await this.workOrders.getUnsyncContent();
    const tabs = this.known();
    if (tabs) this.show(withoutOrder(tabs, workOrderId), queue);
  }

  /** The server has got every change. */
  clearMarks(): void {
    this.workOrders.local.clear();
    const tabs = this.known();
    if (tabs) this.show(tabs, []);
  }

  /** Undefined when there is nothing to show: the user waits on. */
  private async keptDay(): Promise<KeptDay | undefined> {
    const day = await this.storedDay();
    return day.tabs || this.known() ? day : undefined;
  }

  /** Nothing while the answer to a filter can be waited for, and the day was kept with another one. */
  private async storedDay(): Promise<KeptDay> {
    const question = this.question();
    const day = await this.store.read(question);
    const isOther = this.isFiltered && namesOf(day) !== namesOf(question);
    return isOther && this.network.online() ? {} : day;
  }

  /** What is on screen already is as good. */
  private showKept({ tabs, statuses }: KeptDay, queue: Queue, failure: ApiError): ApiError {
    this.failure.set(failure);
    if (!tabs || this.known()) return failure;
    const question = this.question();
    if (statuses) this.question.set({ ...question, statuses });
    tabs.forEach((tab, index) => (this.reached[index] = reachedByStored(tab)));
    this.known.set(withMarks(withScheduleChanges(tabs, this.changes(queue), question.day), queue));
    return failure;
  }

  private showLoaded([today, ongoing]: FirstPages, queue: Queue): void {
    const { day } = this.question();
    this.failure.set(undefined);
    this.noteReached(0, 0, today);
    this.noteReached(1, 0, ongoing);
    const tabs: ScheduleTabs = [firstPage(today, day), firstPage(ongoing, day)];
    this.show(withScheduleChanges(tabs, this.changes(queue), day), queue);
  }

  private showRefreshed(index: TabIndex, answer: WorkOrderPage, queue: Queue): void {
    const { day } = this.question();
    const before = this.tabs()[index];
    this.nextPages[index].drop();
    this.failure.set(undefined);
    const tab = withRefreshedTab(firstPage(answer, day), before, this.changes(queue), { day, index });
    this.noteReached(index, 0, answer);
    this.show(withTab(this.tabs(), index, tab), queue);
  }

  private show(tabs: ScheduleTabs, queue: Queue): void {
    this.known.set(withMarks(tabs, queue));
    this.keep();
  }

  private keep(): void {
    const tabs = this.known();
    if (tabs) this.store.keep(this.question(), tabs);
  }

  /** What this device has changed on the day's orders, while the server lacks any of it. */
  private changes(queue: Queue): ReturnType<typeof changesOf> {
    if (queue?.length === 0) this.workOrders.local.clear();
    return queue?.length
      ? changesOf(scheduleKey(this.question()), this.workOrders.local.unSyncChangeDatas)
      : [];
  }

  private noteReached(index: TabIndex, page: number, { content, totalElements: total }: WorkOrderPage): void {
    this.reached[index] = { page, total, isLast: content.length < PAGE_SIZE };
  }

  private ask(index: TabIndex, page: number): Observable<WorkOrderPage> {
    const question = this.question();
    if (isNobody(question.view)) return this.askForNobody();
    return this.workOrders
      .getScheduleList({
        selectedDate: question.day.toISOString(),
        selectedTab: index === 0 ? '' : 'onGoing',
        page,
        order: 'asc',
        sortBy: 'targetStartTime',
        ...viewParams(question, this.workOrders.staffMeInfo),
      })
      .pipe(map(({ workOrderPage }) => workOrderPage));
  }

  /** The user may only seem to be no staff. Once they turn out to be, the page asks for their orders. */
  private askForNobody(): Observable<WorkOrderPage> {
    return defer(() => this.staffMe.updateStaffMe({ isPatient: true })).pipe(
      map((isKnown) => {
        if (!isKnown) throw noAnswer;
        return noPage;
      }),
    );
  }
}

const namesOf = ({ statuses = [] }: KeptDay) =>
  statuses
    .map(({ key }) => key)
    .sort()
    .join();

/** The device may have kept several pages. */
const reachedByStored = ({ data, count: total }: ScheduleTab): Reached => ({
  page: Math.floor(data.length / PAGE_SIZE) - 1,
  total,
  isLast: data.length >= total,
});
