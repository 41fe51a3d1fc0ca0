import { dayjs } from '../../core/date/dayjs';
import { yearFirst } from '../patrol-texts';
import type {
  OnPatrol,
  PatrolCheckTask,
  PatroledRoute,
  PatroledStatus,
  PatrolLocationVo,
  PatrolPhoto,
  PatrolRecord,
  PatrolStatus,
} from '../patrol-data';
import type { CheckInList } from './check-in';

/**
 * The stops that have a result but no record yet, in their order. Each run takes them all, so that whatever an earlier
 * one has left out follows.
 */
export function stopsToRecord(
  { stops, nowIndex }: CheckInList,
  records: readonly PatrolRecord[],
): PatrolLocationVo[] {
  const last = records.at(-1)?.patrolRecordUniqueIdentifier;
  const recorded = stops.findIndex((stop) => stop.patrolRecordUniqueIdentifier === last);
  return stops.slice(recorded + 1, nowIndex).filter(({ status }) => status);
}

/** The upload record with what the check-in list has for it. */
export function withRecords(
  route: PatroledRoute,
  patrol: OnPatrol,
  list: CheckInList,
  photos: ReadonlyMap<string, PatrolPhoto>,
  now: string,
): PatroledRoute {
  const added = stopsToRecord(list, route.patrolRecords).map((stop, at): PatrolRecord => {
    const { patrolRecordUniqueIdentifier: id, patrolCheckTasks: tasks, reportDate } = stop;
    const photo = photos.get(id);
    return {
      patrolRecordUniqueIdentifier: id,
      isSuccessful: false,
      status: stop.status!,
      errorStatus: stop.errorStatus,
      isPlanLocation: stop.isPlanLocation,
      patrolLocationId: stop.patrolLocationId,
      location: stop.location,
      buildingCode: stop.buildingCode,
      patrolSeq: route.patrolRecords.length + at + 1,
      signInType: patrol.checkPointType,
      reportDate,
      createTime: reportDate ?? now,
      actualElapsedTime: elapsedTime(list.stops, stop, patrol.startedTime),
      reason: stop.reason,
      inUploadNum: 0,
      allUploadNum: 0,
      patrolCheckTasks: tasks && (stop.checkNum === undefined ? blankChecklist(tasks) : tasks),
      checkNum: tasks?.length,
      attachmentList: photo && [photo],
    };
  });
  return withCounts({ ...route, patrolRecords: [...route.patrolRecords, ...added] });
}

/** With the ids and the states that the upload has noted meanwhile. */
export function withUploadStates(route: PatroledRoute, statuses: readonly PatroledStatus[]): PatroledRoute {
  const states = new Map(
    statuses.map(({ uniqueIdentifier, id, inUploadNum, isSuccessful }) => [
      uniqueIdentifier,
      { id, inUploadNum, isSuccessful },
    ]),
  );
  return {
    ...route,
    ...states.get(route.patrolUniqueIdentifier),
    patrolRecords: route.patrolRecords.map((record) => ({
      ...record,
      ...states.get(record.patrolRecordUniqueIdentifier),
    })),
  };
}

/** The last record of an ended patrol: reasons may have changed since a check-in was recorded. */
export function ended(
  route: PatroledRoute,
  stops: readonly PatrolLocationVo[],
  endBy: string | number,
  endDate: string,
): PatroledRoute {
  const reasons = new Map(stops.map((stop) => [stop.patrolRecordUniqueIdentifier, stop.reason]));
  const status = finalStatus(route.patrolRecords);
  return {
    ...route,
    patrolRecords: route.patrolRecords.map((record) => ({
      ...record,
      reason: reasons.get(record.patrolRecordUniqueIdentifier),
    })),
    endDate,
    patrolEndDate: endDate,
    endBy,
    status,
    completeStatus: status,
  };
}

/** Whether the guard came to the last planned stop that is in use decides; without one the patrol counts as aborted. */
export function finalStatus(records: readonly PatrolRecord[]): PatrolStatus {
  const last = records.findLast(({ isPlanLocation, status }) => isPlanLocation && status !== 'IN');
  if (last?.status !== 'C') return 'A';
  return records.some(({ errorStatus }) => errorStatus) ? 'CE' : 'C';
}

function withCounts(route: PatroledRoute): PatroledRoute {
  const { patrolRecords } = route;
  const count = (status: PatrolRecord['status']) =>
    patrolRecords.filter((record) => record.status === status).length;
  const planned = patrolRecords.filter(({ isPlanLocation }) => isPlanLocation);
  return {
    ...route,
    absentNum: count('AB'),
    wrongSeqNum: count('W'),
    adhocNum: count('AD'),
    currentPatrolLocationNum: planned.findLastIndex(({ status }) => status === 'C') + 1,
    totalActualTime: patrolRecords.reduce((sum, { actualElapsedTime = 0 }) => sum + actualElapsedTime, 0),
  };
}

/** Seconds since the check-in before, or since the start; none for a stop where nobody checked in. */
function elapsedTime(
  stops: readonly PatrolLocationVo[],
  { reportDate, patrolRecordUniqueIdentifier: id }: PatrolLocationVo,
  startedTime: string,
): number | undefined {
  if (!reportDate) return undefined;
  const at = stops.findIndex((stop) => stop.patrolRecordUniqueIdentifier === id);
  const before = stops.slice(0, at).findLast((stop) => stop.reportDate)?.reportDate ?? startedTime;
  return Math.abs(dayjs(yearFirst(reportDate)).diff(yearFirst(before), 'second'));
}

/** A checklist that nobody has answered, as the server keeps it. */
function blankChecklist(tasks: readonly PatrolCheckTask[]): PatrolCheckTask[] {
  return tasks.map((task) => ({
    deleted: task.deleted,
    taskNo: task.taskNo,
    description: task.description,
    responseType: task.responseType,
    maxOfCharacters: task.maxOfCharacters,
    patrolLocationId: task.patrolLocationId,
    patrolRouteId: task.patrolRouteId,
    patrolCheckTaskOptions: task.patrolCheckTaskOptions?.map((option) => ({
      deleted: task.deleted,
      optionType: option.optionType,
      description: option.description,
      minValue: option.minValue,
      maxValue: option.maxValue,
    })),
  }));
}
