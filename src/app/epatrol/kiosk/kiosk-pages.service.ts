import { inject, Service } from '@angular/core';
import { NavigationStart, Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { filter, type Observable, takeUntil } from 'rxjs';
import { CustomDialogService } from '../../core/dialog/custom-dialog.service';
import { answerOf } from '../../core/requests/answer-of';
import { type ApiError, endsSession, isUnanswered, serverText } from '../../core/requests/api-error';
import { SessionEnd } from '../../core/session/session-end';
import { isSharedDevice } from '../../core/session/shared-device';
import { WayBack } from '../../core/pages/way-back';
import { Network } from '../../platform/network';
import { KioskMode } from './kiosk-mode';

/** What the pages around kiosk mode share. */
@Service()
export class KioskPages {
  private readonly kiosk = inject(KioskMode);
  private readonly dialogs = inject(CustomDialogService);
  private readonly network = inject(Network);
  private readonly wayBack = inject(WayBack);
  private readonly pages = inject(NavController);
  private readonly sessionEnd = inject(SessionEnd);
  private readonly left = inject(Router).events.pipe(filter((event) => event instanceof NavigationStart));

  async start(): Promise<void> {
    if (await this.isKept(this.kiosk.start()))
      this.dialogs.showSnackbar('STARTPATROL.KIOSK_MODE_HAS_STARTED');
  }

  async end(): Promise<void> {
    await this.isKept(this.kiosk.end());
  }

  leave(): void {
    void this.wayBack.up();
  }

  /**
   * The answer, or undefined once the user has been told why there is none. Whoever has left the page meanwhile is neither
   * told anything nor taken from where they are, be it a running patrol.
   */
  async ask<T>(request: Observable<T>): Promise<T | undefined> {
    try {
      return await answerOf(request.pipe(takeUntil(this.left)));
    } catch (failure) {
      const error = failure as ApiError;
      if (isUnanswered(error)) this.dialogs.showNoNetwork();
      else if (isSharedDevice() && endsSession(error)) this.askToSignIn();
      else this.dialogs.showErrorInfo({ ...error, message: serverText(error) });
      return undefined;
    }
  }

  /** The way to the sign-in. No guard comes back from there, so nobody gets there by mistake. */
  private askToSignIn(): void {
    this.dialogs.ask({
      header: {
        src: 'assets/icon/common/session_expiring.svg',
        class: 'session-expiring-img',
        text: 'COMMON.SESSION_EXPIRING',
      },
      content: { text: 'STARTPATROL.SIGN_IN_TO_END' },
      primaryBtn: { text: 'STARTPATROL.LOGIN', onClick: () => this.sessionEnd.signInAgain({ revoke: true }) },
    });
  }

  /** False, and says so, while there is no network. */
  checkNetwork(): boolean {
    if (this.network.online()) return true;
    this.dialogs.show({
      header: { src: 'assets/icon/ePatrol/offline.svg', text: 'COMMON.NO_NETWORK_CONNECTION' },
      content: { text: 'STARTPATROL.NO_NETWORK_INFO' },
      defaultBtn: { text: 'COMMON.GOT_IT', onClick: () => this.dialogs.close() },
      dialogWidth: '280px',
    });
    return false;
  }

  private async isKept(change: Promise<void>): Promise<boolean> {
    try {
      await change;
      // No page with a typed password stays alive behind it.
      await this.pages.navigateRoot('/admin/startPatrol', { animated: false });
      return true;
    } catch (error) {
      console.error('The device could not keep the change of kiosk mode', error);
      this.dialogs.showSnackbar('ERROR_PAGE.SORRY_SYSTEM_ERROR_OCCURRED', 'failed');
      return false;
    }
  }
}
