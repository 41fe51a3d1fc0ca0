import { computed, inject, injectAsync, Service, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { from, type Observable, Subscription } from 'rxjs';
import { CustomDialogService } from '../../core/dialog/custom-dialog.service';
import { Figure } from '../../core/figure/figure';
import { InitDataService } from '../../core/pages/init-data.service';
import { holdsAny, type PermissionCode } from '../../core/permission/permission';
import { type ApiError, isUnanswered } from '../../core/requests/api-error';
import { Reach } from '../../core/requests/reach';
import { UserService } from '../../core/session/user.service';
import { PatrolStore } from '../../epatrol/patrol-store';
import { StaffMeService } from '../../work-order/staff/staff-me.service';
import type { EDocumentHome } from '../e-document';
import { EDocumentService } from '../e-document.service';
import {
  type CommunicationDocumentSummary,
  CommunicationService,
  type DefectHomepage,
  type HomeWorkOrderSummary,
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

/**
 * What waits for the user in each feature, loaded anew on every visit of the home page. Each part stands there as soon as
 * it has come, and until its next answer is there.
 */
@Service({ autoProvided: false })
export class HomeSummary {
  private readonly dialogs = inject(CustomDialogService);
  private readonly service = inject(CommunicationService);
  private readonly eDocumentService = inject(EDocumentService);
  private readonly notice = inject(WorkOrderNotice);
  private readonly patrols = inject(PatrolStore);
  private readonly reach = inject(Reach);
  private readonly staffMe = inject(StaffMeService);
  private readonly user = inject(UserService);
  private readonly storedStockTakes = injectAsync(() =>
    import('../../stock/stock-take/stored-stock-takes').then((m) => m.StoredStockTakes),
  );

  readonly documents = new Figure<readonly CommunicationDocumentSummary[]>();
  readonly eDocuments = new Figure<EDocumentHome>();
  readonly defects = new Figure<DefectHomepage>();
  readonly workOrderCounts = new Figure<readonly TradeStatusCount[]>();
  readonly ownWorkOrders = new Figure<HomeWorkOrderSummary>();
  readonly stockTakes = new Figure<readonly StockTakeOverview[]>();
  /** In the order in which they are asked for. */
  private readonly figures = [
    this.documents,
    this.ownWorkOrders,
    this.workOrderCounts,
    this.defects,
    this.eDocuments,
    this.stockTakes,
  ];
  /** What is still on its way counts for nothing once the next visit has begun. */
  private visit = new Subscription();

  readonly showDot = signal(false);
  readonly showInProgressRoute = signal(false);
  /** Nothing has come of any load, though the device calls itself connected: one notice speaks for all. */
  readonly isOutOfReach = computed(() => {
    if (this.figures.some((figure) => figure.isLoading() || figure.value() !== undefined)) return false;
    const failures = this.figures.flatMap((figure) => figure.failure() ?? []);
    return failures.length > 0 && failures.every(isUnanswered);
  });

  readonly circularAndMemo = computed(() =>
    documentSection(this.documents.value() ?? [], ['circular', 'memo']),
  );
  readonly instruction = computed(() => documentSection(this.documents.value() ?? [], ['instruction']));
  readonly defectOrderList = computed(() => this.defects.value() ?? NO_DEFECTS);
  readonly eDocumentData = computed(() => this.eDocuments.value() ?? {});
  readonly myWorkOrderList = computed(() => {
    const orders = this.ownWorkOrders.value();
    return orders ? myWorkOrders(orders) : NO_WORK_ORDERS;
  });
  readonly workOrderCountSection = computed(() =>
    workOrderCountSections(this.workOrderCounts.value() ?? [], this.role()),
  );
  readonly inventoryList = computed(() => this.stockTakes.value() ?? []);
  /** The stock takes that can be counted on this device. */
  readonly downloaded = signal<ReadonlySet<StockTakeOverview['stockTakeID']>>(new Set());

  private readonly role = computed<HomeWorkOrderRole>(() => {
    if (this.may(MANAGER)) return 'manager';
    return this.may(SUPERVISOR) ? 'supervisor' : '';
  });
  readonly hasOwnWorkOrders = computed(() => !this.may(MANAGER) && this.may([SUPERVISOR, 'OVK_OP:rWO']));

  constructor() {
    inject(InitDataService)
      .userLeft.pipe(takeUntilDestroyed())
      .subscribe(() => this.forget());
  }

  may(codes: PermissionCode): boolean {
    return holdsAny(this.user.permissions, codes);
  }

  enter(isOnline: boolean): void {
    this.drop();
    this.follow(from(this.patrols.get('onPatrol')), (patrol) =>
      this.showInProgressRoute.set(!!patrol && this.may('OVK_OP:sPatrol')),
    );
    if (this.may('OVK_OP:rWO')) this.notice.restore();
    if (!isOnline) return;
    this.follow(this.service.isShowDot(), (hadUnRead) => this.showDot.set(hadUnRead));
    void this.load(this.visit);
    // The work orders wait for it, and it outlasts the visit. It is sent after the figures.
    if (this.may('OVK_OP:rWO')) this.follow(this.staffMe.record);
    this.follow(this.reach.answers, () => this.askAgain());
  }

  /** The user asks for it: they learn when it can't be had. */
  openNotice(): void {
    this.notice.show(true);
    if (this.notice.isOpen()) return;
    this.visit.add(
      this.notice.load.subscribe({ error: (failure: ApiError) => this.dialogs.showFailure(failure) }),
    );
  }

  /**
   * The user opens something. A web view sends few requests at once, and on a slow line what is still on its way here would
   * hold up all that the next page asks for.
   */
  giveWay(): void {
    if (!this.figures.some((figure) => figure.isAwaited())) return;
    // The last one first: it may still wait for the place of the others, and would be sent for nothing.
    for (const figure of this.figures.toReversed()) figure.giveWay();
    this.endVisit();
  }

  /** The user is still here after all. */
  goOn(isOnline: boolean): void {
    if (this.figures.some((figure) => figure.hasGivenWay())) this.enter(isOnline);
  }

  leave(): void {
    this.giveWay();
    this.endVisit();
  }

  /** Somebody answers again: the user needn't try each of the figures that nobody had answered. */
  private askAgain(): void {
    for (const figure of this.figures) {
      const failure = figure.failure();
      if (failure && isUnanswered(failure)) figure.retry();
    }
  }

  private drop(): void {
    for (const figure of this.figures.toReversed()) figure.drop();
    this.endVisit();
  }

  private endVisit(): void {
    this.visit.unsubscribe();
    this.visit = new Subscription();
  }

  private forget(): void {
    this.drop();
    for (const figure of this.figures) figure.load(undefined);
    this.showDot.set(false);
    this.notice.forget();
  }

  private async load(visit: Subscription): Promise<void> {
    const role = this.role();
    await Promise.all([
      this.may(['OVK_OP:rMemoListApp', 'OVK_OP:rInstructionListApp']) &&
        this.documents.renew(this.service.getCircularInstructionList()),
      this.hasOwnWorkOrders() && this.ownWorkOrders.renew(this.service.getMyWorkOrderList()),
      role === 'manager' && this.workOrderCounts.renew(this.service.getManagerWorkOrderCount()),
      role === 'supervisor' && this.workOrderCounts.renew(this.service.getSupervisorWorkOrderCount()),
      this.may(['OVK_OP:rDefectList', 'OVK_OP:rGeneralDefectList']) &&
        this.defects.renew(this.service.getDefectHomepage()),
      this.may('OVK_OP:rEDoc') && this.eDocuments.renew(this.eDocumentService.getEdocumentHomePage()),
      // Without these rights the refusal would lead off the page.
      this.may('OVK_OP:rInv') && this.may('PO_INV_OP:rTK') && this.loadStockTakes(),
    ]);
    // Figures first: the banner takes three more requests.
    if (!visit.closed && this.may('OVK_OP:rWO')) this.follow(this.notice.load);
  }

  private async loadStockTakes(): Promise<void> {
    await this.stockTakes.renew(this.service.getStockTake());
    this.follow(from(this.downloadsAmong(this.inventoryList())), (ids) => this.downloaded.set(ids));
  }

  private follow<T>(request: Observable<T>, use?: (answer: T) => void): void {
    const failed = (failure: unknown) => console.error('Part of the home page is missing', failure);
    this.visit.add(request.subscribe({ next: use, error: failed }));
  }

  private async downloadsAmong(stockTakes: readonly StockTakeOverview[]) {
    const stored = await this.storedStockTakes();
    const ids = stockTakes.map(({ stockTakeID }) => stockTakeID);
    const entries = await Promise.all(ids.map((id) => stored.entry(String(id))));
    return new Set(ids.filter((_, index) => entries[index]));
  }
}
