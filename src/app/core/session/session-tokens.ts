import type { HttpErrorResponse } from '@angular/common/http';
import { inject, Service } from '@angular/core';
import { type OAuthErrorEvent, OAuthService } from 'angular-oauth2-oidc';
import { fromEvent, Subject } from 'rxjs';
import { Network } from '../../platform/network';
import { Runtime } from '../../platform/runtime';
import { isUnanswered, withoutBody } from '../requests/api-error';

/**
 * Whether the user is signed in. A token whose time runs out where there is no network is still accepted; it is
 * renewed as soon as the server can be reached again, before anything else is sent.
 */
@Service()
export class SessionTokens {
  private readonly client = inject(OAuthService);
  private readonly network = inject(Network);
  private readonly runtime = inject(Runtime);
  private renewalDue = false;
  private validWhenLost = false;
  private followed = false;

  /** The server has answered a renewal with no. */
  readonly refused = new Subject<void>();

  constructor() {
    this.client.events.subscribe((event) => {
      if (event.type === 'token_received' || event.type === 'logout') this.renewalDue = false;
      if (event.type !== 'token_refresh_error') return;
      this.renewalDue = isUnanswered((event as OAuthErrorEvent).reason);
      if (!this.renewalDue) this.refused.next();
    });
    this.network.changes.subscribe((online) => (online ? this.networkFound() : this.networkLost()));
  }

  accepted(): boolean {
    if (!this.ranOut()) return this.client.hasValidAccessToken();
    if (!this.network.online()) this.renewalDue = true;
    return this.renewalDue;
  }

  /**
   * For a request that has to wait until an outdated token is renewed. Rejects with an `ApiError` when nothing answered:
   * sent with the old token, the request would end the session.
   */
  renewal(): Promise<void> | undefined {
    return this.renewalDue && this.ranOut() && this.network.online() ? this.renew() : undefined;
  }

  startRefreshing(): void {
    this.client.setupAutomaticSilentRefresh();
  }

  stopRefreshing(): void {
    this.client.stopAutomaticRefresh();
  }

  /** In a browser: no renewal while nobody looks. On a phone the app's own pause and resume say so. */
  setAutoRefreshToken(): void {
    if (this.runtime.native || this.followed) return;
    this.followed = true;
    fromEvent(document, 'visibilitychange').subscribe(() =>
      document.hidden ? this.stopRefreshing() : this.startRefreshing(),
    );
  }

  private networkLost(): void {
    this.validWhenLost ||= this.client.hasValidAccessToken();
  }

  private networkFound(): void {
    // With the phone in a pocket nobody has noticed that the token ran out meanwhile.
    this.renewalDue ||= this.validWhenLost && this.ranOut();
    this.validWhenLost = false;
    if (this.renewalDue && this.client.getAccessToken()) this.renew().catch(() => undefined);
  }

  private async renew(): Promise<void> {
    await this.client.refreshToken().catch((failure: HttpErrorResponse) => {
      if (isUnanswered(failure)) throw withoutBody(failure);
    });
  }

  private ranOut(): boolean {
    return !!this.client.getAccessToken() && !this.client.hasValidAccessToken();
  }
}
