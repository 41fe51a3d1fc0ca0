import type { OvkStatus } from '../../core/settings/enumerations';
import type { StaffId } from './work-order';

/** What the dashboards ask by. */
export interface OverviewQuery {
  readonly trade?: string;
  readonly followUpBy?: readonly StaffId[];
  readonly buildings?: readonly (string | number)[];
  readonly fromDate?: string;
  /** The day after the period's end. */
  readonly toDate?: string;
  readonly type?: 'Reported' | 'Assigned' | 'Completed' | 'Ongoing';
}

export interface OngoingWorkOrderCounts {
  readonly staffCount: number;
  readonly defectRelatedWorkOrderCount: number;
  readonly onGoingWorkOrderCounts: readonly { readonly status: OvkStatus; readonly count: number }[] | null;
}

export interface TeammateWorkOrderCount {
  readonly staffId: StaffId;
  readonly userName: string;
  readonly staffNo: string;
  readonly pendingCount: number;
  readonly inProgressCount: number;
  readonly completedCount: number;
}

export interface DateCount {
  readonly date: string;
  readonly count: number;
}

export interface TradeCount {
  /** "B", "E", "H", "P" or "O" for all others. */
  readonly trade: string;
  readonly count: number;
}

export interface CompletedDashboard {
  /** Null where nothing has been completed, as the next one. */
  readonly avgCompletedOrderCount: number | null;
  /** Minutes. */
  readonly avgActualCompleteTime: number | null;
  readonly data: readonly { readonly type: string; readonly value: number }[] | null;
}
