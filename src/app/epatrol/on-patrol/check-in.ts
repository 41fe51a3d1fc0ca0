import type { PatrolCheckTask, PatrolLocationVo } from '../patrol-data';

/** The stops of a running patrol. Each one's `patrolSeq` is its position, from 1. */
export interface CheckInList {
  readonly stops: readonly PatrolLocationVo[];
  /** The stop that is expected next; the number of stops when none is left. */
  readonly nowIndex: number;
}

export interface CheckedIn extends CheckInList {
  /** Of the stop that the check-in has completed or inserted. */
  readonly recordId: string;
  /** Nothing is left to go to. */
  readonly isOver: boolean;
}

type NewStop = Omit<PatrolLocationVo, 'patrolSeq' | 'patrolRecordUniqueIdentifier'>;

/** The expected stop as the stored list tells it. */
export function initNowIndex(stops: readonly PatrolLocationVo[]): number {
  const index = stops.findIndex(({ patrolStatus }) => patrolStatus === 'START' || patrolStatus === 'NEXT');
  return index < 0 ? stops.length : index;
}

/**
 * Which stop a check-in at a checkpoint means; -1 when the route doesn't pass it. Of several visits it is the expected
 * one, else the first. What earlier check-ins have inserted is never meant.
 */
export function stopAt({ stops, nowIndex }: CheckInList, locationId: number): number {
  const isMeant = (stop?: PatrolLocationVo) =>
    stop?.patrolLocationId === locationId && (!stop.errorStatus || stop.status === 'AB');
  return isMeant(stops[nowIndex]) ? nowIndex : stops.findIndex(isMeant);
}

/**
 * Whether the guard is past this stop, so that checking in there again adds a copy to the list. An inactive stop that
 * was passed over can still be completed in its place until something behind it has a result.
 */
export function isWrongSequence({ stops, nowIndex }: CheckInList, index: number): boolean {
  const last = stops.findLastIndex(({ status }) => status && status !== 'IN');
  const isLateInactive = stops[index].active === false && index > last;
  return index < nowIndex && !isLateInactive;
}

/** A check-in at a stop of the route. `answers` are those of its checklist, for the copy of a wrong sequence. */
export function checkIn(
  list: CheckInList,
  index: number,
  reportDate: string,
  answers?: readonly PatrolCheckTask[],
): CheckedIn {
  const { stops, nowIndex } = list;
  const stop = stops[index];
  if (isWrongSequence(list, index)) return insert(list, wrongSequenceCopy(stop, answers), reportDate);
  return goOn(
    {
      stops: stops.map((other, at) => {
        if (at === index)
          return { ...stop, patrolStatus: 'COMPL', status: 'C', active: true, ...timesOf(reportDate) };
        const isPassedOver = at >= nowIndex && at < index && other.active !== false;
        return isPassedOver ? absent(other) : other;
      }),
      nowIndex: Math.max(nowIndex, index + 1),
    },
    stop.patrolRecordUniqueIdentifier,
  );
}

/** A check-in at a checkpoint that the route doesn't pass. */
export function checkInAdHoc(
  list: CheckInList,
  place: Pick<
    PatrolLocationVo,
    | 'patrolLocationId'
    | 'patrolRouteId'
    | 'location'
    | 'buildingCode'
    | 'siteId'
    | 'buildingId'
    | 'buildingFloorId'
  >,
  reportDate: string,
): CheckedIn {
  return insert(list, { ...place, patrolStatus: 'ADHOC', status: 'AD', errorStatus: true }, reportDate);
}

/** The list as the end of the patrol leaves it. */
export function endStops(stops: readonly PatrolLocationVo[]): CheckInList {
  return {
    stops: stops.map((stop) => {
      if (stop.active === false) return { ...stop, status: 'IN' };
      return isOpen(stop) ? absent(stop) : stop;
    }),
    nowIndex: stops.length,
  };
}

/** Whether nobody has been there yet, and somebody is still to go. */
export function isOpen({ patrolStatus }: PatrolLocationVo): boolean {
  return !patrolStatus || patrolStatus === 'START' || patrolStatus === 'NEXT';
}

function wrongSequenceCopy(
  { isPlanLocation, attachmentList, ...stop }: PatrolLocationVo,
  answers?: readonly PatrolCheckTask[],
): NewStop {
  const checklist = answers && {
    patrolCheckTasks: answers,
    checklistCompleted: true,
    checkNum: answers.length,
  };
  return {
    ...stop,
    ...checklist,
    patrolStatus: 'WSEQ',
    status: 'W',
    active: true,
    errorStatus: true,
    reason: '',
  };
}

/** Puts a stop before the expected one, which stays expected. */
function insert({ stops, nowIndex }: CheckInList, stop: NewStop, reportDate: string): CheckedIn {
  const inserted = {
    ...stop,
    ...timesOf(reportDate),
    patrolRecordUniqueIdentifier: crypto.randomUUID(),
  };
  const all = [...stops.slice(0, nowIndex), inserted, ...stops.slice(nowIndex)];
  return goOn(
    { stops: all.map((stop, at) => ({ ...stop, patrolSeq: at + 1 })), nowIndex: nowIndex + 1 },
    inserted.patrolRecordUniqueIdentifier,
  );
}

/** The end of every check-in: names the next stop, and gives inactive ones that were passed their result. */
function goOn({ stops, nowIndex }: CheckInList, recordId: string): CheckedIn {
  const next = stops.findIndex(({ active }, at) => at >= nowIndex && active !== false);
  const last = stops.findLastIndex(({ status }) => status);
  const isOver = next < 0;
  return {
    stops: stops.map((stop, at) => {
      if (at === next) return { ...stop, patrolStatus: 'NEXT' };
      return stop.active === false && at <= last ? { ...stop, status: 'IN' } : stop;
    }),
    nowIndex: isOver ? nowIndex : next,
    recordId,
    isOver,
  };
}

const absent = (stop: PatrolLocationVo): PatrolLocationVo => ({
  ...stop,
  patrolStatus: 'ABSENT',
  status: 'AB',
  errorStatus: true,
});

/** From "DD-MM-YYYY HH:mm:ss". */
const timesOf = (reportDate: string) => ({ reportDate, checkTime: reportDate.split(' ')[1] });
