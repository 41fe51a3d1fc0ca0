import { Injectable } from '@angular/core';
import { OAuthService, type TokenResponse } from 'angular-oauth2-oidc';

/** The OAuth client, made safe for refresh tokens that serve once. */
@Injectable()
export class OAuthClient extends OAuthService {
  private refreshing?: Promise<TokenResponse>;

  override refreshToken(): Promise<TokenResponse> {
    if (!this.getRefreshToken()) return Promise.reject(new Error('There is no refresh token'));
    return (this.refreshing ??= super.refreshToken().finally(() => (this.refreshing = undefined)));
  }
}
