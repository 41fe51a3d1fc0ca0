import { OvkStatus } from '../../core/settings/enumerations';
import type { WorkOrder } from '../work-order';

/** The four statuses in the order in which work goes on. */
export const STATUSES = Object.values(OvkStatus);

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
