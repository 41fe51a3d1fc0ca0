import { setLocalItem } from '../settings/local-item';

/** What the token endpoint and the passcode check answer. */
export interface TokenResponse {
  readonly access_token: string;
  readonly refresh_token?: string;
  /** Seconds. */
  readonly expires_in?: number;
}

/** Seconds that a token is good for when its answer doesn't say. */
export const assumedLifetime = 900;

/** Keeps the tokens where the OAuth client looks for them. */
export function storeTokens({ access_token, refresh_token, expires_in }: TokenResponse): void {
  const now = Date.now();
  setLocalItem('access_token', access_token);
  setLocalItem('access_token_stored_at', now);
  setLocalItem('expires_at', now + (expires_in || assumedLifetime) * 1000);
  if (refresh_token) setLocalItem('refresh_token', refresh_token);
}
