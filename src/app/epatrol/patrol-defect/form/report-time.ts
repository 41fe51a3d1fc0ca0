import type { Refusal } from '../../../core/date/date-sheet.component';
import { dayjs } from '../../../core/date/dayjs';
import type { PatrolDefectForm } from '../../patrol-data';

/** When a defect was seen, to the minute, as its row and the picker show it. */
export function reportedAt(date: Date): Pick<PatrolDefectForm, 'reportTime' | 'reportTimeForm'> {
  const minute = dayjs(date).startOf('minute');
  return { reportTime: minute.format('DD-MM-YYYY HH:mm'), reportTimeForm: minute.toISOString() };
}

export function reportTimeRefusal(time: Date, now = new Date()): Refusal | undefined {
  return dayjs(time).isAfter(now, 'minute')
    ? { key: 'DEFECT_REPORT.MUST_BE_EARLIER_THAN_NOW', params: { now: reportedAt(now).reportTime } }
    : undefined;
}
