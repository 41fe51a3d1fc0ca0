import { inject, Service } from '@angular/core';
import { exhaustMap, first, interval, merge, type Observable, retry, type Subscription } from 'rxjs';
import { environment } from '../../../environments/environment';
import { AppLifecycle } from '../../platform/app-lifecycle';
import { BaiduPush } from '../../platform/baidu-push';
import { LocalNotifications } from '../../platform/local-notifications';
import { type ArrivedPush, PushNotifications } from '../../platform/push-notifications';
import { Runtime } from '../../platform/runtime';
import { type DeviceInfo, deviceInfo } from '../session/device-info';
import type { PushPayload } from './push-payload';

/** The server is to know this phone and its token. */
type Report = (device: DeviceInfo) => void;

const BAIDU_POLL = 2000;

/** The way notifications reach this phone: the system's own push service, or Baidu's. */
@Service()
export class PushChannel {
  private readonly runtime = inject(Runtime);
  private readonly lifecycle = inject(AppLifecycle);
  private readonly push = inject(PushNotifications);
  private readonly local = inject(LocalNotifications);
  private readonly baidu = inject(BaiduPush);

  private awaitsToken = false;
  private baiduPoll?: Subscription;

  /** Hears what the user taps, for the whole run: first the notification that has started the app. */
  async hearTaps(tapped: (payload: PushPayload) => void, provider = environment.pushPlatform): Promise<void> {
    const hear = (taps: Observable<unknown>) =>
      taps.subscribe({
        next: (payload) => tapped(payload as PushPayload),
        error: (failure: unknown) => console.error('Taps on notifications are not heard', failure),
      });
    if (this.isBaidu(provider)) return void hear(this.baidu.tapped);
    if (!(await this.push.isBuiltIn())) return;
    hear(merge(this.push.tapped, this.local.tapped));
    if (this.runtime.system === 'android') this.push.arrived.subscribe((push) => void this.show(push));
  }

  /** Registers the phone anew. */
  async open(report: Report, provider = environment.pushPlatform): Promise<void> {
    if (this.isBaidu(provider)) {
      await this.baidu.start();
      this.pollBaidu(report);
      return;
    }
    if (!(await this.push.isBuiltIn()))
      return console.info('No notifications: google-services.json is missing');
    this.awaitToken(report);
    if (await this.push.requestPermission()) await this.push.register();
  }

  private isBaidu(provider: string): boolean {
    return this.runtime.system === 'android' && provider === 'baidu';
  }

  private awaitToken(report: Report): void {
    if (this.awaitsToken) return;
    this.awaitsToken = true;
    this.push.registered.subscribe(async (token) => report(await this.device(token)));
    this.push.registrationFailed.subscribe(async () => report(await this.device()));
  }

  /** Android shows nothing by itself while the app is open. */
  private async show({ title, body, data }: ArrivedPush): Promise<void> {
    if (!(await this.local.allowed())) return;
    const { type, targetId, queryParam } = data as PushPayload;
    await this.local.show({ title, body, extra: { type, targetId, queryParam } });
  }

  /** Baidu's service takes its time to register the phone, and tells nobody when it has. */
  private pollBaidu(report: Report): void {
    this.baiduPoll?.unsubscribe();
    this.baiduPoll = interval(BAIDU_POLL)
      .pipe(
        exhaustMap(() => this.baidu.id()),
        retry(),
        first(({ userId }) => userId !== ''),
      )
      .subscribe(({ userId, channelId }) =>
        report({ ...this.phone(), pushTokenProvider: 'BAIDU', pushToken: `${userId}-${channelId}` }),
      );
  }

  private async device(pushToken?: string): Promise<DeviceInfo> {
    return { ...this.phone(), pushTokenProvider: await this.provider(), pushToken };
  }

  private phone(): DeviceInfo {
    return { ...deviceInfo(), platform: this.runtime.system === 'ios' ? 'IOS' : 'ANDROID' };
  }

  private async provider(): Promise<string> {
    if (this.runtime.system !== 'ios') return 'FIREBASE';
    return (await this.lifecycle.id()) === environment.buildId_UL ? 'APN_UL' : 'APN';
  }
}
