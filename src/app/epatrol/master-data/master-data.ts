/** What patrols run on, as the server sends it. Fields that the app doesn't read pass through untouched. */

export type CheckPointType = 'NFC' | 'QRCode';

/** A site. */
export interface PatrolMo {
  readonly id: number;
  readonly name: string;
  readonly hkName: string;
  readonly cnName: string;
  /** "HK", or anything else for the mainland. */
  readonly city: string;
  /** What it takes part in, separated by commas: DEFECT, PATROL. */
  readonly moduleType: string;
  readonly buildings: readonly PatrolMoBuilding[] | null;
}

export interface PatrolMoBuilding {
  readonly id: number;
  readonly code: string;
  readonly name: string;
  readonly hkName: string;
  readonly cnName: string;
  readonly moduleType: string;
}

export interface PatrolBuildingInfo {
  readonly id: number;
  readonly code: string;
  /** "1" when each check-in takes a photo with the front camera. */
  readonly buildingExtension?: { readonly isCaptureFrontCam?: string } | null;
}

export interface PatrolBuildingFloor {
  readonly id: number;
  readonly buildingId: number;
  readonly description: string;
}

/** A checkpoint. */
export interface PatrolLocation {
  readonly id: number;
  readonly location: string;
  readonly patrolBuildingLocation: {
    readonly siteId: number;
    readonly buildingId: number;
    readonly buildingFloorId: number;
  };
}

export interface PatrolLocationNfc {
  /** Lower-case hexadecimal. */
  readonly tagId: string;
  readonly patrolLocationId: number;
  /** "I" for a tag out of use. */
  readonly status: string;
}

export interface PatrolLocationQrcode {
  /** The text in the code. */
  readonly qrCodeId: string;
  readonly patrolLocationId: number;
  /** Empty for a code out of use. */
  readonly status: string | null;
}

export interface PublicHolidaySetting {
  /** "DD-MM-YYYY". */
  readonly holidayDate: string;
  /** As the `city` of a site. */
  readonly region: string;
  readonly deleted: boolean;
}

/** A planned stop of a route. */
export interface PatrolDlRouteLocationVo {
  /** Of the stop. A route may pass one checkpoint twice. */
  readonly id: number;
  readonly patrolLocationId: number;
  readonly patrolSeq: number;
  /** Minutes. */
  readonly plannedElapsedTime?: number | null;
}

export interface PatrolRouteLocation {
  readonly patrolRouteId: number;
  readonly buildingIds: readonly number[] | null;
  readonly patrolDlRouteLocationVos: readonly PatrolDlRouteLocationVo[] | null;
}

export interface RouteCheckOption {
  readonly id: number;
  readonly optionType?: string;
  readonly description: string;
  readonly minValue?: number | null;
  readonly maxValue?: number | null;
}

/** A question of a stop's checklist. */
export interface RouteCheckTask {
  /** The id of the stop, not of its checkpoint. */
  readonly patrolLocationId: number;
  readonly patrolRouteId?: number;
  readonly taskNo: number;
  readonly description: string;
  readonly responseType: string;
  readonly maxOfCharacters?: number | null;
  readonly minValue?: number | null;
  readonly maxValue?: number | null;
  readonly deleted?: boolean;
  readonly routeCheckOptions?: readonly RouteCheckOption[] | null;
}

export interface RouteSchedule {
  readonly id: number;
  readonly patrolRouteId: number;
  readonly dateType: 'everyDays' | 'publicHolidays';
  readonly includePublicHoliday: boolean;
  /** From 1 for Monday to 7 for Sunday. */
  readonly patrolRouteScheduleDaysVos: readonly { readonly dateNum: number }[] | null;
  /** "HH:mm". */
  readonly scheduleStartTime: string;
}

export interface PatrolRoute {
  readonly id: number;
  readonly routeName: string;
  readonly checkPointType: CheckPointType;
  readonly siteId: number;
  readonly siteCode: string;
  /** Minutes. */
  readonly thresholdTime?: number;
  readonly remarks?: string | null;

  // Added before the route is stored; absent or null for one without stops.

  readonly buildingIds?: readonly number[];
  /** In their order. */
  readonly patrolDlRouteLocationVos?: readonly PatrolDlRouteLocationVo[] | null;
  /** Where it begins and ends; null when that isn't known. */
  readonly startBuildCode?: string | null;
  readonly endBuildCode?: string | null;
  readonly startBuildId?: number | null;
}

/** When each group was changed last. Two stamps are the same or they aren't; nothing else can be read from them. */
export type PatrolMasterCheck = Readonly<Record<string, unknown>>;

/** The system parameters of patrols, with what holds while the device has none. */
export const PatrolSystemParamDefault = {
  /** Failed attempts after which something of an ended patrol is no longer sent by itself. */
  UploadEndPatrolThreshold: 20,
  /** The same while the patrol runs. */
  UploadInProgressPatrolThreshold: 20,
  /** So many unsent patrols on the device allow no new one. */
  PendingUploadRecordThreshold: 500,
  /** Seconds in which the same tag or code again is the same check-in. */
  TagDuplicationScanThreshold: 30,
  /** Seconds without a touch after which a patrol by QR codes returns to the scanner. */
  AutomaticallyBackScanPage: 30,
} as const;
export type PatrolSystemParam = keyof typeof PatrolSystemParamDefault;

/** The master data on the device. */
export interface MasterData {
  readonly checkPatrolMaster: PatrolMasterCheck;
  readonly checkSystemParam: unknown;
  /** Codes of the buildings where the user may patrol. */
  readonly 'acl-building': readonly string[];
  readonly moInfo: readonly PatrolMo[];
  readonly buildingInfo: readonly PatrolBuildingInfo[];
  readonly buildingFloor: readonly PatrolBuildingFloor[];
  readonly location: readonly PatrolLocation[];
  readonly locationNfc: readonly PatrolLocationNfc[];
  readonly locationQrcode: readonly PatrolLocationQrcode[];
  readonly publicHolidaySetting: readonly PublicHolidaySetting[];
  readonly routeLocation: readonly PatrolRouteLocation[];
  readonly routeCheckList: readonly RouteCheckTask[];
  readonly routeScheduleList: readonly RouteSchedule[];
  readonly route: readonly PatrolRoute[];
}
