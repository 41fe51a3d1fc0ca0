import type { TokenAnswer } from './identity/sessions.ts';
import type { Role } from './users/accounts.ts';
import type { Records } from './records.ts';
import type { LoggedRequest, Match, Rule } from './traffic.ts';

/** The control door of a running back end, for tests. `server/README.md` shows each use. */
export class Control {
  private readonly url: string;

  /** `url` is the back end's address, without a trailing slash. */
  constructor(url: string) {
    this.url = url;
  }

  /** Starts afresh; with a time, records are made around it and the clock stands still there. */
  async reset(clock?: number): Promise<void> {
    await this.send('POST', 'control/reset', { clock });
  }

  requests(match: Match = {}): Promise<LoggedRequest[]> {
    const query = new URLSearchParams({ ...match });
    return this.send('GET', `control/requests?${query}`);
  }

  /**
   * The next matching request fails: status 500 unless told otherwise. 0 cuts the connection, with `handled` only after
   * the change has been made.
   */
  async failNext(rule: Omit<Rule, 'hold'>): Promise<void> {
    await this.send('POST', 'control/next', { status: 500, ...rule });
  }

  /** The next matching request waits so many milliseconds. */
  async delayNext(rule: Match & { wait: number; times?: number }): Promise<void> {
    await this.send('POST', 'control/next', rule);
  }

  /** The next matching request gets no answer until `release`. */
  async holdNext(rule: Omit<Rule, 'hold'>): Promise<void> {
    await this.send('POST', 'control/next', { ...rule, hold: true });
  }

  async release(): Promise<void> {
    await this.send('POST', 'control/release');
  }

  records<Name extends keyof Records>(name: Name): Promise<Records[Name]> {
    return this.send('GET', `control/records/${name}`);
  }

  async replace<Name extends keyof Records>(name: Name, records: Records[Name]): Promise<void> {
    await this.send('PUT', `control/records/${name}`, records);
  }

  /** Seconds that tokens handed out from now on last. */
  async tokenLifetime(seconds: number): Promise<void> {
    await this.send('POST', 'control/tokens', { lifetime: seconds });
  }

  /** Ends the access tokens handed out so far; they can still be refreshed. */
  async expireTokens(): Promise<void> {
    await this.send('POST', 'control/tokens', { expire: true });
  }

  /** Stops the clock at a time, leaving the records as they are; null lets it run again. */
  async clock(time: number | null): Promise<void> {
    await this.send('POST', 'control/clock', { time });
  }

  /** Tokens of a demo account, for tests that begin behind the sign-in. */
  signIn(role: Role): Promise<TokenAnswer> {
    return this.send('POST', 'control/sign-in', { role });
  }

  /** What the methods above go through; a family's own part of the door is asked with it. */
  async send<Answer>(method: string, path: string, body?: unknown): Promise<Answer> {
    const response = await fetch(`${this.url}/${path}`, {
      method,
      headers: body === undefined ? {} : { 'Content-Type': 'application/json' },
      body: JSON.stringify(body),
    });
    if (!response.ok) throw new Error(`${method} ${path}: ${response.status} ${await response.text()}`);
    return (await response.json()) as Answer;
  }
}
