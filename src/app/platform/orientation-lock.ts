import { inject, Service } from '@angular/core';
import { Runtime } from './runtime';

/** Holds the phone's screen upright or sideways. A browser page can't: there it does nothing. */
@Service()
export class OrientationLock {
  private readonly runtime = inject(Runtime);

  async lock(orientation: 'portrait' | 'landscape'): Promise<void> {
    if (!this.runtime.native) return;
    const { ScreenOrientation } = await import('@capacitor/screen-orientation');
    await ScreenOrientation.lock({ orientation });
  }

  async unlock(): Promise<void> {
    if (!this.runtime.native) return;
    const { ScreenOrientation } = await import('@capacitor/screen-orientation');
    await ScreenOrientation.unlock();
  }
}
