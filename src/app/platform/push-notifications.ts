import { inject, Service } from '@angular/core';
import type {
  ActionPerformed,
  PushNotificationSchema,
  RegistrationError,
  Token,
} from '@capacitor/push-notifications';
import { map, NEVER, type Observable } from 'rxjs';
import { pluginEvent } from './plugin-event';
import { Runtime } from './runtime';

export interface ArrivedPush {
  readonly title: string;
  readonly body: string;
  readonly data: unknown;
}

const load = async () => ({ plugin: (await import('@capacitor/push-notifications')).PushNotifications });

/** The phone system's own push service (FCM, APNs). Not available in a browser: the permission is never granted. */
@Service()
export class PushNotifications {
  private readonly runtime = inject(Runtime);

  /** The token under which the push service knows this phone; comes after each `register`. */
  readonly registered = this.event<Token>('registration').pipe(map(({ value }) => value));
  readonly registrationFailed = this.event<RegistrationError>('registrationError').pipe(
    map(({ error }) => error),
  );
  /** A notification came while the app was open; Android doesn't show it by itself. */
  readonly arrived: Observable<ArrivedPush> = this.event<PushNotificationSchema>(
    'pushNotificationReceived',
  ).pipe(map(({ title = '', body = '', data }) => ({ title, body, data })));
  /** What the server attached to the notification that the user tapped, the one that started the app included. */
  readonly tapped: Observable<unknown> = this.event<ActionPerformed>('pushNotificationActionPerformed').pipe(
    map(({ notification: { data } }) => (this.runtime.system === 'ios' ? data.aps?.data : data)),
  );

  /** Whether the app was built with it: an Android app without its `google-services.json` leaves it out. */
  async isBuiltIn(): Promise<boolean> {
    const { Capacitor } = await import('@capacitor/core');
    return Capacitor.isPluginAvailable('PushNotifications');
  }

  /** Asks the user unless that has happened before; true when notifications may come. */
  async requestPermission(): Promise<boolean> {
    if (!this.runtime.native) return false;
    const { plugin } = await load();
    return (await plugin.requestPermissions()).receive === 'granted';
  }

  async register(): Promise<void> {
    const { plugin } = await load();
    await plugin.register();
  }

  private event<T>(name: string): Observable<T> {
    return this.runtime.native ? pluginEvent<T>(load, name) : NEVER;
  }
}
