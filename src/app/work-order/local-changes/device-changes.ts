import { Service } from '@angular/core';
import type { OvkStatus } from '../../core/settings/enumerations';
import { type LeftStatuses, leftStatuses, type LocalChange, type LocalChanges } from './change-overlay';

/** What this device has changed, laid over the server's lists until the server knows it. Lost with a restart. */
@Service()
export class DeviceChanges {
  unSyncChangeDatas: LocalChanges = {};
  unSyncDeleteDatas: LeftStatuses = {};
  /** Orders that this device has moved to another status. */
  localExcludeIds: readonly number[] = [];
  /** The status in which the last opened detail found its order. */
  entryDetailStatus: OvkStatus | '' = '';
  /** When the cards were last loaded, in milliseconds: the server tells what has changed since. */
  fullRefreshTime: number | null = null;

  /** Later values replace earlier ones. */
  noteValues(workOrderId: number, fields: LocalChange): void {
    this.unSyncChangeDatas[workOrderId] = { ...this.unSyncChangeDatas[workOrderId], ...fields };
  }

  /** The order has reached a status on this device, or was changed without a new one. */
  noteStatus(workOrderId: number, status: OvkStatus | null, scheduleKey?: string): void {
    if (status) {
      const before = this.unSyncDeleteDatas[workOrderId];
      this.unSyncDeleteDatas[workOrderId] = leftStatuses(before, this.entryDetailStatus, status);
    }
    if (!this.unSyncChangeDatas[workOrderId]) return;
    this.noteValues(workOrderId, {
      status: status ?? this.entryDetailStatus,
      ...(scheduleKey && { scheduleKey }),
    });
  }

  setLocalUnsyncIds(workOrderId: number): void {
    if (!this.localExcludeIds.includes(workOrderId)) {
      this.localExcludeIds = [...this.localExcludeIds, workOrderId];
    }
  }

  /** The server knows everything: its lists need no more changes laid over them. */
  clear(): void {
    this.unSyncChangeDatas = {};
    this.unSyncDeleteDatas = {};
  }
}
