import type { PatrolCheckTask, PatrolRecordStatus, PatrolStatus } from '../patrol-data';

/** A list is asked for with exactly these fields. */
export interface PatrolListQuery {
  /** Only patrols that took much longer or shorter than planned. */
  readonly abnormalElapsedTimeFlag: true | null;
  /** Empty for all that the user may see. */
  readonly buildingCodeList: readonly string[];
  /** "DD-MM-YYYY HH:mm", both. */
  readonly endDate: string;
  readonly startDate: string;
  /** Empty for all. */
  readonly statusList: readonly PatrolStatus[];
  readonly searchText: string;
  /** From 0. */
  readonly pageNo: number;
  readonly size: number;
}

export interface PatrolListItem {
  readonly id: number;
  readonly status: PatrolStatus;
  readonly patrolRouteName: string;
  readonly routeFirstBuildingCode?: string;
  readonly routeLastBuildingCode?: string;
  readonly patrolStartDate?: string;
  readonly patrolEndDate?: string | null;
  /** Minutes, both. */
  readonly totalPlanTime?: number | string | null;
  readonly thresholdTime?: number | string | null;
  /** Seconds. */
  readonly totalActualTime?: number | string | null;
  readonly absentNum?: number;
  readonly adhocNum?: number;
  readonly wrongSeqNum?: number;
  /** How far a running patrol has come. */
  readonly currentLocationName?: string;
  readonly currentLocationSeq?: number;
  readonly endLocationSeq?: number;
}

export interface PatrolDetail {
  readonly status: PatrolStatus;
  readonly patrolRouteName: string;
  /** "DD-MM-YYYY HH:mm", maybe with seconds. */
  readonly patrolStartDate: string;
  readonly patrolEndDate?: string | null;
  /** Seconds. */
  readonly totalActualTime?: number | null;
  /** Minutes, both. */
  readonly totalPlanTime: number;
  readonly thresholdTime?: number;
  readonly routeFirstBuildingCode?: string;
  readonly routeLastBuildingCode?: string;
  readonly patrolRecords?: readonly PatrolCheckIn[] | null;
  /** The stops of the route, in its order. */
  readonly patrolPlans?: readonly PatrolPlan[] | null;
}

export interface PatrolCheckIn {
  readonly status: PatrolRecordStatus;
  /** As it is to be shown. */
  readonly reportDate?: string | null;
  /** Why it went wrong. */
  readonly remarks?: string | null;
  readonly patrolLocationId: number;
  readonly patrolLocation?: {
    readonly location: string;
    readonly patrolBuildingLocation?: { readonly building?: { readonly code: string } };
  };
  readonly patrolCheckTasks?: readonly PatrolCheckTask[] | null;
}

export interface PatrolPlan {
  /** What check-ins call `patrolLocationId`. */
  readonly planLocationId: number;
  readonly locationName: string;
  readonly buildCode: string;
  /** "I" for a location out of use. */
  readonly status?: string;
}

export interface PatrolSummaryQuery {
  /** Null for all buildings. */
  readonly buildingCode: string | null;
  /** "DD-MM-YYYY HH:mm:ss", both. */
  readonly patrolEndDate: string;
  readonly patrolStartDate: string;
  readonly searchText: string;
}

export interface StatusCount {
  readonly status: PatrolStatus;
  readonly count: number;
}

export interface BuildingCount {
  readonly name: string;
  /** Scheduled patrols. */
  readonly planNum: number;
  /** Those that somebody has started. */
  readonly actualNum: number;
}

/** The patrols of one day in figures. */
export interface PatrolSummary {
  readonly statusSummaryList: readonly StatusCount[] | null;
  readonly buildingSummaryList: readonly BuildingCount[] | null;
  readonly scheduledPatrolTotalCount: number;
  readonly actualStartedPatrolTotalCount: number;
}

export interface PatrolBuilding {
  readonly id: number;
  readonly code: string;
  /** In English, traditional and simplified Chinese. */
  readonly name: string;
  readonly hkName: string;
  readonly cnName: string;
}
