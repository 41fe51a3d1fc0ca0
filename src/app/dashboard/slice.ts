/** A part of a doughnut. */
export interface Slice {
  readonly label: string;
  readonly value: number;
  readonly color: string;
}

/** Grey when the answer has no count for it. */
export const slice = (label: string, color: string, count: number | undefined): Slice => ({
  label,
  value: count ?? 0,
  color: count === undefined ? '#EDEDED' : color,
});
