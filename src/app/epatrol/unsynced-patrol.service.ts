import { inject, Service } from '@angular/core';
import { CustomStorage } from '../core/storage/custom-storage';
import { EpatrolDefectReportService } from './epatrol-defect-report.service';
import { type UnsyncedPatrolItem, unsyncedPatrolItems } from './unsynced-patrol-items';

/** The patrol items that the server doesn't have yet. */
@Service()
export class UnsyncedPatrolService {
  private readonly storage = inject(CustomStorage);
  private readonly sender = inject(EpatrolDefectReportService);

  /** The unsent items, oldest first, and whether one of them is no longer tried. */
  async rangData(): Promise<[items: UnsyncedPatrolItem[], stopped: boolean]> {
    const items = unsyncedPatrolItems(await this.sender.getIndexDBData(), {
      running: await this.cap('UploadInProgressPatrolThreshold'),
      ended: await this.cap('UploadEndPatrolThreshold'),
    });
    return [items, items.some(({ msg }) => msg)];
  }

  private async cap(parameter: string): Promise<number> {
    return Number(await this.storage.get(`ePatrol:${parameter}`)) || 20;
  }
}
