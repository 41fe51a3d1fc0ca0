import { type DateInput, dayjs } from '../../core/date/dayjs';
import type { WorkOrder, WorkOrderCard, WorkOrderPage } from '../order/work-order';

/** One tab of a day, as it is shown and stored. */
export interface ScheduleTab {
  readonly data: readonly WorkOrderCard[];
  /** The server's total, corrected by what was moved on this device. */
  readonly count: number;
}

/** "Start Today" and "Ongoing", in the order of the tabs. */
export type ScheduleTabs = readonly [ScheduleTab, ScheduleTab];
export type TabIndex = 0 | 1;

const emptyTab: ScheduleTab = { data: [], count: 0 };
export const emptyTabs: ScheduleTabs = [emptyTab, emptyTab];

export function withTab([today, ongoing]: ScheduleTabs, index: TabIndex, tab: ScheduleTab): ScheduleTabs {
  return index === 0 ? [tab, ongoing] : [today, tab];
}

export const firstPage = ({ content, totalElements }: WorkOrderPage, day: DateInput): ScheduleTab => ({
  data: content.map((order) => withShownTarget(order, day)),
  count: totalElements,
});

/** An order that is shown already keeps its place. `before` is the total that the server told with the page before. */
export function withNextPage(
  { data, count }: ScheduleTab,
  { content, totalElements }: WorkOrderPage,
  { day, before }: { day: DateInput; before: number },
): ScheduleTab {
  const shown = new Set(data.map(({ workOrderId }) => workOrderId));
  const added = content.filter(({ workOrderId }) => !shown.has(workOrderId));
  return {
    data: [...data, ...added.map((order) => withShownTarget(order, day))],
    count: count + totalElements - before,
  };
}

/** Both ends of a target; a missing one is that end of the other's day. */
function targetOf({ targetStartTime: start, targetCompletionTime: end }: WorkOrder) {
  return {
    start: start ? dayjs(start) : dayjs(end).startOf('day'),
    end: end ? dayjs(end) : dayjs(start).endOf('day'),
  };
}

/** The card with its target as it reads on a day: the day itself is not repeated beside a time. */
export function withShownTarget(card: WorkOrderCard, day: DateInput): WorkOrderCard {
  const { start, end } = targetOf(card);
  const onDay = (time: dayjs.Dayjs) => time.isSame(day, 'day');
  if (card.targetIncludeTime) {
    const text = (time: dayjs.Dayjs) => time.format(onDay(time) ? 'HH:mm' : 'DD-MM HH:mm');
    return { ...card, targetShowStartTime: text(start), targetShowEndTime: text(end) };
  }
  const targetShowEndTime = onDay(start) && onDay(end) ? null : end.format('DD-MM');
  return { ...card, targetShowStartTime: start.format('DD-MM'), targetShowEndTime };
}

/** The tab in which an order stands on a day: 0 when it starts then, 1 when it goes on; undefined on any other. */
export function tabOf(order: WorkOrder, day: DateInput): TabIndex | undefined {
  if (!order.targetStartTime && !order.targetCompletionTime) return undefined;
  const { start, end } = targetOf(order);
  if (start.isSame(day, 'day')) return 0;
  return start.isBefore(day, 'day') && !end.isBefore(day, 'day') ? 1 : undefined;
}
