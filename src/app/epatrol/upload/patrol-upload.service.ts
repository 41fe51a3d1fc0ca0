import { inject, Service } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { firstValueFrom, race, Subject, throttleTime } from 'rxjs';
import { inOneWindow, isAtIt } from '../../core/storage/window-lock';
import { Network } from '../../platform/network';
import { KioskSession } from '../kiosk/kiosk-session';
import { PatrolStore } from '../patrol-store';
import { PatrolSender, type UploadRun } from './patrol-sender';
import { Pruning } from './pruning';
import { type ReasonedStop, withReason } from './reason';
import type { StoredPatrols } from './selection';
import { StoredLists } from './stored-lists';
import { COUNTING, type PatrolUploadMode } from './upload-mode';

/** Names the runs for the other windows. */
const UPLOAD = 'patrol:upload';

export interface PatrolUploadMessage {
  /** At the end of every run. */
  readonly type: 'retryUploadComplete';
  readonly data: true;
}

/** Whoever has asked for a run gets it before those that start by themselves. */
const TURNS: readonly PatrolUploadMode[] = ['retry', 'completed', 'inProgress'];

/**
 * The one engine that sends what patrols leave on the device: one run at a time, while one of each kind can wait.
 * Nothing is awaited between the question whether a run is active and the start of the next.
 */
@Service()
export class PatrolUploadService {
  private readonly network = inject(Network);
  private readonly store = inject(PatrolStore);
  private readonly lists = inject(StoredLists);
  private readonly kiosk = inject(KioskSession);
  private readonly sender = inject(PatrolSender);
  private readonly pruning = inject(Pruning);

  private readonly messages = new Subject<PatrolUploadMessage>();
  private readonly triggers = new Subject<void>();
  private readonly released = new Subject<void>();
  private run?: { readonly mode: PatrolUploadMode };
  private readonly waiting = new Set<PatrolUploadMode>();

  constructor() {
    // Also the last of a burst: it may stand for the newest check-in.
    this.triggers
      .pipe(throttleTime(1000, undefined, { leading: true, trailing: true }), takeUntilDestroyed())
      .subscribe(() => this.uploadRunning(false));
  }

  /** The stored lists are being sent or tidied up: nobody else may change or remove what is in them. */
  get isBusy(): boolean {
    return !!this.run;
  }

  /** Everything is being tried again because the user has asked for it, or will be next. */
  get isRetrying(): boolean {
    return this.run?.mode === 'retry' || this.waiting.has('retry');
  }

  /** The server is just getting this defect, or may be, from whatever window: the answer is still to come. */
  async isSending(defectId: string): Promise<boolean> {
    return this.isBusy || this.sender.isUnderway(defectId) || isAtIt(UPLOAD);
  }

  getMessage() {
    return this.messages.asObservable();
  }

  /** What patrols have left on this device, and the running patrol, empty without one. */
  getIndexDBData(): Promise<StoredPatrols> {
    return this.lists.read();
  }

  /**
   * Sends what the running patrol has so far. To be called after everything that is written for it, and with true once it
   * has ended.
   */
  checkInit(isEnd = false): void {
    if (isEnd) this.uploadRunning(true);
    else this.triggers.next();
  }

  /** Sends what ended patrols have left. */
  autoUpload(): void {
    if (!this.network.online()) return;
    if (!this.run) void this.upload('completed');
    else if (this.run.mode !== 'completed') this.waiting.add('completed');
  }

  /** Tries everything again that the server doesn't have, however often it has failed. */
  uploadAutoHand(): void {
    if (!this.network.online()) return;
    if (!this.run) void this.upload('retry');
    else this.waiting.add('retry');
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

  /** The network or the session is gone. The run under way is no longer waited for. */
  release(): void {
    this.waiting.clear();
    if (this.run) this.end();
    this.released.next();
  }

  private uploadRunning(isEnd: boolean): void {
    if (!this.network.online()) return;
    if (!this.run) void this.upload('inProgress', isEnd);
    // A run that has read the lists before the patrol ended leaves its end to the next one.
    else if (isEnd) this.waiting.add('completed');
    else if (this.run.mode === 'completed') this.waiting.add('inProgress');
  }

  private async upload(mode: PatrolUploadMode, isEnd = false): Promise<void> {
    const run = { mode };
    this.run = run;
    const isLost = () => this.run !== run;
    try {
      await this.kiosk.refreshTokenMeth();
      const work = async () => {
        await this.send({ mode, isEnd, isLost, cap: await this.capOf(mode) });
        if (!isLost()) await this.pruning.prune();
      };
      // All windows hear of the network's return. Photos that one has sent and removed would be missing for the others.
      await inOneWindow(UPLOAD, () => firstValueFrom(race(work(), this.released)));
    } catch (failure) {
      console.error('Patrol upload', failure);
    }
    if (!isLost()) this.end();
  }

  /** Defects and reasons need the ids that the server gives to their patrols and check-ins. */
  private async send(run: UploadRun): Promise<void> {
    const begun = await this.lists.read();
    await this.sender.sendPatrols(begun, run);
    // The run stays with the patrol that was the last one, also when the next has begun meanwhile.
    const stored = { ...(await this.lists.read()), patroledRouteList: begun.patroledRouteList };
    const ends = await Promise.allSettled([
      this.sender.sendDefects(stored, run),
      this.sender.sendReasons(stored, run),
    ]);
    for (const end of ends) if (end.status === 'rejected') console.error('Patrol upload', end.reason);
  }

  private async capOf(mode: PatrolUploadMode): Promise<number> {
    const { cap } = COUNTING[mode];
    return cap ? this.store.parameter(cap) : Infinity;
  }

  /** The next run has the engine before anybody hears that this one is over. */
  private end(): void {
    this.run = undefined;
    const next = TURNS.find((mode) => this.waiting.has(mode));
    // A retry takes everything along.
    if (next === 'retry') this.waiting.clear();
    if (next) {
      this.waiting.delete(next);
      void this.upload(next);
    }
    this.messages.next({ type: 'retryUploadComplete', data: true });
  }
}
