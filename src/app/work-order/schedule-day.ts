import { type DateInput, dayjs } from '../core/date/dayjs';
import type { LocalChange, LocalChanges } from './local-changes/change-overlay';
import { changedCard } from './local-changes/changed-cards';
import type { WorkOrder, WorkOrderCard } from './work-order';

/** One tab of the schedule, as it is shown and stored. */
export interface ScheduleTab {
  readonly data: readonly WorkOrderCard[];
  /** The server's total. */
  readonly count: number;
}

/** "Start Today" and "Ongoing", in the order of the tabs. */
export type ScheduleTabs = readonly [ScheduleTab, ScheduleTab];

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

type TabIndex = 0 | 1;

/** The tab in which an order stands on a day: 0 when it starts then, 1 when it goes on; undefined on any other. */
export function tabOf(order: WorkOrder, day: DateInput): TabIndex | undefined {
  if (!order.targetStartTime && !order.targetCompletionTime) return undefined;
  const { start, end } = targetOf(order);
  if (start.isSame(day, 'day')) return 0;
  return start.isBefore(day, 'day') && !end.isBefore(day, 'day') ? 1 : undefined;
}

/** What this device has changed on orders that were opened from a view and day, by ascending order id. */
export function changesOf(scheduleKey: string, changes: LocalChanges): [id: number, change: LocalChange][] {
  return Object.entries(changes)
    .filter(([, change]) => change.scheduleKey === scheduleKey)
    .map(([id, change]) => [Number(id), change]);
}

/** Puts a changed order where it belongs on the day; the same tabs when neither shows it. */
export function withScheduleChange(
  tabs: ScheduleTabs,
  workOrderId: number,
  change: LocalChange,
  { day, unsync }: { day: DateInput; unsync: boolean },
): ScheduleTabs {
  const from = tabs.findIndex(({ data }) => data.some(has(workOrderId)));
  if (from < 0) return tabs;
  const changed = changedCard(tabs[from].data.find(has(workOrderId))!, change, unsync);
  const to = movesCard(change) ? tabOf(changed, day) : from;
  const [today, ongoing] = tabs.map((tab, index) => {
    if (index === from && index === to) return replaced(tab, withShownTarget(changed, day));
    if (index === from) return without(tab, workOrderId);
    return index === to ? added(tab, withShownTarget(changed, day)) : tab;
  });
  return [today, ongoing];
}

/**
 * The first page of one tab, loaded afresh while changes still wait: an order that was moved on this device stays where
 * the tab showed it before.
 */
export function withRefreshedTab(
  fresh: ScheduleTab,
  before: ScheduleTab,
  changes: readonly [id: number, change: LocalChange][],
  { day, index }: { day: DateInput; index: TabIndex },
): ScheduleTab {
  return changes.reduce((tab, [workOrderId, change]) => {
    const card = tab.data.find(has(workOrderId));
    const shown = card ?? before.data.find(has(workOrderId));
    if (!shown) return tab;
    const changed = withShownTarget(changedCard(shown, change, true), day);
    const belongs = !movesCard(change) || tabOf(changed, day) === index;
    if (card) return belongs ? replaced(tab, changed) : without(tab, workOrderId);
    // An order that wasn't moved stands on a later page, and comes with it.
    return belongs && movesCard(change) ? added(tab, changed) : tab;
  }, fresh);
}

/** Any other change leaves a card where it is. */
const movesCard = (change: LocalChange): boolean => change.scheduled !== undefined;

const has = (workOrderId: number) => (card: WorkOrderCard) => card.workOrderId === workOrderId;

function replaced(tab: ScheduleTab, changed: WorkOrderCard): ScheduleTab {
  const isIt = has(changed.workOrderId);
  return { ...tab, data: tab.data.map((card) => (isIt(card) ? changed : card)) };
}

function added({ data, count }: ScheduleTab, changed: WorkOrderCard): ScheduleTab {
  return { data: [changed, ...data], count: count + 1 };
}

function without({ data, count }: ScheduleTab, workOrderId: number): ScheduleTab {
  const isIt = has(workOrderId);
  return { data: data.filter((card) => !isIt(card)), count: count - 1 };
}
