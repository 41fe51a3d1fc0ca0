import { inject, Service } from '@angular/core';
import { isSharedDevice, SHARED_DEVICE } from '../core/session/shared-device';
import { removeLocalItem, setLocalItem } from '../core/settings/local-item';
import { PatrolStore } from './patrol-store';

/**
 * Whether guards share this device. The flag stands in the small settings, for whoever can't wait, and in the database;
 * both change together.
 */
@Service()
export class KioskMode {
  private readonly store = inject(PatrolStore);

  isOn(): boolean {
    return isSharedDevice();
  }

  async start(): Promise<void> {
    await this.store.set('kioskMode', true);
    setLocalItem(SHARED_DEVICE, true);
  }

  async end(): Promise<void> {
    await this.store.remove('kioskMode');
    removeLocalItem(SHARED_DEVICE);
  }
}
