import type { TagTouch } from '../core/shell/tag-routing';
import type {
  CheckPointType,
  PatrolDlRouteLocationVo,
  PatrolRoute,
  RouteCheckOption,
} from './master-data/master-data';

/**
 * What patrols leave on the device until the server has it. Times are local: "DD-MM-YYYY HH:mm:ss", and
 * "YYYY-MM-DD HH:mm:ss" in `trueTime`.
 */

/** In progress, completed, completed with an error, aborted. */
export type PatrolStatus = 'IP' | 'C' | 'CE' | 'A';

/** Completed, absent, ad hoc, in the wrong sequence, inactive. */
export type PatrolRecordStatus = 'C' | 'AB' | 'AD' | 'W' | 'IN';

/** The same of a stop on the page of the running patrol, where one is expected first or next. */
export type PatrolLocationStatus = 'START' | 'NEXT' | 'COMPL' | 'ABSENT' | 'WSEQ' | 'ADHOC' | 'INACTIVE';

/** An id that the server has given; empty or absent until it is known. */
export type ServerId = string | number;

export interface PatrolCheckTaskOption extends Partial<RouteCheckOption> {
  readonly checked?: boolean;
  readonly deleted?: boolean;
  /** The description of a chosen option. */
  readonly checkResult?: string;
  /** "YN", "NA" (normal or abnormal), or another one with texts of its own. */
  readonly optionType?: string;
  readonly description: string;
}

/** A question of a stop's checklist, and its answer once there is one. */
export interface PatrolCheckTask {
  readonly taskNo?: number;
  readonly description: string;
  readonly responseType: string;
  readonly maxOfCharacters?: number | null;
  readonly minValue?: number | null;
  readonly maxValue?: number | null;
  readonly deleted?: boolean;
  /** The id of the stop on its route. */
  readonly patrolLocationId?: number;
  readonly patrolRouteId?: number;
  /** What was typed. */
  readonly checkResult?: string | number;
  /** Of an answered question, the chosen ones alone. */
  readonly patrolCheckTaskOptions?: readonly PatrolCheckTaskOption[];
}

/** A photo on the device. */
export interface PatrolPhoto {
  readonly type: 'image';
  /** The name under which it is uploaded; no two photos share one. */
  readonly displayName: string;
  /** Data URLs, or the keys by which `StoredPhotos` knows them: both thumbnail fields hold the small picture. */
  readonly thumbnailUrl: string;
  readonly thumbnailData: string;
  readonly filedata: string;
  /** Roughly, in KB. */
  readonly size: number;
  readonly value: string;
  readonly isThumbnail?: boolean;
}

/** A stop of the running patrol. Extra ones are inserted for check-ins that the route doesn't plan. */
export interface PatrolLocationVo extends Partial<PatrolDlRouteLocationVo> {
  readonly patrolLocationId: number;
  readonly patrolRecordUniqueIdentifier: string;
  readonly isPlanLocation?: true;
  readonly patrolCheckTasks?: readonly PatrolCheckTask[];
  readonly location: string;
  readonly buildingCode: string;
  readonly siteId?: number;
  readonly buildingId?: number;
  readonly buildingFloorId?: number;
  /** The building wants a photo with the front camera at each check-in. Absent on a stop that the route doesn't plan. */
  readonly openFrontCam?: boolean;
  /** False for a stop out of use, true once somebody has checked in. */
  readonly active?: boolean;
  readonly patrolStatus?: PatrolLocationStatus;
  readonly status?: PatrolRecordStatus;
  readonly errorStatus?: true;
  /** "HH:mm:ss". */
  readonly checkTime?: string;
  readonly reportDate?: string;
  /** Why the check-in went wrong. */
  readonly reason?: string;
  readonly checklistCompleted?: boolean;
  readonly checkNum?: number;
  readonly attachmentList?: readonly PatrolPhoto[];
  /** Seconds since the check-in before, or since the start. */
  readonly actualElapsedTime?: number;
  readonly patrolRouteId?: number;
}

