import type { OngoingWorkOrderCounts } from '../../work-order/order/work-order-overview';
import { type Slice, slice } from '../slice';

const statuses = [
  { status: 'UNASSIGNED', label: 'WORK_ORDER.UNASSIGNED_LABEL', color: '#908D89' },
  { status: 'PENDING', label: 'WORK_ORDER.PENDING_LABEL', color: '#996122' },
  { status: 'IN_PROGRESS', label: 'WORK_ORDER.INPROGRESS_LABEL', color: '#D29C04' },
] as const;

/** A slice for each status; a person has no unassigned orders. Labels are i18n keys. */
export function statusSlices(counts: OngoingWorkOrderCounts | undefined, isPerson: boolean): Slice[] {
  return statuses
    .filter(({ status }) => !isPerson || status !== 'UNASSIGNED')
    .map(({ status, label, color }) => {
      const known = counts?.onGoingWorkOrderCounts?.find((each) => each.status === status);
      return slice(label, color, known?.count);
    });
}

export interface Assigned {
  /** All ongoing orders, whatever their status. */
  readonly total: number;
  /** "80.00%", or "-" where nobody has any. */
  readonly share: string;
  readonly perPerson: string;
}

export function assignedOf(counts: OngoingWorkOrderCounts | undefined): Assigned {
  const ongoing = counts?.onGoingWorkOrderCounts ?? [];
  const staffCount = counts?.staffCount ?? 0;
  const sum = (list: typeof ongoing) => list.reduce((sum, { count }) => sum + count, 0);
  const total = sum(ongoing);
  const assigned = sum(ongoing.filter(({ status }) => status !== 'UNASSIGNED'));
  return {
    total,
    share: assigned ? `${((assigned / total) * 100).toFixed(2)}%` : '-',
    perPerson: assigned && staffCount ? (assigned / staffCount).toFixed(2) : '-',
  };
}
