import type { PatrolLocationNfc, PatrolLocationQrcode, RouteCheckTask } from '../../master-data/master-data';
import { setPatrolCheckTasks } from '../../checklist/checklists';
import { initOneLocation } from './planned-stop';

const stop = (id: number, patrolSeq: number) => ({ id, patrolSeq, patrolLocationId: 100 });

it('setPatrolCheckTasks sorts stops, questions and options, and tells two visits of a checkpoint apart', () => {
  const task = (patrolLocationId: number, taskNo: number) =>
    ({ patrolLocationId, taskNo, routeCheckOptions: [{ id: 2 }, { id: 1 }] }) as unknown as RouteCheckTask;
  const stops = setPatrolCheckTasks([stop(12, 2), stop(11, 1)], [task(12, 2), task(12, 1)]);
  expect(
    stops.map(({ id, patrolCheckTasks }) => [id, patrolCheckTasks?.map(({ taskNo }) => taskNo)]),
  ).toEqual([
    [11, undefined],
    [12, [1, 2]],
  ]);
  expect(stops[1].patrolCheckTasks?.[0]).toEqual({
    patrolLocationId: 12,
    taskNo: 1,
    patrolCheckTaskOptions: [{ id: 1 }, { id: 2 }],
  });
});

describe('initOneLocation', () => {
  const place = { siteId: 1, buildingId: 10, buildingFloorId: 1000 };
  const complete = (isNfc: boolean, list: (PatrolLocationNfc | PatrolLocationQrcode)[]) =>
    initOneLocation({
      locationInfo: [{ id: 100, location: 'Lobby', patrolBuildingLocation: place }],
      buildingInfo: [{ id: 10, code: 'T1', buildingExtension: { isCaptureFrontCam: '1' } }],
      item: stop(11, 1),
      checkPointTypeIsNFC: isNfc,
      list,
    });

  it.each([
    [true, 'I', false],
    [true, 'A', undefined],
    [true, undefined, undefined],
    [false, '', false],
    [false, 'A', undefined],
    [false, undefined, false],
  ])('on a route by tags (%s) with a code of the status %o: active is %s', (isNfc, status, active) => {
    const list = status === undefined ? [] : [{ tagId: 'a', qrCodeId: 'a', patrolLocationId: 100, status }];
    const stop = complete(isNfc, list);
    expect([stop.active, stop.patrolStatus]).toEqual([active, active === false ? 'INACTIVE' : undefined]);
    expect(stop).toMatchObject({ ...place, location: 'Lobby', buildingCode: 'T1', openFrontCam: true });
  });

  it('leaves empty what the device doesn’t know', () => {
    const lost = {
      locationInfo: [],
      buildingInfo: [],
      item: stop(11, 1),
      checkPointTypeIsNFC: true,
      list: [],
    };
    expect(initOneLocation(lost)).toMatchObject({
      id: 11,
      location: '',
      buildingCode: '',
      openFrontCam: false,
    });
  });
});
