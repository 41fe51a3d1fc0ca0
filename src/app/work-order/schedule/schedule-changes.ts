import type { DateInput } from '../../core/date/dayjs';
import type { LocalChange, LocalChanges } from '../local-changes/change-overlay';
import { changedCard } from '../local-changes/changed-cards';
import type { WorkOrderCard } from '../order/work-order';
import { type ScheduleTab, type ScheduleTabs, type TabIndex, tabOf, withShownTarget } from './schedule-day';

type Changes = readonly (readonly [workOrderId: number, change: LocalChange])[];

/** What this device has changed on orders that were opened from a view and day, by ascending order id. */
export function changesOf(scheduleKey: string, changes: LocalChanges): Changes {
  return Object.entries(changes)
    .filter(([, change]) => change.scheduleKey === scheduleKey)
    .map(([id, change]) => [Number(id), change]);
}

/** Puts changed orders where they belong on the day; the same tabs when neither shows any of them. */
export function withScheduleChanges(tabs: ScheduleTabs, changes: Changes, day: DateInput): ScheduleTabs {
  return changes.reduce((result, change) => withScheduleChange(result, change, day), tabs);
}

function withScheduleChange(
  tabs: ScheduleTabs,
  [workOrderId, change]: Changes[number],
  day: DateInput,
): ScheduleTabs {
  const from = tabs.findIndex(({ data }) => data.some(has(workOrderId)));
  if (from < 0) return tabs;
  const card = changed(tabs[from].data.find(has(workOrderId))!, change, day);
  const to = movesCard(change) ? tabOf(card, day) : from;
  const [today, ongoing] = tabs.map((tab, index) => {
    if (index === from && index === to) return replaced(tab, card);
    if (index === from) return without(tab, workOrderId);
    return index === to ? added(tab, card) : tab;
  });
  return [today, ongoing];
}

/** An order is there no longer. */
export function withoutOrder([today, ongoing]: ScheduleTabs, workOrderId: number): ScheduleTabs {
  return [without(today, workOrderId), without(ongoing, workOrderId)];
}

/**
 * The first page of one tab, loaded afresh while changes still wait: an order that was moved on this device stays where
 * the tab showed it before.
 */
export function withRefreshedTab(
  fresh: ScheduleTab,
  before: ScheduleTab,
  changes: Changes,
  { day, index }: { day: DateInput; index: TabIndex },
): ScheduleTab {
  return changes.reduce((tab, [workOrderId, change]) => {
    const card = tab.data.find(has(workOrderId));
    const shown = card ?? before.data.find(has(workOrderId));
    if (!shown) return tab;
    const current = changed(shown, change, day);
    const belongs = !movesCard(change) || tabOf(current, day) === index;
    if (card) return belongs ? replaced(tab, current) : without(tab, workOrderId);
    // An order that wasn't moved stands on a later page, and comes with it.
    return belongs && movesCard(change) ? added(tab, current) : tab;
  }, fresh);
}

/** Marks the orders of which a change still waits to be sent, and no others. */
export function withMarks(
  [today, ongoing]: ScheduleTabs,
  queue: readonly { readonly workOrderId: number }[] = [],
): ScheduleTabs {
  const waiting = new Set(queue.map(({ workOrderId }) => Number(workOrderId)));
  const mark = (card: WorkOrderCard): WorkOrderCard => {
    const unsync = waiting.has(card.workOrderId);
    return unsync === !!card.unsync ? card : { ...card, unsync };
  };
  return [
    { ...today, data: today.data.map(mark) },
    { ...ongoing, data: ongoing.data.map(mark) },
  ];
}

const changed = (card: WorkOrderCard, change: LocalChange, day: DateInput): WorkOrderCard =>
  withShownTarget(changedCard(card, change, !!card.unsync), day);

/** Any other change leaves a card where it is. */
const movesCard = (change: LocalChange): boolean => change.scheduled !== undefined;

const has = (workOrderId: number) => (card: WorkOrderCard) => card.workOrderId === workOrderId;

function replaced(tab: ScheduleTab, card: WorkOrderCard): ScheduleTab {
  const isIt = has(card.workOrderId);
  return { ...tab, data: tab.data.map((each) => (isIt(each) ? card : each)) };
}

function added({ data, count }: ScheduleTab, card: WorkOrderCard): ScheduleTab {
  return { data: [card, ...data], count: count + 1 };
}

function without({ data, count }: ScheduleTab, workOrderId: number): ScheduleTab {
  const isIt = has(workOrderId);
  const others = data.filter((card) => !isIt(card));
  return { data: others, count: count - (data.length - others.length) };
}
