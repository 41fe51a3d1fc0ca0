/*
 * Lays out the patrol routes of each site from a table of names and times. makeRoutes goes through
 * the sites in the company's order, numbers their rows in one sequence and finds the checkpoint of
 * each stop by its name. The same company therefore gives the same ids at each call, which lets
 * separately built patrols refer to these routes. A row put in between shifts the ids after it,
 * and the places by which past-patrols.ts picks its running patrols.
 */
import type { Company } from '../company.ts';
import { type CheckTask, dailyCheck, fullCheck } from './checklists.ts';

/**
 * Decides whether isInUse looks at the tag or the QR code of a checkpoint.
 */
export type CheckPointType = 'NFC' | 'QRCode';

export interface Route {
  id: number;
  routeName: string;
  checkPointType: CheckPointType;
  siteId: number;
  siteCode: string;
  /** Minutes by which a patrol may differ from the plan. */
  thresholdTime: number;
  remarks: string;
  /** In the order of the walk. */
  stops: Stop[];
  schedules: Schedule[];
}

export interface Stop {
  /** Of the stop: a route may pass one checkpoint twice. */
  id: number;
  patrolLocationId: number;
  /** Minutes from the stop before. */
  plannedElapsedTime: number;
  /**
   * Empty for a stop without a checklist.
   */
  tasks: CheckTask[];
}

/**
 * One for each starting time, so a route walked at four times a day has four.
 */
interface Schedule {
  id: number;
  dateType: 'everyDays' | 'publicHolidays';
  includePublicHoliday: boolean;
  /** From 1 for Monday to 7 for Sunday. */
  days: number[];
  scheduleStartTime: string;
}

/**
 * Each stop is the exact `location` of a checkpoint of the same site; each time becomes a
 * schedule.
 */
type Row = [routeName: string, kind: CheckPointType, stops: string[], times: string[], more?: RowExtras];
interface RowExtras {
  remarks?: string;
  /** Of single stops, by their place on the route from 0. */
  checklists?: Record<number, CheckTask[]>;
  /**
   * Replaces the usual values in all schedules of the route: with days 1 to 5 and no public
   * holidays, dateType remains "everyDays".
   */
  schedule?: Partial<Schedule>;
}

/**
 * The same array goes into many schedules, so changing it in place through one would change the
 * others.
 */
const allWeek = [1, 2, 3, 4, 5, 6, 7];

/** By site. Stops are named as their checkpoints are; all day long something is due and something is to come. */
const rows: Record<string, Row[]> = {
  HVC: [
    [
      'Tower 1 lobbies and stairs',
      'NFC',
      ['T1 G/F Lift lobby', 'T1 2/F Back staircase', 'T1 4/F Lift lobby', 'T1 5/F Back staircase'],
      ['00:00', '08:30', '16:00', '23:30'],
      { remarks: 'Take the stairs between the floors' },
    ],
    [
      'Tower 1 to Tower 2, with fire safety check',
      'NFC',
      ['T1 G/F Lift lobby', 'T1 1/F Back staircase', 'T2 G/F Lift lobby', 'T2 7/F Back staircase'],
      ['00:15', '06:00', '12:00', '23:45'],
      { checklists: { 1: fullCheck, 3: dailyCheck } },
    ],
    [
      'Tower 1 lobby, there and back',
      'NFC',
      ['T1 G/F Lift lobby', 'T1 3/F Lift lobby', 'T1 G/F Lift lobby'],
      ['10:00', '20:00'],
      { checklists: { 2: dailyCheck } },
    ],
    [
      'Tower 1 floors by QR code',
      'QRCode',
      ['T1 1/F Lift lobby', 'T1 2/F Lift lobby', 'T1 3/F Lift lobby'],
      ['07:00', '14:00', '22:00'],
      { checklists: { 0: fullCheck } },
    ],
    [
      'Holiday round of Tower 1',
      'NFC',
      ['T1 G/F Lift lobby', 'T1 5/F Lift lobby'],
      ['09:00'],
      { schedule: { dateType: 'publicHolidays', days: [] } },
    ],
  ],
  KTP: [
    [
      'Main Block and car park',
      'QRCode',
      ['MAIN G/F Lift lobby', 'MAIN 6/F Back staircase', 'CP G/F Lift lobby', 'CP 1/F Back staircase'],
      ['00:30', '11:30', '18:00'],
    ],
    [
      'Car park before closing time',
      'NFC',
      ['CP G/F Back staircase', 'CP 1/F Lift lobby'],
      ['21:30'],
      { schedule: { days: [1, 2, 3, 4, 5], includePublicHoliday: false } },
    ],
  ],
  GZR: [
    [
      'A座夜间巡查',
      'NFC',
      ['A G/F 电梯厅', 'A 2/F 后楼梯', 'A 5/F 电梯厅'],
      ['00:00', '07:30', '15:00', '23:30'],
      { checklists: { 1: dailyCheck } },
    ],
    [
      'A座往返B座',
      'NFC',
      ['A G/F 电梯厅', 'B G/F 电梯厅', 'B 3/F 后楼梯', 'A G/F 电梯厅'],
      ['03:00', '19:00'],
    ],
    [
      'B座扫码巡查',
      'QRCode',
      ['B 1/F 电梯厅', 'B 2/F 电梯厅', 'B 4/F 电梯厅'],
      ['00:45', '13:00', '21:00'],
      { checklists: { 2: fullCheck } },
    ],
  ],
  SHM: [['商场关门检查', 'QRCode', ['ML G/F 电梯厅', 'ML 3/F 后楼梯'], ['22:15']]],
};

export function makeRoutes({ sites, checkpoints }: Company): Route[] {
  // A site without rows simply has no routes.
  const routes = sites.flatMap(({ id: siteId, code }) =>
    (rows[code] ?? []).map((row) => ({ siteId, code, row })),
  );
  return routes.map(({ siteId, code, row: [routeName, checkPointType, stops, times, more = {}] }, index) => {
    // The third row gets 13 and its stops 1301, 1302 and 1303, so a lobby passed twice has two
    // stop ids but one patrolLocationId. Schedules count from 1301 too: their ids are unique only
    // among schedules. The scheme has room for 99 of each per route.
    const id = 11 + index;
    // Names are looked up within the site, so a checkpoint of the same name elsewhere can't be
    // taken by mistake. A name that isn't found here makes the whole call throw.
    const own = checkpoints.filter(({ patrolBuildingLocation }) => patrolBuildingLocation.siteId === siteId);
    return {
      id,
      routeName,
      checkPointType,
      siteId,
      siteCode: code,
      thresholdTime: 10,
      remarks: more.remarks ?? '',
      stops: stops.map((name, place) => ({
        id: id * 100 + place + 1,
        patrolLocationId: own.find(({ location }) => location === name)!.id,
        plannedElapsedTime: place ? 5 : 0,
        tasks: more.checklists?.[place] ?? [],
      })),
      schedules: times.map((scheduleStartTime, place) => ({
        id: id * 100 + place + 1,
        dateType: 'everyDays',
        includePublicHoliday: true,
        days: allWeek,
        scheduleStartTime,
        ...more.schedule,
      })),
    };
  });
}
