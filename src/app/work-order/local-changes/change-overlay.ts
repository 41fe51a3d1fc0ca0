import { OvkStatus, WorkOrderActionType } from '../../core/settings/enumerations';
import type { WaitingMove } from '../list/slides';
import type { WorkOrder } from '../order/work-order';
import type { UnsyncContentItem } from '../queue/unsync-content-item';

/** The four statuses in the order in which work goes on. */
const STATUSES = Object.values(OvkStatus);

/** What this device has changed on an order, later values over earlier ones. */
export type LocalChange = Omit<Partial<WorkOrder>, 'status'> & {
  /** The status that the order has reached here; unlike a work order's own `status`. */
  status?: OvkStatus | '';
  /** View and day of the schedule from which the order was opened. */
  scheduleKey?: string;
  /** Whatever else was sent with the change. */
  readonly [other: string]: unknown;
};

/** By `workOrderId`. Such a record lists its orders by ascending id. */
export type LocalChanges = Record<number, LocalChange>;
export type LeftStatuses = Record<number, readonly OvkStatus[]>;

/**
 * The statuses that an order has left on this device, whose lists must not show it any longer: all between the one in
 * which its detail found it and the one reached, and what it had left before.
 */
export function leftStatuses(
  before: readonly OvkStatus[] | undefined,
  found: OvkStatus | '',
  reached: OvkStatus,
): readonly OvkStatus[] {
  const earlier = STATUSES.slice(0, STATUSES.indexOf(reached));
  if (before) return [...before, ...earlier.filter((status) => !before.includes(status))];
  return found ? earlier.slice(STATUSES.indexOf(found)) : [];
}

const ARRIVALS: readonly string[] = [WorkOrderActionType.Arrived, WorkOrderActionType.ArrivedActual];
const COMPLETIONS: readonly string[] = [WorkOrderActionType.Completed, WorkOrderActionType.CompleteSign];

/** The moves of this device that still wait in the queue: the server's counts don't have them. */
export function waitingMoves(
  changes: LocalChanges,
  left: LeftStatuses,
  queue: readonly UnsyncContentItem[] = [],
): WaitingMove[] {
  return Object.entries(left).flatMap(([id, statuses]) => {
    const workOrderId = Number(id);
    const moves = queue.filter((item) => Number(item.workOrderId) === workOrderId);
    const to = changes[workOrderId]?.status;
    // Once the arrival has been sent, only the completion moves the order.
    const from = moves.some(({ actionType }) => ARRIVALS.includes(actionType))
      ? statuses[0]
      : moves.some(({ actionType }) => COMPLETIONS.includes(actionType)) && statuses.at(-1);
    return from && to ? [{ workOrderId, from, to }] : [];
  });
}
