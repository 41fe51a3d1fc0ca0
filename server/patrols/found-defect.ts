/*
 * Turns a guard's report into a defect record, filling in the place, the patrol and the reporter
 * from the back end's records. Only an unknown floor is refused; a patrol or checkpoint that isn't
 * found just leaves its details out. reportOf doesn't add the defect to the list, so the caller
 * has to store it before the next report is made, or both would get the same id.
 */
import { ApiError } from '../api-error.ts';
import type { BackEnd } from '../back-end.ts';
import { type Defect, type DefectAttachment, placeOf, reporter } from '../defects/defects.ts';
import { logEntry, nextLogId } from '../defects/log.ts';
import type { Patrol } from './patrols.ts';
import type { Account } from '../users/accounts.ts';

/** A defect that a guard has found on the way. */
export interface FoundDefect {
  defectUUID: string;
  patrolUUID: string;
  urgent: 0 | 1;
  defectType: string;
  defectDesc: string;
  reportTime: string;
  buildingFloorId: number;
  /** The checkpoint, if the guard has named one. */
  locationId?: number;
  locationDesc?: string;
  staffName: string;
  staffNo?: string | null;
  defectAttachments: DefectAttachment[];
}

export function reportOf(found: FoundDefect, account: Account, backEnd: BackEnd): Defect {
  const { checkpoints, defects, patrols, sites } = backEnd.records;
  const place = placeOf(Number(found.buildingFloorId), sites);
  if (!place) throw new ApiError(400, '40001', 'Invalid request', 'Unknown floor');
  // Found by the phone's own id. If the patrol hasn't been saved yet, the defect carries
  // patrolUUID but no patrolId.
  const patrol = patrols.find((each) => each.patrolUniqueIdentifier === found.patrolUUID);
  // Without a locationId this compares with NaN, which equals no id, so the guard's own words
  // alone describe the place.
  const checkpoint = checkpoints.find((each) => each.id === Number(found.locationId));
  const { defectType, reportTime } = found;
  // One above the highest: after 3 and 7 comes 8, with defectNo "270008". The 0 makes the first id
  // 1 when there are no defects.
  const id = 1 + Math.max(0, ...defects.map((each) => each.id));
  return {
    id,
    defectNo: String(270_000 + id),
    defectUUID: found.defectUUID,
    version: 0,
    status: 'N',
    urgent: found.urgent === 1,
    defectType,
    defectDesc: found.defectDesc,
    reportTime,
    ...reporter(account, sites),
    staffName: found.staffName,
    staffNo: found.staffNo ?? account.staffNo,
    ...place,
    locationDesc: [checkpoint?.location, found.locationDesc].filter(Boolean).join(', '),
    patrolUUID: found.patrolUUID,
    ...(patrol && originOf(patrol)),
    defectAttachments: found.defectAttachments,
    defectLogs: [logEntry(nextLogId(backEnd), 'REPORTED', account, reportTime, { defectType })],
  };
}

/** How a report names the patrol on which it was found. */
export function originOf({
  id,
  patrolRouteName,
  patrolStartDate,
}: Patrol): Pick<Defect, 'patrolId' | 'patrol'> {
  return { patrolId: id, patrol: { patrolRouteName, patrolStartDate } };
}
