import { createHash, randomBytes } from 'node:crypto';
import type { Clock } from '../clock.ts';

export interface TokenAnswer {
  access_token: string;
  refresh_token?: string;
  expires_in: number;
  token_type: 'Bearer';
}

/** One sign-in: the refresh token and every access token made from it end together. */
interface Session {
  loginName: string;
  refreshToken: string;
}

/** What the authorization page was asked for; the code exchange has to fit it. */
export interface Authorization {
  loginName: string;
  clientId: string;
  redirectUri: string;
  /** S256 of the verifier that only the asking app knows. */
  challenge: string;
}

const codeLifetime = 60_000;

export class Sessions {
  /** Seconds that new access tokens last. */
  lifetime = 3600;
  private readonly clock: Clock;
  private readonly codes = new Map<string, Authorization & { expiresAt: number }>();
  private readonly sessions = new Map<string, Session>();
  private readonly accessTokens = new Map<string, { session: Session; expiresAt: number }>();

  constructor(clock: Clock) {
    this.clock = clock;
  }

  clear(): void {
    this.lifetime = 3600;
    this.codes.clear();
    this.sessions.clear();
    this.accessTokens.clear();
  }

  authorize(authorization: Authorization): string {
    const code = secret();
    this.codes.set(code, { ...authorization, expiresAt: this.clock.now() + codeLifetime });
    return code;
  }

  /** A code serves once, also when the exchange fails. */
  exchange(code: string, clientId: string, redirectUri: string, verifier: string): TokenAnswer | null {
    const asked = this.codes.get(code);
    this.codes.delete(code);
    if (!asked || asked.expiresAt < this.clock.now()) return null;
    const challenge = createHash('sha256').update(verifier).digest('base64url');
    const fits =
      asked.clientId === clientId && asked.redirectUri === redirectUri && asked.challenge === challenge;
    return fits ? this.begin(asked.loginName) : null;
  }

  begin(loginName: string): TokenAnswer {
    const session = { loginName, refreshToken: secret() };
    this.sessions.set(session.refreshToken, session);
    return { ...this.accessToken(session), refresh_token: session.refreshToken };
  }

  refresh(refreshToken: string): TokenAnswer | null {
    const session = this.sessions.get(refreshToken);
    return session ? this.accessToken(session) : null;
  }

  /** Whose token it is, as long as it is valid. */
  loginName(accessToken: string): string | null {
    const token = this.accessTokens.get(accessToken);
    return token && token.expiresAt > this.clock.now() ? token.session.loginName : null;
  }

  revoke(accessToken: string): void {
    const session = this.accessTokens.get(accessToken)?.session;
    if (!session) return;
    this.sessions.delete(session.refreshToken);
    for (const [token, { session: owner }] of this.accessTokens) {
      if (owner === session) this.accessTokens.delete(token);
    }
  }

  /** Ends every access token handed out so far; refresh tokens stay good. */
  expireAccessTokens(): void {
    for (const token of this.accessTokens.values()) token.expiresAt = 0;
  }

  private accessToken(session: Session): TokenAnswer {
    const token = secret();
    this.accessTokens.set(token, { session, expiresAt: this.clock.now() + this.lifetime * 1000 });
    return { access_token: token, expires_in: this.lifetime, token_type: 'Bearer' };
  }
}

function secret(): string {
  return randomBytes(32).toString('base64url');
}
