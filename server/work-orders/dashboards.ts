/*
 * Answers count and average questions about work orders for planners. Each path starts from the
 * orders at the caller's sites that pass the trade, person and building filters. From there an
 * order is judged either by being ongoing now or by one moment, such as its report or completion,
 * falling within the asked period. Staff numbers come from a separate path, staffFor, which reads
 * technicians and not orders, so somebody without any order still counts. Nothing is stored
 * between requests, so each answer reflects the records and the clock at that time.
 */
import type { BackEnd } from '../back-end.ts';
import { dateCounts, isWithin, type PeriodQuery } from '../date-counts.ts';
import { type AddPaths, needs } from '../family.ts';
import type { Account } from '../users/accounts.ts';
import { filterOf, hasTenant, one, visibleTo, type WorkOrderQuery } from './query.ts';
import { allTechnicians, staffIdsOf, type Technician } from './technicians.ts';
import type { WorkOrderRecord } from './work-orders.ts';

type FigureQuery = Pick<WorkOrderQuery, 'trade' | 'followUpBy' | 'buildings' | 'page'> &
  PeriodQuery & { type?: FigureType; size?: string };
type FigureType = 'Reported' | 'Assigned' | 'Completed' | 'Ongoing';

const day = 86_400_000;
/**
 * The order here is the order of the counts in the answer; statuses without orders are dropped
 * there.
 */
const ongoing = ['UNASSIGNED', 'PENDING', 'IN_PROGRESS'] as const;
const trades = ['B', 'E', 'H', 'P'];

/** The moment by which an order counts in a period. */
const timeFor: Record<FigureType, (order: WorkOrderRecord) => string | null | undefined> = {
  Reported: ({ reportTime }) => reportTime,
  // The log is searched from its end, so for an order handed on several times the last matching
  // entry in log order counts, not the first. Without such an entry the result is undefined.
  Assigned: ({ log }) => log.findLast(({ actionType }) => /ASSIGNED|PASSED/.test(actionType))?.logDateTime,
  Completed: ({ actualCompletionTime }) => actualCompletionTime,
  Ongoing: () => undefined,
};

/**
 * Both fields must agree: an order that isn't completed still doesn't count as ongoing unless its
 * status is 'A'.
 */
const isOngoing = ({ ovkstatus, status }: WorkOrderRecord) => ovkstatus !== 'COMPLETED' && status === 'A';

