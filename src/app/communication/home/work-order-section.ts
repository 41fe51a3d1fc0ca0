import { OvkStatus } from '../../core/settings/enumerations';
import { hasTenant } from '../../work-order/order/work-order';
import type { HomeWorkOrder, HomeWorkOrderSummary, TradeStatusCount } from './communication.service';

/** Those of open orders, by the place of their tabs on the list page. */
export const OPEN_STATUSES = Object.values(OvkStatus).filter((status) => status !== OvkStatus.Completed);

/** Whom the figures of everybody's work orders are for. */
export type HomeWorkOrderRole = 'manager' | 'supervisor' | '';

/** As the list page calls all trades together. */
export const ANY_TRADE = 'any';

export interface WorkOrderCountSection {
  readonly tradeCode: string;
  /** One for each of `OPEN_STATUSES`. */
  readonly itemCount: readonly number[];
}

/** One section of all trades for a manager, one of each own trade for a supervisor. */
export function workOrderCountSections(
  counts: readonly TradeStatusCount[],
  role: HomeWorkOrderRole,
): WorkOrderCountSection[] {
  if (role === 'manager') return [{ tradeCode: ANY_TRADE, itemCount: counted(counts) }];
  if (role === '') return [];
  return counts.map((count) => ({ tradeCode: count.trade, itemCount: counted([count]) }));
}

const counted = (counts: readonly TradeStatusCount[]) =>
  OPEN_STATUSES.map((wanted) =>
    counts
      .flatMap(({ workOrders }) => workOrders ?? [])
      .filter(({ status }) => status === wanted)
      .reduce((total, { count }) => total + count, 0),
  );

/** The user's own work orders that are more than a number. */
export interface MyWorkOrderBlock {
  readonly pending: number;
  readonly hazardDefectsWorkOrders: readonly HomeWorkOrder[];
  readonly inProgressWorkOrders: readonly HomeWorkOrder[];
  readonly scheduledWorkOrders: readonly HomeWorkOrder[];
}

export const NO_WORK_ORDERS: MyWorkOrderBlock = {
  pending: 0,
  hazardDefectsWorkOrders: [],
  inProgressWorkOrders: [],
  scheduledWorkOrders: [],
};

export function myWorkOrders(summary: HomeWorkOrderSummary): MyWorkOrderBlock {
  const inProgress = summary.workOrders?.findLast(({ status }) => status === OvkStatus.InProgress);
  return {
    pending: summary.pending,
    hazardDefectsWorkOrders: summary.hazardDefectRelatedWorkOrders ?? [],
    inProgressWorkOrders: inProgress?.workOrders ?? [],
    scheduledWorkOrders: summary.scheduledWorkOrders ?? [],
  };
}

/** Who has the trouble, else what it is. */
export const orderTitle = (order: HomeWorkOrder): string =>
  (hasTenant(order) && order.tenantName) || (order.description ?? '');

/** "A" to "C" are forms of the facility management. */
export const orderTypeShown = ({ orderType }: HomeWorkOrder): string =>
  ['A', 'B', 'C'].includes(orderType) ? `FM${orderType}` : orderType;
