import type { AuthConfig } from 'angular-oauth2-oidc';
import { environment } from '../../../environments/environment';
import { assumedLifetime } from './token-response';

/** Where the identity service sends the user back to: the app itself, without a path. */
export const ownAddress = () => `${location.protocol}//${location.host}`;

export function oauthConfig(deviceId: string, openUri: (address: string) => void): AuthConfig {
  return {
    clientId: environment.OAUTH_CLIENT_ID,
    issuer: environment.OAUTH_URL,
    // Known before the discovery document is loaded, so that a stored session can always be renewed.
    tokenEndpoint: `${environment.OAUTH_URL}/token`,
    skipIssuerCheck: true,
    strictDiscoveryDocumentValidation: false,
    redirectUri: ownAddress(),
    postLogoutRedirectUri: environment.APP_BASE_URL,
    responseType: 'code',
    scope: 'openid',
    oidc: false,
    sessionChecksEnabled: false,
    useSilentRefresh: false,
    timeoutFactor: 0.75,
    fallbackAccessTokenExpirationTimeInSec: assumedLifetime,
    clockSkewInSec: 0,
    nonceStateSeparator: ';',
    clearHashAfterLogin: true,
    customQueryParams: { deviceId },
    openUri,
  };
}
