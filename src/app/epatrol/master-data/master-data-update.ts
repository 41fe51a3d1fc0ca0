import { inject, Service, signal } from '@angular/core';
import { Router } from '@angular/router';
import { BehaviorSubject, filter, firstValueFrom, map, race, Subject } from 'rxjs';
import { type ApiError, NoAnswer } from '../../core/requests/api-error';
import { UserState } from '../../core/session/user-state';
import { Network } from '../../platform/network';
import { KioskSession } from '../kiosk/kiosk-session';
import { PatrolStore, type PatrolValues } from '../patrol-store';
import {
  changedGroups,
  type DownloadStep,
  FIRST_DOWNLOAD,
  sameStamps,
  type Stamps,
  stepsFor,
} from './changed-groups';
import { MasterDataRequests } from './master-data-requests';
import { type Downloaded, MasterDataSteps } from './master-data-steps';

export interface PatrolDataMessage {
  readonly type: 'isUpdate' | 'lastVersion' | 'updating' | 'updateEpatrolData' | 'updateError';
  /** With "updating" the progress so far, with "isUpdate" what it counts up to; else true. */
  readonly data: number | true;
  /** With "updateError". */
  readonly errCode?: string;
  /** With "updateError": the guard wanted the download that has failed. */
  readonly isAsked?: boolean;
}

/**
 * One run at a time holds the service. One that is "held" waits for the Start Patrol page: for the guard's answer, or
 * until the notice of its end is closed. Patrols wait for a download that is "awaited": the first one of a device, or one
 * that the guard wants.
 */
type Phase = 'idle' | 'checking' | 'held' | 'downloading' | 'awaited';

/** What the progress counts up to. The last part comes with the end of the download. */
const PROGRESS_TOTAL = 20;

/** Keeps the master data on the device as the server has them. */
@Service()
export class MasterDataUpdate {
  private readonly store = inject(PatrolStore);
  private readonly requests = inject(MasterDataRequests);
  private readonly steps = inject(MasterDataSteps);
  private readonly session = inject(KioskSession);
  private readonly network = inject(Network);
  private readonly router = inject(Router);

  private readonly phase = signal<Phase>('idle');
  /** Names the run that holds the service. What an ended one still brings counts for nothing. */
  private run?: object;
  private progress = 0;
  /** The stamps last read from the server, and the day of that. */
  private served?: Stamps;
  private servedOn = '';
  /** What a download has brought before it ended. The next one goes on from there while the server has nothing newer. */
  private begun?: {
    readonly stamps?: Stamps;
    readonly download: Downloaded;
    readonly taken: Map<DownloadStep, number>;
  };
  /** The day on which the device last had all that the server has. */
  private currentOn = '';
  /** What is being stored, until the screens have heard of it. */
  private storing = Promise.resolve();

  /** A patrol is being started from what the device holds: until that is over, nothing newer is stored. */
  readonly isStarting = new BehaviorSubject(false);
  readonly messages = new Subject<PatrolDataMessage>();
  /** What failed last, and is done again by the Retry button. */
  downloadErrorType: 'check' | 'download' = 'download';

  constructor() {
    // The next user has rights, and therefore stamps, of their own.
    inject(UserState).forgotten.subscribe(() => {
      this.served = undefined;
      this.begun = undefined;
      this.currentOn = '';
      this.endDownloadProgress();
    });
  }

  get isDownloadProcessing(): boolean {
    return this.phase() !== 'idle';
  }

  get inChecking(): boolean {
    return this.phase() === 'checking';
  }

  get inDownloading(): boolean {
    return this.phase() === 'downloading' || this.isAwaited;
  }

  get isAwaited(): boolean {
    return this.phase() === 'awaited';
  }

  /** Whether the device has had all that the server has since the day began. */
  isOfToday(): boolean {
    return this.currentOn === new Date().toDateString();
  }

  /** A start waits for it, so that it never mixes old data with new ones. */
  async whenStored(): Promise<void> {
    await this.storing;
  }

  /** The first download, for a device without master data or with another user's. */
  downloadAllFirst(isAsked = false): Promise<void> {
    const work = async (run: object) => {
      await this.readStamps(run);
      await this.fetch(FIRST_DOWNLOAD, run);
    };
    return this.hold('awaited', work, isAsked);
  }

  /** Automatically, what has changed is fetched at once; else the Start Patrol page asks the guard. */
  async checkUpdate(automatic = false): Promise<void> {
    if (this.isDownloadProcessing || !this.network.online()) return;
    await this.hold('checking', async (run) => {
      await this.arrival(run, this.session.refreshTokenMeth());
      const stored = await this.during(run, this.storedStamps());
      await this.readStamps(run);
      const isChanged = !sameStamps(stored, this.served);
      if (!isChanged) this.currentOn = this.servedOn;
      if (automatic ? !isChanged : !this.isOnStartPage()) return this.endDownloadProgress();
      this.phase.set('held');
      if (automatic) void this.download(false);
      else if (isChanged) this.messages.next({ type: 'isUpdate', data: PROGRESS_TOTAL });
      else this.messages.next({ type: 'lastVersion', data: true });
    });
  }

  /** The guard wants what has changed; everything while the server's stamps have never been read. */
  startDownloadUpdate(): Promise<void> {
    return this.download(true);
  }

