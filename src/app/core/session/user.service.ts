import { inject, Service } from '@angular/core';
import type { Observable } from 'rxjs';
import { environment } from '../../../environments/environment';
import type { RequestFailure } from '../dialog/failure-dialog';
import { answerOf } from '../requests/answer-of';
import { HttpOauth } from '../requests/http-oauth';
import { CodeTables } from './code-tables';
import { CompanyAccount } from './company-account';
import { formatDescs } from './descriptions';
import { changeFontFamily, transLanKey } from '../language/language';
import { LanguageChoice } from '../language/language-choice';
import { LastUser } from './last-user';
import { PhoneSession } from './phone-session';
import { RunningPatrolPages } from './running-patrol-pages';
import { SessionDialogs } from './session-dialogs';
import { SessionEnd } from './session-end';
import { SessionTokens } from './session-tokens';
import { SessionWatch } from './session-watch';
import { SignIn } from './sign-in';
import { SignedInWork } from './signed-in-work';
import { StartWithoutUser } from './start-without-user';
import { isExternalAddress, isRootAddress } from './start-address';
import type { TokenResponse } from './token-response';
import { UserAccess } from './user-access';
import type { UserProfile } from './user-profile';
import { UserState } from './user-state';
import { WechatStart } from './wechat-start';

/** Who the user is, and their way in and out. Screens ask here; each part has a file of its own beside this one. */
@Service()
export class UserService {
  private readonly http = inject(HttpOauth);
  private readonly state = inject(UserState);
  private readonly access = inject(UserAccess);
  private readonly tables = inject(CodeTables);
  private readonly language = inject(LanguageChoice);
  private readonly phone = inject(PhoneSession);
  private readonly tokens = inject(SessionTokens);
  private readonly dialogs = inject(SessionDialogs);
  private readonly sessionEnd = inject(SessionEnd);
  private readonly company = inject(CompanyAccount);
  private readonly signIn = inject(SignIn);
  private readonly visitors = inject(StartWithoutUser);
  private readonly lastUser = inject(LastUser);
  private readonly wechat = inject(WechatStart);
  private readonly work = inject(SignedInWork);
  private readonly patrol = inject(RunningPatrolPages);

  /** The root error page last shown. */
  errorCode = '';

  readonly currentUser = this.state.currentUser.asObservable();
  readonly permission$ = this.state.permissions.asObservable();
  readonly retryCountSubject = this.work.retryCountSubject;
  readonly maxCountSubject = this.work.maxCountSubject;
  /** On a phone: the user is back from the identity service's pages and not signed in. */
  readonly identityPagesClosed = this.company.closed.asObservable();

  constructor() {
    inject(SessionWatch).start();
  }

  // The user. These follow changes when a template or a computed value reads them.

  get currentUserInfo(): UserProfile {
    return this.state.user();
  }

  get permissions(): readonly string[] {
    return this.state.codes();
  }

  hasPermission(code: string): boolean {
    return this.permissions.includes(code);
  }

  setUserProfile(profile: UserProfile): void {
    this.state.setUser(profile);
  }

  /** Takes up the user last loaded on this device; false when there is none. */
  restoreUser(): boolean {
    return this.state.restore();
  }

  hasRunningPatrol(): Promise<boolean> {
    return this.patrol.canGoOn();
  }

  getUserAccess(): Promise<UserProfile | undefined> {
    return this.access.getUserAccess();
  }

  loadAppUserProfile(): Promise<void> {
    return this.access.loadAppUserProfile();
  }

  setPermissions(): Promise<void> {
    return this.access.setPermissions();
  }

  // Code tables and language

  get activeCodeDesc() {
    return this.tables.activeCodeDesc();
  }

  get activeTagDesc() {
    return this.tables.activeTagDesc();
  }

  get allTradesDesc() {
    return this.tables.allTradesDesc();
  }

  readonly formatDescs = formatDescs;
  readonly transLanKey = transLanKey;
  readonly changeFontFamily = (language: string): void => changeFontFamily(language);

  getAllCodeDescription() {
    return this.tables.getAllCodeDescription();
  }

  getAllChipTradesDesc() {
    return this.tables.getAllChipTradesDesc();
  }

  /** Tells the server, now or as soon as it can be reached. Never rejects. */
  updateUserLangPreference({ langPreference }: { langPreference: string }): Promise<unknown> {
    return this.language.choose(langPreference);
  }

  // The session

  /** Also true with a token that ran out offline or with the app in a pocket: it is renewed before anything is sent. */
  isSignedIn(): boolean {
    return this.tokens.accepted();
  }

  get isExternalLink(): boolean {
    return isExternalAddress();
  }

  isRootAddress(): boolean {
    return isRootAddress();
  }

  runInitialLoginSequence(returnAddress?: string): Promise<boolean> {
    return this.signIn.runInitialLoginSequence(returnAddress);
  }

  runExternalLoginSequence(): Promise<boolean> {
    return this.visitors.runExternalLoginSequence();
  }

  runWechatEnvLoginSequence(): Promise<boolean> {
    return this.wechat.runWechatEnvLoginSequence();
  }

  initNonADLoginSequence(): Promise<boolean> {
    return this.signIn.initNonADLoginSequence();
  }

  getClientId(): Promise<void> {
    return this.company.getClientId();
  }

  /** Starts the sign-in with the company account; afterwards the app opens the target. */
  login(target?: string, withProvider?: boolean): void {
    this.company.login(target, withProvider);
  }

  /** Whether the app has opened for the last user, as without a network, because the answer is long in coming. */
  opensWithout(answer: Promise<unknown>): Promise<boolean> {
    return this.lastUser.opensWithout(answer);
  }

  /** False when the user goes on without an answer that is long in coming, which they are asked about, or gives up. */
  isAnswered(answer: Promise<unknown>): Promise<boolean> {
    return this.lastUser.isAnswered(answer);
  }

  getPhoneNoSession(regionCode: string, phoneNo: string): Promise<void> {
    return this.phone.getPhoneNoSession(regionCode, phoneNo);
  }

  /** Fresh tokens for a refresh token; nothing is stored. Undefined when the wrapper has settled a failure. */
  refreshToken(refresh_token: string): Promise<TokenResponse | undefined> {
    const form = new URLSearchParams({ grant_type: 'refresh_token', scope: 'openid', refresh_token });
    const headers = { 'Content-Type': 'application/x-www-form-urlencoded' };
    return answerOf(
      this.http.post<TokenResponse>(`${environment.OAUTH_URL}/token`, form.toString(), { headers }),
    );
  }

  logout(address = environment.APP_BASE_URL): void {
    this.sessionEnd.logout(address);
  }

  /** Yields once, when the session is over on this device; whether the identity service was reached. */
  revokeToken(): Observable<boolean> {
    return this.sessionEnd.revokeToken();
  }

  clearLocalToken(): void {
    this.sessionEnd.clearLocalToken();
  }

  navigateToLoginPage(returnTo?: string): void {
    this.sessionEnd.navigateToLoginPage(returnTo);
  }

  showErrorInfo(failure: RequestFailure): void {
    this.dialogs.showFailure(failure);
  }
}
