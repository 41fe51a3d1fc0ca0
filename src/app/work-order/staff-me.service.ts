import { inject, Service } from '@angular/core';
import { AppService } from '../core/app.service';
import { InitDataService } from '../core/init-data.service';
import { answerOf } from '../core/requests/answer-of';
import { isUnanswered } from '../core/requests/api-error';
import { UserService } from '../core/session/user.service';
import { CustomStorage } from '../core/storage/custom-storage';
import { Network } from '../platform/network';
import { nobody, type StaffMe, type StaffMeInfo } from './staff-me-info';
import { WorkOrderService } from './work-order.service';

/** Signing out removes it by this name. */
const KEY = 'workorder:staffme';

/** The record as it is stored: with the user whose it is, for the device may have changed hands. */
type StoredStaffMe = StaffMeInfo & { readonly aamId: string };

/** Finds out who the signed-in user is as staff, and keeps it for offline use. */
@Service()
export class StaffMeService {
  private readonly workOrders = inject(WorkOrderService);
  private readonly user = inject(UserService);
  private readonly storage = inject(CustomStorage);
  private readonly network = inject(Network);

  /** Without a network, nor a stored record: to be asked for when it returns. */
  private isMissing = false;

  constructor() {
    inject(InitDataService).userLeft.subscribe(() => {
      this.isMissing = false;
      this.workOrders.setMyTrade(nobody);
    });
    inject(AppService).networkChange$.subscribe((online) => {
      if (!online || !this.isMissing) return;
      this.updateStaffMe().catch((failure: unknown) =>
        console.error('The user is not known as staff', failure),
      );
    });
  }

  /**
   * Asks only when the user isn't known yet. Fails when the server refuses; out of reach, the stored record serves. False
   * when there is none either.
   */
  async updateStaffMe(): Promise<boolean> {
    const { aamId } = this.user.currentUserInfo;
    if (this.workOrders.staffMeInfo.userIDs.some((id) => String(id) === aamId)) return true;
    if (!this.network.online()) return this.takeStored(aamId);
    try {
      const answer = await answerOf(this.workOrders.getStaffMe());
      if (answer) this.take(answer, aamId);
      return !!answer;
    } catch (failure) {
      if (!isUnanswered(failure)) throw failure;
      return this.takeStored(aamId);
    }
  }

  private take(answer: StaffMe, aamId: string): void {
    const info = staffMeInfoOf(answer);
    this.isMissing = false;
    this.workOrders.setMyTrade(info);
    void this.storage.set<StoredStaffMe>(KEY, { ...info, aamId });
  }

  private async takeStored(aamId: string): Promise<boolean> {
    const stored = await this.storage.get<StoredStaffMe>(KEY);
    const isMine = stored?.aamId === aamId;
    this.isMissing = !isMine;
    // Screens wait for the event, also when nothing is known.
    this.workOrders.setMyTrade(isMine ? stored : this.workOrders.staffMeInfo);
    return isMine;
  }
}

function staffMeInfoOf({ staffNo, staff }: StaffMe): StaffMeInfo {
  if (!staff.length) return nobody;
  return {
    staffNo,
    tradeCode: staff[0].tradeCode,
    staffId: staff.map(({ staffID }) => staffID),
    siteCode: staff.map(({ siteCode }) => siteCode),
    userIDs: staff.map(({ userID }) => userID),
  };
}