  private async download(isAsked: boolean): Promise<void> {
    if (await this.store.get('onPatrol')) return;
    if (this.inChecking || this.inDownloading) return;
    const { served } = this;
    if (!served) return this.downloadAllFirst(isAsked);
    const work = async (run: object) => {
      this.sendUpdateProgress(1);
      const stored = await this.during(run, this.storedStamps());
      await this.fetch(stepsFor(changedGroups(stored, served)), run);
    };
    await this.hold(isAsked ? 'awaited' : 'downloading', work, isAsked);
  }

  endDownloadProgress(): void {
    this.run = undefined;
    this.progress = 0;
    this.phase.set('idle');
  }

  /** Frees a run that waits for the Start Patrol page when that has been left without an answer. */
  releaseHeld(): void {
    if (this.phase() === 'held') this.endDownloadProgress();
  }

  /** Claims the service at once and works. A failure ends the run and is told; nothing rejects. */
  private async hold(
    phase: 'checking' | 'downloading' | 'awaited',
    work: (run: object) => Promise<void>,
    isAsked = false,
  ): Promise<void> {
    const run = {};
    this.downloadErrorType = phase === 'checking' ? 'check' : 'download';
    this.run = run;
    this.progress = 0;
    this.phase.set(phase);
    try {
      await work(run);
    } catch (failure) {
      if (this.run === run) this.downloadError(failure, isAsked);
    }
  }

  private async during<T>(run: object, work: Promise<T>): Promise<T> {
    const result = await work;
    if (this.run !== run) throw new Error('This run has ended');
    return result;
  }

  /** The same for what the server sends: a patrol may wait for it, but not once the network is gone. */
  private arrival<T>(run: object, work: Promise<T>): Promise<T> {
    const networkLost = this.network.changes.pipe(
      filter((online) => !online),
      map((): never => {
        throw new NoAnswer('The network is gone');
      }),
    );
    return this.during(run, firstValueFrom(race(work, networkLost)));
  }

  private async fetch(steps: readonly DownloadStep[], run: object): Promise<void> {
    if (!this.begun || !sameStamps(this.begun.stamps, this.served))
      this.begun = { stamps: this.served, download: {}, taken: new Map() };
    const { download, taken } = this.begun;
    // What is under way when the run ends still arrives, and is kept, too.
    const take = async (step: DownloadStep) => {
      const progress = await this.steps.take(step, download);
      taken.set(step, progress);
      return progress;
    };
    for (const step of steps) {
      const progress = taken.get(step) ?? (await this.arrival(run, take(step)));
      // A right that was withdrawn is gone at once, whatever becomes of the rest.
      if (step === 'downloadAclBuilding' && !this.isStarting.value)
        await this.during(run, this.store.set('acl-building', download['acl-building'] ?? []));
      this.sendUpdateProgress(progress);
    }
    while (this.isStarting.value)
      await this.during(run, firstValueFrom(this.isStarting.pipe(filter((isStarting) => !isStarting))));
    const stored = this.setDownloadIndb(download, run);
    this.storing = stored.catch(() => undefined);
    await stored;
  }

  /** The stamps go last: without them, the next check makes good what an interrupted run has left out. */
  private async setDownloadIndb(download: Downloaded, run: object): Promise<void> {
    const { checkPatrolMaster, checkSystemParam } = this.served ?? {};
    const values = Object.entries({ ...download, checkSystemParam, checkPatrolMaster });
    for (const [name, value] of values)
      // A parameter without a value leaves the device's own in force.
      if (value) await this.during(run, this.store.set(name as keyof PatrolValues, value as never));
    this.begun = undefined;
    this.currentOn = this.servedOn;
    // There its notice says so first, and ends the run when it is closed.
    if (this.isOnStartPage()) this.phase.set('held');
    else this.endDownloadProgress();
    await new Promise((resolve) => setTimeout(resolve));
    this.messages.next({ type: 'updateEpatrolData', data: true });
  }

  private downloadError(failure: unknown, isAsked: boolean): void {
    console.error('Patrol master data', failure);
    this.endDownloadProgress();
    const { code, message } = failure as Partial<ApiError>;
    this.messages.next({ type: 'updateError', data: true, errCode: code ?? message, isAsked });
  }

  private sendUpdateProgress(steps: number): void {
    this.progress += steps;
    this.messages.next({ type: 'updating', data: this.progress });
  }

  private async readStamps(run: object): Promise<void> {
    this.served = await this.arrival(run, this.downloadCheckTime());
    this.servedOn = new Date().toDateString();
  }

  private async downloadCheckTime(): Promise<Stamps> {
    const [checkPatrolMaster, checkSystemParam] = await Promise.all([
      this.requests.checkPatrolMaster(),
      this.requests.checkSystemParam(),
    ]);
    return { checkPatrolMaster, checkSystemParam };
  }

  private async storedStamps(): Promise<Stamps> {
    return {
      checkPatrolMaster: await this.store.get('checkPatrolMaster'),
      checkSystemParam: await this.store.get('checkSystemParam'),
    };
  }

  private isOnStartPage(): boolean {
    return this.router.url.includes('/admin/startPatrol');
  }
}
