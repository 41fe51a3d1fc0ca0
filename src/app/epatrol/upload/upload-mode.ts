import type { PatrolSystemParam } from '../master-data/master-data';
import type { UploadAttempts } from '../patrol-data';

/** What a run is for: the running patrol, what ended ones have left, or everything, because the user asked for it. */
export type PatrolUploadMode = 'inProgress' | 'completed' | 'retry';

interface Counting {
  /** Raised by a failure. */
  readonly counter: keyof UploadAttempts;
  /** Back to 0 with a success. */
  readonly reset: keyof UploadAttempts;
  /** From this many failures on, an item is passed over; without a cap never. */
  readonly cap?: PatrolSystemParam;
}

export const COUNTING: Readonly<Record<PatrolUploadMode, Counting>> = {
  inProgress: { counter: 'inUploadNum', reset: 'inUploadNum', cap: 'UploadInProgressPatrolThreshold' },
  completed: { counter: 'allUploadNum', reset: 'allUploadNum', cap: 'UploadEndPatrolThreshold' },
  retry: { counter: 'retryNum', reset: 'inUploadNum' },
};

/** The counters of an item after another attempt. */
export function countedAttempt(
  before: UploadAttempts | undefined,
  mode: PatrolUploadMode,
  isSuccess: boolean,
): UploadAttempts {
  const { counter, reset } = COUNTING[mode];
  return isSuccess ? { [reset]: 0 } : { [counter]: (before?.[counter] ?? 0) + 1 };
}

/** The entry of each item by its id. */
export const entriesBy = <Entry, Key extends keyof Entry>(
  key: Key,
  entries: readonly Entry[],
): ReadonlyMap<Entry[Key], Entry> => new Map(entries.map((entry) => [entry[key], entry]));

/** The entries with those of some items changed, or added where there was none. */
export function withEntries<Entry, Key extends keyof Entry>(
  key: Key,
  entries: readonly Entry[],
  changed: readonly Entry[],
): Entry[] {
  return [...new Map([...entries, ...changed].map((entry) => [entry[key], entry])).values()];
}
