import { dayjs } from '../../../core/date/dayjs';
import type { DateRange } from '../../../kit/fields/date-range-picker/date-range';

/** The first and the last day that can be tapped: around the first tap of a range three months each way, never later than today. */
export function offeredDays(range: DateRange | null, today: Date): { minDate: Date | null; maxDate: Date } {
  if (!range || range.end) return { minDate: null, maxDate: today };
  const latest = dayjs(range.start).add(3, 'month').toDate();
  return {
    minDate: dayjs(range.start).subtract(3, 'month').toDate(),
    maxDate: latest < today ? latest : today,
  };
}
