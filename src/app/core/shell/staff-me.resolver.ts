import { injectAsync, Service } from '@angular/core';
import type { ActivatedRouteSnapshot, Resolve } from '@angular/router';

/**
 * Gives the work-order screens the time to know the user as staff. Each of them shows, and tries again, what has failed.
 * An order opens at once: it can be read without.
 */
@Service()
export class StaffMeResolver implements Resolve<true> {
  private readonly staffMe = injectAsync(() =>
    import('../../work-order/staff/staff-me.service').then((m) => m.StaffMeService),
  );

  async resolve({ queryParamMap }: ActivatedRouteSnapshot): Promise<true> {
    const staffMe = await this.staffMe();
    const known = staffMe
      .updateStaffMe()
      .catch((failure: unknown) => console.error('The user is not known as staff', failure));
    if (!queryParamMap.has('id')) await known;
    return true;
  }
}
