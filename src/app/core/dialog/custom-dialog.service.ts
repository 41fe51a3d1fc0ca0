import { inject, injectAsync, onIdle, Service } from '@angular/core';
import { NavigationEnd, Router } from '@angular/router';
import { TranslateService } from '@ngx-translate/core';
import { BehaviorSubject, first } from 'rxjs';
import type { SnackbarConfig, SnackbarType } from '../../kit/core/snackbar/snackbar-data';
import type { SnackbarManager } from '../../kit/core/snackbar/snackbar-manager.service';
import { type ApiError, isUnanswered, serverText } from '../requests/api-error';
import { ServerCode } from '../requests/server-code';
import { CLOSED_DIALOG, type DialogButton, type DialogParam } from './dialog-param';
import { failureDialog, type RequestFailure } from './failure-dialog';

/** The app's one general dialog, and a short way to its snackbar. */
@Service()
export class CustomDialogService {
  private readonly translate = inject(TranslateService);
  private readonly router = inject(Router);
  private readonly snackbars = injectAsync(
    () => import('../../kit/core/snackbar/snackbar-manager.service').then((m) => m.SnackbarManager),
    { prefetch: onIdle },
  );
  /** From the first one that is shown. */
  private snackbar?: Promise<SnackbarManager>;

  readonly dialogParamSubject = new BehaviorSubject<DialogParam>(CLOSED_DIALOG);

  /** What the dialog shows, or showed last. */
  get options(): DialogParam {
    return this.dialogParamSubject.value;
  }

  /** Opens the dialog, or gives an open one new content. A part left out of the argument is empty. */
  show(param: Partial<DialogParam>): void {
    this.setDialogParam({ ...CLOSED_DIALOG, ...param, isOpen: true });
  }

  close(): void {
    this.setDialogParam({ ...this.options, isOpen: false });
  }

  setDialogParam(param: DialogParam): void {
    this.dialogParamSubject.next(param);
  }

  /**
   * Asks before something is done: "Confirm" does it, "Cancel" doesn't, unless the question names its buttons otherwise.
   * Both close the dialog. A question goes with its page: over another one it would be taken for a question about that.
   */
  ask({ defaultBtn, primaryBtn, ...question }: Partial<DialogParam>): void {
    const closing = ({ onClick }: DialogButton = {}) => ({
      onClick: () => {
        this.close();
        onClick?.();
      },
    });
    this.show({
      ...question,
      defaultBtn: { text: 'COMMON.CANCEL', ...defaultBtn, ...closing(defaultBtn) },
      primaryBtn: { text: 'COMMON.CONFIRM', ...primaryBtn, ...closing(primaryBtn) },
    });
    const asked = this.options;
    this.router.events.pipe(first((event) => event instanceof NavigationEnd)).subscribe(() => {
      if (this.options === asked) this.close();
    });
  }

  /** Says that a request has failed, except for an expired session, which has a dialog of its own. */
  showErrorInfo(failure: RequestFailure): void {
    if (failure.code === ServerCode.SessionExpired) return;
    this.show(failureDialog(failure, () => this.close()));
  }

  /**
   * Why a request to the API has failed: no network, or what the server has to say about it. `what` names it to somebody
   * who has left its page.
   */
  showFailure(failure: ApiError, what?: string): void {
    if (isUnanswered(failure)) this.showNoNetwork(what);
    else this.showErrorInfo({ ...failure, message: serverText(failure), what });
  }

  /** For something that can't be done without a network; what the user has typed or chosen stays. */
  showNoNetwork(what?: string): void {
    const reason: string = this.translate.instant('COMMON.NO_NETWORK_CONNECTION');
    this.show({
      header: {
        src: 'assets/icon/error-page/no-network.svg',
        style: { 'white-space': 'pre-line', 'text-align': 'center' },
        text: what ? `${what}\n${reason}` : 'COMMON.NO_NETWORK_CONNECTION',
      },
      content: { text: 'COMMON.NO_NETWORK_CONNECTION_DESC' },
      defaultBtn: { text: 'COMMON.GOT_IT', onClick: () => this.close() },
      dialogWidth: '75vw',
    });
  }

  showSnackbar(key: string, type: SnackbarType = 'success', config?: SnackbarConfig): void {
    const message: string = this.translate.instant(key);
    this.snackbar = this.snackbars();
    void this.snackbar.then((manager) =>
      manager.displaySnackbar({ type, message }, { verticalPosition: 'bottom', ...config }),
    );
  }

  dismissSnackbar(): void {
    void this.snackbar?.then((manager) => manager.dismissSnackbar());
  }
}
