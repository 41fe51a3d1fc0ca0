import { Injectable } from '@angular/core';
import { OAuthService, type TokenResponse } from 'angular-oauth2-oidc';

/** The OAuth client, made safe for refresh tokens that serve once and for sessions that end meanwhile. */
@Injectable()
export class OAuthClient extends OAuthService {
  private refreshing?: Promise<TokenResponse>;

  override refreshToken(): Promise<TokenResponse> {
    return (this.refreshing ??= this.refreshOnce().finally(() => (this.refreshing = undefined)));
  }

  private async refreshOnce(): Promise<TokenResponse> {
    const used = this.getRefreshToken();
    if (!used) throw new Error('There is no refresh token');
    let ended = false;
    const signOut = this.events.subscribe(({ type }) => (ended ||= type === 'logout'));
    try {
      const answer = await super.refreshToken();
      if (ended) this.logOut(true);
      return answer;
    } finally {
      signOut.unsubscribe();
    }
  }
}
