import type { Site } from '../sites/sites.ts';
import type { Person } from '../users/colleagues.ts';

/** New, in progress, completed, cancelled, closed. */
export type DefectStatus = 'N' | 'I' | 'CP' | 'CA' | 'CL';

/** A report of something unsafe (a near miss, `urgent`) or out of order, as the API sends it. */
export interface Defect {
  id: number;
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

  /** A `userId`. */
  followUpBy?: number;
  followUpByName?: string;
  /** The patrol on which it was found. */
  patrolId?: number;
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
  reason?: string;
  /** The time that the entry stands for; `createdDate` is when it was written. */
  logDateTime: string;
  createdDate: string;
  createdBy: { userId: number; userDisplayName: string };
  defectType?: string;
  defectAttachments: DefectAttachment[];
}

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
