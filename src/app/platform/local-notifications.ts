import { inject, Service } from '@angular/core';
import type { ActionPerformed } from '@capacitor/local-notifications';
import { map, NEVER, type Observable } from 'rxjs';
import { pluginEvent } from './plugin-event';
import { Runtime } from './runtime';

interface LocalNotification {
  readonly title: string;
  readonly body: string;
  /** Comes back when the user taps the notification. */
  readonly extra: unknown;
}

const load = async () => ({ plugin: (await import('@capacitor/local-notifications')).LocalNotifications });

/** Notifications that the app itself shows on the phone. Not available in a browser. */
@Service()
export class LocalNotifications {
  private readonly native = inject(Runtime).native;

  /** The extra of the notification that the user tapped. */
  readonly tapped: Observable<unknown> = this.native
    ? pluginEvent<ActionPerformed>(load, 'localNotificationActionPerformed').pipe(
        map(({ notification }) => notification.extra),
      )
    : NEVER;

  async allowed(): Promise<boolean> {
    if (!this.native) return false;
    const { plugin } = await load();
    return (await plugin.checkPermissions()).display === 'granted';
  }

  async show(notification: LocalNotification): Promise<void> {
    const { plugin } = await load();
    // The time in milliseconds exceeds the 32 bits that Android allows an id.
    const id = Date.now() % 2 ** 31;
    // Android would first send the user to its settings to allow exact alarms.
    await plugin.schedule({ notifications: [{ id, ...notification, isExactNotification: false }] });
  }
}
