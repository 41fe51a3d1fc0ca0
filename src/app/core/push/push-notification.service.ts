import { Service } from '@angular/core';

@Service()
export class PushNotificationService {
  /** A tap on a notification is on its way to its page. */
  isPushNotificationRoute = false;

  async initPush(): Promise<void> {
    // Registers the phone once the push channels exist.
  }
}
