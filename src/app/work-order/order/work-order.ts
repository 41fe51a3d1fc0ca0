import type { OvkStatus } from '../../core/settings/enumerations';

/** Somebody has one of these for each site they work at; the user's own are in `StaffMeInfo`. */
export type StaffId = string | number;

/** A work order as the server sends it. Times are ISO texts. */
export interface WorkOrder {
  readonly workOrderId: number;
  /** Shown after the type code and a space. */
  readonly workOrderNo: string;
  /** "A", "B", "C", "OTH", "CM" or "PM"; decides which right allows changes. */
  readonly orderType: string;
  readonly ovkstatus: OvkStatus;
  /** In the property management system; while it is "C" or "P" nothing can be changed. */
  readonly status?: string;
  readonly description?: string;
  readonly actualTradeCode?: string;
  readonly actualProblemDesc?: string;
  readonly siteCode: string;
  readonly locationCode?: string;
  readonly locationDesc?: string;
  readonly reportTime?: string | null;
  /** "NEARMISS" when it was raised from a hazard report. */
  readonly sourceType?: string;
  /** Has target times. */
  readonly scheduled?: boolean;
  /** The target times carry a time of day; else only their dates count. */
  readonly targetIncludeTime?: boolean;
  readonly targetStartTime?: string | null;
  readonly targetCompletionTime?: string | null;
  readonly arrivalTime?: string | null;
  readonly actualStartTime?: string | null;
  readonly actualCompletionTime?: string | null;
  /** Empty or "non-tenant" without one; see `hasTenant`. */
  readonly tenantName?: string;
  readonly unitRef?: string;
  readonly leaseNo?: string;
  readonly contactName?: string;
  readonly contactPhoneNo?: string;
  readonly followUpBy?: StaffId | null;
  readonly followUpByName?: string;
  readonly documents?: readonly WorkOrderDocument[];
  readonly remarks?: readonly WorkOrderRemark[];
  /** Goes back to the server with every change, like `createdDate`. */
  readonly createdBy?: string;
  readonly createdDate?: string;
  readonly acceptedContactName?: string;
  readonly acceptedByName?: string;
  readonly acceptedDate?: string | null;
  /** From 0 to 4, see `RateState`. */
  readonly satisfaction?: number | null;
}

export interface WorkOrderDocument {
  readonly documentId?: string | number;
  /** The tenant's signature, which is no photo of the work. */
  readonly isSignature?: boolean;
  /** Of a photo taken on this device, with the two below in place of an id. */
  readonly key?: number;
  readonly filename?: string;
  /** Names it among `StoredPhotos`, where it stays until it has been sent. */
  readonly url?: string;
  readonly isUnsync?: boolean;
}

export interface WorkOrderRemark {
  /** Absent while only this device knows the remark. */
  readonly remarkId?: string | number;
  /** Of the queued change that has added it here. */
  readonly key?: number;
  readonly remarks: string;
  readonly createdDate: string;
  readonly isUnsync?: boolean;
}

/** A work order with what lists show of it. */
export interface WorkOrderCard extends WorkOrder {
  /** When it was reported, begun or completed: "5m ago", or a date. */
  readonly publishDateTimeShow?: string;
  /** That time lies within the last week, and is told by how long ago it was. */
  readonly specificTime?: boolean;
  /** The order has changes that the server doesn't know yet. */
  readonly unsync?: boolean;
  /** Target on the chosen day of the schedule. */
  readonly targetShowStartTime?: string;
  readonly targetShowEndTime?: string | null;
}

/** Pages hold 10; a shorter one is the last. */
export interface WorkOrderPage {
  readonly content: readonly WorkOrder[];
  readonly totalElements: number;
  readonly totalPages: number;
}

export const PAGE_SIZE = 10;

/** First page of one status. */
export interface StatusWorkOrderPage {
  readonly status: OvkStatus;
  readonly workOrderPage: WorkOrderPage;
}

/** The orders that have changed since a time and are in this status now. */
export interface WorkOrderDeltaChange {
  readonly status: OvkStatus;
  readonly orders: readonly WorkOrder[] | null;
  /** Total of the status. */
  readonly count: number;
}

export interface AllAndDeltaChangeResult {
  readonly workOrderPage: WorkOrderPage;
  readonly deltaChangeWorkOrderList: readonly WorkOrderDeltaChange[] | null;
}

export interface ScheduleResult {
  readonly workOrderPage: WorkOrderPage;
}

export interface DateDot {
  readonly date: string;
  readonly showDot: boolean;
}

export interface PmsBuilding {
  readonly buildingID: string | number;
  readonly name: string;
}

export interface WorkOrderLogItem {
  readonly actionType: string;
  /** Who acted; `userId` is the person acted upon, null for none. */
  readonly createdBy: string;
  readonly createdByName: string | null;
  readonly userId: string | null;
  readonly userDisplayName: string | null;
  readonly logDateTime: string;
  readonly message?: string;
}

export interface StaffPageItem {
  readonly staffID: StaffId;
  readonly userID: string | number;
  readonly name: string;
  readonly staffNo: string;
  readonly tradeCode?: string;
  /** The person's workload, when it was asked for. */
  readonly workOrders?: readonly { readonly status: OvkStatus; readonly count: number }[] | null;
}

/** What has come of an order that the user leaves: `type` is the status that it has reached, if any. */
export interface OrderVisit {
  readonly workOrderId: number;
  /** The status in which the visit found it: there the lists have it until the server knows more. */
  readonly entryDetailStatus: OvkStatus | '';
  readonly type: OvkStatus | null;
  /** The server has it no longer. */
  readonly isGone?: boolean;
}

/** A row of the staff picker. */
export interface StaffRow extends StaffPageItem {
  readonly nameAbbr: string;
  readonly avatarBgColor: string;
  readonly tradeDesc: string;
  readonly showName: string;
}

export interface StaffPage<Row = StaffPageItem> {
  readonly content: readonly Row[];
  readonly totalPages: number;
}

/** Text of each satisfaction level of a completed order. */
export const RateState: Readonly<Record<number, string>> = {
  0: 'WORK_ORDER.NO_RATING',
  1: 'WORK_ORDER.POOR',
  2: 'WORK_ORDER.RATHER_UNSATISFIED',
  3: 'WORK_ORDER.SUFFICIENTLY_SATISFIED',
  4: 'WORK_ORDER.EXCELLENT',
};

/** The order that an address names, if it can be one. */
export function orderIdOf(text: string | null | undefined): number | undefined {
  return /^[1-9]\d{0,14}$/.test(text ?? '') ? Number(text) : undefined;
}

export function hasTenant({ tenantName }: Pick<WorkOrder, 'tenantName'>): boolean {
  return !!tenantName && tenantName.toLowerCase() !== 'non-tenant';
}
