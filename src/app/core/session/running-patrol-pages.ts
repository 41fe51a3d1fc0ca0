import { inject, Service } from '@angular/core';
import { Router } from '@angular/router';
import { CustomStorage } from '../storage/custom-storage';
import { isRootAddress } from './start-address';
import { UserState } from './user-state';

/** A patrol that has begun needs no server: its pages stay where none can be had. */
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
    return this.canGoOn();
  }

  /** Whether a patrol runs with which this user may go on. */
  async canGoOn(): Promise<boolean> {
    const mayPatrol = this.user.restore() && this.user.codes().includes('OVK_OP:sPatrol');
    return mayPatrol && !!(await this.storage.get('ePatrol:onPatrol'));
  }
}
