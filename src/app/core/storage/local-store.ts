import type { KeyValueStore } from './key-value-store';

/** Keeps values as JSON text beside the small settings, under keys of its own. */
export class LocalStore implements KeyValueStore {
  readonly driver = 'localStorage';
  private readonly prefix: string;

  private constructor(name: string) {
    this.prefix = `${name}/`;
  }

  /** Fails where nothing can be kept: the web view refuses it, or there is no room left. */
  static async open(name: string): Promise<LocalStore> {
    const store = new LocalStore(name);
    await store.set('', '');
    await store.remove('');
    return store;
  }

  async get(key: string): Promise<unknown> {
    return this.read(key);
  }

  async set(key: string, value: unknown): Promise<void> {
    localStorage.setItem(this.prefix + key, JSON.stringify(value));
  }

  async remove(key: string, test?: (value: unknown) => boolean): Promise<void> {
    if (!test || test(this.read(key))) localStorage.removeItem(this.prefix + key);
  }

  async keys(): Promise<string[]> {
    return Object.keys(localStorage)
      .filter((key) => key.startsWith(this.prefix))
      .map((key) => key.slice(this.prefix.length));
  }

  async clear(): Promise<void> {
    for (const key of await this.keys()) localStorage.removeItem(this.prefix + key);
  }

  private read(key: string): unknown {
    const text = localStorage.getItem(this.prefix + key);
    return text === null ? undefined : JSON.parse(text);
  }
}
