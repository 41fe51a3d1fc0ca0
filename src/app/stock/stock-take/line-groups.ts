import type { StockTakeItemRecord, StockTakeView } from './stock-take';

type Line = StockTakeItemRecord;

/** All lines of a bin, or of an item. */
export interface LineGroup {
  /** Of the bin or the item. */
  readonly code: string;
  /** In the order of their storerooms. */
  readonly lines: readonly Line[];
  /** How many items of the bin, or bins of the item, have been counted in all storerooms, and how many there are. */
  readonly taken: number;
  readonly total: number;
  readonly isDiscrepancy: boolean;
}

const ids = { bin: 'binCode', item: 'itemID' } as const;
const codes = { bin: 'binCode', item: 'itemCode' } as const;

/** The lines by bin or by item, in the order of their codes: by character, so that B10 stands before B9. */
export function groupLines(lines: readonly Line[], view: StockTakeView): LineGroup[] {
  const part = ids[view === 'bin' ? 'item' : 'bin'];
  return groupsBy(lines, ids[view])
    .map((group) => {
      const parts = groupsBy(group, part);
      return {
        code: group[0][codes[view]],
        lines: group.toSorted(byCharacter((line) => line.storeroomCode)),
        taken: parts.filter((each) => each.every(isTaken)).length,
        total: parts.length,
        isDiscrepancy: group.some(hasDiscrepancy),
      };
    })
    .sort(byCharacter(({ code }) => code));
}

/** The groups after a count, of which only those are new that it has changed: the others needn't be drawn again. */
export function keepUnchanged(before: readonly LineGroup[], after: readonly LineGroup[]): LineGroup[] {
  const known = new Map(before.map((group) => [group.code, group]));
  return after.map((group) => {
    const old = known.get(group.code);
    const isSame =
      old?.lines.length === group.lines.length &&
      old.lines.every((line, index) => line === group.lines[index]);
    return isSame ? old : group;
  });
}

export const isTaken = ({ stockTakeFlag }: Line): boolean => !!stockTakeFlag;

export const hasDiscrepancy = (line: Line): boolean => isTaken(line) && line.phyCount !== line.freezeQty;

function groupsBy(lines: readonly Line[], field: 'binCode' | 'itemID'): Line[][] {
  const groups = new Map<unknown, Line[]>();
  for (const line of lines) {
    const group = groups.get(line[field]);
    if (group) group.push(line);
    else groups.set(line[field], [line]);
  }
  return [...groups.values()];
}

function byCharacter<T>(textOf: (one: T) => string) {
  return (one: T, other: T): number => {
    const [a, b] = [textOf(one), textOf(other)];
    if (a === b) return 0;
    return a < b ? -1 : 1;
  };
}
