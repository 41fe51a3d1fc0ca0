import { inject, Service } from '@angular/core';
import type { TagTouch } from '../../../core/shell/tag-routing';
import { EpatrolService } from '../../epatrol.service';
import type { CheckPointType } from '../../master-data/master-data';
import { PatrolStore } from '../../patrol-store';

/** The tag or code by which a route is being chosen: the guard stands there, so the patrol begins with its check-in. */
@Service({ autoProvided: false })
export class ChosenCheckpoint {
  private readonly patrols = inject(EpatrolService);
  private readonly store = inject(PatrolStore);
  private lastTouch?: TagTouch;

  tag: string | null = null;

  /** Answers whether it may be the last touch once more. */
  async touch(tag: string): Promise<boolean> {
    const last = this.lastTouch;
    const time = Date.now();
    this.tag = tag;
    this.lastTouch = { id: tag, time };
    return tag === last?.id && this.store.isReadTwice(time - last.time);
  }

  /** A tag that another page has left. */
  takeOver(): void {
    this.tag = this.patrols.touchedTag?.id ?? null;
    this.patrols.touchedTag = null;
  }

  forget(): void {
    this.tag = null;
    this.patrols.nfcTagId = null;
    this.patrols.checkPointId = null;
    this.patrols.lastQrcodeId = null;
    this.patrols.lastCheckinTime = null;
  }

  /** Leaves it to the page of the patrol, which has just been started; false without one. */
  async handOn(type: CheckPointType): Promise<boolean> {
    this.patrols.isFromList = true;
    if (type === 'QRCode') {
      if (!this.patrols.lastQrcodeId) return false;
      this.patrols.lastCheckinTime = Date.now();
      return true;
    }
    if (!this.tag) return false;
    this.patrols.checkPointId = (await this.patrols.getPointLocationId(this.tag, 'nfc')) ?? null;
    this.patrols.nfcTagId = this.tag;
    this.tag = null;
    return true;
  }
}
