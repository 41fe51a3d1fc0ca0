import { inject, Service } from '@angular/core';
import { Router } from '@angular/router';
import { Reach } from '../requests/reach';
import { CustomStorage } from '../storage/custom-storage';
import { patrolKey } from '../storage/shared-keys';
import { isRootAddress } from './start-address';
import { UserState } from './user-state';

export const PATROL_PAGES = '/admin/startPatrol';
export const RUNNING_PATROL = `${PATROL_PAGES}/onPatrol`;

/** A patrol that has begun needs no server: its pages stay where none can be had. */
@Service()
export class RunningPatrolPages {
  private readonly router = inject(Router);
  private readonly storage = inject(CustomStorage);
  private readonly user = inject(UserState);
  private readonly reach = inject(Reach);

  /** Whether a guard is on them, or begins there: every restart of a phone app leads to the root address. */
  async areOpen(): Promise<boolean> {
    const { navigated, url } = this.router;
    const address = navigated ? url : location.pathname;
    if (!address.startsWith(PATROL_PAGES) && (navigated || !isRootAddress())) return false;
    return this.canGoOn();
  }

  /** Whether a patrol runs with which this user may go on. */
  async canGoOn(): Promise<boolean> {
    return this.mayPatrol() && !!(await this.storage.get(patrolKey('onPatrol'))) && this.user.restore();
  }

  /** Whether one may go on whose session opens nothing else: where no server can be had, nobody can sign in again. */
  mayOutliveSession(): boolean {
    return !this.reach.inReach() && this.mayPatrol();
  }

  /** Of such a patrol, whether this page belongs to it. One leads to the next, also from its end to its summary. */
  async opens(address: string): Promise<boolean> {
    const isBelow = (page: string) => page.startsWith(`${PATROL_PAGES}/`);
    if (isBelow(this.router.url) && isBelow(address)) return true;
    return address.startsWith(PATROL_PAGES) && this.canGoOn();
  }

  private mayPatrol(): boolean {
    const codes = this.user.loaded ? this.user.codes() : this.user.last?.operationCodeList;
    return !!codes?.includes('OVK_OP:sPatrol');
  }
}
