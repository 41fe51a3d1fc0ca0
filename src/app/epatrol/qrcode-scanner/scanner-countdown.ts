import { inject, Service } from '@angular/core';
import { Camera } from '../../platform/camera';
import { PatrolStore } from '../patrol-store';

/** Returns to the QR scanner when the page of a patrol by QR codes has not been touched for a while. */
@Service()
export class ScannerCountdown {
  private readonly store = inject(PatrolStore);
  private readonly camera = inject(Camera);
  /** When the page was last touched. */
  private enterTime = 0;
  private ticking?: ReturnType<typeof setInterval>;
  /** Counts the starts and stops: a start that was overtaken while it read comes to nothing. */
  private turn = 0;

  async start(whenOver: () => void): Promise<void> {
    this.stop();
    const turn = this.turn;
    const patrol = await this.store.get('onPatrol');
    if (!patrol || patrol.checkPointType === 'NFC') return;
    if ((await this.camera.permission('camera')) !== 'granted') return;
    const limit = await this.store.parameter('AutomaticallyBackScanPage');
    if (turn !== this.turn) return;
    this.touch();
    this.ticking = setInterval(() => {
      if (Date.now() - this.enterTime < limit * 1000) return;
      this.stop();
      whenOver();
    }, 1000);
  }

  touch(): void {
    this.enterTime = Date.now();
  }

  stop(): void {
    this.turn++;
    clearInterval(this.ticking);
  }
}
