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
  const events = { report: vi.fn(), tapped: vi.fn() };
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
    await channelOn(system, appId).open(events);
    push.registered.next('T1');
    await settled();
    expect(events.report).toHaveBeenCalledExactlyOnceWith({ uid: 'D1', pushToken: 'T1', ...device });
  });

  it('reports the phone without a token when the service refuses it', async () => {
    await channelOn('android').open(events);
    push.registrationFailed.next('no service');
    await settled();
    expect(events.report.mock.lastCall?.[0].pushToken).toBeUndefined();
  });

  it('registers nothing without the permission', async () => {
    push.requestPermission.mockResolvedValueOnce(false);
    await channelOn('android').open(events);
    expect(push.register).not.toHaveBeenCalled();
  });

  it('leaves an app alone that was built without the push service', async () => {
    push.isBuiltIn = async () => false;
    await channelOn('android').open(events);
    expect(push.requestPermission).not.toHaveBeenCalled();
    expect(push.registered.observed).toBe(false);
  });

  it('opens one screen for one tap, however often somebody has signed in', async () => {
    const channel = channelOn('android');
    await channel.open(events);
    await channel.open(events);
    push.tapped.next({ type: 'NEW_MEMO' });
    expect(push.register).toHaveBeenCalledTimes(2);
    expect(events.tapped).toHaveBeenCalledOnce();
  });

  it('shows what arrives while an Android app is open', async () => {
    await channelOn('android').open(events);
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
    await channelOn('android').open(events, 'baidu');
    await vi.advanceTimersByTimeAsync(20_000);
    vi.useRealTimers();
    expect(baidu.id).toHaveBeenCalledTimes(3);
    expect(events.report).toHaveBeenCalledExactlyOnceWith(
      expect.objectContaining({ pushTokenProvider: 'BAIDU', pushToken: 'U-C' }),
    );
    baidu.tapped.next({ type: 'NEW_MEMO' });
    expect(events.tapped).toHaveBeenCalledOnce();
  });
});
