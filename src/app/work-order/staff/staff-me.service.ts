import { inject, Service } from '@angular/core';
import { defer, filter, map, ReplaySubject, share, takeUntil, tap } from 'rxjs';
import { AppService } from '../../core/app.service';
import { InitDataService } from '../../core/init-data.service';
import { firstOf, type Found, Reach } from '../../core/requests/reach';
import { UserService } from '../../core/session/user.service';
import { CustomStorage } from '../../core/storage/custom-storage';
import { WorkOrderService } from '../work-order.service';
import { nobody, type StaffMe, type StaffMeInfo } from './staff-me-info';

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
  private readonly reach = inject(Reach);
  private readonly userLeft = inject(InitDataService).userLeft;

  /** For all who ask while an answer is awaited, also after the stored record has come. */
  private readonly found = defer(() => {
    const { aamId } = this.user.currentUserInfo;
    const answer = this.workOrders.getStaffMe().pipe(map(staffMeInfoOf));
    return this.reach
      .read(answer, () => this.stored(aamId))
      .pipe(
        takeUntil(this.userLeft),
        tap((found) => this.take(found, aamId)),
      );
  }).pipe(share({ connector: () => new ReplaySubject(1) }));
  /** Out of reach, nor was a record stored: to be asked for when an answer can be had. */
  private isMissing = false;

  constructor() {
    this.userLeft.subscribe(() => {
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
   * when there is none either; whoever can do nothing without one is patient, and waits for a late answer.
   */
  async updateStaffMe({ isPatient = false } = {}): Promise<boolean> {
    const { aamId } = this.user.currentUserInfo;
    if (this.workOrders.staffMeInfo.userIDs.some((id) => String(id) === aamId)) return true;
    const isOfUse = filter(() => !isPatient || !this.isMissing);
    return !!(await firstOf(this.found.pipe(isOfUse))) && !this.isMissing;
  }

  private take({ value: info, isKept }: Found<StaffMeInfo>, aamId: string): void {
    this.isMissing = isKept && info === nobody;
    // Screens wait for the event, also when nothing is known. A late answer that tells nothing new leaves them alone.
    if (isKept || JSON.stringify(info) !== JSON.stringify(this.workOrders.staffMeInfo))
      this.workOrders.setMyTrade(info);
    if (!isKept) void this.storage.set<StoredStaffMe>(KEY, { aamId, ...info });
  }

  private async stored(aamId: string): Promise<StaffMeInfo> {
    const { aamId: owner, ...info } = (await this.storage.get<StoredStaffMe>(KEY)) ?? {
      ...nobody,
      aamId: '',
    };
    return owner === aamId ? info : nobody;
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
