import { TestBed } from '@angular/core/testing';
import { OAuthService } from 'angular-oauth2-oidc';
import { environment } from '../../../environments/environment';
import { CustomDialogService } from '../dialog/custom-dialog.service';
import { noConnection } from '../requests/api-error';
import { HttpOauth } from '../requests/http-oauth';
import { firstOf, Reach } from '../requests/reach';
import { getLocalItem, setLocalItem } from '../settings/local-item';
import { CustomStorage } from '../storage/custom-storage';
import { discovery, holdTokens, setUpCore } from './session.testing';
import { SessionEnd } from './session-end';
import { SessionTokens } from './session-tokens';
import { UnfinishedWork } from './unfinished-work';
import { UserService } from './user.service';

const ofTheSession = [
  'access_token',
  'refresh_token',
  'expires_at',
  'access_token_stored_at',
  'currentLoginType',
  'crv.sid',
  'userInfo',
  'operationCodes',
  'unsentLanguage',
] as const;

describe('sign-out', () => {
  let core: ReturnType<typeof setUpCore>;
  let user: UserService;
  let opened: string[];

  beforeEach(() => {
    core = setUpCore();
    user = TestBed.inject(UserService);
    vi.spyOn(console, 'error').mockReturnValue();
    holdTokens(900);
    ofTheSession.slice(4).forEach((key) => setLocalItem(key, '[]'));
    opened = [];
    const client = TestBed.inject(OAuthService) as unknown as { config: { openUri: (uri: string) => void } };
    client.config.openUri = (address) => opened.push(address);
  });

  afterEach(() => vi.restoreAllMocks());

  const leftOver = () => ofTheSession.filter((key) => getLocalItem(key) !== null);

  it('ends the session of a company account at the identity service, too', async () => {
    setLocalItem('loginType', 'ad');
    user.logout();
    (await core.asked('openid-configuration')).flush(discovery);
    (await core.asked('/revoke')).flush('');
    await vi.waitFor(() => expect(opened).toHaveLength(1));
    const { pathname, searchParams } = new URL(opened[0]);
    expect(pathname).toMatch(/logout$/);
    expect(searchParams.get('client_id')).toBe(environment.OAUTH_CLIENT_ID);
    expect(searchParams.get('logout_uri')).toBe(environment.APP_BASE_URL);
    expect(leftOver()).toEqual([]);
  });

  it('leads a phone user on, even if the revocation is answered with a matter of the whole app', async () => {
    setLocalItem('loginType', 'mobile');
    user.logout(`${environment.APP_BASE_URL}/otp/logout-redirect`);
    (await core.asked('openid-configuration')).flush(discovery);
    (await core.asked('/revoke')).flush('{"code":"50004"}', { status: 503, statusText: 'No' });
    await vi.waitFor(() => expect(core.router.url).toBe('/otp/logout-redirect'));
    expect(leftOver()).toEqual([]);
  });

  it('ends on the login page when the identity service is out of reach', async () => {
    setLocalItem('loginType', 'ad');
    const keptFilters = 'workOrder:retain:workOrder:chips';
    const storage = TestBed.inject(CustomStorage);
    await storage.set(keptFilters, {});
    user.logout();
    (await core.asked('openid-configuration')).error(new ProgressEvent('error'));
    await vi.waitFor(() => expect(core.router.url).toBe('/login'));
    expect(await storage.keys()).not.toContain(keptFilters);
    expect(opened).toEqual([]);
    expect(leftOver()).toEqual([]);
  });

  it.each([
    ['ad', 'ad', 'true'],
    ['mobile', 'ad', 'true'],
    ['mobile', 'mobile', null],
  ])(
    'without a network, by %s after a sign-in by %s, leaves a note about the identity pages: %s',
    async (lastTried, cameBy, note) => {
      setLocalItem('loginType', lastTried);
      setLocalItem('currentLoginType', cameBy);
      core.setOnline(false);
      user.logout();
      await vi.waitFor(() => expect(getLocalItem('refresh_token')).toBeNull());
      expect(getLocalItem('identityPagesSignedIn')).toBe(note);
    },
  );

  it('says once that the session has expired, however late the other requests are refused', async () => {
    const dialogs = TestBed.inject(CustomDialogService);
    const refuse = async (path: string) =>
      (await core.asked(path)).flush('{"code":"10003"}', { status: 401, statusText: 'No' });
    const http = TestBed.inject(HttpOauth);
    for (const path of ['first', 'second'])
      http.get(`${environment.OVK_URL}${path}`).subscribe({ error: () => undefined });
    await refuse('first');
    await vi.waitFor(() => expect(dialogs.options.isOpen).toBe(true));
    dialogs.options.primaryBtn.onClick?.();
    await refuse('second');
    (await core.asked('openid-configuration')).flush(discovery);
    (await core.asked('/revoke')).flush('');
    await vi.waitFor(() => expect(core.router.url).toBe('/login'));
    expect(dialogs.options.isOpen).toBe(false);
  });

  it.each([
    ['answers', '/login', []],
    ['can’t be reached', '/admin/startPatrol/onPatrol', ['COMMON.NO_NETWORK_CONNECTION']],
    ['is only late', '/admin/startPatrol/onPatrol', ['COMMON.NO_NETWORK_CONNECTION_DESC']],
  ])(
    'to sign in again shuts a running patrol only where the identity service %s',
    async (how, page, said) => {
      core.signIn({ operationCodeList: ['OVK_OP:sPatrol'] });
      await TestBed.inject(CustomStorage).set('ePatrol:onPatrol', {});
      const snackbars = vi.spyOn(TestBed.inject(CustomDialogService), 'showSnackbar');
      const reach = TestBed.inject(Reach);
      if (how === 'is only late') {
        // Where somebody has been silent before, nobody is patient.
        await firstOf(reach.read(noConnection, async () => true));
        reach.answers.next();
      }
      void TestBed.inject(SessionEnd).signInAgain({ revoke: true });
      const address = await core.asked('openid-configuration');
      if (how === 'answers') {
        address.flush(discovery);
        (await core.asked('/revoke')).flush('');
      } else if (how === 'can’t be reached') address.error(new ProgressEvent('error'));
      await vi.waitFor(() => expect(core.router.url).toBe(page));
      expect(getLocalItem('access_token')).toBe(page === '/login' ? null : 'held');
      expect(reach.inReach()).toBe(page === '/login');
      expect(snackbars.mock.calls.map(([key]) => key)).toEqual(said);
    },
  );

  it('tells nobody who is finishing a report, and only what still holds after that', async () => {
    const dialogs = TestBed.inject(CustomDialogService);
    const end = TestBed.inject(SessionEnd);
    const work = TestBed.inject(UnfinishedWork);
    const finishReport = async (finish: () => void) => {
      finish();
      await vi.waitFor(() => expect(work.isUnderWay).toBe(false));
    };
    let finish = work.begin();
    end.tellExpired({ revoke: true });
    setLocalItem('access_token', 'renewed meanwhile');
    await finishReport(finish);
    expect(dialogs.options.isOpen).toBe(false);

    finish = work.begin();
    end.tellExpired({ revoke: true });
    expect(dialogs.options.isOpen).toBe(false);
    await finishReport(finish);
    expect(dialogs.options.header.text).toBe('COMMON.SESSION_EXPIRING');
  });

  it('renews no token after the session has ended', () => {
    vi.useFakeTimers();
    TestBed.inject(SessionTokens).startRefreshing();
    user.clearLocalToken();
    vi.advanceTimersByTime(900_000);
    vi.useRealTimers();
    core.server.verify();
  });

  it('waits no longer than a moment for an identity service that says nothing', async () => {
    vi.useFakeTimers();
    const ended = vi.fn();
    user.revokeToken().subscribe(ended);
    await vi.advanceTimersByTimeAsync(5000);
    vi.useRealTimers();
    expect(ended).toHaveBeenCalledOnce();
    expect(getLocalItem('access_token')).toBeNull();
    expect(getLocalItem('refresh_token')).toBe('renewing');
  });
});
