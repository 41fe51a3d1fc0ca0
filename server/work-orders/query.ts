import type { Account } from '../users/accounts.ts';
import type { WorkOrder, WorkOrderRecord, WorkOrderStatus } from './work-orders.ts';
import { listOf } from '../family.ts';

/** What lists of work orders are asked by; every value comes as text, lists as repeated keys or comma lists. */
export type WorkOrderQuery = Partial<
  Record<
    | 'trade'
    | 'buildings'
    | 'orderTypes'
    | 'isNearMiss'
    | 'assignedByMe'
    | 'scheduled'
    | 'creationFromDate'
    | 'creationToDate'
    | 'searchText'
    | 'followUpBy'
    | 'status'
    | 'page'
    | 'sortBy'
    | 'order',
    string | string[]
  >
>;

const pageSize = 10;
const tradesOfTheTable = ['E', 'H', 'P', 'B'];

/** How each status is sorted on the cards. */
export const cardOrder = {
  UNASSIGNED: { sortBy: 'reportTime', order: 'desc' },
  PENDING: { sortBy: 'reportTime', order: 'desc' },
  IN_PROGRESS: { sortBy: 'arrivalTime', order: 'asc' },
  COMPLETED: { sortBy: 'actualCompletionTime', order: 'desc' },
} as const satisfies Record<WorkOrderStatus, { sortBy: keyof WorkOrder; order: 'asc' | 'desc' }>;

export const statuses = Object.keys(cardOrder) as WorkOrderStatus[];

/** The orders at the user's sites, of the types that the user may read. */
export function visibleTo(account: Account, orders: WorkOrderRecord[]): WorkOrderRecord[] {
  const { siteCodes, operationCodeList } = account;
  return orders.filter(
    ({ siteCode, orderType }) =>
      siteCodes.includes(siteCode) && operationCodeList.includes(`WO_OP:rWO${orderType}`),
  );
}

/** Whether an order passes the filters of a query. */
export function filterOf(query: WorkOrderQuery, account: Account): (order: WorkOrderRecord) => boolean {
  const trade = one(query.trade);
  const buildings = listOf(query.buildings);
  const orderTypes = listOf(query.orderTypes);
  const followUpBy = listOf(query.followUpBy);
  const wanted = listOf(query.status);
  const from = Date.parse(one(query.creationFromDate));
  const to = Date.parse(one(query.creationToDate));
  const words = one(query.searchText).trim().toLowerCase();

  return (order) =>
    (!trade ||
      (trade === 'O'
        ? !tradesOfTheTable.includes(order.actualTradeCode)
        : order.actualTradeCode === trade)) &&
    (!buildings.length || buildings.includes(String(order.buildingId))) &&
    (!orderTypes.length || orderTypes.includes(formTypeOf(order))) &&
    (!followUpBy.length || followUpBy.includes(order.followUpBy)) &&
    (!wanted.length || wanted.includes(order.ovkstatus)) &&
    (one(query.isNearMiss) !== 'true' || order.sourceType === 'NEARMISS') &&
    (one(query.assignedByMe) !== 'true' || order.assignedBy === account.aamId) &&
    (one(query.scheduled) !== 'true' || order.scheduled) &&
    (Number.isNaN(from) || Date.parse(order.createdDate) >= from) &&
    (Number.isNaN(to) || Date.parse(order.createdDate) < to) &&
    (!words || searchedText(order).includes(words));
}

/** Newest first or last by a time of the order; orders of the same moment keep one sequence on every page. */
export function sorted(
  orders: WorkOrderRecord[],
  sortBy = 'reportTime',
  direction = 'desc',
): WorkOrderRecord[] {
  const sign = direction === 'asc' ? 1 : -1;
  return orders.toSorted(
    (a, b) => sign * (timeOf(a, sortBy) - timeOf(b, sortBy)) || b.workOrderId - a.workOrderId,
  );
}

export function timeOf(order: WorkOrder, field: string): number {
  return Date.parse(String(order[field as keyof WorkOrder] ?? '')) || 0;
}

export function pageOf(orders: WorkOrderRecord[], page: unknown = 0, total = orders.length) {
  const first = (Number(page) || 0) * pageSize;
  return {
    content: orders.slice(first, first + pageSize).map(asSent),
    totalElements: total,
    totalPages: Math.ceil(total / pageSize),
  };
}

/** The order without what only the office knows. */
export function asSent(record: WorkOrderRecord): WorkOrder {
  const { buildingId: _, assignedBy: _by, changed: _at, log: _log, ...order } = record;
  return order;
}

export function hasTenant({ tenantName }: WorkOrder): boolean {
  return !!tenantName && tenantName.toLowerCase() !== 'non-tenant';
}

export const one = (value: string | string[] | undefined): string => [value ?? ''].flat()[0] ?? '';

/** Repairs are told apart by who pays: the tenant or the landlord. */
function formTypeOf(order: WorkOrder): string {
  if (order.orderType !== 'CM') return order.orderType;
  return hasTenant(order) ? 'TCM' : 'LCM';
}

function searchedText(order: WorkOrder): string {
  const { orderType, workOrderNo, description, actualProblemDesc, locationCode, locationDesc } = order;
  const fields = [
    description,
    actualProblemDesc,
    locationCode,
    locationDesc,
    order.tenantName,
    order.followUpByName,
  ];
  return [`${orderType} ${workOrderNo}`, ...fields].join('\n').toLowerCase();
}
