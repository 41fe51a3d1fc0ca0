import { dayjs } from '../../core/date/dayjs';
import type { RelativeTime } from '../../core/date/relative-time';
import { yearFirst } from '../patrol-texts';

const SUFFIX = 'STARTPATROL.PUBLISHEDDATE_SUFFIX';

/** How far a patrol's time, "DD-MM-YYYY HH:mm", lies from now, in days until a full year has passed. */
export function relativeAge(time: string, now: Date): RelativeTime {
  const since = (unit: 'second' | 'minute' | 'hour' | 'day' | 'year') =>
    Math.abs(dayjs(now).diff(yearFirst(time), unit));
  if (since('second') < 60) return { key: `${SUFFIX}.S`, time: since('second') };
  if (since('minute') < 60) return { key: `${SUFFIX}.M`, time: since('minute') };
  if (since('hour') < 24) return { key: `${SUFFIX}.H`, time: since('hour') };
  return since('year') < 1
    ? { key: `${SUFFIX}.D`, time: since('day') }
    : { key: `${SUFFIX}.Y`, time: since('year') };
}
