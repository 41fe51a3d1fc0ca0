import { inject, Service } from '@angular/core';
import { catchError, type Observable, tap, throwError } from 'rxjs';
import { answerOf } from '../../core/requests/answer-of';
import { type ApiError, isOutage } from '../../core/requests/api-error';
import { OvkStatus } from '../../core/settings/enumerations';
import { Network } from '../../platform/network';
import type { StaffId, WorkOrder } from '../order/work-order';
import { WorkOrderService } from '../work-order.service';
import { Handovers } from './select-user/handovers';
import { staffIdAt } from './staff-me-info';

/** What the server is told when somebody takes an order. */
export interface Assignment {
  readonly assignedDate: string;
  readonly followUpByName: string;
  readonly triggeredBy: string;
  readonly followUpBy: StaffId | undefined;
  readonly assignedBy: string;
  readonly ovkstatus?: OvkStatus;
}

/** Lets users take an order themselves, from its card or its detail. */
@Service()
export class SelfAssignment {
  private readonly workOrders = inject(WorkOrderService);
  private readonly handovers = inject(Handovers);
  private readonly network = inject(Network);

  /** Asks the user first. `taken` follows once the server has agreed and the lists know of it. */
  offer(
    order: WorkOrder,
    taken: (assignment: Assignment) => unknown,
    failed: (error: ApiError) => unknown,
  ): void {
    if (!this.network.online()) return this.workOrders.showNoNetwork();
    this.workOrders.openAddFollowUser(order.orderType, order.workOrderNo, () => {
      this.take(order).then((assignment) => assignment && taken(assignment), failed);
    });
  }

  /** Undefined when the wrapper has settled a failure. */
  private async take({ workOrderId, siteCode, ovkstatus }: WorkOrder): Promise<Assignment | undefined> {
    const { aamId, displayName } = await this.workOrders.getUserInfo();
    const isFirst = ovkstatus === OvkStatus.Unassigned;
    const assignment = {
      assignedDate: new Date().toISOString(),
      followUpByName: displayName,
      triggeredBy: aamId,
      followUpBy: staffIdAt(siteCode, this.workOrders.staffMeInfo),
      assignedBy: aamId,
      ...(isFirst && { ovkstatus: OvkStatus.Pending }),
    };
    const settled = Symbol();
    const request = this.workOrders
      .selfAssignWorkOrder(workOrderId, assignment)
      .pipe(catchError((failure: ApiError) => this.unlessTaken(workOrderId, assignment, failure)));
    if ((await answerOf(this.handovers.track(workOrderId, request), settled)) === settled) return undefined;
    if (isFirst) this.workOrders.local.entryDetailStatus = ovkstatus;
    this.workOrders.local.noteValues(workOrderId, assignment);
    this.workOrders.showSnackbar('WORK_ORDER.Self_ASSIGNED_SUCCESSFULLY');
    return assignment;
  }

  /** An order is refused to whom it belongs already when the answer to their first try was lost. */
  private unlessTaken(
    workOrderId: number,
    { followUpBy }: Assignment,
    failure: ApiError,
  ): Observable<unknown> {
    if (isOutage(failure) || followUpBy === undefined) return throwError(() => failure);
    return this.workOrders.getWorkOrderDetail(workOrderId).pipe(
      catchError(() => throwError(() => failure)),
      tap((order) => {
        if (order.followUpBy !== followUpBy) throw failure;
      }),
    );
  }
}
