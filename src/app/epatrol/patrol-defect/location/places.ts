import { type Language, LANGUAGES } from '../../../core/language/language';
import { compareTexts, sortNumString } from '../../patrol-texts';
import type {
  MasterData,
  PatrolDlRouteLocationVo,
  PatrolMo,
  PatrolMoBuilding,
} from '../../master-data/master-data';
import type {
  OnPatrol,
  PatrolDefectForm,
  PatrolLocationVo,
  PatrolOption,
  PatrolSite,
} from '../../patrol-data';

/** The master data that says where a defect can be. */
export type Places = Pick<MasterData, 'moInfo' | 'acl-building' | 'buildingFloor' | 'route' | 'location'>;

export type PlaceField = 'siteId' | 'buildingId' | 'buildingFloorId' | 'patrolRoute' | 'patrolLocation';
/** Where a defect is, as far as it has been chosen. */
export type Place = Pick<PatrolDefectForm, PlaceField>;
/** By a checkpoint or by a floor. A near miss is always placed by a floor, and says nothing here. */
export type PlaceMode = PatrolDefectForm['generalChooseName'];

/** What a choice makes void. */
const BELOW: Readonly<Record<PlaceField, readonly PlaceField[]>> = {
  siteId: ['buildingId', 'buildingFloorId', 'patrolRoute', 'patrolLocation'],
  buildingId: ['buildingFloorId', 'patrolRoute', 'patrolLocation'],
  buildingFloorId: [],
  patrolRoute: ['patrolLocation'],
  patrolLocation: [],
};

export const askedFields = (mode: PlaceMode): readonly PlaceField[] =>
  mode === 'patrol'
    ? ['siteId', 'buildingId', 'patrolRoute', 'patrolLocation']
    : ['siteId', 'buildingId', 'buildingFloorId'];

export const missingFields = (place: Place, mode: PlaceMode): PlaceField[] =>
  askedFields(mode).filter((field) => !place[field]);

export function withChoice(place: Place, field: PlaceField, option: PatrolOption | null): Place {
  const cleared = Object.fromEntries(BELOW[field].map((name) => [name, null]));
  return { ...place, ...cleared, [field]: option };
}

/** What can be chosen in a field, after what has been chosen before it. */
export function optionsOf(
  places: Places,
  { siteId, buildingId, patrolRoute }: Place,
  field: PlaceField,
  language: Language,
): PatrolOption[] {
  const name = LANGUAGES[language].placeName;
  switch (field) {
    case 'siteId':
      return byLabel(
        places.moInfo
          .filter((site) => buildingsOf(places, site).length)
          .map((site): PatrolSite => ({
            key: site.name,
            label: site[name],
            value: site.id,
            city: site.city,
          })),
      );
    case 'buildingId': {
      const site = places.moInfo.find(({ id }) => isSame(id, siteId?.value));
      return byLabel(
        site ? buildingsOf(places, site).map(({ id, ...building }) => option(id, building[name])) : [],
      );
    }
    case 'buildingFloorId': {
      const floors = places.buildingFloor.filter((floor) => isSame(floor.buildingId, buildingId?.value));
      const options = floors.map(({ id, description }) => ({
        key: description,
        label: description,
        value: id,
      }));
      return sortNumString(options, 'label');
    }
    case 'patrolRoute':
      return byLabel(
        places.route
          .filter((route) => isSame(route.siteId, siteId?.value))
          .filter(({ buildingIds }) => buildingIds?.some((id) => id === buildingId?.value))
          .map(({ id, routeName }) => option(id, routeName)),
      );
    case 'patrolLocation': {
      const stops =
        places.route.find(({ id }) => isSame(id, patrolRoute?.value))?.patrolDlRouteLocationVos ?? [];
      const passed = new Set(stops.map(({ patrolLocationId }) => patrolLocationId));
      return byLabel(
        places.location.filter(({ id }) => passed.has(id)).map(({ id, location }) => option(id, location)),
      );
    }
  }
}

/** The floor of the chosen checkpoint. */
export function patrolFloorOf(places: Places, { patrolLocation }: Place): number | '' {
  const checkpoint = places.location.find(({ id }) => isSame(id, patrolLocation?.value));
  return checkpoint?.patrolBuildingLocation.buildingFloorId ?? '';
}

/**
 * Whoever has taken over a running patrol gets the buildings and routes of their own after its end. Until then defects can
 * be where it leads.
 */
export function placesAlong({ patrolLocationVo: stops, ...route }: OnPatrol, places: Places): Places {
  if (places['acl-building'].length) return places;
  const patrolDlRouteLocationVos = stops.filter(isPlanned);
  return {
    ...places,
    'acl-building': stops.map(({ buildingCode }) => buildingCode),
    route: [{ ...route, patrolDlRouteLocationVos }],
  };
}

const isPlanned = (stop: PatrolLocationVo): stop is PatrolLocationVo & PatrolDlRouteLocationVo =>
  !!stop.isPlanLocation;

/** Where the guard checked in last, as far as the defect can be there; without a check-in, nowhere. */
export function placeOfCheckIn(places: Places, onPatrol: OnPatrol | undefined, language: Language): Place {
  const stop = onPatrol?.patrolLocationVo.findLast(({ reportDate }) => reportDate);
  if (!stop) return {};
  const steps: [PlaceField, unknown][] = [
    ['siteId', stop.siteId],
    ['buildingId', stop.buildingId],
    ['buildingFloorId', stop.buildingFloorId],
    // A checkpoint that isn't on the route says nothing about it.
    ['patrolRoute', stop.status === 'AD' ? undefined : onPatrol?.id],
    ['patrolLocation', stop.patrolLocationId],
  ];
  return steps.reduce<Place>((place, [field, id]) => {
    const found = optionsOf(places, place, field, language).find(({ value }) => isSame(value, id));
    return withChoice(place, field, found ?? null);
  }, {});
}

/** "Checkpoint,building,site" or "floor,building,site"; empty while one of them is missing. */
export function locationText(
  form: Place & Pick<PatrolDefectForm, 'defectCategory' | 'generalChooseName'>,
): string {
  const isGeneral = form.defectCategory.value === 'DEFECT_TYPE_NON_SAFETY';
  const spot = isGeneral && form.generalChooseName !== 'site' ? form.patrolLocation : form.buildingFloorId;
  const labels = [spot, form.buildingId, form.siteId].map((option) => option?.label);
  return labels.every(Boolean) ? labels.join() : '';
}

/** Where this user may patrol and report. */
function buildingsOf(places: Places, site: PatrolMo): readonly PatrolMoBuilding[] {
  if (!servesBoth(site)) return [];
  return (site.buildings ?? []).filter(
    (building) => servesBoth(building) && places['acl-building'].includes(building.code),
  );
}

const servesBoth = ({ moduleType }: { readonly moduleType: string }) =>
  ['DEFECT', 'PATROL'].every((module) => moduleType.split(',').includes(module));

/** An id comes as a number or as a text, depending on the list. */
const isSame = (one: unknown, other: unknown) => String(one) === String(other);

const option = (id: number, label: string): PatrolOption => ({ key: id, label, value: id });

const byLabel = <Option extends PatrolOption>(options: Option[]) =>
  options.sort((one, other) => compareTexts(one.label, other.label));
