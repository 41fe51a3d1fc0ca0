import { Injectable } from '@angular/core';

/** Short texts by key. A value that isn't a text is kept as JSON. */
abstract class SettingsStore {
  protected abstract readonly storage: Storage;

  get(key: string): string | null {
    return this.storage.getItem(key);
  }

  set(key: string, value: string): void {
    this.storage.setItem(key, value);
  }

  /** The record kept under the key; null when there is none or it can't be read. */
  getRecord<T>(key: string): T | null {
    try {
      return JSON.parse(this.storage.getItem(key) ?? 'null') as T | null;
    } catch {
      return null;
    }
  }

  setRecord(key: string, value: unknown): void {
    this.storage.setItem(key, JSON.stringify(value));
  }

  remove(key: string): void {
    this.storage.removeItem(key);
  }
}

/** Settings that outlive the app's run. */
@Injectable({ providedIn: 'root' })
export class LocalSettings extends SettingsStore {
  protected readonly storage = localStorage;
}

/** Notes for the present run, gone when the app closes. */
@Injectable({ providedIn: 'root' })
export class SessionSettings extends SettingsStore {
  protected readonly storage = sessionStorage;
}
