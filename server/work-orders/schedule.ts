/*
 * Answers what is planned for a day and which days of a range deserve a dot in the calendar. Both
 * paths take the visible orders marked as scheduled and compare their target days, reduced to
 * midnights, with the midnight asked for. A day is either the first day of an order or a later
 * one, so one order never shows under both tabs for the same date.
 */
import { midnightOf } from '../clock.ts';
import type { Account } from '../users/accounts.ts';
import type { WorkOrderRecord } from './work-orders.ts';
import { type AddPaths, needs } from '../family.ts';
import { filterOf, one, pageOf, sorted, visibleTo, type WorkOrderQuery } from './query.ts';

const day = 24 * 60 * 60 * 1000;

interface ScheduleQuery extends WorkOrderQuery {
  selectedDate?: string;
  selectedTab?: string;
}

/** Work orders by the days for which they are planned. */
export const workOrdersSchedule: AddPaths = (api, backEnd) => {
  const reads = needs('OVK_OP:rWO');
  // The fixed value comes after the spread, so a query can't switch the scheduled filter off.
  const planned = (account: Account, query: WorkOrderQuery) =>
    visibleTo(account, backEnd.records.workOrders).filter(filterOf({ ...query, scheduled: 'true' }, account));

  api.get<{ Querystring: ScheduleQuery }>('/workorder/schedule', reads, ({ account, query }) => {
    const date = midnightOf(query.selectedDate ?? backEnd.clock.now());
    const onDay = query.selectedTab === 'onGoing' ? isOngoing : startsOn;
    const orders = planned(account, query).filter((order) => onDay(order, date));
    // Plans read forwards: the earliest start comes first unless the query asks otherwise, unlike
    // the general list.
    const sortBy = one(query.sortBy) || 'targetStartTime';
    return { workOrderPage: pageOf(sorted(orders, sortBy, one(query.order) || 'asc'), query.page) };
  });

  // The day of `toDate` counts, although the app sends its first moment.
  api.get<{ Querystring: WorkOrderQuery & { fromDate?: string; toDate?: string } }>(
    '/workorder/getDateDotList',
    reads,
    ({ account, query }) => {
      const orders = planned(account, query);
      const dots = [];
      const last = midnightOf(query.toDate ?? backEnd.clock.now());
      // Both ends are included, so the 1st to the 3rd gives three entries. Without a first date
      // just the last day is answered, and a first date after the last gives an empty list.
      for (let date = midnightOf(query.fromDate ?? last); date <= last; date += day) {
        const showDot = orders.some((order) => startsOn(order, date) || isOngoing(order, date));
        dots.push({ date: new Date(date).toISOString(), showDot });
      }
      return dots;
    },
  );
};

/** First and last day of the target; where one end is missing, the other's day counts. */
function targetDays({ targetStartTime, targetCompletionTime }: WorkOrderRecord): [number, number] {
  // With neither end set the day falls back to time 0, the start of 1970.
  const start = targetStartTime ?? targetCompletionTime ?? 0;
  return [midnightOf(start), midnightOf(targetCompletionTime ?? start)];
}

export function startsOn(order: WorkOrderRecord, date: number): boolean {
  return targetDays(order)[0] === date;
}

/**
 * The first day itself doesn't count, the last one does: for an order from the 3rd to the 5th this
 * holds on the 4th and 5th.
 */
function isOngoing(order: WorkOrderRecord, date: number): boolean {
  const [start, end] = targetDays(order);
  return start < date && end >= date;
}
