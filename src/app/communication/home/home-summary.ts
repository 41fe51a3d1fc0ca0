import { computed, inject, injectAsync, Service, signal } from '@angular/core';
import {
  catchError,
  concat,
  from,
  ignoreElements,
  map,
  merge,
  type Observable,
  of,
  Subscription,
  toArray,
} from 'rxjs';
import { holdsAny, type PermissionCode } from '../../core/permission/permission';
import { isUnanswered } from '../../core/requests/api-error';
import { UserService } from '../../core/session/user.service';
import { PatrolStore } from '../../epatrol/patrol-store';
import type { EDocumentHome } from '../e-document';
import { EDocumentService } from '../e-document.service';
import {
  type CommunicationDocumentSummary,
  CommunicationService,
  type DefectHomepage,
  type StockTakeOverview,
  type TradeStatusCount,
} from './communication.service';
import { documentSection } from './document-section';
import { WorkOrderNotice } from './work-order-notice';
import {
  type HomeWorkOrderRole,
  myWorkOrders,
  NO_WORK_ORDERS,
  workOrderCountSections,
} from './work-order-section';

const MANAGER = 'OVK_OP:rWOMgr';
const SUPERVISOR = 'OVK_OP:rWOSup';
const NO_DEFECTS: DefectHomepage = {
  pendingCount: 0,
  defectList: [],
  pendingCountForGeneral: 0,
  defectListForGeneral: [],
};

/** What waits for the user in each feature, loaded anew on every visit of the home page. */
@Service({ autoProvided: false })
export class HomeSummary {
  private readonly service = inject(CommunicationService);
  private readonly eDocuments = inject(EDocumentService);
  private readonly notice = inject(WorkOrderNotice);
  private readonly patrols = inject(PatrolStore);
  private readonly user = inject(UserService);
  private readonly storedStockTakes = injectAsync(() =>
    import('../../stock/stock-take/stored-stock-takes').then((m) => m.StoredStockTakes),
  );

  private readonly documents = signal<readonly CommunicationDocumentSummary[]>([]);
  private readonly workOrderCounts = signal<readonly TradeStatusCount[]>([]);
  /** What is still on its way counts for nothing once the next visit has begun. */
  private visit = new Subscription();

  readonly isLoading = signal(true);
  /** Nothing has come of any load, though the device calls itself connected: there is no figure to show, not even 0. */
  readonly isOutOfReach = signal(false);
  readonly showDot = signal(false);
  readonly showInProgressRoute = signal(false);

  readonly circularAndMemo = computed(() => documentSection(this.documents(), ['circular', 'memo']));
  readonly instruction = computed(() => documentSection(this.documents(), ['instruction']));
  readonly defectOrderList = signal(NO_DEFECTS);
  readonly eDocumentData = signal<EDocumentHome>({});
  readonly myWorkOrderList = signal(NO_WORK_ORDERS);
  readonly workOrderCountSection = computed(() =>
    workOrderCountSections(this.workOrderCounts(), this.role()),
  );
  readonly inventoryList = signal<readonly StockTakeOverview[]>([]);
  /** The stock takes that can be counted on this device. */
  readonly downloaded = signal<ReadonlySet<StockTakeOverview['stockTakeID']>>(new Set());

  private readonly role = computed<HomeWorkOrderRole>(() => {
    if (this.may(MANAGER)) return 'manager';
    return this.may(SUPERVISOR) ? 'supervisor' : '';
  });
  readonly hasOwnWorkOrders = computed(() => !this.may(MANAGER) && this.may([SUPERVISOR, 'OVK_OP:rWO']));

  may(codes: PermissionCode): boolean {
    return holdsAny(this.user.permissions, codes);
  }

  enter(isOnline: boolean): void {
    this.drop();
    this.follow(from(this.patrols.get('onPatrol')), (patrol) =>
      this.showInProgressRoute.set(!!patrol && this.may('OVK_OP:sPatrol')),
    );
    this.notice.isOpen.set(false);
    if (!isOnline) return this.isLoading.set(false);
    this.follow(this.service.isShowDot(), (hadUnRead) => this.showDot.set(hadUnRead));
    // Without these rights the refusal would lead off the page.
    if (this.may('OVK_OP:rInv') && this.may('PO_INV_OP:rTK')) {
      this.follow(this.service.getStockTake(), (stockTakes) => {
        this.inventoryList.set(stockTakes);
        this.follow(from(this.downloadsAmong(stockTakes)), (ids) => this.downloaded.set(ids));
      });
    }
    this.load();
  }

  /** The page was left, or is entered anew. */
  drop(): void {
    this.visit.unsubscribe();
    this.visit = new Subscription();
  }

  private load(): void {
    this.isLoading.set(true);
    this.isOutOfReach.set(false);
    this.documents.set([]);
    this.defectOrderList.set(NO_DEFECTS);
    this.myWorkOrderList.set(NO_WORK_ORDERS);
    const readsOrders = this.may('OVK_OP:rWO');
    if (readsOrders) this.notice.restore();
    const lookUps = readsOrders ? this.notice.lookUps.map((lookUp) => settled(lookUp)) : [];
    const loads = [
      this.may(['OVK_OP:rMemoListApp', 'OVK_OP:rInstructionListApp']) &&
        settled(this.service.getCircularInstructionList(), (documents) => this.documents.set(documents)),
      this.hasOwnWorkOrders() &&
        settled(this.service.getMyWorkOrderList(), (orders) =>
          this.myWorkOrderList.set(myWorkOrders(orders)),
        ),
      this.role() === 'manager' &&
        settled(this.service.getManagerWorkOrderCount(), (counts) => this.workOrderCounts.set(counts)),
      this.role() === 'supervisor' &&
        settled(this.service.getSupervisorWorkOrderCount(), (counts) => this.workOrderCounts.set(counts)),
      this.may(['OVK_OP:rDefectList', 'OVK_OP:rGeneralDefectList']) &&
        settled(this.service.getDefectHomepage(), (defects) => this.defectOrderList.set(defects)),
      this.may('OVK_OP:rEDoc') &&
        settled(this.eDocuments.getEdocumentHomePage(), (documents) => this.eDocumentData.set(documents)),
      readsOrders && settled(this.notice.load),
    ].filter((load) => load !== false);
    const known = merge(...lookUps).pipe(ignoreElements());
    this.visit.add(
      concat(known, merge(...loads).pipe(toArray())).subscribe((reached) => {
        this.isOutOfReach.set(reached.length > 0 && !reached.includes(true));
        this.isLoading.set(false);
      }),
    );
  }

  private follow<T>(request: Observable<T>, use: (answer: T) => void): void {
    this.visit.add(settled(request, use).subscribe());
  }

  private async downloadsAmong(stockTakes: readonly StockTakeOverview[]) {
    const stored = await this.storedStockTakes();
    const ids = stockTakes.map(({ stockTakeID }) => stockTakeID);
    const entries = await Promise.all(ids.map((id) => stored.entry(String(id))));
    return new Set(ids.filter((_, index) => entries[index]));
  }
}

/**
 * Comes to its end whether there is an answer, a failure or neither. A failure leaves what is shown as it is. Yields
 * whether the server was reached.
 */
function settled<T>(request: Observable<T>, use?: (answer: T) => void): Observable<boolean> {
  return request.pipe(
    map((answer) => {
      use?.(answer);
      return true;
    }),
    catchError((failure: unknown) => {
      console.error('Part of the home page is missing', failure);
      return of(!isUnanswered(failure));
    }),
  );
}
