import type { PmsBuilding, WorkOrderNotificationConfig } from '../work-order-notification.service';

/** The buildings of one site for which the user is notified. */
export interface SiteBuildingNames {
  readonly siteCode: string;
  readonly buildingNames: string;
  /** There are no others. */
  readonly isWholeSite: boolean;
}

// The server is not of one mind whether ids are numbers.
const idOf = ({ buildingID }: PmsBuilding) => String(buildingID);

/** In the order in which the configuration names them; ids that nobody knows are left out. */
export function notifiedBuildings(
  { pmsBuildingIds }: WorkOrderNotificationConfig,
  buildings: readonly PmsBuilding[],
): SiteBuildingNames[] {
  const known = new Map(buildings.map((building) => [idOf(building), building]));
  const chosen = pmsBuildingIds.flatMap((id) => known.get(String(id)) ?? []);
  return [...new Set(chosen.map(({ siteCode }) => siteCode))].map((siteCode) => {
    const ofSite = (all: readonly PmsBuilding[]) => all.filter((building) => building.siteCode === siteCode);
    const names = ofSite(chosen).map(({ name }) => name);
    return {
      siteCode,
      buildingNames: names.join(', '),
      isWholeSite: names.length === ofSite(buildings).length,
    };
  });
}

/**
 * Whether the configuration has to give way to the server's default: there is none yet, it lacks the trade that the user
 * must hear of, or it names a building that is not theirs any more. Without `buildings` nothing is known of them.
 */
export function isOutdated(
  { tradeCodes, pmsBuildingIds }: WorkOrderNotificationConfig,
  buildings: readonly PmsBuilding[],
  neededTrade?: string,
): boolean {
  if (!tradeCodes.length && !pmsBuildingIds.length) return true;
  if (neededTrade && !tradeCodes.includes(neededTrade)) return true;
  const known = new Set(buildings.map(idOf));
  return known.size > 0 && pmsBuildingIds.some((id) => !known.has(String(id)));
}
