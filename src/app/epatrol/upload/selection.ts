import type {
  OnPatrol,
  PatrolDefect,
  PatroledRoute,
  PatrolLists,
  PatrolRemark,
  UploadAttempts,
} from '../patrol-data';
import { isReasonSent } from './reason';
import { COUNTING, entriesBy, type PatrolUploadMode } from './upload-mode';

/** What the stored lists hold when a run looks at them. */
export interface StoredPatrols extends PatrolLists {
  /** Empty while no patrol runs. */
  readonly onPatrolList: OnPatrol | '';
}

export interface UploadRules {
  readonly mode: PatrolUploadMode;
  /** Failed attempts after which an item is passed over. */
  readonly cap: number;
  /** The last patrol has just ended, and is still sent as the running one. */
  readonly isEnd: boolean;
}

/** The patrols to be sent, each with those of its check-ins that the server doesn't have. */
export function selectPatrols(stored: StoredPatrols, rules: UploadRules): PatroledRoute[] {
  const { mode, isEnd } = rules;
  const { patroledRouteList: patrols, onPatrolList } = stored;
  const entries = entriesBy('uniqueIdentifier', stored.patroledStatusList);
  const isDue = (id: string) => {
    const entry = entries.get(id);
    return !entry?.isSuccessful && !isGivenUp(entry, rules);
  };
  const last = patrols.at(-1);
  return patrols
    .filter((patrol) => isDue(patrol.patrolUniqueIdentifier))
    .map((patrol) => ({
      ...patrol,
      id: patrol.id || entries.get(patrol.patrolUniqueIdentifier)?.id,
      patrolRecords: patrol.patrolRecords.filter((record) => isDue(record.patrolRecordUniqueIdentifier)),
    }))
    .filter((patrol) => {
      const isLast = patrol.patrolUniqueIdentifier === last?.patrolUniqueIdentifier;
      const hasNews = patrol.patrolRecords.length > 0;
      if (mode === 'inProgress') return isLast && (hasNews || !patrol.id || isEnd);
      if (mode === 'completed') return !isLast || patrol.status !== 'IP';
      // One in progress that doesn't run was never begun: its start has failed.
      return !isLast || hasNews || (!onPatrolList && patrol.status !== 'IP');
    });
}

/**
 * The defects to be sent, with the server's id of their patrol where it is known. One of the running patrol waits until
 * the server has been told of that patrol.
 */
export function selectDefects(stored: StoredPatrols, rules: UploadRules): PatrolDefect[] {
  const patrols = entriesBy('uniqueIdentifier', stored.patroledStatusList);
  const entries = entriesBy('uuid', stored.defectStatusList);
  const runningId = stored.onPatrolList && stored.onPatrolList.uuid;
  return stored.defectList
    .filter(({ uuid, startId }) => {
      const entry = entries.get(uuid);
      if (entry?.isSuccessful || isGivenUp(entry, rules)) return false;
      return isOfMode(startId, stored, rules) && (patrols.has(startId) || startId !== runningId);
    })
    .map((defect) => ({ ...defect, patrolId: defect.patrolId || (patrols.get(defect.startId)?.id ?? '') }));
}

/** The reasons to be sent. One whose check-in the server doesn't have yet waits for it. */
export function selectReasons(stored: StoredPatrols, rules: UploadRules): PatrolRemark[] {
  const records = entriesBy('uniqueIdentifier', stored.patroledStatusList);
  const entries = entriesBy('uuid', stored.remarkStatusList);
  return stored.remarkList
    .filter((reason) => {
      const entry = entries.get(reason.uuid);
      return (
        !isReasonSent(reason, entry) && !isGivenUp(entry, rules) && isOfMode(reason.startId, stored, rules)
      );
    })
    .map((reason) => ({ ...reason, id: reason.id || (records.get(reason.uuid)?.id ?? '') }))
    .filter(({ id }) => id);
}

function isGivenUp(tries: UploadAttempts | undefined, { mode, cap }: UploadRules): boolean {
  return mode !== 'retry' && (tries?.[COUNTING[mode].counter] ?? 0) >= cap;
}

/** Whether something of this patrol goes with the running one, or with those that have ended. */
function isOfMode(patrolId: string, stored: StoredPatrols, { mode, isEnd }: UploadRules): boolean {
  if (mode === 'retry') return true;
  const last = stored.patroledRouteList.at(-1);
  const isRunning = isEnd || (!!stored.onPatrolList && last?.status === 'IP');
  const isOfRunning = isRunning && patrolId === last?.patrolUniqueIdentifier;
  return isOfRunning === (mode === 'inProgress');
}
