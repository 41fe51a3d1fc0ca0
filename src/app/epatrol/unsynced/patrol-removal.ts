import { inject, Service } from '@angular/core';
import type { PatroledRoute } from '../patrol-data';
import { DefectPhotos, photosOfDefects } from '../patrol-defect/defect-photos';
import { PatrolStore } from '../patrol-store';
import type { CheckInItem, DefectItem, ReasonItem } from '../unsynced-patrol-items';
import { photosOfCheckIns } from '../upload/patrol-photos';
import { PatrolUploadService } from '../upload/patrol-upload.service';

/** The end of a patrol can't be removed. */
export type RemovableItem = CheckInItem | ReasonItem | DefectItem;

/** Takes unsent patrol items, and what hangs on them, off this device. */
@Service()
export class PatrolRemoval {
  private readonly store = inject(PatrolStore);
  private readonly sender = inject(PatrolUploadService);
  private readonly photos = inject(DefectPhotos);

  /**
   * Resolves once everything is written, with false when nothing was removed because the upload engine is at work.
   * Rejects when something could not be written.
   */
  async remove(item: RemovableItem): Promise<boolean> {
    if (this.sender.isBusy) return false;
    if (item.showName === 'patrol') await this.delPatrol(item.patrolRecordUniqueIdentifier);
    else if (item.showName === 'defect') await this.delDefect(item.uuid);
    else await this.delRemark(item.uuid);
    return true;
  }

  /** The check-in itself goes last: until then it can be removed again. */
  private async delPatrol(recordId: string): Promise<void> {
    await this.delRemark(recordId);
    await this.store.change('patroledStatusList', (entries) =>
      entries.filter(({ uniqueIdentifier }) => uniqueIdentifier !== recordId),
    );
    const isOnPatrol = !!(await this.store.get('onPatrol'));
    const before = await this.store.list('patroledRouteList');
    const left = await this.store.change('patroledRouteList', (patrols) =>
      withoutCheckIn(patrols, recordId, isOnPatrol),
    );
    await this.photos.drop(photosOfCheckIns(before), photosOfCheckIns(left));
  }

  private async delDefect(id: string): Promise<void> {
    const before = await this.store.list('defectList');
    const left = await this.store.change('defectList', (all) => all.filter(({ uuid }) => uuid !== id));
    await this.photos.drop(photosOfDefects(before), photosOfDefects(left));
    await this.store.change('defectStatusList', (entries) => entries.filter(({ uuid }) => uuid !== id));
  }

  private async delRemark(id: string): Promise<void> {
    await this.store.change('remarkList', (reasons) => reasons.filter(({ uuid }) => uuid !== id));
    await this.store.change('remarkStatusList', (entries) => entries.filter(({ uuid }) => uuid !== id));
  }
}

/**
 * The patrols without one check-in. Its own patrol goes with its last one, unless it is still running. Another patrol
 * without check-ins stays: the server is still to learn that it has ended.
 */
export function withoutCheckIn(
  patrols: readonly PatroledRoute[],
  recordId: string,
  isOnPatrol: boolean,
): readonly PatroledRoute[] {
  return patrols.flatMap((patrol) => {
    const patrolRecords = patrol.patrolRecords.filter(
      (record) => record.patrolRecordUniqueIdentifier !== recordId,
    );
    if (patrolRecords.length === patrol.patrolRecords.length) return patrol;
    const isRunning = isOnPatrol && patrol.status === 'IP';
    return patrolRecords.length || isRunning ? { ...patrol, patrolRecords } : [];
  });
}
