/*
 * Runs the sign-in service over real HTTP, as a browser and an app would use it. One server is
 * started for the whole suite, and its endpoints are read from the discovery document, so the
 * tests hardly depend on paths. The first part follows the authorization code flow with a code
 * challenge, from the page of accounts to the log-out; the nested part signs in by phone, where
 * each answer hands over the session for the next step.
 */
import assert from 'node:assert/strict';
import { createHash, randomBytes } from 'node:crypto';
import { after, before, beforeEach, describe, it } from 'node:test';
import { Control } from './control-client.ts';
import { type RunningBackEnd, startBackEnd } from './start.ts';

/**
 * The names are those of OpenID Connect discovery, so they must stay in snake case.
 */
interface Discovery {
  issuer: string;
  authorization_endpoint: string;
  token_endpoint: string;
  userinfo_endpoint: string;
  revocation_endpoint: string;
  end_session_endpoint: string;
}

describe('signing in', () => {
  let server: RunningBackEnd;
  let control: Control;
  let service: Discovery;

  before(async () => {
    server = await startBackEnd();
    control = new Control(server.url);
    const address = `${server.url}/brellin-workplace-app-api/cognito/.well-known/openid-configuration`;
    service = await json(await fetch(address));
  });
  // Runs before the phone tests as well, since hooks of the outer suite apply to the nested one.
  beforeEach(() => control.reset());
  after(() => server.close());

  /** Opens the authorization page and follows the link of the account with this text. */
  async function choose(text: string, asked: Record<string, string> = {}): Promise<URL> {
    // What the test asks for is spread last, so it can add the challenge or replace a default.
    const query = new URLSearchParams({
      response_type: 'code',
      client_id: 'app',
      redirect_uri: server.url,
      state: 'random;%2Fadmin%2Fcommunication',
      code_challenge_method: 'S256',
      identity_provider: 'company',
      ...asked,
    });
    const page = await (await fetch(`${service.authorization_endpoint}?${query}`)).text();
    // [^] matches line breaks too, and the lazy *? stops at the first closing tag, so each link is
    // matched on its own.
    const links = page.match(/<a [^]*?<\/a>/g) ?? [];
    const href = links.find((link) => link.includes(text))?.match(/href="([^"]*)"/)?.[1];
    assert.ok(href, `The page offers "${text}"`);
    // In the HTML the ampersands of the address are escaped; left so, the query would fall apart
    // into wrong names. The second argument resolves a relative link.
    const address = new URL(href.replaceAll('&#38;', '&'), service.authorization_endpoint);
    // The redirect is not followed, because the code or the error stands in its Location header.
    const answer = await fetch(address, { redirect: 'manual' });
    return new URL(answer.headers.get('location') ?? '');
  }

  const post = (form: Record<string, string>) =>
    fetch(service.token_endpoint, { method: 'POST', body: new URLSearchParams(form) });

  const userInfo = (token: string) => fetch(service.userinfo_endpoint, bearer(token));

  it('takes a technician from the code to the log-out', async () => {
    // The challenge, a hash of the verifier, goes with the first request; the verifier itself
    // appears at the exchange, which proves that both come from the same client.
    const verifier = randomBytes(32).toString('base64url');
    const back = await choose('Technician', { code_challenge: challengeOf(verifier) });
    assert.equal(back.origin, server.url);
    // The state holds escapes of its own, so this fails if the server decodes it once too often.
    assert.equal(back.searchParams.get('state'), 'random;%2Fadmin%2Fcommunication');

    const exchange = {
      grant_type: 'authorization_code',
      client_id: 'app',
      redirect_uri: server.url,
      code: back.searchParams.get('code') ?? '',
      code_verifier: verifier,
    };
    const first = await json<Tokens>(await post(exchange));
    assert.equal(first.expires_in, 3600);
    assert.equal((await post(exchange)).status, 400, 'a code serves once');

    // The access token expires but the refresh token must outlive it, as the next exchange shows.
    await control.expireTokens();
    assert.equal((await userInfo(first.access_token)).status, 401);

    const refresh = { grant_type: 'refresh_token', scope: 'openid', refresh_token: first.refresh_token };
    const second = await json<Tokens>(await post(refresh));
    const { name } = await json<{ name: string }>(await userInfo(second.access_token));
    assert.equal(name, 'Chan Ka Ming');

    // Revoking with the second access token has to end the whole session: that token and the
    // refresh token are both tried afterwards.
    assert.equal((await fetch(service.revocation_endpoint, bearer(second.access_token))).status, 200);
    assert.equal((await userInfo(second.access_token)).status, 401);
    assert.equal((await post(refresh)).status, 400, 'the refresh token ends with the session');

    assert.ok(new URL(service.end_session_endpoint).pathname.endsWith('logout'));
    const logOut = new URLSearchParams({ client_id: 'app', logout_uri: server.url });
    const left = await fetch(`${service.end_session_endpoint}?${logOut}`, { redirect: 'manual' });
    assert.equal(left.headers.get('location'), server.url);
  });

  it('gives no token to somebody who only saw the code', async () => {
    // The code is genuine, but the verifier sent with it does not hash to this challenge.
    const back = await choose('Technician', { code_challenge: challengeOf('the right one') });
    const answer = await post({
      grant_type: 'authorization_code',
      client_id: 'app',
      redirect_uri: server.url,
      code: back.searchParams.get('code') ?? '',
      code_verifier: 'a guess',
    });
    assert.equal(answer.status, 400);
  });

  it('can refuse, with a reason', async () => {
    // The page offers the refusal as a link like the accounts, so choose can follow it.
    const back = await choose('Refuse', { code_challenge: challengeOf('any') });
    assert.equal(back.searchParams.get('error'), 'access_denied');
    assert.ok(back.searchParams.get('error_description'));
    assert.equal(back.searchParams.get('code'), null);
  });

  it('sends nobody to a foreign address', async () => {
    const query = 'response_type=code&client_id=app&redirect_uri=https://elsewhere.example/';
    // Without following redirects, a redirect to the foreign address would show up as a 3xx status
    // instead of 400.
    const answer = await fetch(`${service.authorization_endpoint}?${query}`, { redirect: 'manual' });
    assert.equal(answer.status, 400);
  });

  it('names the address that the browser uses behind a development server', async () => {
    const address = `${server.url}/brellin-workplace-app-api/cognito/.well-known/openid-configuration`;
    // A proxy passes on the host and protocol that the browser sees; the issuer has to be built
    // from these, not from the address of the server itself.
    const headers = { 'X-Forwarded-Host': 'localhost:4200', 'X-Forwarded-Proto': 'https' };
    const { issuer } = await json<Discovery>(await fetch(address, { headers }));
    assert.equal(issuer, 'https://localhost:4200/brellin-workplace-app-api/cognito');
  });

  describe('by phone', () => {
    const phone = { phoneNoRegionCode: '+852', phoneNo: '91230001' };
    const ask = (path: string, body: object) =>
      fetch(`${server.url}/brellin-workplace-app-api/cognito/${path}`, {
        method: 'POST',
        headers: { 'Content-Type': 'application/json' },
        body: JSON.stringify(body),
      });
    const askForPasscode = async () =>
      (await json<{ data: { session: string } }>(await ask('login', phone))).data.session;
    const answer = (otp: string, session: string) => ask('sms/authentication', { ...phone, otp, session });

    it('lets a wrong passcode be mended in the new session', async () => {
      // A wrong passcode is answered with a new session, and the second try must use that one.
      const wrong = await json<Checked>(await answer('000000', await askForPasscode()));
      assert.notEqual(wrong.status, 'SUCCESS');
      const right = await json<Checked>(await answer('123456', wrong.data.session ?? ''));
      assert.equal(right.status, 'SUCCESS');
      assert.equal((await userInfo(right.data.access_token ?? '')).status, 200);
    });

    it('ends after three wrong passcodes', async () => {
      // Each wrong answer supplies the session for the next. After the third even the right
      // passcode is refused.
      let session = await askForPasscode();
      for (let count = 0; count < 3; count++) {
        session = (await json<Checked>(await answer('000000', session))).data.session ?? '';
      }
      assert.equal((await answer('123456', session)).status, 400);
    });

    it('names the minutes to wait after too many requests', async () => {
      // Five requests go through and the sixth is refused.
      for (let count = 0; count < 5; count++) await askForPasscode();
      const refused = await json<{ code: string; message: string }>(await ask('login', phone));
      assert.equal(refused.code, '10015');
      // Collects the single digits of the message, so it must contain exactly one, the 5.
      assert.deepEqual(refused.message.match(/\d/g), ['5']);
    });

    it('refuses numbers without access', async () => {
      assert.equal((await ask('login', { ...phone, phoneNo: '1' })).status, 400);
    });
  });
});

interface Tokens {
  access_token: string;
  refresh_token: string;
  expires_in: number;
}

interface Checked {
  status: string;
  /**
   * A wrong passcode brings a session and no tokens, a right one brings tokens, so every field is
   * optional.
   */
  data: Partial<Tokens> & { session?: string };
}

/**
 * The type is asserted, not checked; a wrong shape shows up in the assertions of the tests.
 */
async function json<Answer>(response: Response): Promise<Answer> {
  return (await response.json()) as Answer;
}

function bearer(token: string): RequestInit {
  return { headers: { Authorization: `Bearer ${token}` } };
}

/**
 * The S256 method that choose names: SHA-256 of the verifier, in base64url.
 */
function challengeOf(verifier: string): string {
  return createHash('sha256').update(verifier).digest('base64url');
}
