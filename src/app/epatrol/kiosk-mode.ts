import { inject, Service } from '@angular/core';
import { getLocalItem, removeLocalItem, setLocalItem } from '../core/settings/local-item';
import { PatrolStore } from './patrol-store';

const KEY = 'ePatrol:kioskMode';

/**
 * Whether guards share this device. The flag stands in the small settings, for whoever can't wait, and in the database;
 * both change together.
 */
@Service()
export class KioskMode {
  private readonly store = inject(PatrolStore);

  isOn(): boolean {
    return getLocalItem(KEY) === 'true';
  }

  async start(): Promise<void> {
    await this.store.set('kioskMode', true);
    setLocalItem(KEY, true);
  }

  async end(): Promise<void> {
    await this.store.remove('kioskMode');
    removeLocalItem(KEY);
  }
}
