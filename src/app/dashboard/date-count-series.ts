import { type DateInput, dayjs } from '../core/date/dayjs';

export interface DateCount {
  readonly date: string;
  readonly count: number;
}

/** From the first day's local midnight to the one after the last day, as requests name it. */
export interface DateSpan {
  readonly fromDate: string;
  readonly toDate: string;
}

/**
 * One value for each day of a period, and for each month of a quarter, from an answer that leaves out the days without
 * any. An empty answer stays empty: the chart then says so.
 */
export function countsOver(counts: readonly DateCount[], { fromDate, toDate }: DateSpan): number[] {
  if (!counts.length) return [];
  const isQuarter = dayjs(toDate).diff(fromDate, 'month') > 1;
  const unit = isQuarter ? 'month' : 'day';
  return generateLineChart(isQuarter ? 3 : dayjs(toDate).diff(fromDate, 'day'), counts, fromDate, unit);
}

/** A whole answer is taken as it is; else each count goes to its place. What lies beyond the period makes the series longer. */
export function generateLineChart(
  length: number,
  counts: readonly DateCount[],
  fromDate: DateInput,
  unit: 'day' | 'month' = 'day',
): number[] {
  if (counts.length === length) return counts.map(({ count }) => count);
  const series: number[] = [];
  let cursor = dayjs(fromDate);
  counts.forEach(({ date, count }, position) => {
    const gap = dayjs(date).diff(cursor, unit) - (position ? 1 : 0);
    series.push(...zeros(gap), count);
    cursor = dayjs(date);
  });
  return [...series, ...zeros(length - series.length)];
}

const zeros = (count: number) => Array.from({ length: Math.max(0, count) }, () => 0);

/** The largest value and its half, for the axis: even, and never 0. */
export function yAxisOf(counts: readonly number[]): { readonly max: number; readonly labels: string[] } {
  const largest = Math.max(0, ...counts) || 10;
  const max = largest + (largest % 2);
  return { max, labels: [String(max / 2), String(max)] };
}
