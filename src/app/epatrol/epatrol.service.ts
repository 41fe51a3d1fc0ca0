import { inject, Service } from '@angular/core';
import { CustomStorage } from '../core/storage/custom-storage';
import type { StorageEntry } from '../core/storage/storage-entry';

/** The patrol's master data and its stored records. */
@Service()
export class EpatrolService {
  private readonly storage = inject(CustomStorage);

  /** A tag was read: the next master-data check only clears the flag. */
  isNfcEvent = false;

  get<T>(key: string): Promise<StorageEntry<T> | undefined> {
    return this.storage.getEntry(key);
  }

  set<T>(key: string, value: T): Promise<T | undefined> {
    return this.storage.set(key, value);
  }

  async initDownloadOrUpdate(): Promise<void> {
    this.isNfcEvent = false;
  }
}
