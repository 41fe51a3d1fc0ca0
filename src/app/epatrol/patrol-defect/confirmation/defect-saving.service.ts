import { inject, Service } from '@angular/core';
import type { UserProfile } from '../../../core/session/user-profile';
import type { PatrolDefect, PatrolDefectForm } from '../../patrol-data';
import { PatrolStore } from '../../patrol-store';
import { PatrolUploadService } from '../../upload/patrol-upload.service';
import { DefectPhotos, photosOfDefects } from '../defect-photos';
import { patrolDefect } from '../patrol-defect';

/** Puts the defects that guards report among what waits for the server. */
@Service()
export class DefectSaving {
  private readonly store = inject(PatrolStore);
  private readonly photos = inject(DefectPhotos);
  private readonly sender = inject(PatrolUploadService);

  /** The server has this defect, or is just getting it: a change would never reach it. */
  async isOnItsWay(uuid: string): Promise<boolean> {
    if (await this.sender.isSending(uuid)) return true;
    return (await this.store.list('defectStatusList')).some(
      (entry) => entry.uuid === uuid && entry.isSuccessful,
    );
  }

  /**
   * Stores a user's new report, or the changed one in the place of the old. False when that is on its way already. Rejects
   * when it could not be written or a photo can't be read.
   */
  async save(report: PatrolDefectForm, user: UserProfile): Promise<boolean> {
    const patrol = (await this.store.list('patroledRouteList')).at(-1);
    if (!patrol) throw new Error('There is no patrol');
    const entry = (await this.store.list('patroledStatusList')).find(
      ({ uniqueIdentifier }) => uniqueIdentifier === patrol.patrolUniqueIdentifier,
    );
    const by = {
      user,
      staff: await this.store.get('staffInfo'),
      patrol,
      patrolId: entry?.id ?? '',
    };
    const before = await this.store.list('defectList');
    const imgDataList = await this.photos.keep(report.imgDataList);
    const complete = { ...report, uuid: report.uuid || crypto.randomUUID(), imgDataList };

    let isSaved = true;
    const edit = async (defects: readonly PatrolDefect[]) => {
      const stored = defects.find(({ uuid }) => uuid === complete.uuid);
      if (!stored) return [...defects, patrolDefect(complete, by)];
      isSaved = !(await this.isOnItsWay(complete.uuid));
      if (!isSaved) return defects;
      return defects.map((defect) => (defect === stored ? patrolDefect(complete, by, stored) : defect));
    };
    // Whatever comes of it, no photo stays that belongs to none of the defects.
    const after = await this.store.change('defectList', edit).catch(async (error: unknown) => {
      await this.photos.drop(imgDataList, photosOfDefects(before));
      throw error;
    });
    await this.photos.drop(photosOfDefects([...before, complete]), photosOfDefects(after));
    if (isSaved) this.sender.checkInit();
    return isSaved;
  }
}
