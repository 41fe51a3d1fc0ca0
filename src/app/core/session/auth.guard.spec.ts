import { TestBed } from '@angular/core/testing';
import type { ActivatedRouteSnapshot, RouterStateSnapshot } from '@angular/router';
import { CustomDialogService } from '../dialog/custom-dialog.service';
import { PushNotificationService } from '../push/push-notification.service';
import { getLocalItem, setLocalItem } from '../settings/local-item';
import { CustomStorage } from '../storage/custom-storage';
import { AuthGuard, kioskAllows } from './auth.guard';
import { holdTokens, setUpCore } from './session.testing';
import { UnfinishedWork } from './unfinished-work';
import { UserState } from './user-state';
import { UserService } from './user.service';

const notified = '/admin/circularMemo?id=7&isNotificationEnter=true';

describe('AuthGuard', () => {
  let core: ReturnType<typeof setUpCore>;
  let guard: AuthGuard;
  let push: PushNotificationService;

  beforeEach(() => {
    core = setUpCore();
    guard = TestBed.inject(AuthGuard);
    push = TestBed.inject(PushNotificationService);
  });

  afterEach(() => vi.restoreAllMocks());

  const enter = (url: string) =>
    guard.canActivateChild({} as ActivatedRouteSnapshot, { url } as RouterStateSnapshot);

  it('lets a signed-in user in', () => {
    holdTokens(900);
    TestBed.inject(UserState).setPermissions(['OVK_OP:rMemoApp']);
    push.isPushNotificationRoute = true;
    expect(enter(notified)).toBe(true);
    expect(push.isPushNotificationRoute).toBe(false);
  });

  it.each([
    [true, notified],
    [false, null],
  ])('after a tap on a notification (%s) the sign-in leads back to %s', async (tapped, returnTo) => {
    core.setOnline(false);
    push.isPushNotificationRoute = tapped;
    expect(enter(notified)).toBe(false);
    TestBed.inject(CustomDialogService).options.primaryBtn.onClick?.();
    await vi.waitFor(() => expect(core.router.url).toBe('/login'));
    expect(getLocalItem('preserveStateUrl')).toBe(returnTo);
  });

  it.each(['/login', '/otp/mobile-no', '/generalError/10001'])(
    'on %s a tap tells of no expired session, and waits for the sign-in',
    async (page) => {
      await core.router.navigateByUrl(page);
      push.isPushNotificationRoute = true;
      expect(enter(notified)).toBe(false);
      expect(TestBed.inject(CustomDialogService).options.isOpen).toBe(false);
      expect(getLocalItem('preserveStateUrl')).toBe(notified);
    },
  );

  /** A token that ran out without a network, and a tapped notification once there is one again. */
  const enterWithOldToken = () => {
    vi.spyOn(console, 'error').mockReturnValue();
    TestBed.inject(UserService);
    holdTokens(900);
    core.setOnline(false);
    holdTokens(-1);
    push.isPushNotificationRoute = true;
    core.setOnline(true);
    return enter(notified);
  };

  it('lets the user in after seconds, though nobody has renewed the token by then', async () => {
    vi.useFakeTimers();
    TestBed.inject(UserState).setPermissions(['OVK_OP:rMemoApp']);
    const entered = enterWithOldToken();
    await vi.advanceTimersByTimeAsync(4000);
    vi.useRealTimers();
    expect(await entered).toBe(true);
  });

  it('leads back also after a refused renewal, which it waits for', async () => {
    const entered = enterWithOldToken();
    (await core.asked('/token')).flush({ error: 'invalid_grant' }, { status: 400, statusText: 'No' });
    expect(await entered).toBe(false);
    core.setOnline(false);
    TestBed.inject(CustomDialogService).options.primaryBtn.onClick?.();
    await vi.waitFor(() => expect(getLocalItem('preserveStateUrl')).toBe(notified));
  });

  it('lets whoever is finishing a report go on with it after the session, and nowhere else', () => {
    const address = '/admin/startPatrol/defectSubmit/new';
    expect(enter(address)).toBe(false);
    TestBed.inject(UnfinishedWork).begin();
    expect(enter(address)).toBe(true);
    expect(enter(notified)).toBe(false);
  });

  it.each([
    ['/admin/startPatrol/onPatrol', '/admin/startPatrol', true],
    ['/admin/communication', '/admin/startPatrol', false],
    ['/admin/communication', '/login', true],
    ['/admin/unsyncedContent', '/admin/startPatrol', true],
    ['/admin/workOrderTabs/workorder/home', '/admin/startPatrol', false],
  ])('a kiosk device may go to %s from %s: %s', (target, current, allowed) =>
    expect(kioskAllows(target, current)).toBe(allowed),
  );

  it('asks a kiosk device for no token and notes where its home page leads', async () => {
    setLocalItem('ePatrol:kioskMode', true);
    setLocalItem('userInfo', '{"displayName":"Zhang Wei"}');
    setLocalItem('operationCodes', '["OVK_OP:sPatrol"]');
    expect(enter('/admin/startPatrol')).toBe(true);
    expect(TestBed.inject(UserService).currentUserInfo.displayName).toBe('Zhang Wei');
    const storage = TestBed.inject(CustomStorage);
    await vi.waitFor(async () =>
      expect(await storage.get('ePatrol:kioskModeUrl')).toBe('/admin/startPatrol'),
    );
  });

  it('lets a kiosk device to no other page by a query that names a patrol page', async () => {
    setLocalItem('ePatrol:kioskMode', true);
    expect(enter('/admin/unsyncedContent?index=2')).toBe(true);
    const elsewhere = '/admin/circularMemo?from=/startPatrol';
    // Nothing is shown yet when the app opens with it.
    expect(String(enter(elsewhere))).toBe('/admin/startPatrol');
    await core.router.navigateByUrl('/admin/startPatrol');
    expect(enter(elsewhere)).toBe(false);
  });
});
