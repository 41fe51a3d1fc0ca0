import type { Site } from '../sites/sites.ts';
import type { Person } from '../users/colleagues.ts';

/** New, in progress, completed, cancelled, closed. */
export type DefectStatus = 'N' | 'I' | 'CP' | 'CA' | 'CL';

/** A report of something unsafe (a near miss, `urgent`) or out of order, as the API sends it. */
export interface Defect {
  id: number;
  /** The ids that a phone gave to what a patrol found, and to that patrol: what arrives again is known by them. */
  defectUUID?: string;
  patrolUUID?: string;
  /** Shown behind the code of its site. */
  defectNo: string;
  version: number;
  status: DefectStatus;
  urgent: boolean;
  /** A value of the type tables: "DEFECT_TYPE_SAFETY.WE". */
  defectType: string;
  defectDesc: string;
  reportTime: string;
  completedTime?: string;
  cancelledTime?: string;
  closedTime?: string;

  staffName: string;
  staffNo: string;
  contactNo: string;
  email: string;
  department: string;
  /** The reporter's office, not where the defect is. */
  siteId: number;

  siteName: string;
  buildingFloorId: number;
  buildingFloor: DefectFloor;
  locationDesc: string;
  /** Its site takes part in the property management system: a work order can be made of the report. */
  pmsSite: boolean;

  /** A `userId`. A report is followed up by a person or by a group. */
  followUpBy?: number;
  followUpByName?: string;
  assignedGroupId?: number;
  /** The work order that was made of it. */
  workOrderId?: number;
  /** When its type was changed last. */
  defectTypeEditHistoryTime?: string;
  /** The patrol on which it was found. */
  patrolId?: number;
  patrol?: { patrolRouteName: string; patrolStartDate: string };
  defectAttachments: DefectAttachment[];
  /** Oldest first. */
  defectLogs: DefectLog[];
}

interface DefectFloor {
  id: number;
  buildingId: number;
  description: string;
  building: { id: number; name: string; siteCode: string };
}

export interface DefectAttachment {
  displaySeq: number;
  /** The keys are those of the file storage. */
  attachment: { id: number | null; displayName: string; s3Id: string; s3ThumbnailId: string; size?: number };
}

export interface DefectLog {
  id: number;
  actionType:
    | 'NEW'
    | 'REPORTED'
    | 'PASS_TO'
    | 'APPROVED'
    | 'COMPLETED'
    | 'CANCELLED'
    | 'REJECTED'
    | 'DEFECT_TYPE'
    | 'CLOSED'
    | 'ASSIGN_TO'
    | 'LOCATION_UPDATED'
    | 'CANCELLED_FOR_LOCATION_UPDATED';
  content?: string;
  /** A code of the reasons to cancel or to complete. */
  reason?: string;
  /** The time that the entry stands for; `createdDate` is when it was written. */
  logDateTime: string;
  createdDate: string;
  /** Who acted, in each form in which the app reads it. */
  createdBy: { userId: number; userDisplayName: string };
  userDisplayName: string;
  originalLogUser: { displayName: string };
  /** To whom the report was handed: a person or a group. */
  userId?: number;
  user?: { displayName: string };
  assignedGroup?: { name: string };
  defectType?: string;
  /** The report that a cancelled one repeats. */
  duplicatedId?: number;
  duplicatedDefectNo?: string;
  duplicatedDefectNoSiteCode?: string;
  /** Where a report went that was cancelled because it belongs to another site. */
  buildingFloor?: DefectFloor;
  defectAttachments: DefectAttachment[];
}

export type DefectActionType = DefectLog['actionType'];

/** Who reports, in the fields of a report. */
export function reporter(
  { displayName, staffNo, contactNo, email, department, siteCodes }: Person,
  sites: Site[],
) {
  const siteId = sites.find(({ code }) => code === siteCodes[0])?.id ?? 0;
  return { staffName: displayName, staffNo, contactNo, email, department, siteId };
}

/** Where it is, in the fields of a report; nothing for a floor that nobody knows. */
export function placeOf(buildingFloorId: number, sites: Site[]) {
  for (const site of sites) {
    for (const { id, name, floors } of site.buildings) {
      const floor = floors.find((each) => each.id === buildingFloorId);
      if (!floor) continue;
      const building = { id, name, siteCode: site.code };
      return { siteName: site.name, buildingFloorId, buildingFloor: { ...floor, building }, pmsSite: true };
    }
  }
  return undefined;
}
