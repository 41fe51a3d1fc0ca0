import { midnightOf } from './clock.ts';

/** The period that a figure is asked for: up to `toDate`, which is the midnight after its last day. */
export interface PeriodQuery {
  fromDate?: string;
  toDate?: string;
}

const day = 86_400_000;

export const isWithin = ({ fromDate = '', toDate = '' }: PeriodQuery, time: string | null | undefined) =>
  !!time && Date.parse(time) >= Date.parse(fromDate) && Date.parse(time) < Date.parse(toDate);

/** How many of the times lie on each day, or for more than a month in each month; days without any are left out. */
export function dateCounts({ fromDate = '', toDate = '' }: PeriodQuery, times: string[]) {
  const isQuarter = Date.parse(toDate) - Date.parse(fromDate) > 32 * day;
  const counts = new Map<string, number>();
  for (const time of times) {
    const date = new Date(midnightOf(time) + 8 * 3_600_000).toISOString().slice(0, 10);
    const key = isQuarter ? `${date.slice(0, 7)}-01` : date;
    counts.set(key, (counts.get(key) ?? 0) + 1);
  }
  return [...counts].map(([date, count]) => ({ date, count })).sort((a, b) => a.date.localeCompare(b.date));
}
