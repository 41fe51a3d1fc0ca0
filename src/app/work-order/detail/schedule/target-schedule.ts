import { WorkOrderActionType } from '../../../core/settings/enumerations';
import type { Refusal } from '../../../core/date/date-sheet.component';
import { dayjs } from '../../../core/date/dayjs';
import { dateFormat, type WorkOrderDetail } from '../../order/work-order-detail';
import { type MakeChange, origin } from '../order-changes';

/** When an order is planned for, while it is being edited. */
export interface TargetSchedule {
  readonly scheduled: boolean;
  /** Else only the days count. */
  readonly targetIncludeTime: boolean;
  readonly targetStartTime: Date | null;
  readonly targetCompletionTime: Date | null;
}

export type TargetField = 'targetStartTime' | 'targetCompletionTime';

const noTimes = { targetStartTime: null, targetCompletionTime: null };

const precision = ({ targetIncludeTime }: TargetSchedule) => (targetIncludeTime ? 'minute' : 'day');

export function scheduleOf(order: WorkOrderDetail): TargetSchedule {
  const schedule = {
    scheduled: !!order.scheduled,
    targetIncludeTime: !!order.targetIncludeTime,
    ...noTimes,
  };
  const held = (time?: string | null) => (time ? dayjs(time).startOf(precision(schedule)).toDate() : null);
  return {
    ...schedule,
    targetStartTime: held(order.targetStartTime),
    targetCompletionTime: held(order.targetCompletionTime),
  };
}

export const withScheduledFlipped = ({ scheduled }: TargetSchedule): TargetSchedule => ({
  scheduled: !scheduled,
  targetIncludeTime: false,
  ...noTimes,
});

export const withTimeFlipped = (schedule: TargetSchedule): TargetSchedule => ({
  ...schedule,
  targetIncludeTime: !schedule.targetIncludeTime,
  ...noTimes,
});

export const withTarget = (schedule: TargetSchedule, field: TargetField, time: Date): TargetSchedule => ({
  ...schedule,
  [field]: dayjs(time).startOf(precision(schedule)).toDate(),
});

export function targetText(schedule: TargetSchedule, field: TargetField): string {
  const time = schedule[field];
  return time ? dayjs(time).format(dateFormat(schedule.targetIncludeTime)) : '';
}

/** Start and end may be equal: the same minute, or the same day. */
export function targetRefusal(schedule: TargetSchedule, field: TargetField, time: Date): Refusal | undefined {
  const { targetStartTime, targetCompletionTime } = schedule;
  if (field === 'targetStartTime') {
    if (!targetCompletionTime || !dayjs(time).isAfter(targetCompletionTime, precision(schedule)))
      return undefined;
    return {
      key: 'WORK_ORDER.TARGET_START_TIME_EARLIER_ERROR_MESSAGE',
      params: { targetCompletionTime: targetText(schedule, 'targetCompletionTime') },
    };
  }
  if (!targetStartTime || !dayjs(time).isBefore(targetStartTime, precision(schedule))) return undefined;
  return {
    key: 'WORK_ORDER.TARGET_COMPLETION_TIME_LATER_ERROR_MESSAGE',
    params: { targetStartTime: targetText(schedule, 'targetStartTime') },
  };
}

/** As the list of unsynced changes shows it; `to` is the translated word between the two. */
export function scheduleText(schedule: TargetSchedule, to: string): string {
  const start = targetText(schedule, 'targetStartTime');
  const end = targetText(schedule, 'targetCompletionTime');
  if (start === end && !schedule.targetIncludeTime) return start;
  const sameDay = schedule.targetIncludeTime && start.slice(0, 10) === end.slice(0, 10);
  return `${start} ${to} ${sameDay ? end.slice(11) : end}`;
}

export function scheduled(schedule: TargetSchedule, to: string): MakeChange {
  const { targetIncludeTime } = schedule;
  const targetStartTime = schedule.targetStartTime?.toISOString();
  const targetCompletionTime = schedule.targetCompletionTime?.toISOString();
  const fields = schedule.scheduled
    ? { scheduled: true, targetIncludeTime, targetStartTime, targetCompletionTime }
    : { scheduled: false, targetIncludeTime: false };
  return (order, me) => {
    const params = { ...fields, ...origin(order, me) };
    return {
      actionType: WorkOrderActionType.Schedule,
      desc: schedule.scheduled ? scheduleText(schedule, to) : '',
      params,
      shown: params,
    };
  };
}
