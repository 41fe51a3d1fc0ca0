import { HttpClient } from '@angular/common/http';
import { inject, Service } from '@angular/core';
import { Router } from '@angular/router';
import { OAuthService } from 'angular-oauth2-oidc';
import { defer, from, type Observable } from 'rxjs';
import { Network } from '../../platform/network';
import { WeChat } from '../../platform/wechat';
import { LoadingSign } from './loading-sign';
import { answerOf } from '../requests/answer-of';
import { isUnanswered } from '../requests/api-error';
import { apiHeaders, isApiAddress } from '../requests/api-headers';
import { firstOf, Reach } from '../requests/reach';
import { LoginType } from '../settings/enumerations';
import { getLocalItem, removeLocalItem, type Setting, setLocalItem } from '../settings/local-item';
import { CustomStorage } from '../storage/custom-storage';
import { RETAINED_FILTERS, STAFF_ME } from '../storage/shared-keys';
import { RUNNING_PATROL, RunningPatrolPages } from './running-patrol-pages';
import { SessionDialogs } from './session-dialogs';
import { isSharedDevice } from './shared-device';
import { keepTarget } from './sign-in-target';
import { UnfinishedWork } from './unfinished-work';
import { UserState } from './user-state';

/** What a user's sign-out takes off the device: small settings, and records. */
const FORGOTTEN = {
  settings: ['currentLoginType', 'preserveStateUrl', 'phone_session', 'unsentLanguage'] satisfies Setting[],
  records: [STAFF_ME, RETAINED_FILTERS],
};

/**
 * The small setting that says whom a sign-out has not reached: the identity service's pages, whose cookies would let the
 * next user in as the last one. It outlives all other sessions until these pages open again.
 */
export const STILL_SIGNED_IN = 'identityPagesSignedIn';

/** Longest that a sign-out waits for the identity service, in milliseconds. */
const patience = 5000;

/** How a session ends: by the user, or because the server no longer wants it. */
@Service()
export class SessionEnd {
  private readonly client = inject(OAuthService);
  private readonly http = inject(HttpClient);
  private readonly router = inject(Router);
  private readonly network = inject(Network);
  private readonly wechat = inject(WeChat);
  private readonly dialogs = inject(SessionDialogs);
  private readonly patrol = inject(RunningPatrolPages);
  private readonly reach = inject(Reach);
  private readonly user = inject(UserState);
  private readonly storage = inject(CustomStorage);
  private readonly sign = inject(LoadingSign);
  private readonly work = inject(UnfinishedWork);
  /** The session ends: requests that are still refused for it say nothing new. */
  private isRevoking = false;

  /** Ends the session at the identity service if it can, and on the device always. Yields whether it was reached. */
  revokeToken(): Observable<boolean> {
    return defer(() => from(this.revoke()));
  }

  /** The refresh token stays: the next sign-in after an expired session uses it. */
  clearLocalToken(): void {
    removeLocalItem('access_token', 'crv.sid');
    this.client.stopAutomaticRefresh();
    this.user.forget();
  }

  /** An address that was kept before stays when there is no new one. */
  navigateToLoginPage(returnTo?: string): void {
    if (getLocalItem('loginType') === LoginType.Wechat) {
      void this.wechat.relaunch('/pages/index/index');
      return;
    }
    if (returnTo) keepTarget(returnTo);
    void this.router.navigateByUrl('/login');
  }

  logout(address: string): void {
    this.sign.show();
    const company = getLocalItem('loginType') === LoginType.AD;
    // Another way in may have been tried, and given up, since this user came by the company's.
    const cameByCompany = company || getLocalItem('currentLoginType') === LoginType.AD;
    void this.leave().then((reached) => {
      const { clientId, logoutUrl } = this.client;
      if (company && reached && logoutUrl) {
        this.client.logOut({ client_id: clientId, logout_uri: address });
        return;
      }
      if (cameByCompany) setLocalItem(STILL_SIGNED_IN, true);
      this.client.logOut(true);
      void this.router.navigateByUrl(company ? '/login' : new URL(address).pathname);
    });
  }

  /** For somebody else than the user who has never signed out: they begin anew. */
  async makeRoom(): Promise<void> {
    if (this.client.getAccessToken()) await this.leave();
    this.client.logOut(true);
  }

  /** Says once that the session has expired; "Got It" leads to the sign-in. */
  tellExpired({ revoke }: { revoke: boolean }): void {
    this.whenFree(() => {
      if (this.isRevoking || this.dialogs.expiredShown) return;
      this.dialogs.showExpired(() => void this.signInAgain({ revoke }));
    });
  }

  /**
   * For what leads to a sign-in that nobody has asked for: it comes once the user has finished what needs no session, if
   * that hasn't been renewed by then. Guards who share a device are left alone; they could not come back.
   */
  whenFree(act: () => void): void {
    if (isSharedDevice()) return;
    const token = getLocalItem('access_token');
    this.work.whenOver(() => {
      if (token === getLocalItem('access_token')) act();
    });
  }

  async signInAgain({ revoke, returnTo }: { revoke: boolean; returnTo?: string }): Promise<void> {
    const isPatrolling = (revoke || this.patrol.mayOutliveSession()) && (await this.patrol.canGoOn());
    // Where nobody answers, nobody could, and the patrol that runs would be shut.
    if (isPatrolling && !(await this.isRevokedSoon())) {
      this.dialogs.showOutOfReach();
      // The first page has been refused, and there is no other.
      if (this.router.url === '/') void this.router.navigateByUrl(RUNNING_PATROL);
      return;
    }
    if (revoke && !isPatrolling) {
      this.revokeToken().subscribe(() => this.navigateToLoginPage(returnTo));
    } else {
      this.clearLocalToken();
      this.navigateToLoginPage(returnTo);
    }
  }

  /** When it isn't, the whole app knows that nobody answers, and the patrol's pages stay open. */
  private async isRevokedSoon(): Promise<boolean> {
    const answer = defer(() => this.askToRevoke());
    const found = await firstOf(this.reach.read<boolean>(answer, async () => false));
    return !!found?.value;
  }

  /** Nothing of this user's session stays on the device for whoever signs in next. */
  private async leave(): Promise<boolean> {
    const reached = await this.revoke();
    // The page may be gone with the next step.
    await Promise.all(FORGOTTEN.records.map((key) => this.storage.remove(key))).catch((error: unknown) =>
      console.error(error),
    );
    removeLocalItem(...FORGOTTEN.settings);
    return reached;
  }

  private async revoke(): Promise<boolean> {
    this.isRevoking = true;
    const tooLong = new Promise<false>((resolve) => setTimeout(() => resolve(false), patience));
    const answer = this.network.online() && this.askToRevoke().catch(() => false);
    const reached = await Promise.race([answer, tooLong]);
    this.clearLocalToken();
    this.isRevoking = false;
    return reached;
  }

  /** Rejects when nobody has answered. */
  private async askToRevoke(): Promise<true> {
    const token = this.client.getAccessToken();
    try {
      if (!this.client.discoveryDocumentLoaded) await this.client.loadDiscoveryDocument();
      const { revocationEndpoint } = this.client;
      // After a long wait for the address somebody else may have signed in.
      if (revocationEndpoint && token === this.client.getAccessToken()) {
        // Not through the wrapper: what it would show or open is of no use to somebody who leaves.
        const headers = isApiAddress(revocationEndpoint) ? apiHeaders() : undefined;
        await answerOf(this.http.get(revocationEndpoint, { headers, responseType: 'text' }));
      }
    } catch (failure) {
      if (isUnanswered(failure)) throw failure;
    }
    return true;
  }
}
