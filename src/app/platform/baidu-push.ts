import { inject, Service } from '@angular/core';
import type { Plugin } from '@capacitor/core';
import { NEVER, type Observable } from 'rxjs';
import { pluginEvent } from './plugin-event';
import { Runtime } from './runtime';

/** Both texts are empty until the service has registered the phone. */
interface BaiduId {
  readonly userId: string;
  readonly channelId: string;
}

interface CorvaneBaiduPush extends Plugin {
  initStartWork(): Promise<void>;
  getBaiduID(): Promise<BaiduId>;
}

/** Push for Android phones without Google's services, through the company's own plugin. */
@Service()
export class BaiduPush {
  private readonly available = inject(Runtime).system === 'android';
  private loading?: Promise<{ plugin: CorvaneBaiduPush }>;

  /** What the tapped notification carried. */
  readonly tapped: Observable<unknown> = this.available
    ? pluginEvent<unknown>(() => this.load(), 'onNotificationClicked')
    : NEVER;

  async start(): Promise<void> {
    if (!this.available) return;
    const { plugin } = await this.load();
    await plugin.initStartWork();
  }

  async id(): Promise<BaiduId> {
    if (!this.available) return { userId: '', channelId: '' };
    const { plugin } = await this.load();
    return plugin.getBaiduID();
  }

  private load(): Promise<{ plugin: CorvaneBaiduPush }> {
    return (this.loading ??= import('@capacitor/core').then(({ registerPlugin }) => ({
      plugin: registerPlugin<CorvaneBaiduPush>('CorvaneBaiduPush'),
    })));
  }
}
