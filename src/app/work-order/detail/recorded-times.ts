import type { Refusal } from '../../core/date/date-sheet.component';
import { type DateInput, dayjs } from '../../core/date/dayjs';
import { dayAndTime, type WorkOrderDetail } from '../order/work-order-detail';

export type RecordedTime = 'arrival' | 'actualStart';

const refuse = (key: string, name: string, limit: DateInput): Refusal => ({
  key,
  params: { [name]: dayAndTime(limit) },
});

// To the minute, as the picker shows them: a time equal to its limit passes whatever the seconds.
const isAfter = (time: DateInput, limit: DateInput) => dayjs(time).isAfter(limit, 'minute');

export function arrivalRefusal(
  { actualStartTime }: WorkOrderDetail,
  time: Date,
  now = new Date(),
): Refusal | undefined {
  if (actualStartTime) {
    return isAfter(time, actualStartTime)
      ? refuse('WORK_ORDER.ARRIVAL_TIME_ERROR_MESSAGE', 'actualStartTime', actualStartTime)
      : undefined;
  }
  return isAfter(time, now) ? refuse('WORK_ORDER.ARRIVAL_TIME_NOW_ERROR_MESSAGE', 'nowTime', now) : undefined;
}

export function actualStartRefusal(
  { arrivalTime, actualCompletionTime }: WorkOrderDetail,
  time: Date,
  now = new Date(),
): Refusal | undefined {
  if (arrivalTime && isAfter(arrivalTime, time)) {
    return refuse('WORK_ORDER.ACTUAL_START_TIME_LATER_ERROR_MESSAGE', 'arrivalTime', arrivalTime);
  }
  if (actualCompletionTime) {
    return isAfter(time, actualCompletionTime)
      ? refuse(
          'WORK_ORDER.ACTUAL_START_TIME_EARLIER_ERROR_MESSAGE',
          'actualCompletionTime',
          actualCompletionTime,
        )
      : undefined;
  }
  return isAfter(time, now)
    ? refuse('WORK_ORDER.ACTUAL_START_TIME_EARLIER_NOW_ERROR_MESSAGE', 'nowTime', now)
    : undefined;
}

/** For one time that is both arrival and actual start. */
export function bothRefusal(time: Date, now = new Date()): Refusal | undefined {
  return isAfter(time, now)
    ? refuse('WORK_ORDER.ARRIVAL_ACTUAL_TIME_ERROR_MESSAGE', 'nowTime', now)
    : undefined;
}

/** The days that the picker offers. */
export function pickableDays(
  what: RecordedTime,
  { arrivalTime, actualStartTime, actualCompletionTime }: WorkOrderDetail,
  now = new Date(),
): { startDate: Date | null; endDate: Date } {
  return what === 'arrival'
    ? { startDate: null, endDate: dateOf(actualStartTime, now) }
    : { startDate: arrivalTime ? dateOf(arrivalTime) : null, endDate: dateOf(actualCompletionTime, now) };
}

/** A recorded time, or now. */
export const dateOf = (time: string | null | undefined, now = new Date()): Date =>
  time ? new Date(time) : now;
