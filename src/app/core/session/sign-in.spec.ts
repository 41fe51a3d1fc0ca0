import type { TestRequest } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { OAuthService } from 'angular-oauth2-oidc';
import { CustomDialogService } from '../dialog/custom-dialog.service';
import { getLocalItem, setLocalItem } from '../settings/local-item';
import { CompanyAccount } from './company-account';
import { OtpService } from './otp.service';
import { discovery, holdTokens, setUpCore } from './session.testing';
import { SignIn } from './sign-in';
import { keepTarget } from './sign-in-target';
import { SignedInWork } from './signed-in-work';
import { UserService } from './user.service';

const profile = {
  userId: 1,
  displayName: 'Ka Ming',
  langPreference: 'tc',
  operationCodeList: ['OVK_OP:rWO'],
};

const tables = ['param/tagDescription/all', 'param/codeDescription/all', 'param/pms/codeDescription/all'];
const paths = ['upsertDevice', 'user/operation', ...tables];

describe('sign-in at the start', () => {
  let core: ReturnType<typeof setUpCore>;
  let user: UserService;

  beforeEach(() => {
    history.replaceState(null, '', '/admin/workOrderTabs');
    core = setUpCore();
    user = TestBed.inject(UserService);
    vi.spyOn(console, 'error').mockReturnValue();
    vi.spyOn(core.router, 'navigateByUrl');
    vi.spyOn(TestBed.inject(SignedInWork), 'completedLoginIn').mockReturnValue();
  });

  afterEach(() => {
    vi.restoreAllMocks();
    history.replaceState(null, '', '/');
  });

  const refuse = { status: 403, statusText: 'No' };
  const nothing = new ProgressEvent('error');
  const keepUser = () => {
    setLocalItem('userInfo', JSON.stringify({ ...profile, operationCodeList: undefined }));
    setLocalItem('operationCodes', JSON.stringify(profile.operationCodeList));
  };
  const dialogShown = () => TestBed.inject(CustomDialogService).options.isOpen;

  async function answerTables(): Promise<void> {
    (await core.asked('param/tagDescription/all')).flush([]);
    (await core.asked('param/codeDescription/all')).flush([
      {
        code: 'DEFECT_TYPE_SAFETY',
        value: 'A',
        codeValue: 'B',
        active: true,
        displaySeq: 1,
        codeDescriptions: [],
      },
    ]);
    (await core.asked('param/pms/codeDescription/all')).flush([]);
  }

  it('asks nothing at a deep address when nobody has signed in', async () => {
    expect(await user.runInitialLoginSequence()).toBe(false);
    core.server.verify();
  });

  it('loads who the user is and what they may do', async () => {
    holdTokens(900);
    const signedIn = user.initNonADLoginSequence();
    (await core.asked('upsertDevice')).flush(null);
    (await core.asked('user/operation')).flush(profile);
    await answerTables();
    expect(await signedIn).toBe(true);
    expect(user.currentUserInfo).toEqual(profile);
    expect(user.hasPermission('OVK_OP:rWO')).toBe(true);
    expect(user.activeCodeDesc[0].value).toBe('B');
    expect(getLocalItem('userInfo')).toBe('{"displayName":"Ka Ming","langPreference":"tc","userId":1}');
  });

  it('opens with the user last loaded when nothing answers, and signs in when the network returns', async () => {
    setLocalItem('loginType', 'mobile');
    holdTokens(-1);
    keepUser();
    core.setOnline(false);
    const opened = user.initNonADLoginSequence();
    for (const path of paths) (await core.asked(path)).error(nothing);
    expect(await opened).toBe(true);
    expect(user.currentUserInfo).toEqual(profile);
    expect(user.permissions).toEqual(profile.operationCodeList);
    expect(core.router.navigateByUrl).not.toHaveBeenCalled();
    expect(dialogShown()).toBe(false);

    core.setOnline(true);
    (await core.asked('/token')).flush({ access_token: 'fresh' });
    (await core.asked('upsertDevice')).flush(null);
    (await core.asked('user/operation')).flush({ ...profile, operationCodeList: ['OVK_OP:rInv'] });
    await answerTables();
    await vi.waitFor(() => expect(user.permissions).toEqual(['OVK_OP:rInv']));
  });

  it.each([
    ['upsertDevice', 0, 'COMMON.NO_NETWORK_CONNECTION'],
    ['upsertDevice', 503, 'COMMON.SERVER_ERROR'],
    // By a network for guests
    ['upsertDevice', 403, 'COMMON.NO_NETWORK_CONNECTION'],
    ['user/operation', 500, 'System error'],
  ])('runs again by itself when %s is answered %i, and then opens the app', async (path, status, told) => {
    setLocalItem('loginType', 'mobile');
    history.replaceState(null, '', '/otp/auth');
    holdTokens(900);
    const answer = async (failing: boolean) => {
      for (const each of ['upsertDevice', 'user/operation']) {
        const request = await core.asked(each);
        if (!failing || each !== path) request.flush(each === 'upsertDevice' ? null : profile);
        else if (!status) request.error(nothing);
        else
          request.flush(told === 'System error' ? { code: '1', message: told } : '', {
            status,
            statusText: 'No',
          });
      }
      await answerTables();
    };
    const signedIn = user.initNonADLoginSequence();
    await answer(true);
    expect(await signedIn).toBe(false);
    const { options } = TestBed.inject(CustomDialogService);
    expect([options.isOpen, options.header.text]).toEqual([true, told]);
    expect(core.router.navigateByUrl).not.toHaveBeenCalled();

    core.setOnline(true);
    await answer(false);
    await vi.waitFor(() => expect(core.router.navigateByUrl).toHaveBeenCalledWith('/admin/communication'));
    expect(dialogShown()).toBe(false);
  });

  it('opens the wanted page at once, and only once, when no more than a table fails', async () => {
    setLocalItem('loginType', 'ad');
    holdTokens(900);
    TestBed.inject(OAuthService).state = '%2Fadmin%2Fsettings';
    const answer = async (answerTags: (tags: TestRequest) => void) => {
      (await core.asked('getCognitoClient')).flush({});
      (await core.asked('openid-configuration')).flush(discovery);
      (await core.asked('upsertDevice')).flush(null);
      (await core.asked('/userInfo')).flush('{}', { headers: { 'Content-Type': 'application/json' } });
      (await core.asked('user/operation')).flush(profile);
      answerTags(await core.asked('param/tagDescription/all'));
      (await core.asked('param/codeDescription/all')).flush([]);
      (await core.asked('param/pms/codeDescription/all')).flush([]);
    };
    const signedIn = user.runInitialLoginSequence();
    await answer((tags) => tags.error(nothing));
    expect(await signedIn).toBe(true);
    expect(core.router.navigateByUrl).toHaveBeenCalledWith('/admin/settings');

    core.setOnline(true);
    await answer((tags) => tags.flush([]));
    await vi.waitFor(() => expect(TestBed.inject(SignedInWork).completedLoginIn).toHaveBeenCalled());
    expect(core.router.navigateByUrl).toHaveBeenCalledOnce();
  });

  it('opens what a notification tapped on the way through the identity pages is about', () => {
    TestBed.inject(OAuthService).state = 'admin%2Fcommunication';
    keepTarget('/admin/circularMemo?id=7');
    TestBed.inject(CompanyAccount).redirectTo();
    expect(core.router.navigateByUrl).toHaveBeenCalledExactlyOnceWith('/admin/circularMemo?id=7');
  });

  it('tells again why a second tap on the same way in has to wait', async () => {
    const tap = async () => {
      const done = TestBed.inject(OtpService).completeSignIn({ access_token: 'new' });
      for (const path of paths) (await core.asked(path)).error(nothing);
      await done;
      expect(TestBed.inject(CustomDialogService).options.header.text).toBe('COMMON.NO_NETWORK_CONNECTION');
      TestBed.inject(CustomDialogService).close();
    };
    await tap();
    await tap();
  });

  it('lets a known user go on when the identity service can not renew their token', async () => {
    const failRenewal = async () => (await core.asked('/token')).flush('', { status: 503, statusText: 'No' });
    holdTokens(900);
    core.setOnline(false);
    holdTokens(-1);
    keepUser();
    const signedIn = user.runInitialLoginSequence();
    core.setOnline(true);
    (await core.asked('openid-configuration')).flush(discovery);
    // Tried for the client id, and again for the user.
    await failRenewal();
    await failRenewal();
    expect(await signedIn).toBe(true);
    expect(dialogShown()).toBe(false);
  });

  it('takes nobody for the next user whose answers come after they have left', async () => {
    holdTokens(900);
    const signedIn = user.initNonADLoginSequence();
    (await core.asked('upsertDevice')).flush(null);
    const late = await core.asked('user/operation');
    user.clearLocalToken();
    holdTokens(900);
    expect(late.cancelled).toBe(true);
    expect(await signedIn).toBe(false);
    expect(user.currentUserInfo).toEqual({});
    expect(dialogShown()).toBe(false);
  });

  it('counts a token only with the user whose it is, and asks for them when the network returns', async () => {
    const signIn = TestBed.inject(SignIn);
    holdTokens(900);
    expect(signIn.hasUser()).toBe(false);
    keepUser();
    expect(signIn.hasUser()).toBe(true);
    expect(user.currentUserInfo.displayName).toBe('Ka Ming');
    core.setOnline(true);
    await core.asked('getCognitoClient');
  });

  it.each([
    ['20001', '/generalError/noAccessToModules'],
    ['10003', undefined],
  ])('with the device refused with %s opens %s', async (code, page) => {
    holdTokens(900);
    const signedIn = user.initNonADLoginSequence();
    (await core.asked('upsertDevice')).flush({ code }, refuse);
    expect(await signedIn).toBe(false);
    expect(vi.mocked(core.router.navigateByUrl).mock.calls).toEqual(page ? [[page]] : []);
  });

  it('leaves an expired session to its own dialog', async () => {
    holdTokens(900);
    const signedIn = user.runInitialLoginSequence();
    (await core.asked('getCognitoClient')).flush({});
    (await core.asked('openid-configuration')).flush(discovery);
    (await core.asked('upsertDevice')).flush(null);
    (await core.asked('/userInfo')).flush('{}', { headers: { 'Content-Type': 'application/json' } });
    (await core.asked('user/operation')).flush(profile);
    (await core.asked('param/tagDescription/all')).flush({ code: '10003' }, refuse);
    expect(await signedIn).toBe(false);
    await new Promise((resolve) => setTimeout(resolve));
    expect(TestBed.inject(CustomDialogService).options.header.text).toBe('COMMON.SESSION_EXPIRING');
  });

  it('leaves nothing of the last user to one who comes back from the identity service', async () => {
    holdTokens(-1);
    keepUser();
    localStorage.setItem('nonce', 'asked');
    localStorage.setItem('PKCE_verifier', 'proof');
    void user.runInitialLoginSequence('/?code=1&state=asked');
    (await core.asked('getCognitoClient')).flush({});
    (await core.asked('openid-configuration')).flush(discovery);
    (await core.asked('/token')).flush({ access_token: 'next', expires_in: 900 });
    await core.asked('upsertDevice');
    const left = (['access_token', 'refresh_token', 'userInfo'] as const).map(getLocalItem);
    expect(left).toEqual(['next', null, null]);
  });

  it('asks for nothing on the way back that the way to the identity service has brought', async () => {
    const found = user.getClientId();
    (await core.asked('getCognitoClient')).flush({});
    (await core.asked('openid-configuration')).flush(discovery);
    await found;
    localStorage.setItem('nonce', 'asked');
    localStorage.setItem('PKCE_verifier', 'proof');
    void user.runInitialLoginSequence('/?code=1&state=asked');
    await core.asked('/token');
    core.server.verify();
  });

  it('ends without a token where the identity service names an error but no reason', async () => {
    const signedIn = user.runInitialLoginSequence('/?error=server_error');
    (await core.asked('getCognitoClient')).flush({});
    (await core.asked('openid-configuration')).flush(discovery);
    expect(await signedIn).toBe(false);
    core.server.verify();
    expect(core.router.navigateByUrl).not.toHaveBeenCalled();
  });

  it.each([
    ['0', 0],
    ['12', 12],
    ['', 5],
  ])('takes the retry limit "%s" of the server for %i', async (value, limit) => {
    TestBed.inject(SignedInWork).getIndexDBRetryCount();
    const [retryCount] = core.server.match(({ url }) => url.endsWith('/param'));
    retryCount.flush({ value });
    await Promise.resolve();
    expect(user.retryCountSubject.value).toBe(limit);
  });

  it('leaves the page that the wrapper opened when the profile is not to be had', async () => {
    holdTokens(900);
    vi.spyOn(core.router, 'navigate');
    const signedIn = user.initNonADLoginSequence();
    (await core.asked('upsertDevice')).flush(null);
    (await core.asked('user/operation')).flush({ code: '50002' }, refuse);
    expect(await signedIn).toBe(false);
    expect(core.router.navigate).toHaveBeenCalledWith(['/generalError', 'outOfDate'], {
      replaceUrl: false,
    });
    expect(core.router.navigateByUrl).toHaveBeenCalledOnce();
  });
});