/** Work orders in figures, for those who plan the work. */
export const workOrdersInFigures: AddPaths = (api, backEnd) => {
  const mayRead = needs('OVK_OP:rWOMgr', 'OVK_OP:rWOSup', 'OVK_OP:rWOOverview');
  // Hands on just these three filters, so a status or search text in the address doesn't narrow
  // the figures.
  const asked = (account: Account, { trade, followUpBy, buildings }: FigureQuery) =>
    visibleTo(account, backEnd.records.workOrders).filter(
      filterOf({ trade, followUpBy, buildings }, account),
    );
  // An ongoing order has no moment to compare, so the period is ignored for that type. A caller
  // may pass a type of its own, which then wins over the one in the query.
  const inPeriod = (account: Account, query: FigureQuery, type = query.type ?? 'Reported') =>
    asked(account, query).filter((order) =>
      type === 'Ongoing' ? isOngoing(order) : isWithin(query, timeFor[type](order)),
    );

  api.get<{ Querystring: FigureQuery }>(
    '/workorder/getOnGoingWorkOrderCount',
    mayRead,
    ({ account, query }) => {
      const orders = asked(account, query).filter(isOngoing);
      return {
        staffCount: staffFor(account, query, backEnd).length,
        defectRelatedWorkOrderCount: orders.filter(({ sourceType }) => sourceType === 'NEARMISS').length,
        onGoingWorkOrderCounts: ongoing
          .map((status) => ({ status, count: orders.filter(({ ovkstatus }) => ovkstatus === status).length }))
          .filter(({ count }) => count),
      };
    },
  );

  api.get<{ Querystring: FigureQuery }>(
    '/workorder/getTeammatesWorkOrderCount',
    mayRead,
    ({ account, query }) => {
      // Pages count from zero: page 1 with size 20 takes the people at positions 20 to 39. The
      // totals are those of the whole staff, before the cut.
      const [page, size] = [Number(query.page), Number(query.size)];
      const staff = staffFor(account, query, backEnd);
      // Exactly seven times 24 hours back from now, not from a midnight. An order without a
      // completion time parses to NaN, which fails the comparison and so isn't counted.
      const weekAgo = backEnd.clock.now() - 7 * day;
      return {
        content: staff.slice(page * size, (page + 1) * size).map((person) => {
          // An order names its follower by a staff id, which differs per site, so a person's
          // orders are gathered over all their ids. The row itself shows the id of the first site.
          const ids = staffIdsOf(person);
          const own = asked(account, query).filter(({ followUpBy }) => ids.includes(followUpBy));
          const count = (status: string) =>
            own.filter((order) => isOngoing(order) && order.ovkstatus === status).length;
          return {
            staffId: ids[0],
            userName: person.name,
            staffNo: person.staffNo,
            pendingCount: count('PENDING'),
            inProgressCount: count('IN_PROGRESS'),
            completedCount: own.filter(
              ({ actualCompletionTime }) => Date.parse(actualCompletionTime ?? '') >= weekAgo,
            ).length,
          };
        }),
        totalElements: staff.length,
        totalPages: Math.ceil(staff.length / size),
      };
    },
  );

  // The default type must be the same here as in inPeriod; otherwise orders would be chosen by one
  // moment and counted under another.
  api.get<{ Querystring: FigureQuery }>('/workorder/getWorkOrderDateCount', mayRead, ({ account, query }) =>
    dateCounts(
      query,
      inPeriod(account, query).map((order) => timeFor[query.type ?? 'Reported'](order)!),
    ),
  );

  api.get<{ Querystring: FigureQuery }>(
    '/workorder/getWorkOrderCountGroupByTrade',
    mayRead,
    ({ account, query }) => {
      const orders = inPeriod(account, query);
      // Codes outside the four trades are gathered under 'O', which comes last. Orders with codes
      // E, E and L give E 2 and O 1; trades without orders are left out.
      return [...trades, 'O']
        .map((trade) => ({
          trade,
          count: orders.filter(({ actualTradeCode: code }) => (trades.includes(code) ? code : 'O') === trade)
            .length,
        }))
        .filter(({ count }) => count);
    },
  );

  api.get<{ Querystring: FigureQuery }>(
    '/workorder/getWorkOrderCompletedDashboard',
    mayRead,
    ({ account, query }) => {
      // The type is fixed here, so a type in the query has no effect on this path.
      const orders = inPeriod(account, query, 'Completed');
      const minutes = orders.map(minutesTaken);
      const staff = staffFor(account, query, backEnd).length;
      // A form gets a group just when it has an order, so the division by own.length below never
      // meets zero. If 3 of 4 orders took at most 1440 minutes, the value is 0.75.
      const byForm = Map.groupBy(orders, formOf);
      return {
        avgCompletedOrderCount: staff ? Number((orders.length / staff).toFixed(2)) : 0,
        avgActualCompleteTime: orders.length
          ? minutes.reduce((sum, each) => sum + each, 0) / orders.length
          : 0,
        data: [...byForm].map(([type, own]) => ({
          type,
          value: own.filter((order) => minutesTaken(order) <= 24 * 60).length / own.length,
        })),
      };
    },
  );
};

/**
 * Takes the people named by followUpBy, or all technicians if that matches nobody. They must share
 * at least one site with the account and, if a trade is asked, work in it; buildings play no part.
 */
function staffFor({ siteCodes }: Account, { trade, followUpBy }: FigureQuery, backEnd: BackEnd) {
  const asked = peopleOf(followUpBy, backEnd);
  return (asked.length ? asked : allTechnicians(backEnd.records)).filter(
    (person) =>
      person.siteCodes.some((code) => siteCodes.includes(code)) &&
      (!one(trade) || person.tradeCode === one(trade)),
  );
}

function peopleOf(followUpBy: FigureQuery['followUpBy'], { records }: BackEnd): Technician[] {
  // Brings a missing value, a single id and a list to one array: undefined becomes empty, one text
  // becomes a list of one.
  const ids = [followUpBy ?? []].flat();
  return allTechnicians(records).filter((person) => staffIdsOf(person).some((id) => ids.includes(id)));
}

/**
 * From report to completion in minutes, so 09:00 to 10:30 gives 90. Without a completion time the
 * result is NaN, which would spoil a sum.
 */
const minutesTaken = ({ reportTime, actualCompletionTime }: WorkOrderRecord) =>
  (Date.parse(actualCompletionTime ?? '') - Date.parse(reportTime)) / 60_000;

/**
 * Only repairs, type 'CM', are split by whether the order has a tenant. Types without a case of
 * their own, such as 'A' and 'OTH', end in 'FormOther'.
 */
function formOf(order: WorkOrderRecord): string {
  switch (order.orderType) {
    case 'CM':
      return hasTenant(order) ? 'TenantCM' : 'LandlordCM';
    case 'B':
      return 'FormB';
    case 'C':
      return 'FormC';
    case 'PM':
      return 'PM';
    default:
      return 'FormOther';
  }
}
