import { inject, Service } from '@angular/core';
import { PatrolStore } from './patrol-store';
import { type UnsyncedPatrolItem, unsyncedPatrolItems } from './unsynced-patrol-items';
import { PatrolUploadService } from './upload/patrol-upload.service';

/** The patrol items that the server doesn't have yet. */
@Service()
export class UnsyncedPatrolService {
  private readonly store = inject(PatrolStore);
  private readonly sender = inject(PatrolUploadService);

  /** The unsent items, oldest first, and whether one of them is no longer tried. */
  async rangData(): Promise<[items: UnsyncedPatrolItem[], stopped: boolean]> {
    const items = unsyncedPatrolItems(await this.sender.getIndexDBData(), {
      running: await this.store.parameter('UploadInProgressPatrolThreshold'),
      ended: await this.store.parameter('UploadEndPatrolThreshold'),
    });
    return [items, items.some(({ msg }) => msg)];
  }
}
