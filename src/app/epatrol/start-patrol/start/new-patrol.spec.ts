import type { MasterData } from '../../master-data/master-data';
import type { StartableRoute } from '../scheduled/todays-runs';
import { latinInitials, newPatrol, newUploadRecord } from './new-patrol';

const user = { displayName: 'Chan Ka Ming', userId: 1001 };
const now = new Date(2024, 2, 5, 14, 5, 9);

const stop = (patrolLocationId: number, patrolSeq: number, plannedElapsedTime?: number) => ({
  id: patrolLocationId * 10,
  patrolLocationId,
  patrolSeq,
  plannedElapsedTime,
});
const route = {
  id: 12,
  routeName: 'Night round',
  checkPointType: 'NFC',
  startBuildCode: 'T1',
  patrolDlRouteLocationVos: [stop(2, 2, 5), stop(1, 1), stop(3, 3, 4)],
} as unknown as StartableRoute;
const run = {
  ...route,
  planStartTime: '08:30',
  scheduleId: 4,
  patrolUniqueIdentifier: '12-05_03_2024-08:30',
};

const places = (outOfUse: number[]) =>
  ({
    location: [1, 2, 3].map((id) => ({
      id,
      location: `Stop ${id}`,
      patrolBuildingLocation: { buildingId: 7 },
    })),
    buildingInfo: [{ id: 7, code: 'T1' }],
    locationNfc: outOfUse.map((patrolLocationId) => ({ patrolLocationId, tagId: '04', status: 'I' })),
    locationQrcode: [],
    routeCheckList: [{ patrolLocationId: 20, taskNo: 1, description: 'Door closed?' }],
  }) as unknown as MasterData;

describe('a new patrol', () => {
  it('of a planned run keeps the name of the run, and the server gets its plan', () => {
    const patrol = newPatrol(run, user, places([]), now);
    const record = newUploadRecord(patrol, user);
    expect(record).toMatchObject({
      patrolUniqueIdentifier: patrol.uuid,
      scheduleListId: '12-05_03_2024-08:30',
      planStartTime: '08:30',
      scheduleId: 4,
      patrolStartDate: '05-03-2024 14:05:09',
      totalPlanTime: 9,
      totalPatrolLocationNum: 3,
      status: 'IP',
    });
    expect(record).not.toHaveProperty('staffNo');
    expect(patrol).not.toHaveProperty('patrolDlRouteLocationVos');
  });

  it('of any other route is named after its time', () => {
    expect(newPatrol(route, user, places([]), now).scheduleListId).toBe('12-05_03_2024-14:05:09');
  });

  it('begins at the first stop in use', () => {
    const stops = newPatrol(route, user, places([1]), now).patrolLocationVo;
    expect(stops.map(({ location, patrolStatus }) => [location, patrolStatus])).toEqual([
      ['Stop 1', 'INACTIVE'],
      ['Stop 2', 'START'],
      ['Stop 3', undefined],
    ]);
    expect(stops[1].patrolCheckTasks).toHaveLength(1);
    expect(new Set(stops.map(({ patrolRecordUniqueIdentifier }) => patrolRecordUniqueIdentifier)).size).toBe(
      3,
    );
  });

  it('has no first stop when none is in use', () => {
    const stops = newPatrol(route, user, places([1, 2, 3]), now).patrolLocationVo;
    expect(stops.map(({ patrolStatus }) => patrolStatus)).not.toContain('START');
  });

  it('on a shared device bears the name of the guard', () => {
    const staff = { staffName: 'Ho Siu Fong', staffNumb: 'G17' };
    expect(newUploadRecord(newPatrol(route, user, places([]), now), user, staff)).toMatchObject({
      staffNo: 'G17',
      staffName: 'Ho Siu Fong',
      userName: 'Chan Ka Ming',
    });
  });
});

it.each([
  ['ab cd ef gh', 'ace'],
  ['陳大文 Peter', 'P'],
  ['陳大文', ''],
])('the initials of %s are "%s"', (name, initials) => expect(latinInitials(name)).toBe(initials));
