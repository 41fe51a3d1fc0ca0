import type {
  PatrolMo,
  PatrolRoute,
  PublicHolidaySetting,
  RouteSchedule,
} from '../../master-data/master-data';
import { markDue, todaysRuns } from './todays-runs';

const route = (id: number, siteId = 1) => ({ id, siteId, routeName: `Route ${id}` }) as PatrolRoute;
const schedule = (scheduleStartTime: string, days: number[], fields: Partial<RouteSchedule> = {}) =>
  ({
    id: 1,
    patrolRouteId: 17,
    dateType: 'everyDays',
    includePublicHoliday: false,
    patrolRouteScheduleDaysVos: days.map((dateNum) => ({ dateNum })),
    scheduleStartTime,
    ...fields,
  }) as RouteSchedule;

const sites = [
  { id: 1, city: 'HK' },
  { id: 2, city: 'GZ' },
] as PatrolMo[];
const holiday = (region: string, deleted = false): PublicHolidaySetting => ({
  holidayDate: '05-03-2024',
  region,
  deleted,
});

const tuesday = new Date(2024, 2, 5, 9, 30);

function runs(
  schedules: RouteSchedule[],
  { routes = [route(17)], holidays = [] as PublicHolidaySetting[], now = tuesday } = {},
) {
  return todaysRuns(
    { route: routes, routeScheduleList: schedules, moInfo: sites, publicHolidaySetting: holidays },
    now,
  );
}

describe('todaysRuns', () => {
  it('gives each time of a route a run of its own, in the order of the times', () => {
    const list = runs([schedule('20:00', [2]), schedule('08:00', [1, 2], { id: 9 })]);
    expect(list.map(({ patrolUniqueIdentifier }) => patrolUniqueIdentifier)).toEqual([
      '17-05_03_2024-08:00',
      '17-05_03_2024-20:00',
    ]);
    expect(list[0]).toMatchObject({ planStartTime: '08:00', scheduleId: 9, routeName: 'Route 17' });
  });

  it('counts Sunday as the seventh day', () => {
    const sunday = new Date(2024, 2, 10);
    expect(runs([schedule('08:00', [0, 6]), schedule('09:00', [7])], { now: sunday })).toHaveLength(1);
  });

  it.each<[string, Partial<RouteSchedule>, PublicHolidaySetting[], number]>([
    ['an everyday run on a holiday', {}, [holiday('HK')], 0],
    ['one that includes holidays', { includePublicHoliday: true }, [holiday('HK')], 1],
    ["one on another region's holiday", {}, [holiday('GZ')], 1],
    ['one on a holiday that was deleted', {}, [holiday('HK', true)], 1],
    ['a holiday run on a holiday', { dateType: 'publicHolidays' }, [holiday('HK')], 1],
    ['a holiday run on a working day', { dateType: 'publicHolidays' }, [], 0],
    ['the run of a route that is not stored', { patrolRouteId: 99 }, [], 0],
  ])('%s', (_, fields, holidays, expected) => {
    expect(runs([schedule('08:00', [2], fields)], { holidays })).toHaveLength(expected);
  });

  it('knows no holiday for a route whose site is not stored', () => {
    const routes = [route(17, 5)];
    expect(runs([schedule('08:00', [2])], { routes, holidays: [holiday('HK')] })).toHaveLength(1);
  });
});

it.each([
  ['07:59', '- - -'],
  ['09:30', 'due last -'],
  ['23:00', 'due due due'],
])('at %s the runs of a day are marked %s', (time, marks) => {
  const list = runs(['08:00', '09:30', '10:00'].map((time) => schedule(time, [2])));
  const marked = markDue(list, new Date(`2024-03-05T${time}`));
  expect(marked.map(({ isDue, isLastDue }) => (isLastDue ? 'last' : isDue ? 'due' : '-')).join(' ')).toBe(
    marks,
  );
});
