import { inOneWindow } from './window-lock';

/** Runs the work given for one key one after another, whatever window asks; work for different keys runs side by side. */
export class KeyedLock {
  private readonly last = new Map<string, Promise<unknown>>();

  run<T>(key: string, work: () => Promise<T>): Promise<T> {
    const before = this.last.get(key) ?? Promise.resolve();
    const result = before.then(() => inOneWindow(key, work));
    const settled = result.catch(() => undefined);
    this.last.set(key, settled);
    void settled.then(() => {
      if (this.last.get(key) === settled) this.last.delete(key);
    });
    return result;
  }
}
