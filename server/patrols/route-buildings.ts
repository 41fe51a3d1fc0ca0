import type { BackEnd } from '../back-end.ts';
import type { Route } from './routes.ts';

/** The code of the building in which a checkpoint lies. */
export function buildingAt(checkpointId: number, { records }: BackEnd): string | undefined {
  const checkpoint = records.checkpoints.find(({ id }) => id === checkpointId);
  const buildings = records.sites.flatMap((site) => site.buildings);
  return buildings.find(({ id }) => id === checkpoint?.patrolBuildingLocation.buildingId)?.code;
}

/** In the order of the walk. */
export const buildingsOf = (route: Route | undefined, backEnd: BackEnd) =>
  (route?.stops ?? []).map(({ patrolLocationId }) => buildingAt(patrolLocationId, backEnd));
