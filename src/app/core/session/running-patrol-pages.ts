import { inject, Service } from '@angular/core';
import { Router } from '@angular/router';
import { CustomStorage } from '../storage/custom-storage';
import { isRootAddress } from './start-address';
import { UserState } from './user-state';

export const RUNNING_PATROL = '/admin/startPatrol/onPatrol';

/** A patrol that has begun needs no server. */
@Service()
export class RunningPatrolPages {
  private readonly router = inject(Router);
  private readonly storage = inject(CustomStorage);
  private readonly user = inject(UserState);

  /** Whether a guard is on them, or begins there: every restart of a phone app leads to the root address. */
  async areOpen(): Promise<boolean> {
    const { navigated, url } = this.router;
    const address = navigated ? url : location.pathname;
    if (!address.startsWith('/admin/startPatrol') && (navigated || !isRootAddress())) return false;
    return !!(await this.storage.get('ePatrol:onPatrol')) && this.user.restore();
  }
}
