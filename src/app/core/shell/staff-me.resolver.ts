import { inject, injectAsync, Service } from '@angular/core';
import type { Resolve } from '@angular/router';
import { CustomDialogService } from '../dialog/custom-dialog.service';
import type { ApiError } from '../requests/api-error';

/** Lets the work-order screens know the user as staff before any of them opens; when that fails, none does. */
@Service()
export class StaffMeResolver implements Resolve<true> {
  private readonly dialogs = inject(CustomDialogService);
  private readonly staffMe = injectAsync(() =>
    import('../../work-order/staff-me.service').then((m) => m.StaffMeService),
  );

  async resolve(): Promise<true> {
    const staffMe = await this.staffMe();
    await staffMe.updateStaffMe().catch((failure: ApiError) => {
      this.dialogs.showErrorInfo(failure);
      throw failure;
    });
    return true;
  }
}
