import type { Page } from '@playwright/test';

/**
 * Writes into the app's key-value database, as a visit before this one would have. The page must have opened the app
 * before; what is on screen learns of it with its next reading.
 */
export async function store(page: Page, values: Readonly<Record<string, unknown>>): Promise<void> {
  await page.evaluate(async (values) => {
    const database = await new Promise<IDBDatabase>((resolve, reject) => {
      const request = indexedDB.open('__ovkdb');
      request.onsuccess = () => resolve(request.result);
      request.onerror = () => reject(request.error);
    });
    const transaction = database.transaction('entries', 'readwrite');
    for (const [key, data] of Object.entries(values)) {
      transaction.objectStore('entries').put({ db_timestamp: Date.now(), data }, key);
    }
    await new Promise((resolve) => (transaction.oncomplete = resolve));
    database.close();
  }, values);
}

/** What the app's key-value database holds under the keys that begin so, without its envelopes. */
export function storedRecords(page: Page, beginning: string): Promise<Record<string, unknown>> {
  return page.evaluate(async (beginning) => {
    const answer = <T>(request: IDBRequest<T>) =>
      new Promise<T>((resolve, reject) => {
        request.onsuccess = () => resolve(request.result);
        request.onerror = () => reject(request.error);
      });
    const database = await answer(indexedDB.open('__ovkdb'));
    const range = IDBKeyRange.bound(beginning, `${beginning}\uffff`);
    const entries = database.transaction('entries').objectStore('entries');
    const [keys, values] = await Promise.all([
      answer(entries.getAllKeys(range)),
      answer(entries.getAll(range)),
    ]);
    database.close();
    return Object.fromEntries(keys.map((key, index) => [key, values[index].data]));
  }, beginning);
}

/** The device has no room for the next value under this key. */
export async function refuseNextValue(page: Page, key: string): Promise<void> {
  await page.evaluate((refused) => {
    const { put } = IDBObjectStore.prototype;
    IDBObjectStore.prototype.put = function (value, key) {
      if (key !== refused) return put.call(this, value, key);
      IDBObjectStore.prototype.put = put;
      throw new DOMException('The quota has been exceeded.', 'QuotaExceededError');
    };
  }, key);
}
