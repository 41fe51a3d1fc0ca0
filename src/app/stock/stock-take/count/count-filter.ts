import { holdsText } from '../holds-text';
import { isTaken, type LineGroup } from '../line-groups';

/** "IC" for what still has to be counted, "C" for what is complete. */
export type CountStatus = '' | 'IC' | 'C';

export interface CountFilter {
  readonly text: string;
  readonly status: CountStatus;
  readonly discrepancy: boolean;
  /** The code of a storeroom. */
  readonly storeroom?: string;
}

export const noFilter: CountFilter = { text: '', status: '', discrepancy: false };

export const isCompleted = ({ taken, total }: LineGroup): boolean => taken === total;

export function passes(group: LineGroup, { text, status, discrepancy, storeroom }: CountFilter): boolean {
  const { code, lines, isDiscrepancy } = group;
  return (
    holdsText(text, [code, lines[0].itemDescription]) &&
    (!status || (status === 'C') === isCompleted(group)) &&
    // The last storeroom decides whether a group is far enough to be looked into.
    (!discrepancy || (isDiscrepancy && isTaken(lines.at(-1)!))) &&
    (!storeroom || lines.some(({ storeroomCode }) => storeroomCode === storeroom))
  );
}

/** After a count a group leaves the list only when it is done with; all others hold their places. */
export const remains = (group: LineGroup, { status, discrepancy }: CountFilter): boolean =>
  !(status === 'IC' && isCompleted(group)) && !(discrepancy && !group.isDiscrepancy);
