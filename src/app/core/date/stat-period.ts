import { type DateInput, type DateTime, dayjs } from './dayjs';

/** One entry of a dashboard's list of days, weeks, months or quarters. */
export interface StatPeriod {
  /** ISO text of the first day's local midnight. */
  readonly startDate: string;
  /** ISO text of the last day's local midnight, not of that day's end. */
  readonly endDate: string;
  readonly title: string;
  /** Tick labels inside the period. */
  readonly daysDesc: readonly { readonly date: DateTime; readonly dayDesc: string }[];
}

export type PeriodKind = 'day' | 'week' | 'month' | 'quarter';
export type PeriodLabelKind = PeriodKind | 'weekday' | 'monthday' | 'quarterday';
export type PeriodLabel = (kind: PeriodLabelKind, from: DateTime, to: DateTime) => string;

/** The current day, then each earlier one back to the same date `years` ago. */
export function lastDays(now: DateInput, years: number, label: PeriodLabel): StatPeriod[] {
  const today = dayjs(now).startOf('day');
  const count = today.diff(today.subtract(years, 'year'), 'day') + 1;
  return list(count, (back) => {
    const day = today.subtract(back, 'day');
    return period('day', day, day, [], label);
  });
}

/**
 * Weeks from Monday to Sunday, the current one first. The current week is the one whose Monday lies in this
 * Sunday-to-Saturday week, so on a Sunday the list begins with the week that starts tomorrow.
 */
export function lastWeeks(now: DateInput, years: number, label: PeriodLabel): StatPeriod[] {
  const monday = dayjs(now).startOf('day').day(1);
  return list(52 * years, (back) => {
    const start = monday.subtract(back, 'week');
    const ticks = [0, 2, 4, 6].map((days) => start.add(days, 'day'));
    return period('week', start, start.add(6, 'day'), ticks, label);
  });
}

export function lastMonths(now: DateInput, years: number, label: PeriodLabel): StatPeriod[] {
  const current = dayjs(now).startOf('month');
  return list(12 * years, (back) => {
    const start = current.subtract(back, 'month');
    const end = start.endOf('month').startOf('day');
    return period('month', start, end, [start, start.date(10), start.date(20), end], label);
  });
}

export function lastQuarters(date: DateInput, years: number, label: PeriodLabel): StatPeriod[] {
  const current = dayjs(date).startOf('quarter');
  return list(4 * years, (back) => {
    const start = current.subtract(back * 3, 'month');
    const months = [0, 1, 2].map((offset) => start.add(offset, 'month'));
    return period('quarter', start, months[2].endOf('month').startOf('day'), months, label);
  });
}

const list = (length: number, entry: (back: number) => StatPeriod) =>
  Array.from({ length }, (_, back) => entry(back));

function period(
  kind: PeriodKind,
  start: DateTime,
  end: DateTime,
  ticks: DateTime[],
  label: PeriodLabel,
): StatPeriod {
  const tickKind = `${kind}day` as PeriodLabelKind;
  return {
    startDate: start.toISOString(),
    endDate: end.toISOString(),
    title: label(kind, start, end),
    daysDesc: ticks.map((date) => ({ date, dayDesc: label(tickKind, date, date) })),
  };
}
