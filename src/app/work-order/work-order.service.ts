import { inject, Service, signal } from '@angular/core';
import { map, type Observable, Subject } from 'rxjs';
import { getAvatarColor, getNameInitials } from '../core/pieces/avatar';
import { FileService } from '../core/files/file.service';
import { PhotoCapture } from '../core/photos/photo-capture';
import type { Query } from '../core/requests/api';
import type { ApiError } from '../core/requests/api-error';
import { Reach } from '../core/requests/reach';
import type { TradeDescription } from '../core/session/descriptions';
import type { UserProfile } from '../core/session/user-profile';
import { UserService } from '../core/session/user.service';
import { getLocalItem, getLocalRecord } from '../core/settings/local-item';
import { CustomStorage } from '../core/storage/custom-storage';
import type { SnackbarType } from '../kit/core/snackbar/snackbar-data';
import type { LocalChange } from './local-changes/change-overlay';
import { DeviceChanges } from './local-changes/device-changes';
import { formTypeString, handleOperationCode, handleOrderTypes } from './order/order-types';
import type { StaffPage, StaffRow, WorkOrder } from './order/work-order';
import { WorkOrderRequests } from './order/work-order-requests';
import { SyncScheduler } from './queue/sync-scheduler';
import { type UnsyncContentItem, unsyncContentItem, type WorkOrderChange } from './queue/unsync-content-item';
import { UnsyncQueue } from './queue/unsync-queue';
import type { StaffMeInfo } from './staff/staff-me-info';
import { StaffMeService } from './staff/staff-me.service';
import { translated, tradeText, type TradeText } from './staff/trade-codes';
import { WorkOrderDialogs } from './work-order-dialogs';

/**
 * What every work-order screen works with: the requests it inherits, the queue of offline changes, what this device has
 * changed, and the small things that the screens share. Each part has a file of its own beside this one.
 */
@Service()
export class WorkOrderService extends WorkOrderRequests {
  private readonly users = inject(UserService);
  private readonly storage = inject(CustomStorage);
  private readonly reach = inject(Reach);
  private readonly dialogs = inject(WorkOrderDialogs);
  private readonly photos = inject(PhotoCapture);
  private readonly files = inject(FileService);
  private readonly queue = inject(UnsyncQueue);
  private readonly scheduler = inject(SyncScheduler);

  private readonly staffMe = inject(StaffMeService);
  readonly onMyTrades = this.staffMe.onMyTrades;

  /** The user as staff. Templates and computed values that read it follow its changes. */
  get staffMeInfo(): StaffMeInfo {
    return this.staffMe.staffMeInfo();
  }

  /** The signed-in user, loaded again if the device has lost the record. When that fails, who is known to be. */
  async getUserInfo(): Promise<UserProfile> {
    if (!getLocalItem('userInfo') && this.reach.inReach()) {
      await this.users
        .loadAppUserProfile()
        .catch((error: unknown) => console.error('The user’s record could not be loaded', error));
    }
    return this.userInfo();
  }

  /** Colleagues for the staff picker. */
  getAssignToList(query: Query): Observable<StaffPage<StaffRow>> {
    return this.getStaffPaging(query).pipe(
      map((page) => ({
        ...page,
        content: page.content.map((person) => ({
          ...person,
          nameAbbr: getNameInitials(person.name),
          avatarBgColor: getAvatarColor(person.name),
          tradeDesc: (person.tradeCode && this.getTradeTypeDesc(person.tradeCode)) || '',
          showName: person.staffNo === this.staffMeInfo.staffNo ? `${person.name} (Me)` : person.name,
        })),
      })),
    );
  }

  // The queue of changes that the server doesn't have yet

  readonly syncParams = this.scheduler.syncParams;
  readonly onUnsyncContentChange = this.queue.onUnsyncContentChange;
  readonly syncDataCompleted$ = this.queue.syncDataCompleted$;

  /** The queue, oldest first; undefined when nothing was ever queued on this device. */
  getUnsyncContent(): Promise<readonly UnsyncContentItem[] | undefined> {
    return this.queue.read();
  }

  getWorkOrderUnsyncType(order: WorkOrder, change: WorkOrderChange): UnsyncContentItem {
    return unsyncContentItem(order, change, this.userInfo());
  }

  /** Queues a change, then records it for the lists; rejects, and records nothing, when it could not be stored. */
  async queueChange(
    order: WorkOrder,
    change: WorkOrderChange,
    shown: LocalChange,
  ): Promise<UnsyncContentItem> {
    const item = await this.queue.append(this.getWorkOrderUnsyncType(order, change));
    this.local.noteValues(order.workOrderId, shown);
    return item;
  }

