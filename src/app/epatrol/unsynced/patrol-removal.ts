import { inject, Service } from '@angular/core';
import { CustomStorage } from '../../core/storage/custom-storage';
import { EpatrolDefectReportService } from '../epatrol-defect-report.service';
import type { PatroledRoute, PatroledStatus, PatrolDefect, PatrolRemark } from '../patrol-records';
import type { CheckInItem, DefectItem, ReasonItem } from '../unsynced-patrol-items';

/** The end of a patrol can't be removed. */
export type RemovableItem = CheckInItem | ReasonItem | DefectItem;

/** Takes unsent patrol items, and what hangs on them, off this device. */
@Service()
export class PatrolRemoval {
  private readonly storage = inject(CustomStorage);
  private readonly sender = inject(EpatrolDefectReportService);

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
    await this.drop<PatroledStatus>('patroledStatusList', (entry) => entry.uniqueIdentifier === recordId);
    const isOnPatrol = !!(await this.storage.get('ePatrol:onPatrol'));
    await this.change<PatroledRoute>('patroledRouteList', (patrols) =>
      withoutCheckIn(patrols, recordId, isOnPatrol),
    );
  }

  private async delDefect(id: string): Promise<void> {
    await this.drop<PatrolDefect>('defectList', ({ uuid }) => uuid === id);
    await this.drop<{ uuid: string }>('defectStatusList', ({ uuid }) => uuid === id);
  }

  private async delRemark(id: string): Promise<void> {
    await this.drop<PatrolRemark>('remarkList', ({ uuid }) => uuid === id);
    await this.drop<{ uuid: string }>('remarkStatusList', ({ uuid }) => uuid === id);
  }

  private drop<T>(list: string, isGone: (item: T) => boolean): Promise<unknown> {
    return this.change<T>(list, (items) => items.filter((item) => !isGone(item)));
  }

  private change<T>(list: string, edit: (items: readonly T[]) => readonly T[]): Promise<unknown> {
    return this.storage.change<readonly T[]>(`ePatrol:${list}`, (items = []) => edit(items));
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
