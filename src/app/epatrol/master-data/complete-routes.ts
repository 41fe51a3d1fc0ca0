import type { PatrolLocation, PatrolMo, PatrolRoute, PatrolRouteLocation } from './master-data';

export interface RoutePlaces {
  readonly routeLocation: readonly PatrolRouteLocation[];
  readonly location: readonly PatrolLocation[];
  readonly moInfo: readonly PatrolMo[];
}

/** Gives each route its stops in their order, and the codes of the buildings where it begins and ends. */
export function completeRoutes(
  routes: readonly PatrolRoute[],
  { routeLocation, location, moInfo }: RoutePlaces,
): PatrolRoute[] {
  const stopsOf = new Map(routeLocation.map((entry) => [entry.patrolRouteId, entry]));
  const buildingOf = new Map(
    location.map(({ id, patrolBuildingLocation }) => [id, patrolBuildingLocation?.buildingId]),
  );
  const codeOf = new Map(
    moInfo.flatMap(({ buildings }) => (buildings ?? []).map(({ id, code }) => [id, code])),
  );
  return routes.map((route) => {
    const entry = stopsOf.get(route.id);
    if (!entry) return route;
    const stops = [...(entry.patrolDlRouteLocationVos ?? [])].sort((a, b) => a.patrolSeq - b.patrolSeq);
    const completed = { ...route, buildingIds: entry.buildingIds ?? [], patrolDlRouteLocationVos: stops };
    if (!stops.length) return completed;
    const start = buildingOf.get(stops[0].patrolLocationId);
    const end = buildingOf.get(stops.at(-1)!.patrolLocationId);
    return {
      ...completed,
      startBuildCode: codeOf.get(start!) ?? null,
      endBuildCode: codeOf.get(end!) ?? null,
      startBuildId: start ?? null,
    };
  });
}
