import { inject, Service } from '@angular/core';
import type { TagTouch } from '../../core/shell/tag-routing';
import { EpatrolService } from '../epatrol.service';
import { PatrolStore } from '../patrol-store';
import { isWrongSequence, stopAt } from './check-in';
import { type CheckInDetails, RunningPatrol } from './running-patrol';

/** Whether the guard goes on, has come to the end, or has a checklist to answer first. Undefined: nothing has changed. */
export type CheckInOutcome = 'next' | 'over' | 'checklist' | undefined;

/** The way from a tag or a code to a check-in. Its page runs it one step after another. */
@Service()
export class CheckInFlow {
  private readonly service = inject(EpatrolService);
  private readonly store = inject(PatrolStore);
  private readonly running = inject(RunningPatrol);

  /** On a patrol by QR codes tags mean nothing. */
  async touchTag(tag: TagTouch): Promise<CheckInOutcome> {
    if (this.running.patrol()?.checkPointType !== 'NFC') return undefined;
    const locationId = await this.service.getPointLocationId(tag.id, 'nfc');
    if (locationId === undefined) return this.warn('EPATROL.NOT_ASSOCIATED');
    if (await this.isRepeated(tag)) return this.warn('STARTPATROL.REPEAT_CHECKIN');
    return this.checkInAt(locationId, tag);
  }

  /** Takes up what the start of the patrol, a scanner or a checklist has left. */
  async resume(): Promise<CheckInOutcome> {
    const { checkPointId, nfcTagId, checkListEvent: event } = this.service;
    if (event.add) {
      this.service.checkListEvent = { ...event, add: false, NfcSeq: null };
      const answers = event.isWseq ? event.wseqChecklist : undefined;
      return this.checkIn(event.NfcSeq!, { tag: event.tag, answers });
    }
    if (checkPointId === null) return undefined;
    this.service.checkPointId = this.service.nfcTagId = null;
    return this.checkInAt(checkPointId, nfcTagId ? { id: nfcTagId, time: Date.now() } : undefined);
  }

  /** After a check-in that could not be stored, and for the next patrol: the same code counts at once. */
  allowAgain(): void {
    this.service.lastQrcodeId = this.service.lastCheckinTime = null;
  }

  private async isRepeated({ id, time }: TagTouch): Promise<boolean> {
    const last = this.running.patrol()?.lastTag;
    return id === last?.id && this.store.isReadTwice(time - last.time);
  }

  private async checkInAt(locationId: number, tag?: TagTouch): Promise<CheckInOutcome> {
    const list = this.running.list();
    const index = stopAt(list, locationId);
    const details = { time: tag?.time, tag };
    if (index < 0) return outcome(await this.running.checkInAdHoc(locationId, details));
    if (!list.stops[index].patrolCheckTasks) return this.checkIn(index, details);
    this.service.checkListEvent = {
      add: false,
      NfcSeq: index,
      tag,
      isWseq: isWrongSequence(list, index),
      nowIndex: list.nowIndex,
      wseqChecklist: [],
    };
    return 'checklist';
  }

  private async checkIn(index: number, details: CheckInDetails): Promise<CheckInOutcome> {
    return outcome(await this.running.checkIn(index, details));
  }

  private warn(text: string): undefined {
    this.service.showSnackbar('warning', text);
  }
}

const outcome = (isOver: boolean): CheckInOutcome => (isOver ? 'over' : 'next');
