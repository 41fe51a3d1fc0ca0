import type { DateService } from '../../core/date/date.service';

/** Until when: a time today, a weekday in the days to come, else a date; null once it is over. */
export function getAcknowledgeTip(dates: DateService, time: string): string | null {
  if (dates.isExpired(time)) return null;
  const pattern = dates.inADay(time) ? 'HH:mm' : dates.inAWeek(time) ? 'dddd' : 'DD-MM-YYYY';
  return dates.formatDate(time, pattern);
}
