import { PATROL, UNSENT_CHANGES } from './shared-keys';

/** The form of every value in the key-value database; several services read it without unwrapping. */
export interface StorageEntry<T = unknown> {
  /** When it was written, in milliseconds since 1970. */
  readonly db_timestamp: number;
  readonly data: T;
}

/** 7 days. */
export const expirationTime = 604_800_000;

export const entryOf = <T>(data: T): StorageEntry<T> => ({ db_timestamp: Date.now(), data });

/** When a stored value was written; 0 for one without the envelope. */
export function timestampOf(stored: unknown): number {
  return (stored as Partial<StorageEntry> | null | undefined)?.db_timestamp || 0;
}

/** Cached work orders and schedules can be loaded again; the queue of unsent changes and patrol data can't. */
export function isExpiringKey(key: string): boolean {
  if (key === UNSENT_CHANGES || key.includes(PATROL)) return false;
  return /workorder|schedule/i.test(key);
}

/** What was stored without the envelope is of unknown age, so it counts as expired. */
export function isExpired(stored: unknown, now: number): boolean {
  const timestamp = timestampOf(stored);
  return !timestamp || now - timestamp > expirationTime;
}
