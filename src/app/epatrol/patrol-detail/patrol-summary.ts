import { setTimeFormat } from '../device/patrol-texts';
import type { PatroledRoute, PatrolRecord } from '../patrol-records';

/** The texts of an ended patrol. */
export function patrolSummary(patrol: PatroledRoute) {
  const { patrolStartDate, endDate = '', totalActualTime, totalPlanTime, thresholdTime } = patrol;
  const [startedTimeDay, startedTime] = patrolStartDate.split(' ');
  const late = totalActualTime - 60 * totalPlanTime;
  return {
    startedTimeDay,
    startedTime: startedTime.slice(0, 5),
    patrolEndDate: timeOf(endDate).slice(0, 5),
    totalTime: setTimeFormat(totalActualTime),
    /** Whole minutes more than planned, or fewer. */
    diffTime: `${Math.floor(late / 60)}m`,
    /** More than the route allows, one way or the other. */
    wrongTime: Math.abs(late) > 60 * (thresholdTime ?? Infinity),
  };
}

export interface SummaryRow {
  readonly record: PatrolRecord;
  readonly index: number;
  readonly checkTime: string;
  /** Where it isn't the building of the check-in before. */
  readonly building?: string;
}

export function summaryRows(records: readonly PatrolRecord[]): SummaryRow[] {
  return records.map((record, index) => ({
    record,
    index,
    checkTime: timeOf(record.reportDate),
    building: record.buildingCode === records[index - 1]?.buildingCode ? undefined : record.buildingCode,
  }));
}

const timeOf = (text = '') => text.split(' ')[1] ?? '';
