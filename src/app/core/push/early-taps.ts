import { inject, injectAsync } from '@angular/core';
import { NavigationEnd, Router } from '@angular/router';
import { first } from 'rxjs';
import { Runtime } from '../../platform/runtime';
import { answerOf } from '../requests/answer-of';

/**
 * A tapped notification may have started the app. It opens its record over the first page, whether or not the server has
 * answered by then: later it would take the user away from what they have begun.
 */
export async function hearTaps(): Promise<void> {
  const { native } = inject(Runtime);
  const { events } = inject(Router);
  const push = injectAsync(() =>
    import('./push-notification.service').then((m) => m.PushNotificationService),
  );
  if (!native) return;
  const firstPage = answerOf(events.pipe(first((event) => event instanceof NavigationEnd)));
  try {
    await (await push()).hearTaps(firstPage);
  } catch (failure) {
    console.error('Taps on notifications are not heard', failure);
  }
}
