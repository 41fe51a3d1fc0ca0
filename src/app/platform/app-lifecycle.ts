import { inject, Service } from '@angular/core';
import { NEVER, type Observable } from 'rxjs';
import { pluginEvent } from './plugin-event';
import { Runtime } from './runtime';

const load = async () => ({ plugin: (await import('@capacitor/app')).App });

/** The app as the phone sees it. In a browser none of its events occurs. */
@Service()
export class AppLifecycle {
  private readonly runtime = inject(Runtime);

  readonly paused = this.event('pause');
  readonly resumed = this.event('resume');
  /** The hardware back button. The toolkit handles it as well; to take it from others, use the toolkit's priorities. */
  readonly backButton = this.event('backButton');

  /** The id under which the app is installed; empty in a browser. */
  async id(): Promise<string> {
    if (!this.runtime.native) return '';
    const { plugin } = await load();
    return (await plugin.getInfo()).id;
  }

  /** Puts an Android app into the background, as the home button does. */
  async minimise(): Promise<void> {
    if (this.runtime.system !== 'android') return;
    const { plugin } = await load();
    await plugin.minimizeApp();
  }

  /** Ends the app; where an app may not do that itself, it starts afresh. */
  async exit(): Promise<void> {
    if (this.runtime.system !== 'android') return location.assign('/');
    const { plugin } = await load();
    await plugin.exitApp();
  }

  private event(name: 'pause' | 'resume' | 'backButton'): Observable<void> {
    return this.runtime.native ? pluginEvent<void>(load, name) : NEVER;
  }
}
