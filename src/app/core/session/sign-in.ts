import { HttpErrorResponse } from '@angular/common/http';
import { inject, Service } from '@angular/core';
import { Router } from '@angular/router';
import { OAuthService } from 'angular-oauth2-oidc';
import { takeUntil } from 'rxjs';
import { environment } from '../../../environments/environment';
import { answerOf } from '../requests/answer-of';
import { type ApiError, apiErrorOf, isOutage } from '../requests/api-error';
import { HttpOauth } from '../requests/http-oauth';
import { readingPatience } from '../requests/request-patience';
import { ServerCode } from '../requests/server-code';
import { LoginType } from '../settings/enumerations';
import { getLocalItem, setLocalItem } from '../settings/local-item';
import { CodeTables } from './code-tables';
import { CompanyAccount } from './company-account';
import { deviceInfo } from './device-info';
import { InterruptedSignIn } from './interrupted-sign-in';
import { confirmSession, isSessionRefused } from './refused-session';
import { SessionDialogs } from './session-dialogs';
import { SessionTokens } from './session-tokens';
import { takeTarget } from './sign-in-target';
import { SignedInWork } from './signed-in-work';
import { identityAnswerOf, isRootAddress } from './start-address';
import { storedSequence } from './start-up';
import { stopSignIn } from './stop-sign-in';
import { UserAccess } from './user-access';
import { UserLanguage } from '../language/user-language';
import { UserState } from './user-state';

/**
 * Loads the user whom the tokens belong to. Each sequence ends with whether the user can go on, and never rejects; what
 * failed has been shown by then.
 */
@Service()
export class SignIn {
  private readonly client = inject(OAuthService);
  private readonly http = inject(HttpOauth);
  private readonly router = inject(Router);
  private readonly company = inject(CompanyAccount);
  private readonly tokens = inject(SessionTokens);
  private readonly dialogs = inject(SessionDialogs);
  private readonly user = inject(UserState);
  private readonly access = inject(UserAccess);
  private readonly tables = inject(CodeTables);
  private readonly language = inject(UserLanguage);
  private readonly work = inject(SignedInWork);
  private readonly interrupted = inject(InterruptedSignIn);

  /** The server has said who the user is, since the app was opened. */
  isComplete = false;

  constructor() {
    this.company.returned.subscribe(async (address) => {
      if (!(await this.runInitialLoginSequence(address))) this.company.closed.next();
    });
  }

  /** For the guards: a token counts only with the user whose it is, loaded or kept on the device. */
  hasUser(): boolean {
    // Whom the server has refused it has to admit again.
    if (!this.tokens.accepted() || (isSessionRefused() && !this.isComplete)) return false;
    if (this.user.loaded) return true;
    if (!this.user.restore()) return false;
    this.interrupted.repeat(() => this.runAgain());
    return true;
  }

  async runInitialLoginSequence(returnAddress?: string): Promise<boolean> {
    if (!returnAddress && !this.tokens.accepted()) {
      const { code, error } = identityAnswerOf(location.href);
      if (isRootAddress() || (!code && !error)) return false;
    }
    try {
      if (await this.company.isADError(returnAddress)) return false;
      this.initAuthSessionId();
      await this.company.getClientId(returnAddress);
      await this.company.tryLogin(returnAddress);
      if (!this.tokens.accepted()) return false;
      // Unlike the wrapper, the client doesn't wait for it.
      await this.tokens.renewal();
      const { device, profile, tables } = this.ask();
      // Not with the others: a web view sends six at once, and the page that opens meanwhile needs one of them.
      const identity = whenDue(device.then(() => this.client.loadUserProfile()));
      await this.upsertDevice(device);
      await identity;
      await this.access.loadAppUserProfile(profile);
      await this.language.changeLanguage();
      await this.access.setPermissions();
      await tables;
      this.company.redirectTo();
      return this.done();
    } catch (thrown) {
      const failure = thrown instanceof HttpErrorResponse ? await apiErrorOf(thrown) : thrown;
      if (!isOutage(failure)) this.tell(failure as Partial<ApiError>);
      if (!this.goesOn(failure)) return false;
      // Now, or the next attempt would take the user away from what they do by then.
      this.company.redirectTo();
      return true;
    }
  }

  /** With the tokens that the device holds; the callers go on to their page themselves. */
  async initNonADLoginSequence(): Promise<boolean> {
    if (!this.tokens.accepted()) return false;
    try {
      this.tokens.setAutoRefreshToken();
      const { device, profile, tables } = this.ask();
      await this.upsertDevice(device);
      await this.access.loadAppUserProfile(profile);
      await this.access.setPermissions();
      await tables;
      return this.done();
    } catch (failure) {
      return this.goesOn(failure);
    }
  }

  /** From the sign-in pages to the one that the user wanted, or the home page. */
  enterApp(): Promise<boolean> {
    const loginType = getLocalItem('loginType');
    setLocalItem('currentLoginType', loginType);
    return this.router.navigateByUrl(
      loginType === LoginType.Wechat ? '/wechat/wechatTabs/home' : takeTarget(),
    );
  }

  initAuthSessionId(): void {
    if (!getLocalItem('crv.sid')) setLocalItem('crv.sid', crypto.randomUUID());
  }

  async upsertDevice(answer = this.postDevice()): Promise<void> {
    await answer.catch((failure: unknown) =>
      stopSignIn(failure, () => this.router.navigateByUrl('/generalError/noAccessToModules')),
    );
  }

  private postDevice(): Promise<unknown> {
    // The first screen waits for it.
    const options = { patience: readingPatience };
    const request = this.http.post(`${environment.OVK_URL}param/device/upsertDevice`, deviceInfo(), options);
    return answerOf(request.pipe(takeUntil(this.user.forgotten)));
  }

  /** All at the same time; the sequences judge the answers one after another. */
  private ask() {
    return {
      device: whenDue(this.postDevice()),
      profile: whenDue(this.access.getUserAccess()),
      tables: whenDue(this.tables.setDescriptions()),
    };
  }

  private done(): true {
    this.isComplete = true;
    confirmSession();
    this.interrupted.end();
    this.work.completedLoginIn();
    return true;
  }

  /**
   * A network or a server that fails says nothing against the user: the sign-in runs again by itself, and whom the
   * device knows goes on meanwhile.
   */
  private goesOn(failure: unknown): boolean {
    console.error(failure);
    const { cause = failure } = failure as Error;
    if (!isOutage(cause)) return false;
    if (!this.tokens.accepted() || isSessionRefused()) {
      this.dialogs.showFailure(failure as Partial<ApiError>);
      return false;
    }
    const known = this.user.restore();
    this.interrupted.repeat(() => this.runAgain());
    if (!known) this.interrupted.tell(failure as Partial<ApiError>);
    return known;
  }

  private async runAgain(): Promise<void> {
    const onSignInPage = () => isRootAddress() && !this.router.currentNavigation();
    if ((await storedSequence(this)) && onSignInPage()) await this.enterApp();
  }

  private tell(failure: Partial<ApiError>): void {
    // After the current task: a page that the failing step has opened comes first.
    setTimeout(() => {
      const told = !(failure.message || failure.status) || failure.code === ServerCode.SessionEnded;
      if (!told && !this.dialogs.expiredShown) this.dialogs.showFailure(failure);
    });
  }
}

/** An answer that is awaited later: until then its failure is nobody's. */
function whenDue<T>(answer: Promise<T>): Promise<T> {
  answer.catch(() => undefined);
  return answer;
}
