/*
 * Makes up a month of finished patrols and a few still under way. makePatrols draws a fate for
 * each scheduled run, recordsOf turns the route and its fate into check-ins with times, and
 * patrolOf sums these up into a patrol. The fate isn't stored: the final status is worked out from
 * the records, so visitsOf and finalStatus have to stay in step. One source of chance serves all
 * the draws, so an added draw shifts the ones after it.
 */
import type { Clock } from '../clock.ts';
import type { Company } from '../company.ts';
import { type Dice, dice } from '../dice.ts';
import { answersTo } from './checklists.ts';
import { isInUse, makeQrCodes, makeTags, type QrCode, type Tag } from './codes.ts';
import { makeHolidays } from './holidays.ts';
import type { Patrol, PatrolRecord } from './patrols.ts';
import { phoneTime } from './phone-time.ts';
import { makeRoutes, type Route, type Stop } from './routes.ts';
import { runsOf } from './schedules.ts';

const minute = 60_000;
const day = 24 * 60 * minute;

/**
 * Slow, missed, again and so on describe how the walk goes; skipped means that no patrol is made
 * of the run at all.
 */
type Fate = 'plain' | 'slow' | 'missed' | 'again' | 'adHoc' | 'aborted' | 'skipped';

/** What becomes of twenty runs. */
const fates: Fate[] = [
  ...Array<Fate>(11).fill('plain'),
  ...(['slow', 'slow', 'missed', 'missed', 'again', 'adHoc', 'aborted', 'aborted', 'skipped'] as const),
];

/** By their place among all routes, with the stops that somebody has been to or passed. The latest is the last. */
const running: [route: number, stops: number, minutesAgo: number][] = [
  [1, 3, 14],
  [8, 2, 9],
  [5, 3, 8],
  [2, 1, 3],
];

/**
 * By the region of the site, so that remarks are in the language used there.
 */
const reasons = {
  HK: ['Closed for cleaning', 'Door locked, key with the contractor until noon', 'Called to the lobby'],
  PRC: ['清洁中，暂时关闭', '门已上锁', '临时到大堂协助'],
};

type Circumstances = Company & { nfcTags: Tag[]; qrCodes: QrCode[]; chance: Dice };

interface Walk {
  route: Route;
  start: number;
  fate: Fate;
  /** How many stops a running patrol has behind it. */
  stops?: number;
}

/** What guards have walked of the schedules in the last month, and what they are walking now. */
export function makePatrols(clock: Clock, company: Company): Patrol[] {
  const now = clock.now();
  const routes = makeRoutes(company);
  const plans = { routes, sites: company.sites, publicHolidays: makeHolidays(clock) };
  const chance = dice(4711);
  const codes = { nfcTags: makeTags(clock, company), qrCodes: makeQrCodes(company) };
  const around: Circumstances = { ...company, ...codes, chance };
  const walks: Walk[] = [];
  for (let daysAgo = 30; daysAgo >= 0; daysAgo--) {
    for (const { route, time } of runsOf(now - daysAgo * day, plans)) {
      const fate = chance.pick(fates);
      // Guards set off up to 12 minutes after the scheduled time.
      const start = time + chance.below(12 * 60) * 1000;
      // By then even the slowest has come to its end.
      if (fate !== 'skipped' && start < now - 90 * minute) walks.push({ route, start, fate });
    }
  }
  // Sorted before the running ones are added, because ids are given by place. Those started less
  // than 90 minutes ago, after any finished one, so ids still rise with the start.
  walks.sort((one, other) => one.start - other.start);
  for (const [index, stops, minutesAgo] of running)
    walks.push({ route: routes[index], start: now - minutesAgo * minute, fate: 'plain', stops });

  // Counts on across patrols, so that a record's id and its unique identifier occur once in the
  // whole list.
  let recordId = 1000;
  return walks.map((walk, index) => {
    const patrolRecords = recordsOf(walk, around).map((record) => {
      const id = ++recordId;
      return { ...record, id, patrolRecordUniqueIdentifier: `check-in-${id}` };
    });
    return patrolOf(walk, 1001 + index, patrolRecords, around);
  });
}

