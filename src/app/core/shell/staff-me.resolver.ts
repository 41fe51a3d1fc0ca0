import { injectAsync, Service } from '@angular/core';
import type { Resolve } from '@angular/router';

/** Lets the work-order screens know the user as staff before any of them opens. */
@Service()
export class StaffMeResolver implements Resolve<true> {
  private readonly staffMe = injectAsync(() =>
    import('../../work-order/staff-me.service').then((m) => m.StaffMeService),
  );

  async resolve(): Promise<true> {
    await (await this.staffMe()).updateStaffMe();
    return true;
  }
}
