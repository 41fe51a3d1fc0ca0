import { computed, inject, Service, type Signal, signal } from '@angular/core';
import { Router } from '@angular/router';
import { TranslateService } from '@ngx-translate/core';
import { CustomDialogService } from '../../core/dialog/custom-dialog.service';
import { InitDataService } from '../../core/pages/init-data.service';
import { answerOf } from '../../core/requests/answer-of';
import { type ApiError, endsSession, isUnanswered } from '../../core/requests/api-error';
import { LatestRequest } from '../../core/requests/latest-request';
import { ServerCode } from '../../core/requests/server-code';
import { isSessionRefused } from '../../core/session/refused-session';
import { UserService } from '../../core/session/user.service';
import { STOCK_TAKES } from './arrival';
import { INACTIVE, LineDownload } from './line-download';
import type { StockTakeImages, UploadResult } from './stock-take';
import { StockTakePhotos } from './stock-take-photos';
import { StockTakeService } from './stock-take.service';
import { StoredStockTakes } from './stored-stock-takes';

export type Outcome = 'downloaded' | 'noNetwork' | 'failed' | 'inactive';

/** A download or an upload: under way, or ended in a way that the user hasn't been told of yet. */
export interface Transfer {
  readonly kind: 'download' | 'upload';
  /** Lines that have come, and how many there are once that is known. */
  readonly now?: number;
  readonly total?: number;
  readonly outcome?: Outcome;
  /** Why it failed. */
  readonly code?: string;
}

interface RunningDownload {
  readonly lines: LineDownload;
  readonly request: LatestRequest;
}

const DONE = 'SUCCESS';

/** Brings stock takes to this device and back to the server, one transfer for each, whatever page is shown. */
@Service()
export class StockTakeTransfers {
  private readonly service = inject(StockTakeService);
  private readonly stored = inject(StoredStockTakes);
  private readonly photos = inject(StockTakePhotos);
  private readonly user = inject(UserService);
  private readonly dialogs = inject(CustomDialogService);
  private readonly router = inject(Router);
  private readonly translate = inject(TranslateService);
  private readonly all = signal<ReadonlyMap<string, Transfer>>(new Map());
  private readonly downloads = new Map<string, RunningDownload>();
  private readonly downloading = this.idsOf(
    ({ kind, outcome }) => kind === 'download' && outcome !== 'inactive',
  );
  private readonly failedDownloads = this.idsOf(
    ({ kind, outcome }) => kind === 'download' && (outcome === 'failed' || outcome === 'noNetwork'),
  );
  private readonly uploading = this.idsOf(({ kind, outcome }) => kind === 'upload' && !outcome);

  constructor() {
    inject(InitDataService).userLeft.subscribe(() => {
      for (const [id, { kind, outcome }] of this.all()) if (kind === 'download' || outcome) this.end(id);
    });
  }

  of(id: string): Transfer | undefined {
    return this.all().get(id);
  }

  /** Also after a failure, until the user gives up. */
  isDownloading(id: string): boolean {
    return this.downloading().includes(id);
  }

  /** It waits for the user to go on or to give up. */
  hasFailed(id: string): boolean {
    return this.failedDownloads().includes(id);
  }

  isUploading(id: string): boolean {
    return this.uploading().includes(id);
  }

  download(id: string): void {
    if (this.of(id)) return;
    const lines = new LineDownload(id, this.service, this.user.currentUserInfo.aamId);
    this.downloads.set(id, { lines, request: new LatestRequest() });
    void this.goOn(id);
  }

  upload(id: string): void {
    if (this.of(id)) return;
    this.set(id, { kind: 'upload' });
    void this.send(id);
  }

  /** After a failure: a download goes on with the page that failed. */
  retry(id: string): void {
    if (this.downloads.has(id)) return void this.goOn(id);
    this.end(id);
    this.upload(id);
  }

  /** The user knows how it ended, or ends a download; what still comes of that counts for nothing. */
  end(id: string): void {
    const download = this.downloads.get(id);
    this.downloads.delete(id);
    download?.request.drop();
    this.set(id, undefined);
  }

