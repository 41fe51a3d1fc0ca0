import { inject, Service } from '@angular/core';
import { answerOf } from '../core/requests/answer-of';
import { UserService } from '../core/session/user.service';
import { CustomStorage } from '../core/storage/custom-storage';
import { Network } from '../platform/network';
import type { StaffMe, StaffMeInfo } from './staff-me-info';
import { WorkOrderService } from './work-order.service';

const KEY = 'workorder:staffme';

/** Finds out who the signed-in user is as staff, and keeps it for offline use. */
@Service()
export class StaffMeService {
  private readonly workOrders = inject(WorkOrderService);
  private readonly user = inject(UserService);
  private readonly storage = inject(CustomStorage);
  private readonly network = inject(Network);

  /** Asks only when the user isn't known yet, as after somebody else has signed in. Fails with the request. */
  async updateStaffMe(): Promise<void> {
    const { aamId } = this.user.currentUserInfo;
    if (this.workOrders.staffMeInfo.userIDs.some((id) => String(id) === String(aamId))) return;
    if (this.network.online()) {
      const answer = await answerOf(this.workOrders.getStaffMe());
      if (answer?.staff.length) this.workOrders.setMyTrade(staffMeInfoOf(answer));
      void this.storage.set(KEY, this.workOrders.staffMeInfo);
    } else {
      const stored = await this.storage.get<StaffMeInfo>(KEY);
      // The screens wait for this, even when nothing is known.
      this.workOrders.setMyTrade(stored ?? this.workOrders.staffMeInfo);
    }
  }
}

function staffMeInfoOf({ staffNo, staff }: StaffMe): StaffMeInfo {
  return {
    staffNo,
    tradeCode: staff[0].tradeCode,
    staffId: staff.map(({ staffID }) => staffID),
    siteCode: staff.map(({ siteCode }) => siteCode),
    userIDs: staff.map(({ userID }) => userID),
  };
}
