import { type DateInput, dayjs } from './dayjs';

/** A dictionary key with its figure, for "{{time}}m ago" and the like. */
export interface RelativeTime {
  readonly key: string;
  readonly time: number;
}

/** How long ago a date was; nothing without one, or from `days` whole days on, where the date itself says more. */
export function timeAgo(date: DateInput, now: DateInput, days: number): RelativeTime | undefined {
  if (!date) return undefined;
  // The clock of a phone may be behind the server's.
  const since = (unit: 'second' | 'minute' | 'hour' | 'day') => Math.max(0, dayjs(now).diff(date, unit));
  if (since('second') < 60) return { key: 'COMMUNICATION.PUBLISHEDDATE_SUFFIX.S', time: since('second') };
  if (since('minute') < 60) return { key: 'COMMUNICATION.PUBLISHEDDATE_SUFFIX.M', time: since('minute') };
  if (since('hour') < 24) return { key: 'COMMUNICATION.PUBLISHEDDATE_SUFFIX.H', time: since('hour') };
  return since('day') < days
    ? { key: 'COMMUNICATION.PUBLISHEDDATE_SUFFIX.D', time: since('day') }
    : undefined;
}

/** In how many days a deadline falls due, a begun day counting whole; none once its day is over. */
export function daysLeft(deadline: DateInput, now: DateInput): RelativeTime {
  const isOver = dayjs(deadline).isBefore(now, 'day');
  return {
    key: 'COMMUNICATION.DUESOONDATE_SUFFIX.D',
    time: isOver ? 0 : dayjs(deadline).diff(now, 'day') + 1,
  };
}
