import { computed, DestroyRef, inject, Service, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { debounceTime, defer, filter, merge, type Observable, switchMap, tap } from 'rxjs';
import { AppService } from '../../core/requests/app.service';
import { holdsAny } from '../../core/permission/permission';
import { isGone } from '../../core/requests/api-error';
import { LatestRequest } from '../../core/requests/latest-request';
import { firstOf, Reach } from '../../core/requests/reach';
import { UserService } from '../../core/session/user.service';
import { OvkStatus } from '../../core/settings/enumerations';
import { ORDER_COPY } from '../../core/storage/shared-keys';
import { AppLifecycle } from '../../platform/app-lifecycle';
import { Network } from '../../platform/network';
import { handleOperationCode } from '../order/order-types';
import type { StaffId } from '../order/work-order';
import type { WorkOrderDetail } from '../order/work-order-detail';
import type { UnsyncContentItem } from '../queue/unsync-content-item';
import { staffIdAt } from '../staff/staff-me-info';
import { StaffMeService } from '../staff/staff-me.service';
import { WorkOrderService } from '../work-order.service';
import { changedOrder } from './changed-order';
import type { MakeChange } from './order-changes';
import {
  acceptanceAction,
  completedAction,
  firstAction,
  type StatusAction,
  statusAction,
} from './status-action';

const MAY_ASSIGN = 'OVK_OP:aWOApp';
const CLOSED = ['C', 'P'];

/** The order that a detail shows, for one visit, and the one way in which it changes. */
@Service({ autoProvided: false })
export class OpenedOrder {
  private readonly workOrders = inject(WorkOrderService);
  private readonly user = inject(UserService);
  private readonly staffMe = inject(StaffMeService);
  private readonly network = inject(Network);
  private readonly reach = inject(Reach);
  private readonly loading = new LatestRequest();
  private readonly current = signal<WorkOrderDetail | null>(null);
  private workOrderId = -1;
  /** What is shown is the device's copy; the server has yet to say how the order is now. */
  readonly isStoredCopy = signal(false);

  /** Null until it has been loaded. */
  readonly workOrderDetail = this.current.asReadonly();
  readonly isLoading = this.loading.busy;
  /** Why there is no order, or none newer than the one that is shown. */
  readonly failure = this.loading.failure;
  /** Changes wait for the server, but the copy on which they were made has expired. */
  readonly isLost = signal(false);
  /** The server lacks a change that this device has made to the order. */
  readonly isUnsynced = signal(false);
  /** The status in which this visit found the order. */
  entryDetailStatus: OvkStatus | '' = '';
  /** The status to which this visit has moved the order. */
  readonly operateType = signal<OvkStatus | null>(null);

  /** The server has it no longer. */
  readonly isGone = computed(() => isGone(this.failure()));

  readonly assignBtnInfo = signal<StatusAction>(firstAction);
  /** Either of these keeps the button as it is for the rest of the visit; the second also disables it. */
  readonly isAcceptanceDetails = signal(false);
  readonly isProgessCompleted = signal(false);

  readonly mayAssign = computed(() => holdsAny(this.user.permissions, MAY_ASSIGN));
  /** The user holds the right to change orders of this type. */
  readonly mayUpdate = computed(() =>
    holdsAny(this.user.permissions, handleOperationCode(this.current()?.orderType ?? '')),
  );
  /** The office has closed the order. */
  readonly isClosed = computed(() => CLOSED.includes(this.current()?.status ?? ''));
  readonly isEditable = computed(() => this.mayUpdate() && !this.isClosed());
  /** Until then an order that somebody has may be the user's own. */
  readonly isUserKnown = this.staffMe.isKnown;
  readonly myStaffId = computed(() => staffIdAt(this.current()?.siteCode ?? '', this.workOrders.staffMeInfo));

  constructor() {
    // Another order may be open by the time of a late answer.
    inject(DestroyRef).onDestroy(() => this.loading.drop());
    this.staffMe.untilKnown.pipe(takeUntilDestroyed()).subscribe({
      error: (failure: unknown) => console.error('The user is not known as staff', failure),
    });
    this.workOrders.onUnsyncContentChange
      .pipe(takeUntilDestroyed())
      .subscribe(() => void this.lookForUnsynced().then(() => this.catchUp()));
    // The stored copy that stands in for a slow answer changes this state, too: that answer isn't asked for anew.
    const answersAgain = inject(AppService).networkChange$.pipe(
      filter((inReach) => inReach && !this.isLoading()),
    );
    // The others count also while an answer is awaited: over the connection that has gone it may never come.
    merge(answersAgain, this.network.changes, inject(AppLifecycle).resumed)
      .pipe(debounceTime(500), takeUntilDestroyed())
      .subscribe(() => this.catchUp());
  }

  /**
   * The server's order, or the stored copy while the server is out of reach or lacks a change of this device. An order
   * that is shown already stays until then, and when that fails.
   */
  async load(workOrderId = this.workOrderId): Promise<void> {
    this.workOrderId = workOrderId;
    this.isLost.set(false);
    const order = defer(() => this.lookForUnsynced()).pipe(switchMap((isUnsynced) => this.find(isUnsynced)));
    await firstOf(this.loading.ask(order)).catch(() => undefined);
    // Nobody can do anything with it any more.
    if (this.isGone()) this.current.set(null);
  }

  /**
   * Keeps a change for the server, and only then shows it. False when the device could not store it: the user has been
   * told and nothing has changed.
   */
  async record(makeChange: MakeChange): Promise<boolean> {
    const me = await this.workOrders.getUserInfo();
    const order = this.current();
    if (!order) return false;
    const { shown, ...change } = makeChange(order, me);
    let queued: UnsyncContentItem;
    try {
      queued = await this.workOrders.queueChange(order, change, shown);
    } catch (error) {
      console.error('A change could not be stored', error);
      this.workOrders.showSnackbar('CIRCULAR_MEMO.ERROR_TIPS', 'failed');
      return false;
    }
    this.isUnsynced.set(true);
    this.change((order) => changedOrder(order, queued));
    return true;
  }

  /** Somebody has been given the order, or has taken it; the server knows. */
  followedUpBy(followUpBy: StaffId | undefined, followUpByName: string): void {
    this.change((order) => ({
      ...order,
      followUpBy,
      followUpByName,
      ...(order.ovkstatus === OvkStatus.Unassigned && { ovkstatus: OvkStatus.Pending }),
    }));
  }

  /** The tenant has accepted the work. */
  showAcceptance(): void {
    this.isAcceptanceDetails.set(true);
    this.assignBtnInfo.set(acceptanceAction);
  }

  private change(edit: (order: WorkOrderDetail) => WorkOrderDetail): void {
    const before = this.current();
    if (!before) return;
    // An answer that is still on its way doesn't know the change.
    this.loading.drop();
    const after = edit(before);
    if (after.ovkstatus !== before.ovkstatus) this.operateType.set(after.ovkstatus);
    this.take(after);
  }

  private open(order: WorkOrderDetail): void {
    // Loaded again after a move, it is still in the lists as this visit found it.
    if (!this.operateType()) this.entryDetailStatus = order.ovkstatus;
    this.take(order);
  }

  private take(order: WorkOrderDetail): void {
    this.current.set(order);
    this.chooseAction(order);
    this.workOrders
      .setCacheData(this.storedAs, order)
      .catch((error: unknown) => console.error('The copy for offline use is out of date', error));
  }

  private chooseAction(order: WorkOrderDetail): void {
    if (this.isAcceptanceDetails() || this.isProgessCompleted()) return;
    const action = statusAction(order, this.mayAssign());
    if (!action) return;
    this.assignBtnInfo.set(action);
    this.isAcceptanceDetails.set(action === acceptanceAction);
    this.isProgessCompleted.set(action === completedAction);
  }

  private async lookForUnsynced(): Promise<boolean> {
    const isUnsynced = await this.workOrders.isExistInCache(this.workOrderId);
    this.isUnsynced.set(isUnsynced);
    return isUnsynced;
  }

  /** Once a server that was out of reach may answer. What it has refused, only the user asks for again. */
  private catchUp(): void {
    if (this.isStoredCopy() && this.network.online() && !this.isUnsynced() && !this.failure())
      void this.load();
  }

  /** Of an order that this device has changed, the server has nothing newer to show. */
  private find(isUnsynced: boolean): Observable<unknown> {
    if (isUnsynced && this.network.online()) {
      return defer(() => this.storedCopy()).pipe(
        tap((order) => {
          this.isStoredCopy.set(!!order);
          if (order) this.open(order);
          else this.isLost.set(true);
        }),
      );
    }
    const request = this.workOrders.getWorkOrderDetail(this.workOrderId, { handles10005: true });
    return this.reach
      .read(request, () => this.storedCopy())
      .pipe(
        tap(({ value, isKept }) => {
          this.isStoredCopy.set(isKept);
          this.open(value);
        }),
      );
  }

  /** With the order's queued changes: the app may have been closed before the copy had the last of them. */
  private async storedCopy(): Promise<WorkOrderDetail | undefined> {
    const copy = await this.workOrders.getCacheData<WorkOrderDetail>(this.storedAs);
    return copy && (await this.workOrders.changesOf(this.workOrderId)).reduce(changedOrder, copy);
  }

  private get storedAs(): string {
    return ORDER_COPY + this.workOrderId;
  }
}
