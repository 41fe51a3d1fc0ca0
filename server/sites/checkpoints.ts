import type { Site } from './sites.ts';

/** A place that patrols pass: routes, tags and QR codes lead to it by its id. */
export interface Checkpoint {
  id: number;
  location: string;
  patrolBuildingLocation: { siteId: number; buildingId: number; buildingFloorId: number };
}

const spots: Record<Site['region'], string[]> = {
  HK: ['Lift lobby', 'Back staircase'],
  PRC: ['电梯厅', '后楼梯'],
};

/** Two on each floor of the buildings that are patrolled. */
export function makeCheckpoints(sites: Site[]): Checkpoint[] {
  return sites.flatMap((site) =>
    site.buildings
      .filter(({ moduleType }) => moduleType.includes('PATROL'))
      .flatMap((building) =>
        building.floors.flatMap((floor) =>
          spots[site.region].map((spot, index) => ({
            id: floor.id * 10 + index + 1,
            location: `${building.code} ${floor.description} ${spot}`,
            patrolBuildingLocation: {
              siteId: site.id,
              buildingId: building.id,
              buildingFloorId: floor.id,
            },
          })),
        ),
      ),
  );
}
