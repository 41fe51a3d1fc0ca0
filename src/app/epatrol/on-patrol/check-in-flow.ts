import { inject, Service } from '@angular/core';
import { EpatrolService } from '../epatrol.service';
import type { PatrolCheckTask } from '../patrol-records';
import { PatrolStore } from '../patrol-store';
import { isWrongSequence, stopAt } from './check-in';
import { RunningPatrol } from './running-patrol';

/** Whether the guard goes on, has come to the end, or has a checklist to answer first. Undefined: nothing has changed. */
export type CheckInOutcome = 'next' | 'over' | 'checklist' | undefined;

/** The way from a tag or a code to a check-in. Its page runs it one step after another. */
@Service()
export class CheckInFlow {
  private readonly service = inject(EpatrolService);
  private readonly store = inject(PatrolStore);
  private readonly running = inject(RunningPatrol);
  /** The tag that was accepted last, and when: the same one soon after is no new check-in. */
  private lastTag?: { readonly id: string; readonly time: number };

  async touchTag(tag: string): Promise<CheckInOutcome> {
    const locationId = await this.service.getPointLocationId(tag, 'nfc');
    if (locationId === undefined) return this.warn('EPATROL.NOT_ASSOCIATED');
    if (await this.isRepeated(tag)) return this.warn('STARTPATROL.REPEAT_CHECKIN');
    this.lastTag = { id: tag, time: Date.now() };
    return this.checkInAt(locationId);
  }

  /** Takes up what the start of the patrol, a scanner or a checklist has left. */
  async resume(): Promise<CheckInOutcome> {
    const { checkPointId, nfcTagId, checkListEvent: event } = this.service;
    if (event.add) {
      this.service.checkListEvent = { ...event, add: false, NfcSeq: null };
      return this.checkIn(event.NfcSeq!, event.isWseq ? event.wseqChecklist : undefined);
    }
    if (checkPointId === null) return undefined;
    this.service.checkPointId = this.service.nfcTagId = null;
    if (nfcTagId) this.lastTag = { id: nfcTagId, time: Date.now() };
    return this.checkInAt(checkPointId);
  }

  /** After a check-in that could not be stored, and for the next patrol: the same tag or code counts at once. */
  allowAgain(): void {
    this.lastTag = undefined;
    this.service.lastQrcodeId = this.service.lastCheckinTime = null;
  }

  private async isRepeated(tag: string): Promise<boolean> {
    if (tag !== this.lastTag?.id) return false;
    const threshold = await this.store.parameter('TagDuplicationScanThreshold');
    return Date.now() - this.lastTag.time < threshold * 1000;
  }

  private async checkInAt(locationId: number): Promise<CheckInOutcome> {
    const list = this.running.list();
    const index = stopAt(list, locationId);
    if (index < 0) return outcome(await this.running.checkInAdHoc(locationId));
    if (!list.stops[index].patrolCheckTasks) return this.checkIn(index);
    this.service.checkListEvent = {
      add: false,
      NfcSeq: index,
      isWseq: isWrongSequence(list, index),
      nowIndex: list.nowIndex,
      wseqChecklist: [],
    };
    return 'checklist';
  }

  private async checkIn(index: number, answers?: readonly PatrolCheckTask[]): Promise<CheckInOutcome> {
    return outcome(await this.running.checkIn(index, answers));
  }

  private warn(text: string): undefined {
    this.service.showSnackbar('warning', text);
  }
}

const outcome = (isOver: boolean): CheckInOutcome => (isOver ? 'over' : 'next');
