import { completeRoutes, type RoutePlaces } from './complete-routes';
import type { PatrolRoute } from './master-data';

const route = (id: number) => ({ id }) as PatrolRoute;
const stop = (patrolLocationId: number, patrolSeq: number) => ({
  id: patrolSeq,
  patrolLocationId,
  patrolSeq,
});

it('completeRoutes gives a route its stops in order and the buildings where it begins and ends', () => {
  const places = {
    routeLocation: [
      { patrolRouteId: 1, buildingIds: [10, 20], patrolDlRouteLocationVos: [stop(200, 2), stop(100, 1)] },
      { patrolRouteId: 2, buildingIds: null, patrolDlRouteLocationVos: null },
      { patrolRouteId: 3, buildingIds: [30], patrolDlRouteLocationVos: [stop(300, 1), stop(999, 2)] },
    ],
    location: [100, 200, 300].map((id) => ({ id, patrolBuildingLocation: { buildingId: id / 10 } })),
    moInfo: [
      { buildings: null },
      {
        buildings: [
          { id: 10, code: 'T1' },
          { id: 20, code: 'CP' },
        ],
      },
    ],
  } as unknown as RoutePlaces;
  const [whole, empty, lost, bare] = completeRoutes([1, 2, 3, 4].map(route), places);
  expect(whole).toMatchObject({ startBuildCode: 'T1', endBuildCode: 'CP', startBuildId: 10 });
  expect(whole.patrolDlRouteLocationVos?.map(({ patrolSeq }) => patrolSeq)).toEqual([1, 2]);
  expect(empty).toEqual({ id: 2, buildingIds: [], patrolDlRouteLocationVos: [] });
  expect(lost).toMatchObject({ startBuildCode: null, endBuildCode: null, startBuildId: 30 });
  expect(bare).toEqual({ id: 4 });
});
