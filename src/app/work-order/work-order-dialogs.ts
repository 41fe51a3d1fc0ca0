import { inject, Service } from '@angular/core';
import { Router } from '@angular/router';
import { TranslateService } from '@ngx-translate/core';
import { CustomDialogService } from '../core/dialog/custom-dialog.service';
import { syncFailureDialog } from '../core/dialog/sync-failure-dialog';
import type { ApiError } from '../core/requests/api-error';
import type { SnackbarType } from '../kit/core/snackbar/snackbar-data';

/** Pages that keep a notice on screen while there is no network. */
const TELLS_OF_NETWORK = /^\/admin\/workOrderTabs\/(workorder|schedule)\/home/;

/** The questions and notices that several work-order screens share. */
@Service()
export class WorkOrderDialogs {
  private readonly dialogs = inject(CustomDialogService);
  private readonly translate = inject(TranslateService);
  private readonly router = inject(Router);

  openAddFollowUser(type: string, workOrderNo: string, onConfirm: () => void): void {
    this.dialogs.ask({
      header: {
        src: 'assets/icon/common/add_user.svg',
        text: this.translate.instant('WORK_ORDER.SELF_ASSIGN_TO_FM', { type, workOrderNo }),
      },
      content: { text: 'WORK_ORDER.CONFIRM_TO_ASSIGN_YOURSELF_TO_THIS_WORK_ORDER' },
      primaryBtn: { class: 'bg-orange', onClick: onConfirm },
      dialogWidth: '75vw',
    });
  }

  openConfirmDialog(key: string, params: object, onConfirm: () => void): void {
    this.dialogs.ask({
      content: { text: this.translate.instant(key, params) },
      primaryBtn: { class: 'bg-orange', onClick: onConfirm },
    });
  }

  /** Asks before something that was typed or drawn is thrown away. */
  confirmLeave(key: string, onLeave: () => void): void {
    this.dialogs.ask({
      content: { text: key },
      primaryBtn: { text: 'WORK_ORDER.LEAVE', class: 'bg-orange', onClick: onLeave },
    });
  }

  showNoNetwork(): void {
    this.dialogs.showNoNetwork();
  }

  showNotStaffAtSite(): void {
    this.dialogs.show({
      content: { text: 'WORK_ORDER.NOT_STAFF_AT_SITE' },
      defaultBtn: { text: 'COMMON.GOT_IT', onClick: () => this.dialogs.close() },
    });
  }

  /** For a request whose failure leaves the screen as it was. */
  showFailure(error: ApiError, what?: string): void {
    this.dialogs.showFailure(error, what);
  }

  /** Stays on screen for as long as there is no network. */
  tellOfNetwork(online: boolean): void {
    if (online) this.dismissSnackbar();
    else this.showSnackbar('COMMON.NO_NETWORK_CONNECTION', 'warning', 0);
  }

  /** The page that comes next may have told the same already. */
  forgetNetwork(): void {
    if (!TELLS_OF_NETWORK.test(this.router.url)) this.dismissSnackbar();
  }

  /** Above the tab bar, where the tabs' styles lift it. A duration of 0 keeps it until it is dismissed. */
  showSnackbar(key: string, type: SnackbarType = 'success', duration = 1500): void {
    const containerClass = `work-order-snackbar ${duration ? '' : 'work-order-snackbar--lasting'}`;
    this.dialogs.showSnackbar(key, type, { duration, containerClass });
  }

  dismissSnackbar(): void {
    this.dialogs.dismissSnackbar();
  }

  /** The first queued change has failed for the last time: everything behind it waits for the user. */
  showSyncFailure(): void {
    const view = () => this.router.navigateByUrl('/admin/unsyncedContent');
    this.dialogs.show(syncFailureDialog(() => this.dialogs.close(), view));
  }
}