/** The running patrol: its route, with the state of each stop. */
export interface OnPatrol extends Omit<PatrolRoute, 'patrolDlRouteLocationVos'> {
  /** Of a scheduled run. */
  readonly scheduleStartTime?: string;
  readonly scheduleId?: number;
  readonly planStartTime?: string;
  /** The route's id, the planned day as DD_MM_YYYY and the planned time, joined by hyphens. */
  readonly scheduleListId: string;
  readonly startedTime: string;
  readonly startedTimeDay: string;
  /** The patrol's id. */
  readonly uuid: string;
  readonly userName: string;
  readonly userNameFirstName: string;
  readonly patrolLocationVo: readonly PatrolLocationVo[];
  readonly openFrontCam?: boolean;
  /** The tag of the last check-in: the same one soon after is no new one. */
  readonly lastTag?: TagTouch;
}

/** Who walks the patrol on a shared device. */
export interface StaffInfo {
  readonly staffName: string;
  readonly staffNumb: string;
}

/** One check-in, or a stop where nobody did. */
export interface PatrolRecord extends UploadAttempts {
  readonly id?: ServerId;
  readonly patrolRecordUniqueIdentifier: string;
  readonly isSuccessful: boolean;
  readonly status: PatrolRecordStatus;
  readonly errorStatus?: true;
  readonly isPlanLocation?: true;
  readonly patrolLocationId: number;
  readonly location: string;
  readonly buildingCode: string;
  /** From 1, among the records of the patrol. */
  readonly patrolSeq: number;
  readonly signInType: CheckPointType;
  /** Absent for a location where nobody checked in. */
  readonly reportDate?: string;
  readonly createTime?: string;
  readonly actualElapsedTime?: number;
  readonly reason?: string;
  readonly patrolCheckTasks?: readonly PatrolCheckTask[];
  readonly checkNum?: number;
  readonly attachmentList?: readonly PatrolPhoto[];
}

/** What an item tells about its patrol. */
interface PatrolTexts {
  readonly patrolRouteName: string;
  /** Null where the route's first or last building isn't known. */
  readonly startBuildCode: string | null;
  readonly endBuildCode: string | null;
  readonly patrolStartDate: string;
  readonly endDate?: string;
  /** Of a scheduled patrol. */
  readonly planStartTime?: string;
  /** The account; what shows who patrolled takes `patrolledBy`. */
  readonly userName: string;
  readonly userNameFirstName: string;
  /** On a shared device, who walked. */
  readonly staffName?: string;
}

/** One patrol, running or ended, with its check-ins: this is what the server gets. */
export interface PatroledRoute extends PatrolTexts, UploadAttempts {
  readonly id?: ServerId;
  readonly patrolUniqueIdentifier: string;
  readonly isSuccessful: boolean;
  readonly patrolRouteId: number;
  /** As in `OnPatrol`. */
  readonly scheduleListId?: string;
  readonly scheduleId?: number;
  readonly siteCode: string;
  readonly siteId: number;
  readonly status: PatrolStatus;
  /** The final status, from the end on. */
  readonly completeStatus?: PatrolStatus;
  readonly thresholdTime?: number;
  /** Minutes. */
  readonly totalPlanTime: number;
  /** Seconds. */
  readonly totalActualTime: number;
  readonly totalPatrolLocationNum: number;
  readonly currentPatrolLocationNum: number;
  readonly absentNum: number;
  readonly wrongSeqNum: number;
  readonly adhocNum: number;
  readonly userId: string | number;
  /** Of the guard whom `staffName` names. */
  readonly staffNo?: string;
  readonly patrolEndDate?: string;
  readonly endBy?: string | number;
  readonly patrolRecords: readonly PatrolRecord[];
}

interface PatrolNote extends PatrolTexts {
  readonly uuid: string;
  /** The patrol's id. */
  readonly startId: string;
  readonly location: string;
  readonly planTime: string;
  readonly showDate: string;
  readonly trueTime: string;
  readonly patrolUniqueIdentifier?: string;
}

