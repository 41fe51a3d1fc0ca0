/*
 * Lets a fitter pick a building, a route and a checkpoint, and then ties an NFC tag to that
 * checkpoint; a tag can also be looked up to see which routes pass it. Every path asks for the
 * same right. Lookups see active tags alone, and registering refuses rather than moves a tag, so
 * an active tag and its checkpoint stay paired one to one.
 */
import { ApiError } from '../api-error.ts';
import type { BackEnd } from '../back-end.ts';
import { type AddPaths, needs } from '../family.ts';
import { buildingAt, buildingsOf } from './route-buildings.ts';
import type { Route } from './routes.ts';

interface Ask {
  Querystring: {
    buildingId: string;
    routeId: string;
    locationId: string;
    nfcTag: string;
  };
}

/** For those who mount the tags of checkpoints. The MOs with their buildings stand with the sites. */
export const tagTools: AddPaths = (api, backEnd) => {
  const start = '/patrol/nfc/tool';
  const right = needs('OVK_OP:rNFCtool');

  // One checkpoint in the building is enough for a route to be listed; its other stops may lie
  // elsewhere.
  api.get<Ask>(`${start}/get/route`, right, ({ query }) =>
    backEnd.records.routes
      .filter(({ checkPointType }) => checkPointType === 'NFC')
      .filter((route) => checkpointsOf(route, backEnd).some(isIn(Number(query.buildingId))))
      .map(({ id, routeName }) => ({ id, routeName })),
  );

  api.get<Ask>(`${start}/get/location`, right, ({ query }) => {
    const route = backEnd.records.routes.find(({ id }) => id === Number(query.routeId));
    // An unknown route gives an empty list, not an error.
    return (route ? checkpointsOf(route, backEnd) : []).map(({ id, location }) => {
      const tag = activeTags(backEnd).find(({ patrolLocationId }) => patrolLocationId === id);
      return {
        id,
        location,
        patrolBuildingLocation: { building: { code: buildingAt(id, backEnd) } },
        nfcTags: tag ? { createdDate: tag.createdDate } : null,
      };
    });
  });

  api.put<Ask>(`${start}/register`, right, ({ query }) => {
    const { records, clock } = backEnd;
    const tagId = query.nfcTag;
    const patrolLocationId = Number(query.locationId);
    // Tags must be whole pairs of lower-case hex digits: "04a1" passes, "04A1" and "04a" do not. A
    // missing or malformed location id becomes NaN, which equals no id and so ends here as well.
    if (!/^([0-9a-f]{2})+$/.test(tagId) || !records.checkpoints.some(({ id }) => id === patrolLocationId)) {
      throw new ApiError(400, '40001', 'Invalid request', 'Unknown location or tag');
    }
    const known = activeTags(backEnd).find((tag) => tag.tagId === tagId);
    // An answer may have got lost.
    if (known?.patrolLocationId === patrolLocationId) return { status: 'SUCCESS' };
    // The tag hangs at another checkpoint. The routes through that place go along, so that the
    // tool can tell where; the refusal below, for a checkpoint that already has a different tag,
    // carries no data.
    if (known) return { status: 'FAILED', data: routesThrough(known.patrolLocationId, backEnd) };
    if (activeTags(backEnd).some((tag) => tag.patrolLocationId === patrolLocationId)) {
      return { status: 'FAILED' };
    }
    // Neither the tag nor the checkpoint has an active entry at this point, so the filter drops
    // inactive ones alone. The list is replaced, not changed in place: read it from the records
    // again after this.
    records.nfcTags = [
      ...records.nfcTags.filter((tag) => tag.tagId !== tagId && tag.patrolLocationId !== patrolLocationId),
      { tagId, patrolLocationId, status: 'A', createdDate: clock.from() },
    ];
    return { status: 'SUCCESS' };
  });

  api.get<Ask>(`${start}/route/nfc-tag`, right, ({ query }) => {
    const tag = activeTags(backEnd).find(({ tagId }) => tagId === query.nfcTag);
    if (!tag) return [];
    const routes = routesThrough(tag.patrolLocationId, backEnd);
    // A tag whose checkpoint lies on no route still gives one entry, with a null id, so an empty
    // list means that no active tag matches.
    return routes.length ? routes : [{ id: null, locationName: nameOf(tag.patrolLocationId, backEnd) }];
  });
};

const isIn = (buildingId: number) => (checkpoint: { patrolBuildingLocation: { buildingId: number } }) =>
  checkpoint.patrolBuildingLocation.buildingId === buildingId;

const activeTags = ({ records }: BackEnd) => records.nfcTags.filter(({ status }) => status === 'A');

const nameOf = (checkpointId: number, { records }: BackEnd) =>
  records.checkpoints.find(({ id }) => id === checkpointId)?.location;

/** In the order of the walk; one that is passed twice stands there twice. */
const checkpointsOf = ({ stops }: Route, { records }: BackEnd) =>
  stops.flatMap((stop) => records.checkpoints.find(({ id }) => id === stop.patrolLocationId) ?? []);

/**
 * A route appears once even if it passes the checkpoint twice. If it has no building codes, the
 * first and last are undefined.
 */
function routesThrough(checkpointId: number, backEnd: BackEnd) {
  return backEnd.records.routes
    .filter(({ stops }) => stops.some(({ patrolLocationId }) => patrolLocationId === checkpointId))
    .map((route) => {
      const codes = buildingsOf(route, backEnd);
      return {
        id: route.id,
        routeName: route.routeName,
        locationName: nameOf(checkpointId, backEnd),
        firstBuildCode: codes.at(0),
        lastBuildCode: codes.at(-1),
      };
    });
}