  removeUnsyncContentItem(id: number): Promise<void> {
    return this.scheduler.removeUnsyncContentItem(id);
  }

  /** The user wants the first change to be tried again. Does nothing offline or while one is being sent. */
  retryHead(): Promise<void> {
    return this.scheduler.retryHead();
  }

  /** The queued changes of one order. */
  async changesOf(workOrderId: number | string): Promise<readonly UnsyncContentItem[]> {
    const items = (await this.queue.read()) ?? [];
    return items.filter((item) => Number(item.workOrderId) === Number(workOrderId));
  }

  async isExistInCache(workOrderId: number | string): Promise<boolean> {
    return (await this.changesOf(workOrderId)).length > 0;
  }

  /** What this device has changed. */
  readonly local = inject(DeviceChanges);

  // Trades and types of orders

  private readonly trades = signal<readonly TradeText[]>(
    translated(this.users.allTradesDesc, getLocalItem('cLan')),
  );
  /** The trade texts are there in another language. */
  readonly onChipTrades = new Subject<void>();

  get ChipTrades(): readonly TradeText[] {
    return this.trades();
  }
  set ChipTrades(trades: readonly TradeText[]) {
    this.trades.set(trades);
  }

  getTradeTypeDesc(
    code: string,
    language = getLocalItem('cLan'),
    localizations?: TradeDescription['localizations'],
  ): string | undefined {
    const known = this.ChipTrades.find((trade) => trade.code === code);
    return tradeText(localizations ?? known?.localizations, language);
  }

  setLocalTradeTypeTranslate(language = getLocalItem('cLan')): void {
    this.ChipTrades = translated(this.ChipTrades, language);
    this.onChipTrades.next();
  }

  readonly handleOrderTypes = handleOrderTypes;
  readonly formTypeString = formTypeString;
  readonly handleOperationCode = handleOperationCode;

  // Dialogs and photos

  openAddFollowUser(orderType: string, workOrderNo: string, onConfirm: () => void): void {
    this.dialogs.openAddFollowUser(orderType, workOrderNo, onConfirm);
  }

  openConfirmDialog(key: string, params: object, onConfirm: () => void): void {
    this.dialogs.openConfirmDialog(key, params, onConfirm);
  }

  /** Asks before something that was typed or drawn is thrown away. */
  confirmLeave(key: string, onLeave: () => void): void {
    this.dialogs.confirmLeave(key, onLeave);
  }

  showNoNetwork(): void {
    this.dialogs.showNoNetwork();
  }

  /** Who isn't can't take an order there. */
  showNotStaffAtSite(): void {
    this.dialogs.showNotStaffAtSite();
  }

  /** `what` names it to somebody who has left its page. */
  showFailure(error: ApiError, what?: string): void {
    this.dialogs.showFailure(error, what);
  }

  /** Keeps a notice on screen while there is no network. */
  tellOfNetwork(online: boolean): void {
    this.dialogs.tellOfNetwork(online);
  }

  /** For a page that is left: nobody would take its notice away when the network returns. */
  forgetNetwork(): void {
    if (this.reach.isLost()) this.dialogs.forgetNetwork();
  }

  showSnackbar(key: string, type?: SnackbarType, duration?: number): void {
    this.dialogs.showSnackbar(key, type, duration);
  }

  dismissSnackbar(): void {
    this.dialogs.dismissSnackbar();
  }

  /** A photo for whoever asks alone: several details may be alive. Undefined when there is none. */
  async addPhoto(): Promise<File | undefined> {
    const choice = await this.photos.ask();
    if (choice?.refused) this.files.show({ accessType: choice.refused });
    return choice?.photo;
  }

  // The key-value database

  setCacheData<T>(key: string, value: T): Promise<T | undefined> {
    return this.storage.set(key, value);
  }

  /** With a filter: the items of a stored list whose fields equal the filter's. */
  async getCacheData<T>(key: string, filter?: Record<string, unknown>): Promise<T | undefined> {
    const stored = await this.storage.get<T>(key);
    if (!filter || !Array.isArray(stored)) return stored;
    const fits = (item: Record<string, unknown>) =>
      Object.entries(filter).every(([field, value]) => item[field] === value);
    return stored.filter(fits) as T;
  }

  private userInfo(): UserProfile {
    return getLocalRecord<UserProfile>('userInfo') ?? this.users.currentUserInfo;
  }
}
