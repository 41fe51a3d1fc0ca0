import type { DateInput } from '../../core/date/dayjs';
import { dayjs } from '../../core/date/dayjs';
import type { WorkOrder } from './work-order';

/** A single work order with its times as the detail shows them; `reportTime` is itself such a text. */
export interface WorkOrderDetail extends WorkOrder {
  readonly targetStartTimeDisplay?: string;
  readonly targetCompletionTimeDisplay?: string;
  readonly arrivalDateDisplay?: string;
  readonly arrivalTimeDisplay?: string;
  readonly actualStartDateDisplay?: string;
  readonly actualStartTimeDisplay?: string;
  readonly actualCompletionDateDisplay?: string;
  readonly actualCompletionTimeDisplay?: string;
}

const DAY = 'DD-MM-YYYY';
const TIME = 'HH:mm';
const DAY_AND_TIME = `${DAY} ${TIME}`;

/** How a target time is shown. */
export const dateFormat = (includeTime: boolean | undefined): string => (includeTime ? DAY_AND_TIME : DAY);

/** The same local time without its seconds. */
const toMinute = (time: DateInput): string => dayjs(time).startOf('minute').toISOString();

export const dayAndTime = (time: DateInput): string => dayjs(time).format(DAY_AND_TIME);

/** Adds the texts of all times, and cuts the times to the minute that the pickers work with. */
export function detailOf(order: WorkOrder): WorkOrderDetail {
  return {
    ...order,
    ...(order.reportTime && { reportTime: dayAndTime(order.reportTime) }),
    ...targetOf(order),
    ...progressOf(order),
    // The server sends null for none, which would get past the defaults of those who read them.
    documents: order.documents ?? undefined,
    remarks: order.remarks?.map((remark) => ({ ...remark, createdDate: dayAndTime(remark.createdDate) })),
  };
}

/** Its target times, with their texts. One with a single end lasts until the end of its day, or from the beginning of it. */
export function targetOf({
  targetStartTime: start,
  targetCompletionTime: end,
  targetIncludeTime,
}: Partial<WorkOrder>): Partial<WorkOrderDetail> {
  if (!start && !end) return {};
  const format = dateFormat(targetIncludeTime);
  return {
    targetStartTimeDisplay: (start ? dayjs(start) : dayjs(end).startOf('day')).format(format),
    targetCompletionTimeDisplay: (end ? dayjs(end) : dayjs(start).endOf('day')).format(format),
    ...(start && { targetStartTime: toMinute(start) }),
    ...(end && { targetCompletionTime: toMinute(end) }),
  };
}

/** What of arrival, start and completion the record holds, with its texts. */
export const progressOf = (order: Partial<WorkOrder>): Partial<WorkOrderDetail> => ({
  ...progress(order, 'arrivalTime', 'arrival'),
  ...progress(order, 'actualStartTime', 'actualStart'),
  ...progress(order, 'actualCompletionTime', 'actualCompletion'),
});

function progress(
  order: Partial<WorkOrder>,
  field: 'arrivalTime' | 'actualStartTime' | 'actualCompletionTime',
  name: 'arrival' | 'actualStart' | 'actualCompletion',
): Partial<WorkOrderDetail> {
  const time = order[field];
  if (!time) return {};
  return {
    [field]: toMinute(time),
    [`${name}DateDisplay`]: dayjs(time).format(DAY),
    [`${name}TimeDisplay`]: dayjs(time).format(TIME),
  };
}
