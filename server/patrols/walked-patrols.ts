/*
 * Answers three questions about patrols: a filtered and paged list, a summary of planned against
 * started ones, and the details of one. All three start from the patrols at the account's own
 * sites, so no answer reaches beyond them. Routes are looked up afresh for each patrol and may be
 * gone, which is why the helpers accept an undefined route. Dates travel as text and are compared
 * as moments.
 */
import { refusals } from '../api-error.ts';
import type { BackEnd } from '../back-end.ts';
import { type AddPaths, needs } from '../family.ts';
import type { Account } from '../users/accounts.ts';
import { isInUse } from './codes.ts';
import type { Patrol } from './patrols.ts';
import { momentOf } from './phone-time.ts';
import { buildingAt, buildingsOf } from './route-buildings.ts';
import type { Route } from './routes.ts';
import { runsOf } from './schedules.ts';

interface ListBody {
  /**
   * True keeps the abnormal ones; false and null both switch the filter off.
   */
  abnormalElapsedTimeFlag: boolean | null;
  buildingCodeList: string[];
  /** "DD-MM-YYYY HH:mm", or empty. */
  startDate: string;
  /**
   * May also name seconds, which changes how far the end reaches; see startedWithin.
   */
  endDate: string;
  /**
   * Empty lets every status pass, as an empty buildingCodeList does for buildings.
   */
  statusList: string[];
  searchText: string;
  /**
   * Counts from 0.
   */
  pageNo: number;
  size: number;
}

interface SummaryBody {
  /**
   * Null stands for all buildings of the account's sites.
   */
  buildingCode: string | null;
  patrolStartDate: string;
  patrolEndDate: string;
}

/** What supervisors read of the patrols at their sites. */
export const walkedPatrols: AddPaths = (api, backEnd) => {
  const mayRead = needs('OVK_OP:rOverviewHis');

  api.post<{ Body: ListBody }>('/patrol/patrols/list', mayRead, ({ account, body }) => {
    const { pageNo, size, statusList, abnormalElapsedTimeFlag } = body;
    // Blank text becomes the empty string, which every name includes, so it filters nothing. The
    // route and user names are joined by a line break below, so that a search does not match
    // across the end of one and the start of the other.
    const words = body.searchText.trim().toLowerCase();
    const found = startedWithin(body.startDate, body.endDate, patrolsOf(account, backEnd))
      .filter(
        (patrol) =>
          (!statusList.length || statusList.includes(patrol.status)) &&
          (!abnormalElapsedTimeFlag || isAbnormal(patrol, routeOf(patrol, backEnd))) &&
          passesAny(buildingsOf(routeOf(patrol, backEnd), backEnd), body.buildingCodeList) &&
          `${patrol.patrolRouteName}\n${patrol.userName}`.toLowerCase().includes(words),
      )
      .toSorted((one, other) => momentOf(other.patrolStartDate) - momentOf(one.patrolStartDate));
    // Page 1 of size 10 takes items 10 to 19; 23 finds make 3 pages. The totals count all finds,
    // not those of the page.
    return {
      content: found.slice(pageNo * size, (pageNo + 1) * size).map((patrol) => asCard(patrol, backEnd)),
      totalElements: found.length,
      totalPages: Math.ceil(found.length / size),
    };
  });

  api.post<{ Body: SummaryBody }>('/patrol/patrols/summary', mayRead, ({ account, body }) => {
    const { buildingCode, patrolStartDate, patrolEndDate } = body;
    const { records } = backEnd;
    const isMeant = (route?: Route) =>
      passesAny(buildingsOf(route, backEnd), buildingCode ? [buildingCode] : []);
    // Runs are worked out for the day in which the start date lies. A route with two schedules on
    // that day stands here twice, and both count.
    const planned = runsOf(momentOf(patrolStartDate), records)
      .map(({ route }) => route)
      .filter((route) => account.siteCodes.includes(route.siteCode) && isMeant(route));
    const started = startedWithin(patrolStartDate, patrolEndDate, patrolsOf(account, backEnd)).filter(
      (patrol) => isMeant(routeOf(patrol, backEnd)),
    );
    // Keeps one entry per started patrol, undefined where the route is gone, so that it can be
    // counted in the same way as the planned routes.
    const walked = started.map((patrol) => routeOf(patrol, backEnd));
    return {
      statusSummaryList: ['IP', 'C', 'CE', 'A'].map((status) => ({
        status,
        count: started.filter((patrol) => patrol.status === status).length,
      })),
      buildingSummaryList: records.sites
        .filter(({ code }) => account.siteCodes.includes(code))
        .flatMap(({ buildings }) => buildings)
        .filter(({ code, moduleType }) => moduleType.includes('PATROL') && code === (buildingCode ?? code))
        .map(({ code, name }) => {
          // A route counts in each building that it passes, so the numbers of the buildings may
          // add up to more than the totals below.
          const passing = (routes: (Route | undefined)[]) =>
            routes.filter((route) => buildingsOf(route, backEnd).includes(code)).length;
          return { name, planNum: passing(planned), actualNum: passing(walked) };
        }),
      scheduledPatrolTotalCount: planned.length,
      actualStartedPatrolTotalCount: started.length,
    };
  });

  api.get<{ Params: { id: string } }>('/patrol/patrols/:id', mayRead, ({ account, params }) => {
    // A patrol at a site of others is refused just like an id that does not exist.
    const patrol = patrolsOf(account, backEnd).find(({ id }) => id === Number(params.id));
    if (!patrol) throw refusals.notAvailable();
    const route = routeOf(patrol, backEnd);
    // The spread has to come first: patrolRecords is then replaced by the reshaped list. There the
    // location moves into patrolLocation and reportDate keeps just its part after the space, the
    // time of day.
    return {
      ...patrol,
      ...ends(route, backEnd),
      thresholdTime: route?.thresholdTime,
      patrolRecords: patrol.patrolRecords.map(({ location, reportDate, ...record }) => ({
        ...record,
        reportDate: reportDate?.split(' ')[1],
        patrolLocation: {
          location,
          patrolBuildingLocation: { building: { code: buildingAt(record.patrolLocationId, backEnd) } },
        },
      })),
      patrolPlans: route?.stops.map(({ patrolLocationId: id }) => ({
        planLocationId: id,
        locationName: backEnd.records.checkpoints.find((checkpoint) => checkpoint.id === id)?.location,
        buildCode: buildingAt(id, backEnd),
        status: isInUse(id, route.checkPointType, backEnd.records) ? 'A' : 'I',
      })),
    };
  });
};

