import { inject, Service } from '@angular/core';
import { Runtime } from './runtime';

/** The picture a phone shows until the app's first screen stands. */
@Service()
export class SplashScreen {
  private readonly runtime = inject(Runtime);

  async hide(): Promise<void> {
    if (!this.runtime.native) return;
    const { SplashScreen: plugin } = await import('@capacitor/splash-screen');
    await plugin.hide();
  }
}
