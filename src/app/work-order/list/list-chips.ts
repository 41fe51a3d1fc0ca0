import type { FilterChip } from '../chips/filter-chip';
import { filters } from '../chips/work-order-filters';

type Chips = readonly FilterChip[];

/** The filters of both forms of the page; the list has the status besides. */
export const listChips: Chips = [
  filters.orderTypes,
  filters.trade,
  filters.buildings,
  filters.isNearMiss,
  filters.creation,
  filters.assignedByMe,
  filters.scheduled,
];

/** Chips kept from an earlier visit in place of their fresh ones. */
export function withKept(chips: Chips, kept: Chips): Chips {
  return chips.map((chip) => kept.find(({ key }) => key === chip.key) ?? chip);
}
