import { inject, Service, signal } from '@angular/core';
import { Subject } from 'rxjs';
import { UserService } from '../../core/session/user.service';
import { CustomStorage } from '../../core/storage/custom-storage';
import {
  isComplete,
  type StockTakeDownload,
  type StockTakeHeader,
  type StockTakeItemRecord,
} from './stock-take';
import { StockTakePhotos } from './stock-take-photos';

const LINES = 'stokeTake-';
const HEADER = 'stokeTake-info-';

/**
 * The stock takes that can be counted on this device. Their records never expire: they go when the user discards them
 * or the server has them. One that lacks its header or any of its lines counts as none.
 */
@Service()
export class StoredStockTakes {
  private readonly storage = inject(CustomStorage);
  private readonly photos = inject(StockTakePhotos);
  private readonly user = inject(UserService);
  private readonly otherWindows = new BroadcastChannel('stock-take');
  private readonly current = signal<{ id: string; download: StockTakeDownload } | undefined>(undefined);

  /** The id of a stock take that has come to this device or left it. */
  readonly changes = new Subject<string>();

  constructor() {
    this.otherWindows.onmessage = ({ data: id }: MessageEvent<string>) => {
      if (id === this.current()?.id) void this.read(id);
    };
  }

  /** What `open` has found, with every count as soon as it is stored. */
  opened(id: string): StockTakeDownload | undefined {
    const current = this.current();
    return current?.id === id ? current.download : undefined;
  }

  /** Thousands of lines: they are read once and then kept at hand, until another stock take is opened. */
  async open(id: string): Promise<StockTakeDownload | undefined> {
    return this.opened(id) ?? this.read(id);
  }

  async has(id: string): Promise<boolean> {
    return !!this.opened(id) || isComplete(await this.storage.get<StockTakeDownload>(LINES + id));
  }

  header(id: string): Promise<StockTakeHeader | undefined> {
    return this.storage.get(HEADER + id);
  }

  async headers(): Promise<StockTakeHeader[]> {
    const keys = ((await this.storage.keys()) ?? []).filter((key) => key.startsWith(HEADER));
    const headers = await Promise.all(
      keys.map(async (key) => {
        const id = key.slice(HEADER.length);
        return (await this.has(id)) ? this.header(id) : undefined;
      }),
    );
    return headers.filter((header) => header !== undefined);
  }

  /** The header first: a stock take without it could not be found offline. */
  async add(id: string, header: StockTakeHeader, download: StockTakeDownload): Promise<void> {
    // Another window may have been quicker, and the user have begun to count there.
    if (!(await this.has(id))) {
      await this.photos.clear(id);
      await this.write(HEADER + id, header);
      await this.writeLines(id, download);
    }
    this.changes.next(id);
  }

  /** Rejects when the count could not be stored; nothing shows it then. */
  async count(
    id: string,
    { stItemID }: StockTakeItemRecord,
    phyCount: number,
    reason: string,
  ): Promise<void> {
    const download = await this.open(id);
    if (!download) throw new Error('The stock take is no longer on this device');
    const { aamId } = this.user.currentUserInfo;
    const counted = { phyCount, reason, stockTakeFlag: true, lastUpdatedBy: aamId };
    const content = download.content.map((line) =>
      line.stItemID === stItemID ? { ...line, ...counted } : line,
    );
    await this.writeLines(id, { ...download, content });
  }

  /** Rejects when it is still there. */
  async discard(id: string): Promise<void> {
    await this.storage.remove(LINES + id);
    if (this.current()?.id === id) this.current.set(undefined);
    this.otherWindows.postMessage(id);
    // Without the lines, what else may stay behind counts as nothing.
    const rest = [this.photos.clear(id), this.storage.remove(HEADER + id)];
    await Promise.all(rest).catch((error: unknown) => console.error('Left behind of stock take', id, error));
    this.changes.next(id);
  }

  private async read(id: string): Promise<StockTakeDownload | undefined> {
    const download = await this.storage.get<StockTakeDownload>(LINES + id);
    if (!download || !isComplete(download)) {
      if (this.current()?.id === id) this.current.set(undefined);
      return undefined;
    }
    this.current.set({ id, download });
    return download;
  }

  private async writeLines(id: string, download: StockTakeDownload): Promise<void> {
    await this.write(LINES + id, download);
    this.current.set({ id, download });
    this.otherWindows.postMessage(id);
  }

  private async write(key: string, data: unknown): Promise<void> {
    if (!(await this.storage.set(key, data))) throw new Error('The key-value database is not available');
  }
}
