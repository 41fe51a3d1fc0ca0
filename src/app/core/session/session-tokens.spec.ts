import type { TestRequest } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { OAuthService } from 'angular-oauth2-oidc';
import { environment } from '../../../environments/environment';
import { CustomDialogService } from '../dialog/custom-dialog.service';
import { answerOf } from '../requests/answer-of';
import { isOutage } from '../requests/api-error';
import { HttpOauth } from '../requests/http-oauth';
import { getLocalItem, setLocalItem } from '../settings/local-item';
import { SessionTokens } from './session-tokens';
import { holdTokens, setUpCore } from './session.testing';
import { storeTokens } from './token-response';
import { UserService } from './user.service';

function hidePage(hidden: boolean): void {
  vi.spyOn(document, 'hidden', 'get').mockReturnValue(hidden);
  document.dispatchEvent(new Event('visibilitychange'));
}

const fresh = { access_token: 'fresh', expires_in: 900 };

describe('a token whose time has run out', () => {
  let core: ReturnType<typeof setUpCore>;
  let tokens: SessionTokens;

  beforeEach(() => {
    core = setUpCore();
    vi.spyOn(console, 'error').mockReturnValue();
    TestBed.inject(UserService);
    tokens = TestBed.inject(SessionTokens);
    holdTokens(-1);
  });

  afterEach(() => vi.restoreAllMocks());

  const order = () => answerOf(TestBed.inject(HttpOauth).get(`${environment.OVK_URL}order`));

  it('counts for nothing while the server can be asked', () => {
    expect(tokens.accepted()).toBe(false);
    core.setOnline(false);
    expect(tokens.accepted()).toBe(true);
  });

  it('is renewed when the network returns, before any other request goes out', async () => {
    core.setOnline(false);
    tokens.accepted();
    core.setOnline(true);
    const answer = order();
    core.server.expectNone(`${environment.OVK_URL}order`);
    core.server.expectOne(`${environment.OAUTH_URL}/token`).flush(fresh);
    const { request } = await core.asked('order');
    expect(request.headers.get('Authorization')).toBe('Bearer fresh');
    void answer;
  });

  it.each([
    ['without a network', (gone: boolean) => core.setOnline(!gone)],
    ['with the page hidden', hidePage],
  ])('%s is renewed on the return, even if nobody has asked for it meanwhile', (_where, leave) => {
    holdTokens(900);
    leave(true);
    holdTokens(-1);
    leave(false);
    core.server.expectOne(`${environment.OAUTH_URL}/token`).flush(fresh);
    expect(getLocalItem('access_token')).toBe('fresh');
  });

  it('is renewed for a request that goes out while the page is hidden', async () => {
    holdTokens(900);
    hidePage(true);
    holdTokens(-1);
    expect(tokens.accepted()).toBe(true);
    void order();
    (await core.asked('/token')).flush(fresh);
    expect((await core.asked('order')).request.headers.get('Authorization')).toBe('Bearer fresh');
  });

  it.each([
    ['fails', (renewal: TestRequest) => renewal.error(new ProgressEvent('error'))],
    ['is refused a service', (renewal: TestRequest) => renewal.flush('', { status: 503, statusText: 'No' })],
    [
      'a network for guests answers',
      (renewal: TestRequest) => renewal.flush('<h1>Please sign in</h1>', { status: 403, statusText: 'No' }),
    ],
    ['says nothing for half a minute', () => vi.advanceTimersByTime(30_000)],
  ])('is never sent: a request fails with a renewal that %s', async (_how, end) => {
    vi.useFakeTimers();
    core.setOnline(false);
    tokens.accepted();
    core.setOnline(true);
    const answer = order().catch((failure: unknown) => failure);
    end(core.server.expectOne(`${environment.OAUTH_URL}/token`));
    vi.useRealTimers();
    expect(isOutage(await answer)).toBe(true);
    core.server.expectNone(`${environment.OVK_URL}order`);
    expect(tokens.accepted()).toBe(true);
    expect(TestBed.inject(CustomDialogService).options.isOpen).toBe(false);
  });

  it('is renewed for nobody once its user has left', async () => {
    holdTokens(900);
    core.setOnline(false);
    holdTokens(-1);
    core.setOnline(true);
    const renewal = core.server.expectOne(`${environment.OAUTH_URL}/token`);
    TestBed.inject(UserService).clearLocalToken();
    expect(renewal.cancelled).toBe(true);
    expect(TestBed.inject(CustomDialogService).options.isOpen).toBe(false);
  });

  it('stays when the renewal gets no answer, and the next request tries again', async () => {
    core.setOnline(false);
    tokens.accepted();
    core.setOnline(true);
    core.server.expectOne(`${environment.OAUTH_URL}/token`).error(new ProgressEvent('error'));
    await vi.waitFor(() => expect(console.error).toHaveBeenCalled());
    expect(tokens.accepted()).toBe(true);
    expect(TestBed.inject(CustomDialogService).options.isOpen).toBe(false);
    await Promise.resolve();
    void order();
    (await core.asked('/token')).flush(fresh);
    await core.asked('order');
  });

  it.each([
    [null, true],
    ['true', false],
  ])('with the kiosk mode %s a refused renewal shows a dialog: %s', async (kioskMode, shown) => {
    setLocalItem('ePatrol:kioskMode', kioskMode);
    core.setOnline(false);
    tokens.accepted();
    core.setOnline(true);
    core.server
      .expectOne(`${environment.OAUTH_URL}/token`)
      .flush({ error: 'invalid_grant' }, { status: 400, statusText: 'No' });
    const { options } = TestBed.inject(CustomDialogService);
    expect(options.isOpen).toBe(shown);
    options.primaryBtn.onClick?.();
    expect(getLocalItem('access_token')).toBe(shown ? null : 'held');
  });

  const day = 86_400;

  it.each([
    [2, null, true],
    [4, null, false],
    [4, 'true', true],
  ])(
    '%i days ago still opens the app without a network, with the kiosk mode %s: %s',
    (days, kiosk, opens) => {
      setLocalItem('ePatrol:kioskMode', kiosk);
      holdTokens(-days * day);
      core.setOnline(false);
      expect(tokens.accepted()).toBe(opens);
      core.setOnline(true);
      expect(core.server.match(`${environment.OAUTH_URL}/token`)).toHaveLength(opens ? 1 : 0);
    },
  );

  it('is renewed after any time while the app stays open', () => {
    holdTokens(900);
    core.setOnline(false);
    holdTokens(-9 * day);
    core.setOnline(true);
    core.server.expectOne(`${environment.OAUTH_URL}/token`);
  });
});

