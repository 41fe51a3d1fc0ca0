import type { CheckPointType, PatrolRoute } from '../../master-data/master-data';
import type { ScheduledRun, StartableRoute } from '../scheduled/todays-runs';

/** What a checkpoint offers: today's runs that pass it, and all routes that do. */
export interface RoutesThrough {
  readonly scheduled: readonly ScheduledRun[];
  readonly routes: readonly PatrolRoute[];
}

export type RouteList = keyof RoutesThrough;

/** One obvious route, lists to choose from, of which the first shows first, or neither. */
export type RouteChoice = { readonly start: StartableRoute } | { readonly lists: readonly RouteList[] };

/** A route that passes the checkpoint twice is offered once. */
export function routesThrough(
  locationId: number | undefined,
  type: CheckPointType,
  { scheduled, routes }: RoutesThrough,
): RoutesThrough {
  const passes = ({ checkPointType, patrolDlRouteLocationVos }: PatrolRoute) =>
    checkPointType === type &&
    !!patrolDlRouteLocationVos?.some(({ patrolLocationId }) => patrolLocationId === locationId);
  return { scheduled: scheduled.filter(passes), routes: routes.filter(passes) };
}

export function chooseRoute({ scheduled, routes }: RoutesThrough): RouteChoice {
  if (!routes.length) return { lists: [] };
  if (routes.length === 1)
    return scheduled.length > 1 ? { lists: ['scheduled'] } : { start: scheduled[0] ?? routes[0] };
  return { lists: scheduled.length ? ['scheduled', 'routes'] : ['routes'] };
}
