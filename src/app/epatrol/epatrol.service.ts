import { inject, Service } from '@angular/core';
import { CodeTables } from '../core/session/code-tables';
import { CustomStorage } from '../core/storage/custom-storage';
import type { StorageEntry } from '../core/storage/storage-entry';
import { handleDefectTypeIcon } from '../defect-report/defect-type-icon';
import type { PatrolDefect, PatrolSite } from './patrol-records';

/** The patrol's master data and its stored records. */
@Service()
export class EpatrolService {
  private readonly storage = inject(CustomStorage);
  private readonly tables = inject(CodeTables);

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

  /** The icon of a defect's type; empty for a type that its table doesn't hold. */
  findDefectIcon(
    site: PatrolSite | undefined,
    type: string | undefined,
    { defectCategory }: Pick<PatrolDefect, 'defectCategory'>,
  ): string {
    if (!site || !type) return '';
    const general = site.city === 'HK' ? 'DEFECT_TYPE_NON_SAFETY' : 'DEFECT_TYPE_NON_SAFETY.PRC';
    const table = defectCategory.value === 'DEFECT_TYPE_SAFETY' ? defectCategory.value : general;
    const isKnown = this.tables.activeCodeDesc().some(({ code, value }) => code === table && value === type);
    return isKnown ? handleDefectTypeIcon(type) : '';
  }
}
