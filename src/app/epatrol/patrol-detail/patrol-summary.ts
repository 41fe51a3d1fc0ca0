import { dayjs } from '../../core/date/dayjs';
import { setTimeFormat, yearFirst } from '../patrol-texts';
import type { PatrolRecord } from '../patrol-data';
import type { StopStatus } from '../stop-badge/stop-badge';

/** A patrol as its summary tells of it. Times are local: "DD-MM-YYYY HH:mm". */
export interface SummarizedPatrol {
  readonly completeStatus?: string;
  readonly patrolRouteName: string;
  readonly startBuildCode?: string | null;
  readonly endBuildCode?: string | null;
  readonly patrolStartDate: string;
  /** None while it is running. */
  readonly endDate?: string | null;
  /** Seconds. */
  readonly totalActualTime?: number | null;
  /** Minutes, both. */
  readonly totalPlanTime: number;
  readonly thresholdTime?: number;
}

/** The texts of a patrol's times. */
export function patrolSummary(patrol: SummarizedPatrol) {
  const { patrolStartDate, endDate, totalActualTime, totalPlanTime, thresholdTime } = patrol;
  const [startedTimeDay, startedTime = ''] = patrolStartDate.split(' ');
  const times = {
    startedTimeDay,
    startedTime: startedTime.slice(0, 5),
    patrolEndDate: timeOf(endDate).slice(0, 5) || '--:--',
    /** Midnights between start and end. */
    durationTime: endDate ? dayOf(endDate).diff(dayOf(patrolStartDate), 'day') : 0,
  };
  if (typeof totalActualTime !== 'number')
    return { ...times, totalTime: '-', diffTime: '', wrongTime: false };
  const late = totalActualTime - 60 * totalPlanTime;
  return {
    ...times,
    totalTime: setTimeFormat(totalActualTime),
    /** Whole minutes more than planned, or fewer. */
    diffTime: `${Math.floor(late / 60)}m`,
    /** More than the route allows, one way or the other. */
    wrongTime: Math.abs(late) > 60 * (thresholdTime ?? Infinity),
  };
}

/** A stop of a patrol, with its check-in once there is one. */
export interface StopRow extends Partial<
  Pick<PatrolRecord, 'errorStatus' | 'reason' | 'patrolCheckTasks' | 'buildingCode'>
> {
  readonly location: string;
  /** None for a stop that is still to come. */
  readonly status?: StopStatus;
  /** None where nobody is expected to have checked in. */
  readonly checkTime?: string;
}

export const summaryRows = (records: readonly PatrolRecord[]): StopRow[] =>
  records.map((record) => ({ ...record, checkTime: timeOf(record.reportDate) }));

/** The rows, each with its building where the patrol comes into it. */
export const withBuildings = (rows: readonly StopRow[]) =>
  rows.map((row, index) => ({
    row,
    building: row.buildingCode === rows[index - 1]?.buildingCode ? undefined : row.buildingCode,
  }));

const timeOf = (text?: string | null) => text?.split(' ')[1] ?? '';
const dayOf = (text: string) => dayjs(yearFirst(text).slice(0, 10));
