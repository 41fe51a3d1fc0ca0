/*
 * Works out the patrol runs of a single day. The moment given is taken back to its midnight, which
 * yields the weekday and the date to look up among the holidays; the schedules that apply to that
 * day then each give one run, timed from the same midnight.
 */
import { midnightOf, siteOffset } from '../clock.ts';
import type { Site } from '../sites/sites.ts';
import type { PublicHoliday } from './holidays.ts';
import { phoneTime } from './phone-time.ts';
import type { Route } from './routes.ts';

export interface PlannedRun {
  route: Route;
  scheduleId: number;
  /** In milliseconds. */
  time: number;
}

/** What the schedules ask for on the day in which the time lies. */
export function runsOf(
  time: number,
  { routes, sites, publicHolidays }: { routes: Route[]; sites: Site[]; publicHolidays: PublicHoliday[] },
): PlannedRun[] {
  const midnight = midnightOf(time);
  // getUTCDay gives 0 for Sunday, which becomes 7, so the week runs from Monday as 1. The offset
  // comes first because the day in UTC may differ from the day at the site.
  const weekday = new Date(midnight + siteOffset).getUTCDay() || 7;
  const [date] = phoneTime(midnight).split(' ');
  const holidayIn = publicHolidays
    .filter(({ deleted, holidayDate }) => !deleted && holidayDate === date)
    .map(({ region }) => region);
  return routes.flatMap((route) => {
    const isHoliday = sites.some(({ id, region }) => id === route.siteId && holidayIn.includes(region));
    return route.schedules
      .filter(({ dateType, includePublicHoliday, days }) =>
        dateType === 'publicHolidays'
          ? isHoliday
          : days.includes(weekday) && (includePublicHoliday || !isHoliday),
      )
      .map(({ id: scheduleId, scheduleStartTime }) => {
        // "08:30" gives 8 * 60 + 30 = 510 minutes, so the run lies 30,600,000 ms after midnight.
        const [hours, minutes] = scheduleStartTime.split(':').map(Number);
        return { route, scheduleId, time: midnight + (hours * 60 + minutes) * 60_000 };
      });
  });
}
