import { inject, Service } from '@angular/core';
import { Router } from '@angular/router';
import { OAuthService } from 'angular-oauth2-oidc';
import { Subject } from 'rxjs';
import { environment } from '../../../environments/environment';
import { type BrowserEvent, InAppBrowser } from '../../platform/in-app-browser';
import { Runtime } from '../../platform/runtime';
import { answerOf } from '../requests/answer-of';
import { HttpOauth } from '../requests/http-oauth';
import { getLocalItem, removeLocalItem } from '../settings/local-item';
import { pageOf } from './identity-page';
import { oauthConfig } from './oauth-config';
import { SessionEnd, STILL_SIGNED_IN } from './session-end';
import { takeTarget } from './sign-in-target';
import { identityAnswerOf } from './start-address';
import { UserState } from './user-state';

/** Sign-in with the company account: the identity service's pages, and the way there and back. */
@Service()
export class CompanyAccount {
  private readonly client = inject(OAuthService);
  private readonly http = inject(HttpOauth);
  private readonly router = inject(Router);
  private readonly runtime = inject(Runtime);
  private readonly browser = inject(InAppBrowser);
  private readonly sessionEnd = inject(SessionEnd);
  private readonly user = inject(UserState);

  readonly OAUTH_CONFIG = oauthConfig(getLocalItem('uuid') ?? '', (address) => this.open(address));
  /** On a phone: path and query with which the identity service has sent the user back. */
  readonly returned = new Subject<string>();
  /** On a phone: the user is back from the identity service's pages and not signed in. */
  readonly closed = new Subject<void>();

  constructor() {
    this.client.configure(this.OAUTH_CONFIG);
  }

  /** What the way to the identity service's pages was found by holds for the way back. */
  async getClientId(returnAddress?: string): Promise<void> {
    if (returnAddress && this.client.discoveryDocumentLoaded) return;
    const address = `${environment.OVK_URL}external/param/getCognitoClient`;
    // The document names another issuer than the address it comes from, which the client then keeps.
    this.client.configure(this.OAUTH_CONFIG);
    const [answer] = await Promise.all([
      answerOf(this.http.get<{ clientId?: string }>(address)).catch(() => undefined),
      this.client.loadDiscoveryDocument(),
    ]);
    this.OAUTH_CONFIG.clientId = this.client.clientId = answer?.clientId || environment.OAUTH_CLIENT_ID;
  }

  /** With the provider's name in the request the user skips the choice of accounts. */
  login(target = this.router.url, withProvider = true): void {
    const { identity_provider } = environment;
    this.client.initCodeFlow(target, withProvider ? { identity_provider } : {});
  }

  /** Exchanges the code that the identity service sent back, if it did. */
  async tryLogin(returnAddress?: string): Promise<void> {
    const address = returnAddress ?? location.href;
    if (!identityAnswerOf(address).code) return;
    const { search } = new URL(address, location.href);
    const lastToken = this.client.getAccessToken();
    const lastRefreshToken = this.client.getRefreshToken();
    await this.client.tryLogin({ customHashFragment: search, preventClearHashAfterLogin: !!returnAddress });
    if (this.client.getAccessToken() === lastToken) return;
    // Who used the device before is nobody to this user, whose answer may hold no refresh token.
    this.user.forget();
    if (this.client.getRefreshToken() === lastRefreshToken) removeLocalItem('refresh_token');
  }

  async isADError(returnAddress?: string): Promise<boolean> {
    const { error, description: error_description } = identityAnswerOf(returnAddress ?? location.href);
    if (!error || !error_description) return false;
    if (!returnAddress) await this.client.loadDiscoveryDocument().catch(() => undefined);
    void this.router.navigate(['/generalError/ADError'], { queryParams: { error, error_description } });
    return true;
  }

  /**
   * Goes where the user wanted to be before the sign-in. Nobody waits for it: during the start the page appears only
   * once the start is over.
   */
  redirectTo(): void {
    const target = this.client.state ?? '';
    this.client.state = '';
    try {
      // A notification that was tapped meanwhile names another page.
      if (target) void this.router.navigateByUrl(takeTarget(decodeURIComponent(target)));
    } catch {
      throw new Error('Can not setup navigate');
    }
  }

  checkOnNative(address: string, isLogout: boolean): void {
    const clearCache = isLogout || getLocalItem(STILL_SIGNED_IN) !== null;
    removeLocalItem(STILL_SIGNED_IN);
    const pages = this.browser.open(address, { clearCache }).subscribe((event) => {
      const next = this.after(event, isLogout);
      if (!next) return;
      pages.unsubscribe();
      next();
    });
  }

  private open(address: string): void {
    console.info('Initial uri:', address);
    const isLogout = new URL(address).pathname.endsWith('logout');
    if (this.runtime.native) this.checkOnNative(address, isLogout);
    else location.assign(address);
  }

  /** What the app does about an event of the identity service's pages; undefined while they go on. */
  private after({ type, url }: BrowserEvent, isLogout: boolean): (() => void) | undefined {
    const toLogin = () => this.sessionEnd.navigateToLoginPage();
    if (type === 'closed') return isLogout ? toLogin : () => this.closed.next();
    const page = pageOf(url, this.runtime.system);
    if (type === 'loaded') return isLogout && page.signedOut ? toLogin : undefined;
    if (page.home) return toLogin;
    return page.returnAddress === undefined ? undefined : () => this.returned.next(page.returnAddress ?? '/');
  }
}
