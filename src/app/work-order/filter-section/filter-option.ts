import type { StaffId, StaffPageItem } from '../order/work-order';

/** Whose or which work orders a screen can show. */
export interface FilterOption {
  /** "user" is the user's own; the others are drawn with their icon. */
  readonly type: 'trade' | 'user' | 'hazard';
  /** What the screen wants back: its name for a trade view, the user's own staff ids, or true for hazards. */
  readonly value: string | true | readonly StaffId[];
  /** An i18n key or a text. */
  readonly title: string;
  readonly icon?: string | null;
  /** Ground of the icon. */
  readonly color: string;
  /** Of the user. */
  readonly name?: string;
  /** Stands in a red badge after the title. */
  readonly count?: number;
}

/** The option that the user has chosen; or a teammate, who has a `staffId` and no `value`. */
export interface FilterSelection {
  readonly type: FilterOption['type'];
  readonly value?: FilterOption['value'];
  /** The user's trade, for a trade view. */
  readonly tradeCode?: string;
  readonly name?: string;
  readonly userID?: string | number;
  readonly staffId?: StaffId;
}

export type Teammate = Pick<StaffPageItem, 'staffID' | 'name' | 'staffNo'> & Partial<StaffPageItem>;

/** The chosen teammate leads the list, also when the pages loaded so far don't hold them. */
export function withTeammateFirst(
  teammates: readonly Teammate[],
  chosen: Teammate | null,
): readonly Teammate[] {
  if (!chosen || !teammates.length) return teammates;
  const isChosen = ({ staffID }: Teammate) => staffID === chosen.staffID;
  return [teammates.find(isChosen) ?? chosen, ...teammates.filter((teammate) => !isChosen(teammate))];
}
