/**
 * What patrols leave on the device until the server has it. Times are local: "DD-MM-YYYY HH:mm:ss", and
 * "YYYY-MM-DD HH:mm:ss" in `trueTime`.
 */

/** In progress, completed, completed with an error, aborted. */
export type PatrolStatus = 'IP' | 'C' | 'CE' | 'A';

/** Completed, absent, ad hoc, in the wrong sequence, inactive. */
export type PatrolRecordStatus = 'C' | 'AB' | 'AD' | 'W' | 'IN';

export interface PatrolCheckTaskOption {
  readonly checked?: boolean;
  /** "YN", "NA" (normal or abnormal), or another one with texts of its own. */
  readonly optionType?: string;
  readonly description: string;
}

export interface PatrolCheckTask {
  readonly description: string;
  readonly responseType: string;
  /** What was typed. */
  readonly checkResult?: string | number;
  readonly patrolCheckTaskOptions?: readonly PatrolCheckTaskOption[];
}

/** One check-in. */
export interface PatrolRecord {
  readonly patrolRecordUniqueIdentifier: string;
  readonly status: PatrolRecordStatus;
  readonly location: string;
  readonly buildingCode: string;
  /** Absent for a location where nobody checked in. */
  readonly reportDate?: string;
  readonly createTime?: string;
  readonly patrolCheckTasks?: readonly PatrolCheckTask[];
}

/** What an item tells about its patrol. */
interface PatrolTexts {
  readonly patrolRouteName: string;
  readonly startBuildCode: string;
  readonly endBuildCode: string;
  readonly patrolStartDate: string;
  readonly endDate?: string;
  /** Of a scheduled patrol. */
  readonly planStartTime?: string;
  readonly userName: string;
  readonly userNameFirstName: string;
}

/** One patrol, running or ended, with its check-ins. */
export interface PatroledRoute extends PatrolTexts {
  readonly patrolUniqueIdentifier: string;
  /** The route's id, the planned day as DD_MM_YYYY and the planned time, joined by hyphens. */
  readonly scheduleListId?: string;
  readonly status: PatrolStatus;
  readonly patrolRecords: readonly PatrolRecord[];
}

interface PatrolNote extends PatrolTexts {
  readonly uuid: string;
  readonly location: string;
  readonly planTime: string;
  readonly showDate: string;
  readonly trueTime: string;
}

/** Why a check-in went wrong; its `uuid` is the check-in's. */
export interface PatrolRemark extends PatrolNote {
  readonly showName: 'remark';
  readonly remarks: string;
  /** Of the check-in. */
  readonly status: PatrolRecordStatus;
  readonly patrolStatus: PatrolStatus;
}

export interface PatrolDefect extends PatrolNote {
  readonly showName: 'defect';
  readonly completeStatus: PatrolStatus;
  readonly defectCategory: { readonly value: string };
  readonly siteId?: PatrolSite;
  readonly defectTypeId?: string;
  readonly defectType: string;
  /** The description. */
  readonly textarea: string;
  /** More about the location. */
  readonly describe?: string;
  readonly imgDataList: readonly { readonly thumbnailUrl: string }[];
  readonly email?: string;
  readonly reportTime: string;
}

export interface PatrolSite {
  readonly value: string | number;
  readonly city: string;
}

/** Failed attempts to send an item, while its patrol ran and after its end. */
interface UploadAttempts {
  readonly inUploadNum?: number;
  readonly allUploadNum?: number;
}

/** How far a patrol or a check-in has come. */
export interface PatroledStatus extends UploadAttempts {
  readonly uniqueIdentifier: string;
  readonly isSuccessful: boolean;
}

export interface PatrolRemarkStatus extends UploadAttempts {
  readonly uuid: string;
  /** The text that the server has. */
  readonly lastTimeRemark: string;
}

export interface PatrolDefectStatus extends UploadAttempts {
  readonly uuid: string;
  readonly isSuccessful: boolean;
}

/** The stored lists, each under "ePatrol:" and its name. */
export interface PatrolLists {
  readonly patroledRouteList: readonly PatroledRoute[];
  readonly patroledStatusList: readonly PatroledStatus[];
  readonly remarkList: readonly PatrolRemark[];
  readonly remarkStatusList: readonly PatrolRemarkStatus[];
  readonly defectList: readonly PatrolDefect[];
  readonly defectStatusList: readonly PatrolDefectStatus[];
}
