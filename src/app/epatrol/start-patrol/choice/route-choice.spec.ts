import type { PatrolRoute } from '../../master-data/master-data';
import type { ScheduledRun } from '../scheduled/todays-runs';
import { chooseRoute, type RouteChoice, routesThrough } from './route-choice';

const route = (id: number, stops: number[], checkPointType = 'NFC') =>
  ({
    id,
    checkPointType,
    patrolDlRouteLocationVos: stops.map((patrolLocationId) => ({ patrolLocationId })),
  }) as unknown as PatrolRoute;
const run = (id: number, stops: number[]) => ({ ...route(id, stops), scheduleId: id }) as ScheduledRun;

describe('routesThrough', () => {
  it('takes the routes of the right kind that pass the checkpoint, each once', () => {
    const withoutStops = { ...route(4, []), patrolDlRouteLocationVos: null };
    const routes = [withoutStops, route(1, [5, 6, 5]), route(2, [6]), route(3, [5], 'QRCode')];
    const found = routesThrough(5, 'NFC', { scheduled: [run(1, [5, 6, 5]), run(1, [5, 6, 5])], routes });
    expect(found.routes.map(({ id }) => id)).toEqual([1]);
    expect(found.scheduled).toHaveLength(2);
  });

  it('finds nothing for a tag that no checkpoint has', () => {
    expect(routesThrough(undefined, 'NFC', { scheduled: [], routes: [route(1, [5])] }).routes).toEqual([]);
  });
});

const [a, b] = [route(1, [5]), route(2, [5])];
const [early, late] = [run(1, [5]), run(1, [5])];

it.each<[ScheduledRun[], PatrolRoute[], RouteChoice]>([
  [[early], [a], { start: early }],
  [[], [a], { start: a }],
  [[], [a, b], { lists: ['routes'] }],
  [[early, late], [a], { lists: ['scheduled'] }],
  [[early], [a, b], { lists: ['scheduled', 'routes'] }],
  [[], [], { lists: [] }],
  [[early], [], { lists: [] }],
])(
  '%#: runs and routes through a checkpoint lead to one start, a choice, or nothing',
  (scheduled, routes, choice) => {
    expect(chooseRoute({ scheduled, routes })).toEqual(choice);
  },
);
