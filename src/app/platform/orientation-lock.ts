import { inject, Service } from '@angular/core';
import { Runtime } from './runtime';

type Orientation = 'portrait' | 'landscape';

/** Holds the phone's screen upright or sideways. A browser page can't: there it does nothing. */
@Service()
export class OrientationLock {
  private readonly runtime = inject(Runtime);

  get current(): Orientation {
    return screen.orientation?.type.startsWith('landscape') ? 'landscape' : 'portrait';
  }

  async lock(orientation: Orientation): Promise<void> {
    if (!this.runtime.native) return;
    const { ScreenOrientation } = await import('@capacitor/screen-orientation');
    await ScreenOrientation.lock({ orientation });
  }
}
