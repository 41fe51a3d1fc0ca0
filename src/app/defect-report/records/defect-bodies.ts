import type { UserProfile } from '../../core/session/user-profile';
import type { DefectAttachment, DefectListView, DefectLogType } from './defect-records';

/** A new report. */
export interface DefectCreateRequest {
  readonly contactNo: string;
  readonly defectAttachments: readonly DefectAttachment[];
  readonly defectDesc: string;
  readonly defectType: string;
  readonly department: string;
  readonly email: string;
  readonly reportTime: string;
  readonly staffName: string;
  readonly staffNo: string;
  readonly status: 'N';
  readonly urgent: boolean;
  readonly version: 0;
  readonly locationDesc: string;
  /** The reporter's office, not the site of the location. */
  readonly siteId: number;
  readonly buildingId: number;
  readonly buildingFloorId: number;
  /** A server language tag. */
  readonly langPreference?: string;
}

export interface DefectCreated {
  /** Anything but "SUCCESS" means that there is no report. */
  readonly status: string;
  readonly data: Pick<DefectListView, 'id' | 'defectNo'> & {
    readonly buildingFloor: { readonly building: { readonly siteCode: string } };
  };
}

interface Versioned {
  readonly version: number;
}

/** To whom a report goes: a group or a user. */
export interface Assignee {
  readonly assignedGroupId?: number;
  readonly followUpBy?: number;
}

/** The note that goes along with a change. */
export interface DefectNote {
  /** At most 120 characters. */
  readonly content: string | null;
  readonly defectAttachments: readonly DefectAttachment[];
}

/** A note of its own, new or edited. */
export interface DefectLogRequest {
  readonly defectId: number;
  readonly actionType: DefectLogType;
  readonly userId: UserProfile['userId'];
  readonly defectType: string;
  /** At most 120 characters. */
  readonly content: string;
  readonly logDateTime: string;
  readonly defectAttachments: readonly DefectAttachment[];
}

export interface TypeChange extends Versioned {
  readonly urgent: boolean;
  readonly defectType: string;
}

export interface LocationChange extends Versioned {
  readonly buildingFloorId: number;
  readonly locationDesc: string;
}

export interface Cancellation extends Versioned {
  readonly cancellationCode: string;
  readonly cancellationDesc?: string;
  /** 0 unless the report is a duplicate. */
  readonly duplicatedId: number;
}

export interface Approval extends Versioned, Assignee {
  readonly convertToWorkOrder: boolean;
  readonly defectLog: DefectNote;
  readonly defectType: string;
  readonly tradeCode?: string;
}

export interface Passing extends Versioned, Assignee {
  readonly defectLog: DefectNote;
}

export interface Rejection extends Versioned {
  readonly defectLog: DefectNote;
}

export interface Completion extends Versioned {
  readonly completionCode: string;
  readonly completionDesc?: string;
  readonly defectAttachments?: readonly DefectAttachment[];
}

export interface Conversion extends Versioned {
  readonly followUpBy: UserProfile['userId'];
  readonly tradeCode: string;
}
