import { inject, Service } from '@angular/core';
import { type OAuthErrorEvent, OAuthService } from 'angular-oauth2-oidc';
import { filter, fromEvent, Subject } from 'rxjs';
import { Network } from '../../platform/network';
import { Runtime } from '../../platform/runtime';
import { isUnanswered } from '../requests/api-error';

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
    this.network.changes
      .pipe(filter((online) => online && this.renewalDue))
      .subscribe(() => void this.renew());
  }

  accepted(): boolean {
    if (this.client.hasValidAccessToken()) return true;
    if (!this.client.getAccessToken()) return false;
    if (!this.network.online()) this.renewalDue = true;
    return this.renewalDue;
  }

  /** For a request that has to wait until an outdated token is renewed; it resolves however that ends. */
  renewal(): Promise<void> | undefined {
    return this.renewalDue && !this.client.hasValidAccessToken() && this.network.online()
      ? this.renew()
      : undefined;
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

  private async renew(): Promise<void> {
    await this.client.refreshToken().catch(() => undefined);
  }
}
