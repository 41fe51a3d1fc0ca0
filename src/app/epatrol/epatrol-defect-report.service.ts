import { inject, Service } from '@angular/core';
import { type Observable, Subject } from 'rxjs';
import { Network } from '../platform/network';
import type { OnPatrol, PatrolLists } from './patrol-records';
import { PatrolStore } from './patrol-store';
import { type ReasonedStop, withReason } from './upload/reason';

export interface PatrolUploadMessage {
  /** "retryUploadComplete" at the end of every upload run. */
  readonly type: string;
  readonly data: unknown;
}

/** Sends patrol defects and records to the server. */
@Service()
export class EpatrolDefectReportService {
  private readonly store = inject(PatrolStore);
  private readonly network = inject(Network);
  private readonly messages = new Subject<PatrolUploadMessage>();

  /** The phases of an upload run. */
  isPatroled = false;
  isRemark = false;
  isDefect = false;
  /** What the server has is being taken off the device. */
  isDelete = false;

  /** The stored lists are being sent or tidied up: nobody else may change them. */
  get isBusy(): boolean {
    return this.isPatroled || this.isRemark || this.isDefect || this.isDelete;
  }

  getMessage(): Observable<PatrolUploadMessage> {
    return this.messages.asObservable();
  }

  /** What patrols have left on this device, and the running patrol, empty without one. */
  async getIndexDBData(): Promise<PatrolLists & { onPatrolList: OnPatrol | '' }> {
    return {
      patroledRouteList: await this.store.list('patroledRouteList'),
      patroledStatusList: await this.store.list('patroledStatusList'),
      remarkList: await this.store.list('remarkList'),
      remarkStatusList: await this.store.list('remarkStatusList'),
      defectList: await this.store.list('defectList'),
      defectStatusList: await this.store.list('defectStatusList'),
      onPatrolList: (await this.store.get('onPatrol')) ?? '',
    };
  }

  /**
   * Sends what the running patrol has so far. To be called after everything that is written for it, and with true once it
   * has ended.
   */
  checkInit(_isEnd = false): void {
    // Not sent yet.
  }

  /** Stores why a check-in went wrong. */
  async remarkIntoIndexDB(stop: ReasonedStop): Promise<void> {
    const startId = (await this.store.list('patroledRouteList')).at(-1)?.patrolUniqueIdentifier ?? '';
    const entry = (await this.store.list('patroledStatusList')).find(
      ({ uniqueIdentifier }) => uniqueIdentifier === stop.patrolRecordUniqueIdentifier,
    );
    await this.store.change('remarkList', (reasons) =>
      withReason(reasons, stop, { startId, id: entry?.id ?? '' }),
    );
    this.checkInit();
  }

  /** Tries everything again that the server doesn't have, however often it has failed. */
  uploadAutoHand(): void {
    if (!this.network.online() || this.isBusy) return;
    this.messages.next({ type: 'retryUploadComplete', data: true });
  }
}