  private async goOn(id: string): Promise<void> {
    const download = this.downloads.get(id)!;
    const { lines, request } = download;
    const isDropped = () => this.downloads.get(id) !== download;
    const show = (more?: Partial<Transfer>) =>
      this.set(id, { kind: 'download', now: lines.now, total: lines.total, ...more });
    try {
      let isLast: boolean | undefined;
      do {
        show();
        isLast = await answerOf(request.ask(lines.next()));
        if (isDropped()) return;
        // The wrapper has told the user.
        if (isLast === undefined) return this.end(id);
      } while (!isLast);
      const whole = lines.whole();
      if (!whole) return show({ outcome: 'failed', code: ServerCode.None });
      show();
      await this.stored.add(id, ...whole);
      if (isDropped()) return;
      this.downloads.delete(id);
      show({ outcome: 'downloaded' });
    } catch (failure) {
      if (isDropped()) return;
      if (isTold(failure)) return this.end(id);
      show(failed(failure));
    }
  }

  private async send(id: string): Promise<void> {
    try {
      const [entry, images] = await Promise.all([this.stored.entry(id), this.photos.of(id)]);
      if (!entry) return this.end(id);
      const ends = await Promise.allSettled([
        answerOf(this.service.uploadStItems(entry.data.content)),
        this.sendPhotos(id, images),
      ]);
      const failures = ends.map(failureOf);
      const failure = failures.find((each) => each && each !== 'told');
      if (failure) return await this.fail(id, failure as Failure);
      if (failures.includes('told')) return this.end(id);
      // What another window has added meanwhile isn't with the server yet.
      const { db_timestamp } = (await this.stored.entry(id)) ?? {};
      if (db_timestamp !== entry.db_timestamp || !(await this.photos.areSent(id))) return await this.send(id);
      await this.stored.discard(id);
      this.end(id);
      this.dialogs.showSnackbar('STOCKTAKE.TAKEUPLOADED', 'success', { duration: 1000 });
    } catch (error) {
      console.error('A stock take could not be uploaded', error);
      await this.fail(id, failed(error));
    }
  }

  /** The page of the stock take asks what to do next; elsewhere the user at least hears of it. */
  private async fail(id: string, failure: Failure): Promise<void> {
    this.set(id, { kind: 'upload', ...failure });
    if (this.router.url.startsWith(`${STOCK_TAKES}/stockTakeDetails`)) return;
    const header = await this.stored.header(id);
    const text = this.translate.instant('STOCKTAKE.UPLOAD_FAILED');
    this.dialogs.showSnackbar(`${header?.transNo ?? ''} ${text}`, 'failed');
  }

  private async sendPhotos(id: string, images: StockTakeImages): Promise<UploadEnd> {
    if (!images.images.length || images.isSent) return { status: DONE };
    const form = new FormData();
    for (const image of images.images)
      form.append('file', await this.photos.fileOf(image), `${Date.now()}.jpg`);
    for (const remark of images.remark) form.append('remark', remark);
    form.append('stockTakeID', id);
    const result = await answerOf(this.service.uploadImages(form));
    if (result?.status === DONE) await this.photos.markSent(id, images);
    return result;
  }

  /** Each page of lines changes `all`; a list of stock takes needn't be drawn again for that. */
  private idsOf(isMeant: (transfer: Transfer) => boolean): Signal<string[]> {
    return computed(() => [...this.all()].filter(([, transfer]) => isMeant(transfer)).map(([id]) => id), {
      equal: (before, after) => before.join() === after.join(),
    });
  }

  private set(id: string, transfer: Transfer | undefined): void {
    this.all.update((before) => {
      const all = new Map(before);
      if (transfer) all.set(id, transfer);
      else all.delete(id);
      return all;
    });
  }
}

/** Undefined when the wrapper has settled the request; null for an empty answer. */
type UploadEnd = UploadResult | null | undefined;
type Failure = Required<Pick<Transfer, 'outcome' | 'code'>>;

function failed(failure: unknown): Failure {
  // An error of the database has a number there.
  const { code: given } = failure as Partial<ApiError>;
  const code = typeof given === 'string' ? given : ServerCode.None;
  if (isUnanswered(failure)) return { outcome: 'noNetwork', code };
  return { outcome: code === INACTIVE ? 'inactive' : 'failed', code };
}

/**
 * Whether the user has been told that their session has ended. It may have been renewed while a long body went up with the
 * old token: then only that is refused, and nobody has heard of it.
 */
const isTold = (failure: unknown) => endsSession(failure as ApiError) && isSessionRefused();

/** How an upload has failed, if it has; "told" when the user knows already. */
function failureOf(end: PromiseSettledResult<UploadEnd>): Failure | 'told' | undefined {
  if (end.status === 'rejected') return isTold(end.reason) ? 'told' : failed(end.reason);
  if (end.value === undefined) return 'told';
  const { status, code = ServerCode.None } = end.value ?? {};
  return status === DONE ? undefined : { outcome: 'failed', code: status ?? code };
}
