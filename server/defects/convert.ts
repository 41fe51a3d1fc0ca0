/*
 * Turns a report into a work order in the back end's records. It settles the trade first, builds
 * the order from the report's place and text and from the account that converts it, then stores it
 * and links the report to it. A refused request throws before anything has been changed.
 */
import { ApiError } from '../api-error.ts';
import type { BackEnd } from '../back-end.ts';
import type { Account } from '../users/accounts.ts';
import { staffId } from '../work-orders/technicians.ts';
import { makeWorkOrder } from '../work-orders/work-orders.ts';
import type { Defect } from './defects.ts';

/** Makes a work order of a report; whoever does it follows the order up. */
export function convert(
  { records, clock }: BackEnd,
  defect: Defect,
  { aamId, staffNo, displayName }: Account,
  tradeCode?: string,
): { workOrderNo: string } {
  const trade = records.pmsTables['TradeType'].find(({ code }) => code === tradeCode);
  if (!trade || !defect.pmsSite)
    throw new ApiError(400, '40001', 'Invalid request', 'No trade for its order');

  const { buildingId, description, building } = defect.buildingFloor;
  const time = clock.from();
  const self = { createdBy: aamId, createdByName: displayName, userId: aamId, userDisplayName: displayName };
  // The id is one above the highest so far, and the 0 makes it 1 when there are no orders yet. A
  // report on floor 10103 of site HVC gets the location code "HVC-10103".
  const order = makeWorkOrder({
    workOrderId: 1 + Math.max(0, ...records.workOrders.map(({ workOrderId }) => workOrderId)),
    ovkstatus: 'PENDING',
    description: defect.defectDesc,
    actualTradeCode: trade.code,
    actualProblemDesc: trade.localizations[0].value,
    siteCode: building.siteCode,
    buildingId,
    locationCode: `${building.siteCode}-${defect.buildingFloorId}`,
    locationDesc: [building.name, description, defect.locationDesc].filter(Boolean).join(', '),
    reportTime: time,
    sourceType: defect.urgent ? 'NEARMISS' : '',
    followUpBy: staffId(staffNo, building.siteCode),
    followUpByName: displayName,
    assignedBy: aamId,
    log: [{ ...self, actionType: 'SELF-ASSIGNED', logDateTime: time }],
  });
  records.workOrders.push(order);
  defect.workOrderId = order.workOrderId;
  return { workOrderNo: order.workOrderNo };
}
