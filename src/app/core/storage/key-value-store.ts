import { IndexedStore } from './indexed-store';
import { LocalStore } from './local-store';

/** Where the key-value database keeps its values. */
export interface KeyValueStore {
  readonly driver: string;
  get(key: string): Promise<unknown>;
  set(key: string, value: unknown): Promise<void>;
  /** Removes the key; with a test only if its value passes, and no write comes between the two. */
  remove(key: string, test?: (value: unknown) => boolean): Promise<void>;
  keys(): Promise<string[]>;
  clear(): Promise<void>;
}

/** The indexed database, or, where the web view refuses one, the store of the small settings. */
export async function openKeyValueStore(name: string): Promise<KeyValueStore> {
  try {
    return await IndexedStore.open(name);
  } catch (error) {
    console.warn('No indexed database, using local storage', error);
    return LocalStore.open(name);
  }
}
