import type { KeyValueStore } from './key-value-store';

const ENTRIES = 'entries';

export class IndexedStore implements KeyValueStore {
  readonly driver = 'indexedDB';

  private constructor(
    private readonly name: string,
    private database: IDBDatabase,
  ) {}

  static async open(name: string): Promise<IndexedStore> {
    return new IndexedStore(name, await openDatabase(name));
  }

  get(key: string): Promise<unknown> {
    return this.read((entries) => entries.get(key));
  }

  async keys(): Promise<string[]> {
    return (await this.read((entries) => entries.getAllKeys())).map(String);
  }

  set(key: string, value: unknown): Promise<void> {
    return this.write((entries) => entries.put(value, key));
  }

  remove(key: string, test?: (value: unknown) => boolean): Promise<void> {
    return this.write((entries) => {
      if (!test) return void entries.delete(key);
      const stored = entries.get(key);
      stored.onsuccess = () => {
        if (test(stored.result)) entries.delete(key);
      };
    });
  }

  clear(): Promise<void> {
    return this.write((entries) => entries.clear());
  }

  private async read<T>(ask: (entries: IDBObjectStore) => IDBRequest<T>): Promise<T> {
    const transaction = await this.begin('readonly');
    const request = ask(transaction.objectStore(ENTRIES));
    await finished(transaction);
    return request.result;
  }

  private async write(change: (entries: IDBObjectStore) => unknown): Promise<void> {
    const transaction = await this.begin('readwrite');
    change(transaction.objectStore(ENTRIES));
    await finished(transaction);
  }

  private async begin(mode: IDBTransactionMode): Promise<IDBTransaction> {
    try {
      return this.database.transaction(ENTRIES, mode);
    } catch {
      // iOS drops the connection while the app is in the background.
      this.database = await openDatabase(this.name);
      return this.database.transaction(ENTRIES, mode);
    }
  }
}

function openDatabase(name: string): Promise<IDBDatabase> {
  return new Promise((resolve, reject) => {
    const request = indexedDB.open(name, 1);
    request.onupgradeneeded = () => request.result.createObjectStore(ENTRIES);
    request.onsuccess = () => resolve(request.result);
    request.onerror = () => reject(request.error);
  });
}

/** A write counts once its transaction is complete, not when its request has succeeded. */
function finished(transaction: IDBTransaction): Promise<void> {
  return new Promise((resolve, reject) => {
    transaction.oncomplete = () => resolve();
    transaction.onabort = () => reject(transaction.error);
    transaction.onerror = () => reject(transaction.error);
  });
}
