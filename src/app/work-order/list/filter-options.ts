import type { FilterOption } from '../filter-section/filter-option';
import type { StaffId } from '../order/work-order';

/** Whose work orders the list can show, besides a colleague's. */
export function filterOptions(staffId: readonly StaffId[], name: string): readonly FilterOption[] {
  return [
    {
      type: 'trade',
      value: 'trade',
      title: 'WORK_ORDER.ALL_WORK_ORDERS',
      icon: 'widgets',
      color: '#796F58',
    },
    { type: 'user', value: staffId, title: 'WORK_ORDER.MY_WORK_ORDERS', icon: null, color: '', name },
  ];
}
