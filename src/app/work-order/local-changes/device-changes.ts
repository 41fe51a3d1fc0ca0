import { Service } from '@angular/core';
import type { OrderVisit } from '../order/work-order';
import { type LeftStatuses, leftStatuses, type LocalChange, type LocalChanges } from './change-overlay';

/** What this device has changed, laid over the server's lists until the server knows it. Lost with a restart. */
@Service()
export class DeviceChanges {
  unSyncChangeDatas: LocalChanges = {};
  unSyncDeleteDatas: LeftStatuses = {};
  /** Orders that this device has moved to another status. */
  localExcludeIds: readonly number[] = [];
  /** When the cards were last loaded, in milliseconds: the server tells what has changed since. */
  fullRefreshTime: number | null = null;

  /** Later values replace earlier ones. */
  noteValues(workOrderId: number, fields: LocalChange): void {
    this.unSyncChangeDatas[workOrderId] = { ...this.unSyncChangeDatas[workOrderId], ...fields };
  }

  /** The order has reached a status on this device, or was changed without a new one. */
  noteStatus({ workOrderId, entryDetailStatus, type }: OrderVisit, scheduleKey?: string): void {
    if (type) {
      const before = this.unSyncDeleteDatas[workOrderId];
      this.unSyncDeleteDatas[workOrderId] = leftStatuses(before, entryDetailStatus, type);
    }
    if (!this.unSyncChangeDatas[workOrderId]) return;
    this.noteValues(workOrderId, {
      status: type ?? entryDetailStatus,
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
