import { inject, Service } from '@angular/core';
import { Runtime } from './runtime';

const ASKED = 'batteryExceptionAsked';

/**
 * Lets the app go on working while another one is in front. A browser decides that by itself.
 * Later versions of the Android plugin than this one do nothing unless the user allows the microphone.
 */
@Service()
export class Background {
  private readonly runtime = inject(Runtime);

  /** Android: stays awake behind a permanent notification that says so. */
  async keepRunning(notification: { title: string; text: string }): Promise<void> {
    if (this.runtime.system !== 'android') return;
    const { BackgroundMode } = await import('@anuradev/capacitor-background-mode');
    await BackgroundMode.addListener(
      'appInBackground',
      () => void BackgroundMode.disableWebViewOptimizations(),
    );
    // The plugin takes the colour without "#".
    await BackgroundMode.setSettings({ ...notification, color: '796f58' });
    await BackgroundMode.enable();
    const { disabled } = await BackgroundMode.checkBatteryOptimizations();
    // Whoever says no isn't asked at every start.
    if (disabled || localStorage.getItem(ASKED)) return;
    localStorage.setItem(ASKED, 'true');
    await BackgroundMode.requestDisableBatteryOptimizations();
  }

  /** iOS: wakes the app now and then, which keeps it from being dropped. Nothing is done while it is awake. */
  async wakeRegularly(): Promise<void> {
    if (this.runtime.system !== 'ios') return;
    const { BackgroundFetch } = await import('@transistorsoft/capacitor-background-fetch');
    const finish = async (task: string) => {
      console.info('Background fetch', task);
      await BackgroundFetch.finish(task);
    };
    const status = await BackgroundFetch.configure({ minimumFetchInterval: 1 }, finish, finish);
    console.info('Background fetch status', status);
  }
}