function patrolOf(
  { route, start, stops }: Walk,
  id: number,
  patrolRecords: PatrolRecord[],
  { accounts, colleagues, chance }: Circumstances,
): Patrol {
  const staff = [...accounts, ...colleagues].filter(({ siteCodes }) => siteCodes.includes(route.siteCode));
  const guards = staff.filter(({ department }) => department === 'Security');
  // A site without Security staff has its patrols walked by anyone who belongs to it.
  const { userId, displayName } = chance.pick(guards.length ? guards : staff);
  // Absent and inactive stops have no reportDate, so the patrol ends at the last real check-in, or
  // at its start if there was none.
  const lastTime = patrolRecords.findLast(({ reportDate }) => reportDate)?.reportDate;
  const patrolStartDate = phoneTime(start);
  return {
    id,
    patrolUniqueIdentifier: `patrol-${id}`,
    patrolRouteId: route.id,
    patrolRouteName: route.routeName,
    patrolStartDate,
    ...(!stops && { patrolEndDate: lastTime ?? patrolStartDate }),
    status: stops ? 'IP' : finalStatus(patrolRecords),
    totalPlanTime: route.stops.reduce((sum, { plannedElapsedTime }) => sum + plannedElapsedTime, 0),
    totalActualTime: patrolRecords.reduce((sum, { actualElapsedTime = 0 }) => sum + actualElapsedTime, 0),
    siteCode: route.siteCode,
    userId,
    userName: displayName,
    patrolRecords,
  };
}

type NewRecord = Omit<PatrolRecord, 'id' | 'patrolRecordUniqueIdentifier'>;

function recordsOf({ route, start, fate, stops }: Walk, around: Circumstances): NewRecord[] {
  const { sites, checkpoints, chance } = around;
  const { region } = sites.find(({ id }) => id === route.siteId)!;
  // Not every guard gives one.
  const reason = () => (chance.below(3) ? { remarks: chance.pick(reasons[region]) } : {});
  let time = start;
  // For a finished patrol `stops` is undefined, and slice then keeps the whole walk.
  return visitsOf(route, fate, around)
    .slice(0, stops)
    .map(({ stop, patrolLocationId, status }) => {
      const { location } = checkpoints.find(({ id }) => id === patrolLocationId)!;
      const record = { isPlanLocation: !!stop, patrolLocationId, location, status };
      // Inactive and absent stops return before the clock moves on: nobody spent time there, and
      // the next check-in counts from the last real one.
      if (status === 'IN') return record;
      if (status === 'AB') return { ...record, ...reason() };
      const planned = (stop?.plannedElapsedTime ?? 2) * 60;
      // Five planned minutes are 300 seconds: a slow guard takes 960, others from 240 to just
      // under 360. Two stops in use planned at 0 and 5 minutes thus take 16 minutes when slow, 11
      // over the plan and beyond the threshold of 10. An unplanned visit counts as 2 minutes.
      const seconds = Math.round(planned * (fate === 'slow' ? 3.2 : 0.8 + chance.below(40) / 100));
      time += seconds * 1000;
      return {
        ...record,
        ...(status !== 'C' && reason()),
        reportDate: phoneTime(time),
        actualElapsedTime: seconds,
        ...(stop?.tasks.length && { patrolCheckTasks: answersTo(stop.tasks) }),
      };
    });
}

interface Visit {
  /** Of the route's plan. */
  stop?: Stop;
  patrolLocationId: number;
  status: PatrolRecord['status'];
}

function visitsOf(route: Route, fate: Fate, around: Circumstances): Visit[] {
  const last = route.stops.length - 1;
  const visits = route.stops.map((stop, index): Visit => {
    const { patrolLocationId } = stop;
    // A missed stop is never the last one: index 1 on longer routes, index 0 on a route of two. An
    // aborted walk lacks its later part: of four stops, `last / 2` is 1.5, so indexes 2 and 3 are
    // absent.
    const isMissed =
      (fate === 'missed' && index === Math.min(1, last - 1)) || (fate === 'aborted' && index > last / 2);
    const isClosed = !isInUse(patrolLocationId, route.checkPointType, around);
    return { stop, patrolLocationId, status: isClosed ? 'IN' : isMissed ? 'AB' : 'C' };
  });
  const [{ patrolLocationId }] = route.stops;
  // The first checkpoint once more, after the second stop. It has no `stop`, so it counts as
  // unplanned and can't decide whether the patrol was completed.
  if (fate === 'again') visits.splice(2, 0, { patrolLocationId, status: 'W' });
  if (fate === 'adHoc') {
    // Needs a checkpoint of the same site that isn't on the route; the first one found is taken.
    const unplanned = around.checkpoints.find(
      ({ id, patrolBuildingLocation }) =>
        patrolBuildingLocation.siteId === route.siteId &&
        !route.stops.some((stop) => stop.patrolLocationId === id),
    )!;
    visits.splice(1, 0, { patrolLocationId: unplanned.id, status: 'AD' });
  }
  return visits;
}

/** As phones decide it: who came to the last stop in use has completed the patrol. */
function finalStatus(records: PatrolRecord[]): Patrol['status'] {
  // C, AB, C gives "CE", since the end was reached with a gap; C, C, AB, AB gives "A". Inactive
  // stops are passed over, and if no planned stop is in use the patrol counts as aborted.
  const last = records.findLast(({ isPlanLocation, status }) => isPlanLocation && status !== 'IN');
  if (last?.status !== 'C') return 'A';
  return records.some(({ status }) => status !== 'C' && status !== 'IN') ? 'CE' : 'C';
}
