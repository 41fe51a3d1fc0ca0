import { inject, Service, signal } from '@angular/core';
import { Subject } from 'rxjs';
import { UserService } from '../../core/session/user.service';
import { CustomStorage } from '../../core/storage/custom-storage';
import { KeyedLock } from '../../core/storage/keyed-lock';
import type { StorageEntry } from '../../core/storage/storage-entry';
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
  private readonly current = signal<{ id: string; download?: StockTakeDownload }>({ id: '' });
  private readonly turns = new KeyedLock();

  /** The id of a stock take that has come to this device or left it. */
  readonly changes = new Subject<string>();

  constructor() {
    this.otherWindows.onmessage = async ({ data: id }: MessageEvent<string>) => {
      const before = this.opened(id);
      if (before && !(await this.open(id, true))) this.changes.next(id);
    };
  }

  /** The stock take that the user has opened, with every count as soon as it is stored. */
  opened(id: string): StockTakeDownload | undefined {
    const { id: openedId, download } = this.current();
    return openedId === id ? download : undefined;
  }

  /** Reads thousands of lines, once: they stay at hand until another stock take is opened. */
  open(id: string, isStale = false): Promise<StockTakeDownload | undefined> {
    return this.inTurn(async () => {
      if (isStale || !this.opened(id)) this.current.set({ id, download: (await this.entry(id))?.data });
      return this.opened(id);
    });
  }

  /** The lines as they are stored, with the time of the last change. */
  async entry(id: string): Promise<StorageEntry<StockTakeDownload> | undefined> {
    const entry = await this.storage.getEntry<StockTakeDownload>(LINES + id);
    return isComplete(entry?.data) ? entry : undefined;
  }

  /** The header of a stock take that is here. */
  async header(id: string): Promise<StockTakeHeader | undefined> {
    const isHere = !!this.opened(id) || !!(await this.entry(id));
    return isHere ? this.storage.get(HEADER + id) : undefined;
  }

  async headers(): Promise<StockTakeHeader[]> {
    const keys = ((await this.storage.keys()) ?? []).filter((key) => key.startsWith(HEADER));
    const headers = await Promise.all(keys.map((key) => this.header(key.slice(HEADER.length))));
    return headers.filter((header) => header !== undefined);
  }

  /** The header first: a stock take without it could not be found offline. */
  async add(id: string, header: StockTakeHeader, download: StockTakeDownload): Promise<void> {
    // In another window the user may have begun to count.
    if (!(await this.entry(id))) {
      await this.photos.clear(id);
      await this.storage.keep(HEADER + id, header);
      await this.storage.keep(LINES + id, download);
    }
    this.changes.next(id);
  }

  /** One write, and nothing is read. Rejects when the count could not be stored; nothing shows it then. */
  count(id: string, { stItemID }: StockTakeItemRecord, phyCount: number, reason: string): Promise<void> {
    return this.inTurn(async () => {
      const download = this.opened(id);
      if (!download) throw new Error('The stock take is no longer on this device');
      const { aamId } = this.user.currentUserInfo;
      const counted = { phyCount, reason, stockTakeFlag: true, lastUpdatedBy: aamId };
      const content = download.content.map((line) =>
        line.stItemID === stItemID ? { ...line, ...counted } : line,
      );
      const changed = { ...download, content };
      await this.storage.keep(LINES + id, changed);
      this.current.set({ id, download: changed });
      this.otherWindows.postMessage(id);
    });
  }

  /** Rejects when it is still there. */
  async discard(id: string): Promise<void> {
    await this.inTurn(async () => {
      await this.storage.remove(LINES + id);
      if (this.current().id === id) this.current.set({ id });
      this.otherWindows.postMessage(id);
    });
    // Without the lines, what else may stay behind counts as nothing.
    const rest = [this.photos.clear(id), this.storage.remove(HEADER + id)];
    await Promise.all(rest).catch((error: unknown) => console.error('Left behind of stock take', id, error));
    this.changes.next(id);
  }

  /** Of these, whatever is here, incomplete downloads too. */
  async discardAll(ids: readonly string[]): Promise<void> {
    const keys = new Set(await this.storage.keys());
    for (const id of ids) if (keys.has(LINES + id) || keys.has(HEADER + id)) await this.discard(id);
  }

  /** A count writes all lines: one that began before the last was stored would undo it. */
  private inTurn<T>(work: () => Promise<T>): Promise<T> {
    return this.turns.run(LINES, work);
  }
}
