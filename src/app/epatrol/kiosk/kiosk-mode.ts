import { inject, Service } from '@angular/core';
import { SHARED_DEVICE } from '../../core/session/shared-device';
import { removeLocalItem, setLocalItem } from '../../core/settings/local-item';
import { PatrolStore } from '../patrol-store';

/** Gives the device to its guards, and back. The flag stands in the small settings and in the database. */
@Service()
export class KioskMode {
  private readonly store = inject(PatrolStore);

  async start(): Promise<void> {
    await this.store.set('kioskMode', true);
    setLocalItem(SHARED_DEVICE, true);
  }

  async end(): Promise<void> {
    await this.store.remove('kioskMode');
    removeLocalItem(SHARED_DEVICE);
  }
}
