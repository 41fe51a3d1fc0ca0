import type { HttpErrorResponse } from '@angular/common/http';
import { inject, Service } from '@angular/core';
import { OAuthService } from 'angular-oauth2-oidc';
import type { Observable } from 'rxjs';
import { Api } from '../../core/requests/api';
import { apiErrorOf, isOutage } from '../../core/requests/api-error';
import { ServerCode } from '../../core/requests/server-code';
import { isSharedDevice } from '../../core/session/shared-device';
import { UserService } from '../../core/session/user.service';
import { getLocalItem } from '../../core/settings/local-item';
import { Network } from '../../platform/network';

/** A site that can lend its guards a shared device. */
export interface KioskPasswordSite {
  readonly id: number;
  readonly name: string;
  readonly code: string;
}

export interface KioskSite {
  readonly siteCode: string;
  readonly siteId: number;
  readonly siteName: string;
}

export interface NewKioskPassword extends KioskSite {
  readonly password: string;
}

/** Milliseconds before its end in which a token is renewed. */
const AHEAD = 900_000;

/** The session of a device that guards share, and the password that ends the sharing. */
@Service()
export class KioskSession {
  private readonly api = inject(Api);
  private readonly client = inject(OAuthService);
  private readonly user = inject(UserService);
  private readonly network = inject(Network);

  /**
   * Nobody signs in anew on a shared device, so its token is renewed early. Rejects with an `ApiError`: that of an
   * expired session when only a sign-in helps.
   */
  async refreshTokenMeth(): Promise<void> {
    if (!isSharedDevice() || !this.network.online()) return;
    if (Date.now() <= Number(getLocalItem('expires_at')) - AHEAD) return;
    await this.client.refreshToken().catch(async (failure: HttpErrorResponse) => {
      const error = await apiErrorOf(failure);
      throw isOutage(error) ? error : { ...error, code: ServerCode.SessionExpired };
    });
  }

  /** Whether requests can go out. On a shared device that has slept, a token that ran out is renewed for it. */
  async isSignedIn(): Promise<boolean> {
    if (!this.user.isSignedIn()) await this.refreshTokenMeth().catch((failure) => console.error(failure));
    return this.user.isSignedIn();
  }

  /** Whether this user's site has a password already. */
  passwordExist(): Observable<{ data: boolean }> {
    return this.api.get('patrol/password/exist');
  }

  passwordSiteGet(): Observable<{ data: readonly KioskPasswordSite[] }> {
    return this.api.get('patrol/password/site/get');
  }

  siteExist(siteCode: string): Observable<{ data: boolean }> {
    return this.api.get('patrol/password/site/exist', { siteCode });
  }

  passwordAddUser(site: KioskSite): Observable<unknown> {
    return this.api.post('patrol/password/add/user', { ...site, userId: this.userId });
  }

  /** Any status but "SUCCESS" comes with a text for the user. */
  passwordUpdate(site: NewKioskPassword): Observable<{ status: string; response?: string }> {
    const body = { ...site, userId: this.userId };
    return this.api.post('patrol/password/update', body, {}, { mayBeEmpty: false });
  }

  /** Fails, too, when the session has ended: its page says what follows from that. */
  passwordMatch(password: string): Observable<{ data: boolean }> {
    const body = { password, userId: this.userId };
    return this.api.post('/patrol/password/match', body, {}, { reads: true, background: true });
  }

  private get userId() {
    return this.user.currentUserInfo.userId;
  }
}
