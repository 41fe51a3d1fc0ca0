import { HttpErrorResponse } from '@angular/common/http';
import { inject, Service } from '@angular/core';
import { type OAuthErrorEvent, OAuthService } from 'angular-oauth2-oidc';
import { fromEvent, map, merge, Subject } from 'rxjs';
import { AppLifecycle } from '../../platform/app-lifecycle';
import { Network } from '../../platform/network';
import { Runtime } from '../../platform/runtime';
import { type ApiError, isOutage, NoAnswer, withoutBody } from '../requests/api-error';
import { Reach } from '../requests/reach';
import { isSessionRefused } from './refused-session';
import { isSharedDevice } from './shared-device';

/** Milliseconds after its end in which a token still opens the app where the server can't be asked. */
const grace = 3 * 24 * 60 * 60 * 1000;

/**
 * Whether the user is signed in. A token whose time runs out without a network, or while nobody looks at the app, is
 * still accepted; it is renewed as soon as the server can be reached again, before anything else is sent. Phones get
 * lost: an old token, or one that the server has refused, doesn't open the app without a network.
 */
@Service()
export class SessionTokens {
  private readonly client = inject(OAuthService);
  private readonly network = inject(Network);
  private readonly reach = inject(Reach);
  private readonly runtime = inject(Runtime);
  private renewalDue = false;
  /** The token was good when the network or the user left. Nobody may have noticed that it ran out since. */
  private leftWhileGood = false;
  private followed = false;
  private aside?: string;

  /** The server has answered a renewal with no. */
  readonly refused = new Subject<void>();

  constructor() {
    this.client.events.subscribe((event) => {
      if (event.type === 'token_received') this.renewalDue = false;
      if (event.type === 'logout') this.giveUp();
      if (event.type !== 'token_refresh_error') return;
      if (unansweredBy((event as OAuthErrorEvent).reason)) this.renewalDue = true;
      else {
        this.giveUp();
        this.refused.next();
      }
    });
    const { paused, resumed } = inject(AppLifecycle);
    merge(
      this.network.changes,
      fromEvent(document, 'visibilitychange').pipe(map(() => !document.hidden)),
      paused.pipe(map(() => false)),
      resumed.pipe(map(() => true)),
    ).subscribe((back) => (back ? this.cameBack() : this.left()));
  }

  accepted(): boolean {
    if (this.isAside()) return false;
    if (isSessionRefused() && !this.reach.inReach()) return false;
    return this.ranOut() ? this.canBeRenewed() : this.client.hasValidAccessToken();
  }

  /**
   * For a request that has to wait until an outdated token is renewed. Rejects with an `ApiError` when that was not
   * possible: sent with the old token, the request would end the session.
   */
  renewal(): Promise<void> | undefined {
    return this.network.online() && this.ranOut() && this.canBeRenewed() ? this.renew() : undefined;
  }

  /** Whether this user can wait for the server in the app: they have been signed in not long ago, and not been refused. */
  canWait(): boolean {
    return !!this.client.getAccessToken() && !isSessionRefused() && this.isRecent();
  }

  /**
   * For the sign-in pages, which anybody may use: with the network gone, too, the last user's token opens nothing there and
   * isn't renewed.
   */
  layAside(): void {
    if (!this.accepted() || isSessionRefused()) this.aside = this.client.getAccessToken();
  }

  /** The last user is back, before the server can be asked. */
  takeUp(): void {
    this.aside = undefined;
    this.renewalDue = this.ranOut();
  }

  startRefreshing(): void {
    if (!this.isAside()) this.client.setupAutomaticSilentRefresh();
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

  private left(): void {
    this.leftWhileGood ||= this.client.hasValidAccessToken();
  }

  private isAside(): boolean {
    return !!this.aside && this.aside === this.client.getAccessToken();
  }

  private cameBack(): void {
    const due = this.renewalDue || (this.ranOut() && this.canBeRenewed());
    if (due && this.network.online() && this.client.getAccessToken()) this.renew().catch(() => undefined);
  }

  private async renew(): Promise<void> {
    await this.client.refreshToken().catch((failure: unknown) => {
      const unanswered = unansweredBy(failure);
      if (unanswered) throw unanswered;
      // Also where there is nothing to renew it with, which the client doesn't report.
      this.giveUp();
    });
  }

  private giveUp(): void {
    this.renewalDue = this.leftWhileGood = false;
  }

  private ranOut(): boolean {
    return !!this.client.getAccessToken() && !this.client.hasValidAccessToken();
  }

  /** Of a token that has run out. */
  private canBeRenewed(): boolean {
    if (this.isAside()) return false;
    return (this.renewalDue ||= this.leftWhileGood || (!this.reach.inReach() && this.isRecent()));
  }

  private isRecent(): boolean {
    return isSharedDevice() || Date.now() < this.client.getAccessTokenExpiration() + grace;
  }
}

/**
 * How a request that waits for a renewal fails when the identity service has said nothing; undefined when it has. A network
 * that asks for a sign-in of its own refuses, too, but without naming an error as the service does.
 */
function unansweredBy(failure: unknown): ApiError | undefined {
  if (!(failure instanceof HttpErrorResponse)) return undefined;
  if (isOutage(failure)) return withoutBody(failure);
  return failure.error?.error ? undefined : new NoAnswer('Unknown Error', failure.message);
}
