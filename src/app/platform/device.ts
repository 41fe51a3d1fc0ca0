import { inject, Service } from '@angular/core';
import { Runtime } from './runtime';

@Service()
export class Device {
  private readonly runtime = inject(Runtime);

  /** The phone's own id, the same until the app is removed; none in a browser. */
  async id(): Promise<string | null> {
    if (!this.runtime.native) return null;
    const { Device: plugin } = await import('@capacitor/device');
    return (await plugin.getId()).identifier;
  }
}