/** Why a check-in went wrong; its `uuid` is the check-in's. */
export interface PatrolRemark extends PatrolNote, UploadAttempts {
  readonly showName: 'remark';
  /** The server's id of the check-in. */
  readonly id: ServerId;
  readonly remarks: string;
  readonly isSuccessful: boolean;
  readonly isEdit: boolean;
  /** Of the check-in. */
  readonly status: PatrolRecordStatus;
  readonly patrolStatus: PatrolStatus;
  readonly completeStatus?: PatrolStatus;
}

/** What a field for a choice holds. */
export interface PatrolOption {
  readonly key: string | number;
  readonly label: string;
  readonly value: string | number;
}

export interface PatrolSite extends PatrolOption {
  readonly city: string;
}

/** What the guard says about a defect. */
export interface PatrolDefectForm {
  readonly uuid: string;
  /** "DD-MM-YYYY HH:mm", and the same moment in ISO form. */
  readonly reportTime: string;
  readonly reportTimeForm: string;
  readonly location: string;
  /** More about the location. */
  readonly describe?: string;
  /** "DEFECT_TYPE_NON_SAFETY" for a general defect, "DEFECT_TYPE_SAFETY" for a near miss. */
  readonly defectCategory: Pick<PatrolOption, 'value'> & Partial<PatrolOption>;
  readonly defectTypeId?: string;
  readonly defectType: string;
  /** The description. */
  readonly textarea: string;
  /** How a general defect was placed. */
  readonly generalChooseName: 'patrol' | 'site' | '';
  readonly siteId?: PatrolSite | null;
  readonly buildingId?: PatrolOption | null;
  readonly buildingFloorId?: PatrolOption | null;
  readonly patrolRoute?: PatrolOption | null;
  readonly patrolLocation?: PatrolOption | null;
  readonly patrolFloorId?: number | '';
  readonly imgDataList: readonly PatrolPhoto[];
}

export interface PatrolDefect extends PatrolDefectForm, PatrolNote {
  readonly showName: 'defect';
  /** The server's id of the patrol. */
  readonly patrolId: ServerId;
  readonly completeStatus: PatrolStatus;
  readonly department?: string;
  readonly userId: string | number;
  readonly email?: string;
  readonly staffNo: string | null;
  readonly staffName: string;
}

/** Failed attempts to send an item: while its patrol ran, after its end, and by hand. */
export interface UploadAttempts {
  readonly inUploadNum?: number;
  readonly allUploadNum?: number;
  readonly retryNum?: number;
}

/** How far a patrol or a check-in has come. */
export interface PatroledStatus extends UploadAttempts {
  readonly uniqueIdentifier: string;
  readonly id?: ServerId;
  readonly isSuccessful: boolean;
}

export interface PatrolRemarkStatus extends UploadAttempts {
  readonly uuid: string;
  readonly id?: ServerId;
  readonly isEdit?: false;
  readonly isSuccessful: boolean;
  /** The text that the server has. */
  readonly lastTimeRemark: string;
}

export interface PatrolDefectStatus extends UploadAttempts {
  readonly uuid: string;
  readonly patrolId?: ServerId;
  readonly startId?: string;
  readonly isSuccessful: boolean;
  readonly defectAttachments?: readonly DefectAttachment[];
}

/** A photo that the file storage has. */
export interface DefectAttachment {
  readonly active: true;
  readonly attachment: {
    readonly s3Id: string;
    readonly s3ThumbnailId: string;
    readonly size: number;
    readonly displayName: string;
  };
  readonly displaySeq: number;
}

/** A file of a photo that the file storage has, while its record still waits. */
export interface SentFile {
  readonly name: string;
  /** By which the record names it. */
  readonly key: string;
}

/** The lists that wait for the server, with how far their items have come. */
export interface PatrolLists {
  /** In the order of their start: the last one is running or was the latest. */
  readonly patroledRouteList: readonly PatroledRoute[];
  readonly patroledStatusList: readonly PatroledStatus[];
  readonly remarkList: readonly PatrolRemark[];
  readonly remarkStatusList: readonly PatrolRemarkStatus[];
  readonly defectList: readonly PatrolDefect[];
  readonly defectStatusList: readonly PatrolDefectStatus[];
  readonly sentFiles: readonly SentFile[];
}
