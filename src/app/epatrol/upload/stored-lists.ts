import { inject, Service } from '@angular/core';
import { PatrolStore } from '../patrol-store';
import type { StoredPatrols } from './selection';

/** Reads at once what patrols have left on this device. */
@Service()
export class StoredLists {
  private readonly store = inject(PatrolStore);

  async read(): Promise<StoredPatrols> {
    return {
      patroledRouteList: await this.store.list('patroledRouteList'),
      patroledStatusList: await this.store.list('patroledStatusList'),
      remarkList: await this.store.list('remarkList'),
      remarkStatusList: await this.store.list('remarkStatusList'),
      defectList: await this.store.list('defectList'),
      defectStatusList: await this.store.list('defectStatusList'),
      sentFiles: await this.store.list('sentFiles'),
      onPatrolList: (await this.store.get('onPatrol')) ?? '',
    };
  }
}
