import { dayjs } from '../../../core/date/dayjs';
import { compareTexts } from '../../patrol-texts';
import type { MasterData, PatrolRoute, RouteSchedule } from '../../master-data/master-data';

interface Plan {
  /** "HH:mm", both. */
  readonly scheduleStartTime: string;
  readonly planStartTime: string;
  readonly scheduleId: number;
  /** The route's id, the day as DD_MM_YYYY and the planned time, joined by hyphens. */
  readonly patrolUniqueIdentifier: string;
}

/** A route that is planned for a time of today. */
export type ScheduledRun = PatrolRoute & Plan;

/** What a guard starts: a planned run, or any route. */
export type StartableRoute = PatrolRoute & Partial<Plan>;

type Plans = Pick<MasterData, 'route' | 'routeScheduleList' | 'moInfo' | 'publicHolidaySetting'>;

/** The runs planned for a day, in the order of their times. A route with several times has a run for each. */
export function todaysRuns(
  { route, routeScheduleList, moInfo, publicHolidaySetting }: Plans,
  now: Date,
): ScheduledRun[] {
  const today = dayjs(now);
  const date = today.format('DD-MM-YYYY');
  const holidayIn = new Set(
    publicHolidaySetting
      .filter(({ deleted, holidayDate }) => !deleted && holidayDate === date)
      .map(({ region }) => region),
  );
  const cityOf = new Map(moInfo.map(({ id, city }) => [id, city]));
  const routes = new Map(route.map((route) => [route.id, route]));
  return routeScheduleList
    .flatMap((schedule) => {
      const route = routes.get(schedule.patrolRouteId);
      const isHoliday = !!route && holidayIn.has(cityOf.get(route.siteId) ?? '');
      if (!route || !isPlanned(schedule, today.day() || 7, isHoliday)) return [];
      const { id: scheduleId, scheduleStartTime } = schedule;
      return {
        ...route,
        scheduleStartTime,
        planStartTime: scheduleStartTime,
        scheduleId,
        patrolUniqueIdentifier: `${route.id}-${today.format('DD_MM_YYYY')}-${scheduleStartTime}`,
      };
    })
    .sort((one, other) => compareTexts(one.scheduleStartTime, other.scheduleStartTime));
}

/** Weekdays count from 1 for Monday to 7 for Sunday. */
function isPlanned(schedule: RouteSchedule, weekday: number, isHoliday: boolean): boolean {
  if (schedule.dateType === 'publicHolidays') return isHoliday;
  if (schedule.dateType !== 'everyDays' || (isHoliday && !schedule.includePublicHoliday)) return false;
  return !!schedule.patrolRouteScheduleDaysVos?.some(({ dateNum }) => dateNum === weekday);
}

/** A run in a list of today's. */
export interface ListedRun {
  readonly run: ScheduledRun;
  /** Its time has come. */
  readonly isDue: boolean;
  /** The last one of these, when others follow. */
  readonly isLastDue: boolean;
}

/** Marks the runs whose time has come. They stand in the order of their times. */
export function markDue(runs: readonly ScheduledRun[], now: Date): ListedRun[] {
  const time = dayjs(now).format('HH:mm');
  const due = runs.filter(({ scheduleStartTime }) => scheduleStartTime <= time).length;
  return runs.map((run, index) => ({
    run,
    isDue: index < due,
    isLastDue: index === due - 1 && due < runs.length,
  }));
}
