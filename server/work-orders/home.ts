/*
 * Builds the home page's figures and short lists from cardsOf, the function that also fills the
 * cards, so both apply the same site, type and age rules. The first path looks at the caller's own
 * orders, the other two count orders by trade and status. One order can stand in several lists of
 * the summary, for example when it is pending, scheduled for today and reported as a near miss.
 */
import { midnightOf } from '../clock.ts';
import { type AddPaths, needs } from '../family.ts';
import { cardsOf } from './paths.ts';
import { asSent, sorted, statuses } from './query.ts';
import { startsOn } from './schedule.ts';
import { staffId } from './technicians.ts';
import type { WorkOrder, WorkOrderRecord, WorkOrderStatus } from './work-orders.ts';

/** What the home page tells of work orders: each figure is that of the list behind it. */
export const workOrdersAtHome: AddPaths = (api, backEnd) => {
  api.get('/workorder/user/summary', needs('OVK_OP:rWO', 'OVK_OP:rWOSup'), ({ account }) => {
    // Orders carry a staff id per site, such as HVC-202001, so the caller's own orders are found
    // only by asking for the ids of all their sites.
    const followUpBy = account.siteCodes.map((siteCode) => staffId(account.staffNo, siteCode));
    const mine = cardsOf(backEnd, account, { followUpBy });
    // The cards still hold recently completed orders, which must not show among the scheduled or
    // hazard ones.
    const open = mine.filter(({ ovkstatus }) => ovkstatus !== 'COMPLETED');
    // startsOn compares for equality with a midnight, so the current time itself would match no
    // order.
    const today = midnightOf(backEnd.clock.now());
    return {
      pending: withStatus(mine, 'PENDING').length,
      workOrders: (['PENDING', 'IN_PROGRESS'] as const).map((status) => ({
        status,
        workOrders: withStatus(mine, status).map(asRow),
      })),
      scheduledWorkOrders: sorted(
        open.filter((order) => order.scheduled && startsOn(order, today)),
        'targetStartTime',
        'asc',
      ).map(asRow),
      hazardDefectRelatedWorkOrders: open.filter(({ sourceType }) => sourceType === 'NEARMISS').map(asRow),
    };
  });

  api.get('/workorder/getWorkOrderCountByAllTradeAndStatus', needs('OVK_OP:rWOMgr'), ({ account }) => {
    const orders = cardsOf(backEnd, account, {});
    // Trades come from the orders themselves, so one without cards has no entry at all.
    const trades = new Set(orders.map(({ actualTradeCode }) => actualTradeCode));
    return [...trades].sort().map((trade) => ({
      trade,
      workOrders: counted(orders.filter(({ actualTradeCode }) => actualTradeCode === trade)),
    }));
  });

  api.get('/workorder/getWorkOrderCountByTradeAndStatus', needs('OVK_OP:rWOSup'), ({ account }) => {
    // An account without a trade gets an empty list; an empty trade filter would count every trade
    // instead.
    const trade = account.tradeCode;
    return trade ? [{ trade, workOrders: counted(cardsOf(backEnd, account, { trade })) }] : [];
  });
};

const withStatus = (orders: WorkOrderRecord[], status: WorkOrderStatus) =>
  orders.filter(({ ovkstatus }) => ovkstatus === status);

/**
 * Statuses without orders stay in the answer with a count of 0.
 */
const counted = (orders: WorkOrderRecord[]) =>
  statuses.map((status) => ({ status, count: withStatus(orders, status).length }));

function asRow(order: WorkOrderRecord): Partial<WorkOrder> {
  const { workOrderId, orderType, tenantName, description, targetIncludeTime, targetStartTime } =
    asSent(order);
  return { workOrderId, orderType, tenantName, description, targetIncludeTime, targetStartTime };
}
