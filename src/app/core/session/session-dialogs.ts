import { inject, Service } from '@angular/core';
import { ModalSheetService } from '../../kit/core/modal-sheet/modal-sheet.service';
import { CustomDialogService } from '../dialog/custom-dialog.service';
import { failureDialog, type RequestFailure } from '../dialog/failure-dialog';
import { isUnanswered } from '../requests/api-error';
import { Reach } from '../requests/reach';

const expired = 'COMMON.SESSION_EXPIRING';

/** What is said of a session in trouble. The button of a dialog also closes the sheets that would lie over the next page. */
@Service()
export class SessionDialogs {
  private readonly dialogs = inject(CustomDialogService);
  private readonly sheets = inject(ModalSheetService);
  private readonly reach = inject(Reach);

  get expiredShown(): boolean {
    const { isOpen, header } = this.dialogs.options;
    return isOpen && header.text === expired;
  }

  showExpired(signInAgain: () => void): void {
    this.dialogs.show({
      header: {
        src: 'assets/icon/common/session_expiring.svg',
        class: 'session-expiring-img',
        text: expired,
      },
      content: { class: 'session-expiring-dialog-content', text: 'COMMON.SESSION_EXPIRING_CONTENT' },
      primaryBtn: {
        first: true,
        text: 'COMMON.GOT_IT',
        onClick: () => {
          this.close();
          signInAgain();
        },
      },
      dialogWidth: '75vw',
    });
  }

  showFailure(failure: RequestFailure): void {
    if (isUnanswered(failure)) return this.dialogs.showNoNetwork();
    this.dialogs.show({ ...failureDialog(failure, () => this.close()), dialogWidth: '75vw' });
  }

  /** Why a running patrol goes on in place of a sign-in. The answer may only be late. */
  showOutOfReach(): void {
    const key = this.reach.isLost() ? 'COMMON.NO_NETWORK_CONNECTION' : 'COMMON.NO_NETWORK_CONNECTION_DESC';
    this.dialogs.showSnackbar(key, 'warning');
  }

  private close(): void {
    this.dialogs.close();
    this.sheets.dismissAll();
  }
}
