import { TestBed } from '@angular/core/testing';
import { Subject } from 'rxjs';
import { environment } from '../../../environments/environment';
import { AppLifecycle } from '../../platform/app-lifecycle';
import { BaiduPush } from '../../platform/baidu-push';
import { LocalNotifications } from '../../platform/local-notifications';
import { PushNotifications } from '../../platform/push-notifications';
import { type PhoneSystem, Runtime } from '../../platform/runtime';
import { PushChannel } from './push-channel';

describe('PushChannel', () => {
  const report = vi.fn();
  const tapped = vi.fn();
  const phone = () => ({
    push: {
      registered: new Subject<string>(),
      registrationFailed: new Subject<string>(),
      arrived: new Subject<unknown>(),
      tapped: new Subject<unknown>(),
      isBuiltIn: async () => true,
      requestPermission: vi.fn(async () => true),
      register: vi.fn(),
    },
    local: { tapped: new Subject<unknown>(), allowed: async () => true, show: vi.fn() },
    baidu: { tapped: new Subject<unknown>(), start: vi.fn(), id: vi.fn() },
  });
  let { push, local, baidu } = phone();
  const settled = () => new Promise((resolve) => setTimeout(resolve));

  const channelOn = (system: PhoneSystem, appId = 'com.brellin.workplace') => {
    TestBed.configureTestingModule({
      providers: [
        { provide: Runtime, useValue: { system, native: true } },
        { provide: AppLifecycle, useValue: { id: async () => appId } },
        { provide: PushNotifications, useValue: push },
        { provide: LocalNotifications, useValue: local },
        { provide: BaiduPush, useValue: baidu },
      ],
    });
    return TestBed.inject(PushChannel);
  };

  beforeEach(() => {
    vi.clearAllMocks();
    ({ push, local, baidu } = phone());
    localStorage.clear();
    localStorage.setItem('uuid', 'D1');
  });

  it.each([
    ['android', 'com.brellin.workplace', { platform: 'ANDROID', pushTokenProvider: 'FIREBASE' }],
    ['ios', 'com.brellin.workplace', { platform: 'IOS', pushTokenProvider: 'APN' }],
    ['ios', environment.buildId_UL, { platform: 'IOS', pushTokenProvider: 'APN_UL' }],
  ] as const)('reports the token of %s (%s)', async (system, appId, device) => {
    await channelOn(system, appId).open(report);
    push.registered.next('T1');
    await settled();
    expect(report).toHaveBeenCalledExactlyOnceWith({ uid: 'D1', pushToken: 'T1', ...device });
  });

  it('reports the phone without a token when the service refuses it', async () => {
    await channelOn('android').open(report);
    push.registrationFailed.next('no service');
    await settled();
    expect(report.mock.lastCall?.[0].pushToken).toBeUndefined();
  });

  it('registers nothing without the permission', async () => {
    push.requestPermission.mockResolvedValueOnce(false);
    await channelOn('android').open(report);
    expect(push.register).not.toHaveBeenCalled();
  });

  it('leaves an app alone that was built without the push service', async () => {
    push.isBuiltIn = async () => false;
    await channelOn('android').open(report);
    expect(push.requestPermission).not.toHaveBeenCalled();
    expect(push.registered.observed).toBe(false);
  });

  it('registers anew with each sign-in, and reports a token once', async () => {
    const channel = channelOn('android');
    await channel.open(report);
    await channel.open(report);
    push.registered.next('T1');
    await settled();
    expect(push.register).toHaveBeenCalledTimes(2);
    expect(report).toHaveBeenCalledOnce();
  });

  it.each([
    ['the phone’s own service', 'google', () => push.tapped],
    ['the app itself', 'google', () => local.tapped],
    ['Baidu', 'baidu', () => baidu.tapped],
  ] as const)('hears a tap on a notification of %s without a registration', async (_, provider, taps) => {
    await channelOn('android').hearTaps(tapped, provider);
    taps().next({ type: 'NEW_MEMO' });
    expect(tapped).toHaveBeenCalledExactlyOnceWith({ type: 'NEW_MEMO' });
    expect([push.requestPermission, push.register, baidu.start].flatMap(({ mock }) => mock.calls)).toEqual(
      [],
    );
  });

  it('shows what arrives while an Android app is open', async () => {
    await channelOn('android').hearTaps(tapped);
    push.arrived.next({ title: 'Memo', body: 'New', data: { type: 'NEW_MEMO', targetId: 7, sender: 'x' } });
    await settled();
    expect(local.show).toHaveBeenCalledExactlyOnceWith({
      title: 'Memo',
      body: 'New',
      extra: { type: 'NEW_MEMO', targetId: 7, queryParam: undefined },
    });
  });

  it('asks Baidu until it has registered the phone', async () => {
    vi.useFakeTimers();
    baidu.id
      .mockResolvedValueOnce({ userId: '', channelId: '' })
      .mockRejectedValueOnce(new Error('not started'))
      .mockResolvedValue({ userId: 'U', channelId: 'C' });
    await channelOn('android').open(report, 'baidu');
    await vi.advanceTimersByTimeAsync(20_000);
    vi.useRealTimers();
    expect(baidu.id).toHaveBeenCalledTimes(3);
    expect(report).toHaveBeenCalledExactlyOnceWith(
      expect.objectContaining({ pushTokenProvider: 'BAIDU', pushToken: 'U-C' }),
    );
  });
});
