import type { UserProfile } from '../../core/session/user-profile';
import { OvkStatus } from '../../core/settings/enumerations';
import type { StaffId } from '../work-order';
import type { WorkOrderDetail } from '../work-order-detail';

/** What the server is told when somebody takes an order. */
export function selfAssignment(
  { ovkstatus }: WorkOrderDetail,
  { aamId, displayName }: Pick<UserProfile, 'aamId' | 'displayName'>,
  followUpBy: StaffId | undefined,
) {
  return {
    assignedDate: new Date().toISOString(),
    followUpByName: displayName,
    triggeredBy: aamId,
    followUpBy,
    assignedBy: aamId,
    ...(ovkstatus === OvkStatus.Unassigned && { ovkstatus: OvkStatus.Pending }),
  };
}

/** The order in the hands of whoever follows it up from now on. */
export const followedUpBy =
  (followUpBy: StaffId | undefined, followUpByName: string) =>
  (order: WorkOrderDetail): WorkOrderDetail => ({
    ...order,
    followUpBy,
    followUpByName,
    ...(order.ovkstatus === OvkStatus.Unassigned && { ovkstatus: OvkStatus.Pending }),
  });