function patrolsOf({ siteCodes }: Account, { records }: BackEnd): Patrol[] {
  return records.patrols.filter(({ siteCode }) => siteCodes.includes(siteCode));
}

/** The end counts to its last minute or second, whichever it names. */
function startedWithin(startDate: string, endDate: string, patrols: Patrol[]): Patrol[] {
  // An empty start or end leaves that side open.
  const from = startDate ? momentOf(startDate) : 0;
  // An end of "10:30" after its date has 16 characters and gains a minute, so a patrol started at
  // 10:30:59 still counts. With seconds the text is longer and gains one second. The comparison
  // below therefore excludes the limit itself.
  const to = endDate
    ? momentOf(endDate) + (endDate.length > 'DD-MM-YYYY HH:mm'.length ? 1000 : 60_000)
    : Infinity;
  return patrols.filter(({ patrolStartDate }) => {
    const start = momentOf(patrolStartDate);
    return start >= from && start < to;
  });
}

const routeOf = ({ patrolRouteId }: Patrol, { records }: BackEnd): Route | undefined =>
  records.routes.find(({ id }) => id === patrolRouteId);

/**
 * A route within a single building names it as both first and last.
 */
const ends = (route: Route | undefined, backEnd: BackEnd) => {
  const buildings = buildingsOf(route, backEnd);
  return { routeFirstBuildingCode: buildings[0], routeLastBuildingCode: buildings.at(-1) };
};

const passesAny = (passed: (string | undefined)[], codes: string[]) =>
  !codes.length || codes.some((code) => passed.includes(code));

/** Longer or shorter than planned by more than the route allows. */
function isAbnormal({ status, totalActualTime, totalPlanTime }: Patrol, route?: Route): boolean {
  // Without a route there is no threshold to compare with, so the patrol passes as normal.
  if (status === 'IP' || !route) return false;
  // The plan and the threshold are scaled by 60 to the finer unit of the actual time. With a plan
  // of 30 and a threshold of 5, actual times from 1500 to 2100 are normal and 2101 is not.
  return Math.abs(totalActualTime - totalPlanTime * 60) > route.thresholdTime * 60;
}

/** A patrol in a list. */
function asCard(patrol: Patrol, backEnd: BackEnd) {
  // Takes the records out of the card, which carries counts instead, and the dates, which go back
  // in as ISO text.
  const { patrolRecords, patrolStartDate, patrolEndDate, ...card } = patrol;
  const route = routeOf(patrol, backEnd);
  const count = (status: string) => patrolRecords.filter((record) => record.status === status).length;
  const planned = patrolRecords.filter(({ isPlanLocation }) => isPlanLocation);
  // The last planned record with status C counts, even if earlier ones were missed. With none the
  // index is -1: the name is then undefined and the sequence 0. Index 2 gives sequence 3.
  const reached = planned.findLastIndex(({ status }) => status === 'C');
  const iso = (text?: string) => text && new Date(momentOf(text)).toISOString();
  return {
    ...card,
    ...ends(route, backEnd),
    thresholdTime: route?.thresholdTime,
    patrolStartDate: iso(patrolStartDate),
    patrolEndDate: iso(patrolEndDate),
    absentNum: count('AB'),
    adhocNum: count('AD'),
    wrongSeqNum: count('W'),
    currentLocationName: planned[reached]?.location,
    currentLocationSeq: reached + 1,
    endLocationSeq: route?.stops.length,
  };
}
