/*
 * Serves the same sites, buildings and floors in the shapes that defects, patrols and work orders
 * expect. Some paths answer from all sites, others from those whose codes the account holds, which
 * sitesOf picks. A second filter, serving, narrows places to a module and works on sites and
 * buildings alike. Nothing here changes the records; the handlers read them at each request.
 */
import type { BackEnd } from '../back-end.ts';
import { type AddPaths, type Family, needs } from '../family.ts';
import type { Account } from '../users/accounts.ts';
import type { Module, Site } from './sites.ts';

/**
 * All fields are optional because one type serves several paths, each of which reads just the ones
 * it needs.
 */
interface PlaceQuery {
  moduleType?: Module;
  operationCode?: string;
  siteCode?: string;
  buildingId?: string;
}

/** Sites, buildings and floors, as each part of the API tells of them. */
export const sites: Family = {
  paths(api, backEnd) {
    forDefects(api, backEnd);
    forPatrols(api, backEnd);
    forPms(api, backEnd);
  },
};

const forDefects: AddPaths = (api, backEnd) => {
  // The three paths give the same answer: all sites, whatever the account, narrowed by the module
  // if one is named.
  for (const path of [
    '/param/location/AllSites',
    '/external/param/location/AllSites',
    '/external/param/location/active-external-sites',
  ]) {
    api.get<{ Querystring: PlaceQuery }>(path, ({ query }) =>
      defectSites(backEnd.records.sites, query.moduleType),
    );
  }

  api.get<{ Querystring: PlaceQuery }>('/param/location/AllSitesByACL', ({ account, query }) => {
    // An account without the operation gets an empty list, not an error.
    const mayAct = account.operationCodeList.includes(query.operationCode ?? '');
    return mayAct ? defectSites(sitesOf(account, backEnd), query.moduleType) : [];
  });

  api.get<{ Querystring: PlaceQuery }>('/param/location/defect/site', ({ account, query }) =>
    defectSites(sitesOf(account, backEnd), query.moduleType),
  );

  for (const start of ['', '/external']) {
    api.get<{ Querystring: PlaceQuery }>(`${start}/param/building/buildingsBySiteCode`, ({ query }) => {
      // An unknown site code leads to an empty list.
      const site = backEnd.records.sites.find(({ code }) => code === query.siteCode);
      return serving(site?.buildings ?? [], query.moduleType).map(({ id, name }) => ({ id, name }));
    });

    api.get<{ Querystring: PlaceQuery }>(`${start}/param/building/buildingFloorsByBuildingId`, ({ query }) =>
      floorsOf(backEnd.records.sites).filter(({ buildingId }) => buildingId === Number(query.buildingId)),
    );
  }
};

/** What a phone keeps for its way without a signal. */
const forPatrols: AddPaths = (api, backEnd) => {
  const patrolling = needs('OVK_OP:sPatrol');
  // Filters twice, since a site that serves patrols may have buildings that do not.
  const patrolled = (account: Account) =>
    serving(sitesOf(account, backEnd), 'PATROL').flatMap(({ buildings }) => serving(buildings, 'PATROL'));

  // Codes alone are enough here: the paths below send details of all sites, and this list tells
  // which buildings belong to the account.
  api.get('/patrol/master/download/acl', patrolling, ({ account }) =>
    patrolled(account).map(({ code }) => code),
  );

  // The buildings are copied field by field, which leaves out their floors and photo setting; the
  // floors have a download of their own. The region goes out as city, and the modules become one
  // text joined by commas.
  api.get('/patrol/master/download/mo-info', patrolling, () =>
    backEnd.records.sites.map(({ region, buildings, ...site }) => ({
      ...site,
      city: region,
      moduleType: site.moduleType.join(),
      buildings: buildings.map(({ id, code, name, hkName, cnName, moduleType }) => ({
        id,
        code,
        name,
        hkName,
        cnName,
        moduleType: moduleType.join(),
      })),
    })),
  );

  // The photo setting goes out as the text "1" or "0", not as a boolean.
  api.get('/patrol/master/download/building-info', patrolling, () =>
    backEnd.records.sites
      .flatMap(({ buildings }) => buildings)
      .map(({ id, code, frontPhotos }) => ({
        id,
        code,
        buildingExtension: { isCaptureFrontCam: frontPhotos ? '1' : '0' },
      })),
  );

  api.get('/patrol/master/download/building-floor', patrolling, () => floorsOf(backEnd.records.sites));

  api.get('/patrol/master/location/download/all', patrolling, () => backEnd.records.checkpoints);

  // Unlike patrolled, this keeps the buildings grouped under their sites.
  api.get('/patrol/nfc/tool/get/mo-building', needs('OVK_OP:rNFCtool'), ({ account }) =>
    serving(sitesOf(account, backEnd), 'PATROL').map(({ id, name, buildings }) => ({
      id,
      name,
      buildings: serving(buildings, 'PATROL').map((building) => ({ id: building.id, name: building.name })),
    })),
  );

  api.get('/patrol/building/acl/all', needs('OVK_OP:rOverviewHis'), ({ account }) =>
    patrolled(account).map(({ id, code, name, hkName, cnName }) => ({ id, code, name, hkName, cnName })),
  );
};

/** The property management system behind the work orders has names of its own for the same buildings. */
const forPms: AddPaths = (api, backEnd) => {
  // One flat list across the sites, so the site name is put before the building name to tell
  // buildings of the same name apart.
  const buildingsOf = (account: Account) =>
    sitesOf(account, backEnd).flatMap(({ code, name, buildings }) =>
      buildings.map((building) => ({
        buildingID: building.id,
        name: `${name} ${building.name}`,
        siteCode: code,
      })),
    );

  api.get('/param/pms/building/me', needs('OVK_OP:rWO'), ({ account }) => buildingsOf(account));

  // Here the caller names the operation to check; the path above always needs the same one.
  // Without it the list is empty.
  api.get<{ Querystring: PlaceQuery }>('/param/pms/building/all', ({ account, query }) =>
    account.operationCodeList.includes(query.operationCode ?? '') ? buildingsOf(account) : [],
  );

  api.get('/param/pms/site/me', ({ account }) =>
    sitesOf(account, backEnd).map(({ code, name }) => ({ code, name })),
  );
};

function sitesOf({ siteCodes }: Account, { records }: BackEnd): Site[] {
  return records.sites.filter(({ code }) => siteCodes.includes(code));
}

/**
 * Without a module every place passes. The places are returned as they are, not copied, so callers
 * pick the fields to send.
 */
function serving<Place extends { moduleType: Module[] }>(places: Place[], module?: Module): Place[] {
  return places.filter(({ moduleType }) => !module || moduleType.includes(module));
}

/**
 * The module is applied to the sites and again to their buildings, so a site that serves it can
 * still appear with an empty list of buildings. The region is wrapped as the code of
 * countryEntity.
 */
function defectSites(sites: Site[], module?: Module) {
  return serving(sites, module).map(({ id, code, name, region, moduleType, buildings }) => ({
    id,
    code,
    name,
    moduleType,
    countryEntity: { code: region },
    buildings: serving(buildings, module).map((building) => ({
      id: building.id,
      name: building.name,
      moduleType: building.moduleType,
    })),
  }));
}

/**
 * Keeps the order of sites, then buildings, then floors.
 */
function floorsOf(sites: Site[]) {
  return sites.flatMap(({ buildings }) => buildings).flatMap(({ floors }) => floors);
}
