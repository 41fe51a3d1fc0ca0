export interface DateRange {
  start: Date;
  /** Null while only the first day has been chosen. */
  end: Date | null;
}

/** The second tap ends the range, on whichever side of the first; a tap after that begins a new one. */
export function rangeAfterTap(day: Date, range: DateRange | null): DateRange {
  if (!range?.start || range.end) return { start: day, end: null };
  return day < range.start ? { start: day, end: range.start } : { start: range.start, end: day };
}
