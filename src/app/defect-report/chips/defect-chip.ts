import type { SelectOption } from '../../kit/fields/select-option';
import type { TreeListNode } from '../tree-list/tree-list-node';

interface Chip {
  /** The field of the list's query that it sets. */
  readonly key: string;
  /** I18n key. */
  readonly label: string;
}

interface ToggleChip extends Chip {
  readonly type: 'simpleClick';
}

interface MultiSelectChip extends Chip {
  readonly type: 'mulitSelect';
  readonly options: readonly SelectOption[];
  /** What is chosen unless the user chooses otherwise. */
  readonly defaults: readonly string[];
}

interface TreeChip extends Chip {
  readonly type: 'treeSelect';
  readonly options: readonly TreeListNode[];
}

/** One filter above the list of reports. What is chosen in it stands in the `ChipValues` of the list. */
export type DefectChip = ToggleChip | MultiSelectChip | TreeChip;

type ChipValue = boolean | readonly string[];

/** By the chips' keys: whether a toggle is on, and what is chosen from the options of the others. */
export type ChipValues = Readonly<Record<string, ChipValue>>;

const isSame = (some: readonly string[], others: readonly string[]) =>
  some.toSorted().join() === others.toSorted().join();

export const defaultOf = (chip: DefectChip): ChipValue =>
  chip.type === 'simpleClick' ? false : chip.type === 'mulitSelect' ? chip.defaults : [];

export const isDefault = (chip: DefectChip, value: ChipValue): boolean =>
  typeof value === 'boolean' ? !value : isSame(value, defaultOf(chip) as readonly string[]);

export const defaultsOf = (chips: readonly DefectChip[]): ChipValues =>
  Object.fromEntries(chips.map((chip) => [chip.key, defaultOf(chip)]));
