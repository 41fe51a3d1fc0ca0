import { type DestroyRef, inject, Service } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { catchError, defer, EMPTY, map, type Observable, switchMap, tap, throwError } from 'rxjs';
import { answerOf } from '../../core/requests/answer-of';
import { type ApiError, isOutage } from '../../core/requests/api-error';
import { OvkStatus } from '../../core/settings/enumerations';
import { Network } from '../../platform/network';
import type { StaffId, WorkOrder } from '../order/work-order';
import { WorkOrderService } from '../work-order.service';
import { Handovers } from './select-user/handovers';
import { StaffMeService } from './staff-me.service';

/** What the server is told when somebody takes an order. */
export interface Assignment {
  readonly assignedDate: string;
  readonly followUpByName: string;
  readonly triggeredBy: string;
  readonly followUpBy: StaffId;
  readonly assignedBy: string;
  readonly ovkstatus?: OvkStatus;
}

/** Lets users take an order themselves, from its card or its detail. */
@Service()
export class SelfAssignment {
  private readonly workOrders = inject(WorkOrderService);
  private readonly staffMe = inject(StaffMeService);
  private readonly handovers = inject(Handovers);
  private readonly network = inject(Network);
  private readonly translate = inject(TranslateService);

  /**
   * Asks the user first. `taken` follows once the server has agreed and the lists know of it, `failed` once the user has
   * been told why not: by the order's name when they have left the page.
   */
  offer(
    order: WorkOrder,
    page: DestroyRef,
    taken: (assignment: Assignment) => unknown,
    failed?: () => unknown,
  ): void {
    if (!this.network.online()) return this.workOrders.showNoNetwork();
    const { orderType, workOrderNo: record } = order;
    this.workOrders.openAddFollowUser(orderType, record, () => {
      this.take(order).then(
        (assignment) => assignment && taken(assignment),
        (error: ApiError) => {
          const step: string = this.translate.instant('WORK_ORDER.SELF_ASSIGN');
          const what: string = this.translate.instant('COMMON.NOT_DONE', { record, step });
          this.workOrders.showFailure(error, page.destroyed ? what : undefined);
          failed?.();
        },
      );
    });
  }

  /** Undefined when the user has been told why they can't have it. */
  private async take(order: WorkOrder): Promise<Assignment | undefined> {
    const { workOrderId, siteCode } = order;
    const request = this.staffMe
      .idAt(siteCode)
      .pipe(
        switchMap((followUpBy) => (followUpBy === undefined ? this.refuse() : this.send(order, followUpBy))),
      );
    const assignment = await answerOf(this.handovers.track(workOrderId, request));
    if (!assignment) return undefined;
    this.workOrders.local.noteValues(workOrderId, { ...assignment });
    this.workOrders.showSnackbar('WORK_ORDER.Self_ASSIGNED_SUCCESSFULLY');
    return assignment;
  }

  private refuse(): Observable<never> {
    this.workOrders.showNotStaffAtSite();
    return EMPTY;
  }

  /** Yields what the server has agreed to. */
  private send({ workOrderId, ovkstatus }: WorkOrder, followUpBy: StaffId): Observable<Assignment> {
    return defer(() => this.workOrders.getUserInfo()).pipe(
      switchMap(({ aamId, displayName }) => {
        const assignment: Assignment = {
          assignedDate: new Date().toISOString(),
          followUpByName: displayName,
          triggeredBy: aamId,
          followUpBy,
          assignedBy: aamId,
          ...(ovkstatus === OvkStatus.Unassigned && { ovkstatus: OvkStatus.Pending }),
        };
        return this.workOrders.selfAssignWorkOrder(workOrderId, assignment).pipe(
          catchError((failure: ApiError) => this.unlessTaken(workOrderId, followUpBy, failure)),
          map(() => assignment),
        );
      }),
    );
  }

  /** An order is refused to whom it belongs already when the answer to their first try was lost. */
  private unlessTaken(workOrderId: number, followUpBy: StaffId, failure: ApiError): Observable<unknown> {
    if (isOutage(failure)) return throwError(() => failure);
    return this.workOrders.getWorkOrderDetail(workOrderId).pipe(
      catchError(() => throwError(() => failure)),
      tap((order) => {
        if (order.followUpBy !== followUpBy) throw failure;
      }),
    );
  }
}
