import { computed, inject, Service, signal } from '@angular/core';
import { endsSession } from '../../../core/requests/api-error';
import { ServerCode } from '../../../core/requests/server-code';
import { isSharedDevice } from '../../../core/session/shared-device';
import { Network } from '../../../platform/network';
import { EpatrolService } from '../../epatrol.service';
import type { PatrolDataMessage } from '../../master-data/master-data-update';
import { PatrolStore } from '../../patrol-store';
import { PatrolRoutes } from '../scheduled/patrol-routes';
import type { UpdateNotice } from './update-notices';

/** What the Start Patrol page shows and asks about the master data. */
@Service({ autoProvided: false })
export class DataUpdate {
  private readonly patrols = inject(EpatrolService);
  private readonly store = inject(PatrolStore);
  private readonly network = inject(Network);
  private readonly routes = inject(PatrolRoutes);

  /** The server has newer data. */
  readonly isUpdate = signal(false);
  readonly isDownloading = computed(() => this.patrols.inDownloading);
  /** Nothing can be started before the download has ended. */
  readonly isAwaited = computed(() => this.patrols.isAwaited);
  readonly inProgressValue = signal(0);
  readonly inProgressTotalValue = signal(20);
  /** The guard waits for the answer to a check. */
  readonly isOprUpdate = signal(false);
  readonly notice = signal<UpdateNotice | undefined>(undefined);
  /** Of the patrol that must end first. */
  readonly startRouteName = signal('');

  private check?: Promise<void>;

  /** Fetches the first data of a device. Later the page's own check only marks the update button. */
  async enter(): Promise<void> {
    this.patrols.releaseHeld();
    const isFirst = !(await this.store.get('checkPatrolMaster'));
    if (this.patrols.isDownloadProcessing) return;
    this.isUpdate.set(false);
    if (!isFirst) this.checkUpdate();
    else if (this.network.online()) await this.patrols.startDownloadUpdate();
  }

  leave(): void {
    this.patrols.releaseHeld();
    this.close();
  }

  close(): void {
    this.notice.set(undefined);
    this.isOprUpdate.set(false);
  }

  /** The guard wants the data to be up to date. */
  dataUpdateClick(): void {
    if (!this.network.online()) return this.notice.set('offline');
    if (this.isDownloading()) return;
    this.patrols.releaseHeld();
    if (this.isUpdate()) return this.notice.set('newData');
    if (!this.check && this.patrols.isDownloadProcessing) return;
    this.isOprUpdate.set(true);
    this.checkUpdate();
  }

  /** Whoever is starting a patrol doesn't have to read what became of a download that nobody has asked for. */
  hear({ type, data, errCode = '', ...message }: PatrolDataMessage, isStarting = false): void {
    const isAsked = this.isOprUpdate() || message.isAsked;
    this.isOprUpdate.set(false);
    switch (type) {
      case 'isUpdate':
        this.isUpdate.set(true);
        this.inProgressTotalValue.set(Number(data));
        return isAsked ? this.notice.set('newData') : this.patrols.endDownloadProgress();
      case 'lastVersion':
        this.isUpdate.set(false);
        return isAsked ? this.notice.set('latest') : this.patrols.endDownloadProgress();
      case 'updating':
        // Why nothing can be started stays until the guard has read it.
        if (this.notice() !== 'updating') this.notice.set(undefined);
        return this.inProgressValue.set(Number(data));
      case 'updateEpatrolData':
        this.isUpdate.set(false);
        return isStarting ? this.patrols.endDownloadProgress() : this.notice.set('completed');
      case 'updateError':
        if (!isAsked && (isStarting || errCode === ServerCode.None) && this.canWait()) {
          if (this.patrols.downloadErrorType === 'download') this.isUpdate.set(true);
          // Patrols can start again.
          if (this.notice() === 'updating') this.notice.set(undefined);
          return;
        }
        if (!endsSession({ code: errCode })) return this.notice.set('failed');
        // An expired session has a dialog of its own, but not where guards share the device.
        return this.notice.set(isSharedDevice() ? 'expired' : undefined);
    }
  }

  /** Newer data that nobody has asked for: patrols run on what the device has, and need no network. */
  private canWait(): boolean {
    return this.patrols.downloadErrorType === 'check' || !!this.routes.updateTime();
  }

  async confirm(): Promise<void> {
    const notice = this.notice();
    this.notice.set(undefined);
    if (notice === 'newData') await this.download();
    else if (notice === 'failed') await this.retry();
    else if (notice === 'latest' || notice === 'completed') this.patrols.endDownloadProgress();
  }

  cancel(): void {
    if (this.notice() === 'newData') this.patrols.endDownloadProgress();
    this.notice.set(undefined);
  }

  private checkUpdate(): void {
    this.check ??= this.patrols.checkUpdate().finally(() => {
      this.check = undefined;
      this.isOprUpdate.set(false);
    });
  }

  private async download(): Promise<void> {
    const running = await this.store.get('onPatrol');
    if (running) {
      this.patrols.endDownloadProgress();
      this.startRouteName.set(running.routeName);
      return this.notice.set('running');
    }
    this.isUpdate.set(false);
    this.inProgressValue.set(0);
    await this.patrols.startDownloadUpdate();
  }

  private async retry(): Promise<void> {
    this.isUpdate.set(false);
    if (this.patrols.downloadErrorType === 'download') await this.patrols.startDownloadUpdate();
    else this.dataUpdateClick();
  }
}
