import { inject, Service } from '@angular/core';
import { type Observable, Subject } from 'rxjs';
import { CustomStorage } from '../core/storage/custom-storage';
import { Network } from '../platform/network';
import type { PatrolLists } from './patrol-records';

export interface PatrolUploadMessage {
  /** "retryUploadComplete" at the end of every upload run. */
  readonly type: string;
  readonly data: unknown;
}

/** Sends patrol defects and records to the server. */
@Service()
export class EpatrolDefectReportService {
  private readonly storage = inject(CustomStorage);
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
  async getIndexDBData(): Promise<PatrolLists & { onPatrolList: object | '' }> {
    const list = async <T>(name: string) => (await this.storage.get<readonly T[]>(`ePatrol:${name}`)) ?? [];
    return {
      patroledRouteList: await list('patroledRouteList'),
      patroledStatusList: await list('patroledStatusList'),
      remarkList: await list('remarkList'),
      remarkStatusList: await list('remarkStatusList'),
      defectList: await list('defectList'),
      defectStatusList: await list('defectStatusList'),
      onPatrolList: (await this.storage.get<object>('ePatrol:onPatrol')) ?? '',
    };
  }

  /** Tries everything again that the server doesn't have, however often it has failed. */
  uploadAutoHand(): void {
    if (!this.network.online() || this.isBusy) return;
    this.messages.next({ type: 'retryUploadComplete', data: true });
  }
}
