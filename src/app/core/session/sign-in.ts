import { inject, Service } from '@angular/core';
import { Router } from '@angular/router';
import { OAuthService } from 'angular-oauth2-oidc';
import { filter, merge, type Subscription, take, timer } from 'rxjs';
import { environment } from '../../../environments/environment';
import { Network } from '../../platform/network';
import { answerOf } from '../requests/answer-of';
import { isUnanswered } from '../requests/api-error';
import { HttpOauth } from '../requests/http-oauth';
import { LoginType } from '../settings/enumerations';
import { getLocalItem, setLocalItem } from '../settings/local-item';
import { CodeTables } from './code-tables';
import { CompanyAccount } from './company-account';
import { deviceInfo } from './device-info';
import { PhoneSession } from './phone-session';
import { SessionDialogs } from './session-dialogs';
import { SessionTokens } from './session-tokens';
import { SignedInWork } from './signed-in-work';
import { identityAnswerOf, isRootAddress } from './start-address';
import { stopSignIn } from './stop-sign-in';
import { UserAccess } from './user-access';
import { UserLanguage } from './user-language';
import { UserState } from './user-state';

/** Milliseconds until a sign-in that got no answer is tried again on a device that has a network. */
const nextTry = 30_000;

/** The four ways to sign in. Each ends with true or false and never rejects; what failed has been shown by then. */
@Service()
export class SignIn {
  private readonly client = inject(OAuthService);
  private readonly http = inject(HttpOauth);
  private readonly router = inject(Router);
  private readonly network = inject(Network);
  private readonly company = inject(CompanyAccount);
  private readonly phone = inject(PhoneSession);
  private readonly tokens = inject(SessionTokens);
  private readonly dialogs = inject(SessionDialogs);
  private readonly user = inject(UserState);
  private readonly access = inject(UserAccess);
  private readonly tables = inject(CodeTables);
  private readonly language = inject(UserLanguage);
  private readonly work = inject(SignedInWork);
  private waiting?: Subscription;

  constructor() {
    this.company.returned.subscribe(async (address) => {
      if (!(await this.runInitialLoginSequence(address))) this.company.closed.next();
    });
  }

  async runInitialLoginSequence(returnAddress?: string): Promise<boolean> {
    if (!returnAddress && !this.tokens.accepted()) {
      const { code, error } = identityAnswerOf(location.href);
      if (isRootAddress() || (!code && !error)) return false;
    }
    try {
      if (await this.company.isADError(returnAddress)) return false;
      this.initAuthSessionId();
      await this.company.getClientId();
      await this.company.tryLogin(returnAddress);
      if (!this.tokens.accepted()) return false;
      await this.upsertDevice();
      await this.client.loadUserProfile();
      await this.access.loadAppUserProfile();
      await this.language.changeLanguage();
      await this.access.setPermissions();
      await this.tables.setDescriptions();
      this.company.redirectTo();
      return this.done();
    } catch (failure) {
      return this.openOffline(failure, () => this.runInitialLoginSequence()) ?? this.tell(failure);
    }
  }

  /** With the tokens that the device holds; the callers go on to their page themselves. */
  async initNonADLoginSequence(): Promise<boolean> {
    if (!this.tokens.accepted()) return false;
    try {
      this.tokens.setAutoRefreshToken();
      await this.upsertDevice();
      await this.access.loadAppUserProfile();
      await this.access.setPermissions();
      await this.tables.setDescriptions();
      return this.done();
    } catch (failure) {
      console.error(failure);
      return this.openOffline(failure, () => this.initNonADLoginSequence()) ?? false;
    }
  }

  async runExternalLoginSequence(): Promise<boolean> {
    try {
      await this.language.changeLanguageExternal();
      await this.tables.setCodeDescriptions();
      return true;
    } catch (failure) {
      console.error(failure);
      return false;
    }
  }

  /** The mini-program hands over the user's phone number; the user proves it with a passcode. */
  async runWechatEnvLoginSequence(): Promise<boolean> {
    const query = new URLSearchParams(location.search);
    // The plus of "+852" reads as a blank when the mini-program didn't encode it.
    const phoneNoRegionCode = (query.get('regionCode') ?? '').replace(' ', '+');
    const phoneNo = query.get('no') ?? '';
    try {
      await this.language.changeLanguageExternal();
      setLocalItem('loginType', LoginType.Wechat);
      await this.phone.getPhoneNoSession(phoneNoRegionCode, phoneNo);
      void this.router.navigate(['/otp/auth'], { queryParams: { phoneNoRegionCode, phoneNo } });
      return true;
    } catch (failure) {
      // The passcode page can ask again.
      const queryParams = { phoneNoRegionCode, phoneNo, error: 'noNetwork' };
      if (isUnanswered(failure)) void this.router.navigate(['/otp/auth'], { queryParams });
      return false;
    }
  }

  async upsertDevice(): Promise<void> {
    const request = this.http.post(`${environment.OVK_URL}param/device/upsertDevice`, deviceInfo());
    await answerOf(request).catch((failure: unknown) =>
      stopSignIn(failure, () => this.router.navigateByUrl('/generalError/noAccessToModules')),
    );
  }

  initAuthSessionId(): void {
    if (!getLocalItem('crv.sid')) setLocalItem('crv.sid', crypto.randomUUID());
  }

  private done(): true {
    this.waiting?.unsubscribe();
    this.work.completedLoginIn();
    return true;
  }

  /**
   * Without a network a signed-in user goes on with what the device knows about them; the sign-in runs again as soon
   * as there may be an answer. Undefined when the failure is a real one.
   */
  private openOffline(failure: unknown, again: () => Promise<boolean>): boolean | undefined {
    if (!isUnanswered(failure) || !this.tokens.accepted()) return undefined;
    this.waiting?.unsubscribe();
    this.waiting = merge(this.network.changes, timer(nextTry))
      .pipe(
        filter(() => this.network.online()),
        take(1),
      )
      .subscribe(() => void again());
    return this.user.restore();
  }

  private tell(failure: unknown): false {
    console.error(failure);
    const { message, error } = failure as { message?: string; error?: { code?: string } };
    // After the current task: a page that the failing step has opened comes first.
    setTimeout(() => {
      const told = !message || error?.code === '20010' || this.dialogs.expiredShown;
      if (!told) this.dialogs.showFailure(failure as Error);
    });
    return false;
  }
}
