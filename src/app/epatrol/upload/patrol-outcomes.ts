import type { PatroledRoute, PatroledStatus, ServerId } from '../patrol-data';
import { countedAttempt, entriesBy, type PatrolUploadMode, withEntries } from './upload-mode';

/** The server's id of a patrol or a check-in. */
export interface PatrolSaveResult {
  readonly uniqueIdentifier: string;
  readonly id: ServerId;
}

export interface SentPatrols {
  /** As they were selected, with the check-ins that were held back because of their photos. */
  readonly patrols: readonly PatroledRoute[];
  /** Of everything that the server has taken. */
  readonly answers: readonly PatrolSaveResult[];
  /** The patrol list on the device, with all check-ins. */
  readonly stored: readonly PatroledRoute[];
  readonly mode: PatrolUploadMode;
  /** The run has lost its engine: failures may be owed to that, and aren't noted. */
  readonly isLost: boolean;
  /** The signal went while photos were sent: no failure says anything about what has failed, and none is counted. */
  readonly isCut: boolean;
}

/**
 * The status entries after an attempt. What the answer leaves out has failed, and its patrol with it. A running patrol
 * stays unsuccessful, since it will be sent again; an ended one until the server has all of its check-ins.
 */
export function patrolOutcomes(
  entries: readonly PatroledStatus[],
  { patrols, answers, stored, mode, isLost, isCut }: SentPatrols,
): PatroledStatus[] {
  const before = entriesBy('uniqueIdentifier', entries);
  const answered = entriesBy('uniqueIdentifier', answers);
  const noted = (uniqueIdentifier: string, isTaken: boolean, isSuccessful = isTaken): PatroledStatus[] => {
    if (isLost && !isTaken) return [];
    const entry = before.get(uniqueIdentifier);
    const id = entry?.id || answered.get(uniqueIdentifier)?.id || '';
    const tries = isTaken || !isCut ? countedAttempt(entry, mode, isTaken) : {};
    return [{ ...entry, uniqueIdentifier, id, isSuccessful, ...tries }];
  };

  const withRecords = withEntries(
    'uniqueIdentifier',
    entries,
    patrols
      .flatMap(({ patrolRecords }) => patrolRecords)
      .flatMap(({ patrolRecordUniqueIdentifier: id }) => noted(id, answered.has(id))),
  );
  const known = entriesBy('uniqueIdentifier', withRecords);
  const storedPatrols = entriesBy('patrolUniqueIdentifier', stored);
  return withEntries(
    'uniqueIdentifier',
    withRecords,
    patrols.flatMap((patrol) => {
      const id = patrol.patrolUniqueIdentifier;
      const isRunning = patrol.status === 'IP' && id === stored.at(-1)?.patrolUniqueIdentifier;
      const due = (isRunning ? patrol : storedPatrols.get(id))?.patrolRecords ?? [];
      const isTaken =
        answered.has(id) &&
        due.every((record) => known.get(record.patrolRecordUniqueIdentifier)?.isSuccessful);
      return noted(id, isTaken, isTaken && !isRunning);
    }),
  );
}
