import { inject, Service } from '@angular/core';
import { answerOf } from '../core/requests/answer-of';
import type { ApiError } from '../core/requests/api-error';
import { OvkStatus } from '../core/settings/enumerations';
import { Network } from '../platform/network';
import { staffIdAt } from './staff-me-info';
import type { WorkOrder } from './work-order';
import { WorkOrderService } from './work-order.service';

/** Lets users who may not assign orders to others take one themselves, from its card. */
@Service()
export class SelfAssignment {
  private readonly workOrders = inject(WorkOrderService);
  private readonly network = inject(Network);

  /** Asks the user first. `taken` follows once the server has agreed and the lists know of it. */
  offer(order: WorkOrder, taken: () => unknown, failed: (error: ApiError) => unknown): void {
    if (!this.network.online()) return this.workOrders.showNoNetwork();
    this.workOrders.openAddFollowUser(order.orderType, order.workOrderNo, () => {
      this.take(order).then((isTaken) => isTaken && taken(), failed);
    });
  }

  private async take({ workOrderId, siteCode, ovkstatus }: WorkOrder): Promise<boolean> {
    const { aamId, displayName } = await this.workOrders.getUserInfo();
    const assignment = {
      assignedDate: new Date().toISOString(),
      followUpByName: displayName,
      triggeredBy: aamId,
      followUpBy: staffIdAt(siteCode, this.workOrders.staffMeInfo),
      assignedBy: aamId,
    };
    const request = this.workOrders.selfAssignWorkOrder(workOrderId, {
      ...assignment,
      ovkstatus: OvkStatus.Pending,
    });
    const settled = Symbol();
    if ((await answerOf(request, settled)) === settled) return false;
    this.workOrders.entryDetailStatus = ovkstatus;
    this.workOrders.setUnSyncChangeData(workOrderId, assignment);
    this.workOrders.showSnackbar('WORK_ORDER.Self_ASSIGNED_SUCCESSFULLY');
    return true;
  }
}
