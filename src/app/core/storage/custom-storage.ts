import { inject, Service } from '@angular/core';
import { Router } from '@angular/router';
import { AppLifecycle } from '../../platform/app-lifecycle';
import { type KeyValueStore, openKeyValueStore } from './key-value-store';
import { KeyedLock } from './keyed-lock';
import { entryOf, isExpired, isExpiringKey, type StorageEntry, timestampOf } from './storage-entry';

/** The business data that the device keeps between runs. What is asked for while the database opens waits for it. */
@Service()
export class CustomStorage {
  private readonly router = inject(Router);
  private readonly lifecycle = inject(AppLifecycle);
  private readonly opening = this.open();
  private readonly lock = new KeyedLock();
  private store?: KeyValueStore;

  async get<T>(key: string): Promise<T | undefined> {
    const stored = await (await this.opening)?.get(String(key));
    return (timestampOf(stored) ? (stored as StorageEntry).data : stored) as T | undefined;
  }

  /** The value as it is stored, envelope included. */
  async getEntry<T>(key: string): Promise<StorageEntry<T> | undefined> {
    return (await (await this.opening)?.get(String(key))) as StorageEntry<T> | undefined;
  }

  async getTimestamp(key: string): Promise<number | null> {
    return timestampOf(await this.getEntry(key)) || null;
  }

  /** For what can be fetched again: without a database nothing is stored, and nothing rejects. */
  async set<T>(key: string, data: T): Promise<T | undefined> {
    const store = await this.opening;
    if (!store) return undefined;
    await store.set(String(key), entryOf(data));
    return data;
  }

  /** For what must not get lost: writes without reading, in turn with `change`, and rejects when it isn't stored. */
  keep<T>(key: string, data: T): Promise<T> {
    return this.lock.run(key, () => this.write(key, data));
  }

  /**
   * Reads a value, edits it and writes the result, one change of a key after another: the way to change a list that
   * several places change. Answers what was written; when that fails it rejects and the old value stays.
   */
  change<T>(key: string, edit: (stored: T | undefined) => T | Promise<T>): Promise<T> {
    return this.lock.run(key, async () => this.write(key, await edit(await this.get<T>(key))));
  }

  /** With a time in milliseconds only what was written before it. */
  async remove(key: string, { before }: { before?: number } = {}): Promise<void> {
    const isOlder = before === undefined ? undefined : (stored: unknown) => timestampOf(stored) < before;
    await (await this.opening)?.remove(String(key), isOlder);
  }

  async keys(): Promise<string[] | undefined> {
    return (await this.opening)?.keys();
  }

  async clear(): Promise<void> {
    await (await this.opening)?.clear();
  }

  getDriver(): string | undefined {
    return this.store?.driver;
  }

  /** Drops the cached work orders and schedules that are more than 7 days old. */
  async clearCache(): Promise<void> {
    const store = await this.opening;
    const keys = (await store?.keys()) ?? [];
    const now = Date.now();
    for (const key of keys.filter(isExpiringKey))
      store
        ?.remove(key, (stored) => isExpired(stored, now))
        .catch((error: unknown) => console.error('Expiry of', key, error));
  }

  private async write<T>(key: string, data: T): Promise<T> {
    if (!(await this.opening)) throw new Error('The key-value database is not available');
    await this.set(key, data);
    return data;
  }

  private async open(): Promise<KeyValueStore | undefined> {
    try {
      this.store = await openKeyValueStore('__ovkdb');
      console.info('Key-value database open:', this.store.driver);
    } catch (error) {
      console.error('Key-value database not available', error);
      void this.router.navigateByUrl('/generalError/killApp');
      return undefined;
    }
    this.lifecycle.resumed.subscribe(() => void this.clearCache());
    void this.clearCache();
    return this.store;
  }
}
