/*
 * Serves the records that a phone needs to patrol, flattened and renamed into the shapes it
 * downloads. One path answers a stamp for each group of records, and the others hand out the
 * groups. Handlers read the records at the time of the request and change nothing, so they can be
 * called in any order.
 */
import { createHash } from 'node:crypto';
import type { BackEnd } from '../back-end.ts';
import { type AddPaths, listOf, needs } from '../family.ts';
import type { Account } from '../users/accounts.ts';

/**
 * What phones keep for patrols without a signal; sites, buildings and checkpoints have their paths in `sites/`. The stamps
 * are made of the records themselves, so that a test which changes one has the phones fetch it anew.
 */
export const masterData: AddPaths = (api, backEnd) => {
  const records = () => backEnd.records;
  const start = '/patrol/master';
  // Given to each path below. An account without this right gets a 403, as the spec checks with an
  // assistant.
  const patrolling = needs('OVK_OP:sPatrol');

  api.get(`${start}/check/patrol-master`, patrolling, ({ account }) => ({
    data: stampsFor(account, backEnd),
  }));

  api.get<{ Querystring: { codes?: string } }>(`${start}/check/system/param`, patrolling, ({ query }) => ({
    data: { updateTime: stampOf(parametersOf(backEnd, query.codes)) },
  }));

  // Selects with parametersOf just as the stamp above does; if the two differed, the stamp would
  // no longer tell of changes in what is downloaded here.
  api.get<{ Querystring: { codes?: string } }>(`${start}/download/system/param`, patrolling, ({ query }) =>
    parametersOf(backEnd, query.codes),
  );

  api.get(`${start}/location/nfc/download/all`, patrolling, () => records().nfcTags);
  api.get(`${start}/location/qrcode/download/all`, patrolling, () => records().qrCodes);
  api.get(`${start}/publicHolidaySetting/download/all`, patrolling, () => records().publicHolidays);

  // Tasks are left out because the check-list path carries them. patrolSeq is the place in the
  // walk counted from 1.
  api.get(`${start}/download/route/route-location`, patrolling, () =>
    records().routes.map(({ id, stops }) => ({
      patrolRouteId: id,
      buildingIds: buildingsOf(
        backEnd,
        stops.map(({ patrolLocationId }) => patrolLocationId),
      ),
      patrolDlRouteLocationVos: stops.map(({ tasks: _tasks, ...stop }, index) => ({
        ...stop,
        patrolSeq: index + 1,
      })),
    })),
  );

  // One flat list over the routes. taskNo begins at 1 again for each stop, and an option that
  // brings its own id keeps it, since it is spread after the numbered one.
  api.get(`${start}/download/route/check-list`, patrolling, () =>
    records().routes.flatMap((route) =>
      route.stops.flatMap((stop) =>
        stop.tasks.map(({ options = [], ...task }, index) => ({
          ...task,
          taskNo: index + 1,
          deleted: false,
          // The stop, although it says location.
          patrolLocationId: stop.id,
          patrolRouteId: route.id,
          routeCheckOptions: options.map((option, place) => ({ id: place + 1, ...option })),
        })),
      ),
    ),
  );

  // Days [1, 2] become [{ dateNum: 1 }, { dateNum: 2 }]; a schedule without days gets an empty
  // list.
  api.get(`${start}/download/route/schedule-list`, patrolling, () =>
    records().routes.flatMap(({ id: patrolRouteId, schedules }) =>
      schedules.map(({ days, ...schedule }) => ({
        ...schedule,
        patrolRouteId,
        patrolRouteScheduleDaysVos: days.map((dateNum) => ({ dateNum })),
      })),
    ),
  );

  // Limited to the sites of the account, unlike the stops, tasks and schedules above, which come
  // for all routes.
  api.get(`${start}/download/patrol-route`, patrolling, ({ account }) => ({
    content: records()
      .routes.filter(({ siteCode }) => account.siteCodes.includes(siteCode))
      .map(({ stops: _stops, schedules: _schedules, ...route }) => route),
  }));
};

/**
 * Nested lists are taken out before stamping, so that a changed floor alters the floor stamp alone
 * and not those of its building and site.
 */
function stampsFor(account: Account, { records }: BackEnd) {
  const buildings = records.sites.flatMap((site) => site.buildings);
  return {
    aclCheckFlag: stampOf(account.siteCodes),
    moUpdateTime: stampOf(records.sites.map(({ buildings: _buildings, ...site }) => site)),
    buildingUpdateTime: stampOf(buildings.map(({ floors: _floors, ...building }) => building)),
    buildingFloorUpdateTime: stampOf(buildings.map(({ floors }) => floors)),
    locationUpdateTime: stampOf(records.checkpoints),
    nfcUpdateTime: stampOf(records.nfcTags),
    qrCodeUpdateTime: stampOf(records.qrCodes),
    routeUpdateTime: stampOf(records.routes),
    publicHolidaySettingUpdateTime: stampOf(records.publicHolidays),
  };
}

/**
 * The order of records and of their fields counts too: the same records sorted differently get
 * another stamp.
 */
const stampOf = (records: unknown) => createHash('sha256').update(JSON.stringify(records)).digest('hex');

function parametersOf({ records }: BackEnd, codes: unknown) {
  const wanted = listOf(codes);
  return records.parameters.filter(({ code }) => wanted.includes(code));
}

/**
 * The Set keeps a building once, however many stops lie in it. Ids come in the order of the
 * checkpoint records, not of the walk.
 */
function buildingsOf({ records }: BackEnd, checkpointIds: number[]): number[] {
  const passed = records.checkpoints.filter(({ id }) => checkpointIds.includes(id));
  return [...new Set(passed.map(({ patrolBuildingLocation }) => patrolBuildingLocation.buildingId))];
}
