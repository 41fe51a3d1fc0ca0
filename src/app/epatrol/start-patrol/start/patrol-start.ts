import { inject, Service } from '@angular/core';
import { isSharedDevice } from '../../../core/session/shared-device';
import { UserService } from '../../../core/session/user.service';
import { inOneWindow } from '../../../core/storage/window-lock';
import { MasterDataUpdate } from '../../master-data/master-data-update';
import type { PatroledRoute } from '../../patrol-data';
import { PatrolStore } from '../../patrol-store';
import { PatrolUploadService } from '../../upload/patrol-upload.service';
import type { StartableRoute } from '../scheduled/todays-runs';
import { newPatrol, newUploadRecord } from './new-patrol';

/** Stores a patrol that begins now. */
@Service()
export class PatrolStart {
  private readonly store = inject(PatrolStore);
  private readonly user = inject(UserService);
  private readonly uploads = inject(PatrolUploadService);
  private readonly data = inject(MasterDataUpdate);

  /** Rejects when it can't be stored, or when another window has just begun one. */
  start(route: StartableRoute): Promise<void> {
    return inOneWindow('patrol:start', () => this.startAlone(route));
  }

  private async startAlone(route: StartableRoute): Promise<void> {
    if (await this.store.get('onPatrol')) throw new Error('A patrol is running already');
    const user = this.user.currentUserInfo;
    const patrol = newPatrol(route, user, await this.places(), new Date());
    // Left by a guard who gave up before the start, when the device was still shared.
    if (!isSharedDevice()) await this.store.remove('staffInfo');
    const record = newUploadRecord(patrol, user, await this.store.get('staffInfo'));
    // The record comes first: the running patrol counts on it.
    await this.store.change('patroledRouteList', (patrols) => [
      ...patrols.filter((patrol) => !isInterruptedStart(patrol)),
      record,
    ]);
    await this.store.set('onPatrol', patrol);
    // The patrol runs on what the device holds. A later download goes on from what this one has brought.
    this.data.endDownloadProgress();
    void this.uploads.checkInit();
  }

  private async places() {
    const [location, buildingInfo, locationNfc, locationQrcode, routeCheckList] = await Promise.all([
      this.store.list('location'),
      this.store.list('buildingInfo'),
      this.store.list('locationNfc'),
      this.store.list('locationQrcode'),
      this.store.list('routeCheckList'),
    ]);
    return { location, buildingInfo, locationNfc, locationQrcode, routeCheckList };
  }
}

/** Nothing runs while a patrol starts: one that is in progress without a check-in never came to run. */
const isInterruptedStart = ({ status, patrolRecords }: PatroledRoute) =>
  status === 'IP' && !patrolRecords.length;
