import type { Served } from '../../core/requests/api';
import type { Page } from '../../core/requests/paged-list';
import type { DefectLogAction, DefectStatus } from '../../core/settings/enumerations';

/** What the server lets the user do with a report. */
export type DefectAction =
  'CANCEL' | 'APPROVE' | 'COMPLETE' | 'UPDATE' | 'REJECT' | 'CLOSE' | 'READ_LOG' | 'READ_DEFECT_EDIT_HIST';

/** Also what the server writes when the location has changed; a change of site cancels the report and makes a new one. */
export type DefectLogType = DefectLogAction | 'LOCATION_UPDATED' | 'CANCELLED_FOR_LOCATION_UPDATED';

export interface DefectBuilding {
  readonly name: string;
  readonly siteCode: string;
}

/** A photo in the file store, as records and requests hold it. */
export interface DefectAttachment {
  /** From 0. */
  readonly displaySeq: number;
  readonly attachment: {
    /** Of a photo that the server has already; null for a new one. */
    readonly id?: number | null;
    readonly displayName: string;
    readonly s3Id: string;
    readonly s3ThumbnailId: string;
    readonly size?: number;
  };
}

export interface AssignedGroup {
  readonly id: number;
  readonly name: string;
  readonly assignedGroupUsers?: readonly {
    readonly user: {
      readonly displayName: string;
      readonly title?: string;
      readonly department?: string;
      readonly email?: string;
    };
  }[];
}

export interface AssigneeUser {
  readonly id: number;
  readonly displayName: string;
  readonly title?: string;
  readonly department?: string;
  readonly email?: string;
}

export interface DefectReport {
  readonly id: number;
  readonly defectNo: string;
  /** Goes back unchanged with everything that changes the report. */
  readonly version: number;
  readonly status: DefectStatus;
  readonly availableActions: readonly DefectAction[];

  /** A near miss; otherwise a general defect. */
  readonly urgent: boolean;
  /** A value of the type tables, such as "DEFECT_TYPE_SAFETY.WE". */
  readonly defectType: string;
  readonly defectTypeEditHistoryTime?: string;
  readonly defectDesc: string;
  readonly reportTime: string;

  readonly staffName: string;
  readonly staffNo: string;
  readonly contactNo: string;
  readonly email?: string;
  readonly department: string;
  /** The reporter's office, not the site of the location. */
  readonly siteId: number;

  readonly siteName: string;
  readonly buildingFloorId: number;
  readonly buildingFloor: {
    readonly buildingId: number;
    readonly description: string;
    readonly building: DefectBuilding;
  };
  readonly locationDesc?: string;
  /** Only such a report can become a work order. */
  readonly pmsSite?: boolean;

  /** A `userId`. */
  readonly followUpBy?: number;
  readonly followUpByName?: string;
  readonly assignedGroup?: AssignedGroup;
  readonly workOrder?: {
    readonly workOrderNo: string;
    readonly orderType: string;
    /** A code of the work-order system's status table. */
    readonly status: string;
    readonly followUpByName?: string;
  };
  readonly duplicatedDefectCount?: number;

  /** Of a defect that was found on a patrol. */
  readonly patrolId?: number;
  readonly patrol?: { readonly patrolRouteName: string; readonly patrolStartDate: string };
  readonly defectAttachments: readonly DefectAttachment[];
  readonly defectLogs?: readonly DefectLog[];
}

type ReportLists = Pick<DefectReport, 'availableActions' | 'defectAttachments' | 'defectLogs'>;
export type ServedReport = Omit<DefectReport, keyof ReportLists> & Served<ReportLists>;

export interface DefectLog {
  readonly id: number;
  readonly actionType: DefectLogType;
  /** A note, or the free text of a reason. */
  readonly content?: string;
  /** A code of the reason tables, or free text. */
  readonly reason?: string;
  /** What the entry stands for; `createdDate` is when it was written. */
  readonly logDateTime: string;
  readonly createdDate: string;
  readonly createdBy: { readonly userId: number; readonly userDisplayName: string };
  readonly userDisplayName?: string;
  /** Who wrote a note. */
  readonly originalLogUser?: { readonly displayName: string };
  /** To whom the report was passed or assigned. */
  readonly userId?: number;
  readonly user?: { readonly displayName: string };
  readonly assignedGroup?: { readonly name: string };
  /** The type at that time. */
  readonly defectType?: string;
  /** The new site of a report that was cancelled for it. */
  readonly buildingFloor?: { readonly building: DefectBuilding };
  /** The report that a cancelled duplicate points to. */
  readonly duplicatedId?: number;
  readonly duplicatedDefectNo?: string;
  readonly duplicatedDefectNoSiteCode?: string;
  readonly defectAttachments?: readonly DefectAttachment[] | null;
}

/** A report in a list. */
export interface DefectListView {
  readonly id: number;
  readonly version: number;
  readonly status: DefectStatus;
  readonly urgent: boolean;
  readonly defectType: string;
  readonly defectNo: string;
  readonly defectDesc: string;
  readonly staffName: string;
  readonly reportTime: string;
  readonly completedTime?: string;
  readonly cancelledTime?: string;
  readonly closedTime?: string;
  readonly patrolId?: number;
  /** Of the first photo. */
  readonly s3ThumbnailId?: string;
  readonly buildingFloor: { readonly description: string; readonly building: DefectBuilding };
}

export interface DefectListPage<Card = DefectListView> {
  readonly countForUrgentDefect: number;
  readonly defectListViews: Page<Card>;
}

export interface DefectTypeHistoryEntry {
  readonly userDisplayName: string;
  readonly actionType: DefectLogType;
  readonly logDateTime: string;
  readonly defectType: string;
}

export const reportOf = (report: ServedReport): DefectReport => ({
  ...report,
  availableActions: report.availableActions ?? [],
  defectAttachments: report.defectAttachments ?? [],
  defectLogs: report.defectLogs ?? [],
});

/** The report that a cancelled one repeats, with the number that users know it by. */
export const duplicateOf = (entry: DefectLog): { id: number; number: string } | undefined => {
  const { duplicatedId: id, duplicatedDefectNo = '', duplicatedDefectNoSiteCode = '' } = entry;
  return id ? { id, number: duplicatedDefectNoSiteCode + duplicatedDefectNo } : undefined;
};

/** There is still something to do for its work order: whoever ends the report is asked once more. */
export const hasOpenOrder = ({ workOrder }: Pick<DefectReport, 'workOrder'>): boolean =>
  !!workOrder && workOrder.status !== 'P';

/** The number that users know a report by. */
export const reportNumber = ({
  defectNo,
  buildingFloor,
}: {
  readonly defectNo: string;
  readonly buildingFloor: { readonly building: Pick<DefectBuilding, 'siteCode'> };
}): string => buildingFloor.building.siteCode + defectNo;
