import { inject, Service } from '@angular/core';
import { Runtime } from './runtime';

type Orientation = 'portrait' | 'landscape';

/** Holds the phone's screen upright or sideways. A browser page can't: there it does nothing. */
@Service()
export class OrientationLock {
  private readonly runtime = inject(Runtime);
  private locked?: Orientation;

  /** What was locked last holds, although the phone takes a moment to turn. */
  get current(): Orientation {
    if (this.locked) return this.locked;
    return screen.orientation?.type.startsWith('landscape') ? 'landscape' : 'portrait';
  }

  async lock(orientation: Orientation): Promise<void> {
    if (!this.runtime.native) return;
    this.locked = orientation;
    const { ScreenOrientation } = await import('@capacitor/screen-orientation');
    await ScreenOrientation.lock({ orientation });
  }
}