describe('a session that the server refuses', () => {
  let core: ReturnType<typeof setUpCore>;

  beforeEach(() => {
    core = setUpCore();
    vi.spyOn(console, 'error').mockReturnValue();
    holdTokens(900);
  });

  afterEach(() => vi.restoreAllMocks());

  async function refuse(
    path: string,
    body: object | string,
    meanwhile = () => undefined as void,
  ): Promise<void> {
    TestBed.inject(UserService);
    const answer = path.endsWith('/token')
      ? TestBed.inject(OAuthService).refreshToken()
      : answerOf(TestBed.inject(HttpOauth).get(path));
    const request = await core.asked(path);
    meanwhile();
    request.flush(body, { status: 400, statusText: 'No' });
    await answer.catch(() => undefined);
  }

  it.each([
    ['API', { code: '10001' }, false],
    ['API', { code: '10003' }, false],
    ['API', { code: '10005' }, true],
    ['API', '<h1>Guests, please sign in</h1>', true],
    ['identity service', { error: 'invalid_grant' }, false],
    ['identity service', '<h1>Guests, please sign in</h1>', true],
  ])('by the %s with %j opens the app without a network: %s', async (who, body, opens) => {
    await refuse(who === 'API' ? `${environment.OVK_URL}order` : `${environment.OAUTH_URL}/token`, body);
    expect(TestBed.inject(SessionTokens).accepted()).toBe(true);
    core.setOnline(false);
    expect(TestBed.inject(SessionTokens).accepted()).toBe(opens);
  });

  it.each([
    [`${environment.OVK_URL}order`, { code: '10003' }],
    [`${environment.OAUTH_URL}/token`, { error: 'invalid_grant' }],
  ])('makes room for the next one, which a late refusal doesn’t concern', async (path, body) => {
    const signInAnew = () =>
      storeTokens({ access_token: 'next', refresh_token: 'next renewing', expires_in: 900 });
    await refuse(path, body, signInAnew);
    core.setOnline(false);
    expect(TestBed.inject(SessionTokens).accepted()).toBe(true);
  });
});
