import type { FilterChip } from '../chips/filter-chip';
import { filters } from '../chips/work-order-filters';

const { orderTypes, trade, buildings, isNearMiss, creation, assignedByMe, scheduled } = filters;

/** The filters of both forms of the page. */
export const listChips: readonly FilterChip[] = [
  orderTypes,
  trade,
  buildings,
  isNearMiss,
  creation,
  assignedByMe,
  scheduled,
];

/** Comes first in list mode; on the cards each status has a column. */
export const statusChip: FilterChip = filters.status;

/** Chips kept from an earlier visit in place of their fresh ones. */
export function withKept(chips: readonly FilterChip[], kept: readonly FilterChip[]): readonly FilterChip[] {
  return chips.map((chip) => kept.find(({ key }) => key === chip.key) ?? chip);
}
