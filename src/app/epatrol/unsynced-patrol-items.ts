import { plannedTime, yearFirst } from './patrol-texts';
import type {
  PatrolDefect,
  PatroledRoute,
  PatrolLists,
  PatrolRecord,
  PatrolRemark,
  PatrolStatus,
  UploadAttempts,
} from './patrol-data';
import { isReasonSent } from './upload/reason';
import { entriesBy } from './upload/upload-mode';

interface Waiting {
  /** No longer tried by itself: it has failed too often. */
  readonly msg: boolean;
}

interface OfPatrol extends Waiting, Omit<PatroledRoute, 'patrolRecords' | 'scheduleListId' | 'status'> {
  readonly showName: 'patrol';
  readonly completeStatus: PatrolStatus;
  /** Planned day and time; empty for a patrol without. */
  readonly planTime: string;
  readonly showDate: string;
  readonly trueTime: string;
}

/** The end of a patrol, which is sent after its check-ins. */
export interface PatrolEndItem extends OfPatrol {
  readonly nowName: 'singlePatrol';
}

export interface CheckInItem extends OfPatrol, PatrolRecord {
  readonly nowName?: undefined;
}

export interface ReasonItem extends PatrolRemark, Waiting {
  readonly completeStatus: PatrolStatus;
}

export interface DefectItem extends PatrolDefect, Waiting {}

/** Something that a patrol has left for the server. */
export type UnsyncedPatrolItem = PatrolEndItem | CheckInItem | ReasonItem | DefectItem;

/** Failed attempts after which an item is no longer tried by itself. */
export interface UploadCaps {
  readonly running: number;
  readonly ended: number;
}

/** Everything that the server doesn't have, oldest first. */
export function unsyncedPatrolItems(lists: PatrolLists, caps: UploadCaps): UnsyncedPatrolItem[] {
  const isOver = (status: PatrolStatus, tries: UploadAttempts = {}) =>
    status === 'IP' ? (tries.inUploadNum ?? 0) >= caps.running : (tries.allUploadNum ?? 0) >= caps.ended;
  return [...patrolItems(lists, isOver), ...reasonItems(lists, isOver), ...defectItems(lists, isOver)].sort(
    (one, other) => (one.trueTime < other.trueTime ? -1 : Number(one.trueTime > other.trueTime)),
  );
}

type OverTest = (status: PatrolStatus, tries?: UploadAttempts) => boolean;

function patrolItems({ patroledRouteList, patroledStatusList }: PatrolLists, isOver: OverTest) {
  const entries = entriesBy('uniqueIdentifier', patroledStatusList);
  const waits = (id: string) => !entries.get(id)?.isSuccessful;
  return patroledRouteList
    .filter((patrol) => waits(patrol.patrolUniqueIdentifier))
    .flatMap(({ patrolRecords, scheduleListId, status, ...patrol }): (PatrolEndItem | CheckInItem)[] => {
      const of = (time: string | undefined) => ({
        ...patrol,
        showName: 'patrol' as const,
        completeStatus: status,
        planTime: plannedTime(scheduleListId),
        msg: isOver(status, entries.get(patrol.patrolUniqueIdentifier)),
        showDate: time ?? '',
        trueTime: yearFirst(time),
      });
      const checkIns = patrolRecords
        .filter((record) => waits(record.patrolRecordUniqueIdentifier))
        .map((record) => ({ ...of(record.createTime ?? patrol.patrolStartDate), ...record }));
      return status === 'IP' ? checkIns : [{ ...of(patrol.endDate), nowName: 'singlePatrol' }, ...checkIns];
    });
}

function reasonItems({ remarkList, remarkStatusList }: PatrolLists, isOver: OverTest): ReasonItem[] {
  const entries = entriesBy('uuid', remarkStatusList);
  return remarkList
    .filter((reason) => !isReasonSent(reason, entries.get(reason.uuid)))
    .map((reason) => ({
      ...reason,
      completeStatus: reason.patrolStatus,
      msg: isOver(reason.patrolStatus, entries.get(reason.uuid)),
    }));
}

function defectItems({ defectList, defectStatusList }: PatrolLists, isOver: OverTest): DefectItem[] {
  const entries = entriesBy('uuid', defectStatusList);
  return defectList
    .filter(({ uuid }) => !entries.get(uuid)?.isSuccessful)
    .map((defect) => ({ ...defect, msg: isOver(defect.completeStatus, entries.get(defect.uuid)) }));
}
