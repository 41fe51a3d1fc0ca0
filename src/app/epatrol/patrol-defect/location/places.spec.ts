import type { OnPatrol, PatrolRecordStatus } from '../../patrol-data';
import {
  locationText,
  missingFields,
  optionsOf,
  patrolFloorOf,
  type PlaceField,
  placeOfCheckIn,
  type Places,
  placesAlong,
  withChoice,
} from './places';

const named = (name: string) => ({ name, hkName: `${name} 港`, cnName: `${name} 国` });
const building = (id: number, code: string, moduleType = 'DEFECT,PATROL') => ({
  id,
  code,
  moduleType,
  ...named(code),
});
const site = (id: number, name: string, moduleType: string, ...buildings: ReturnType<typeof building>[]) => ({
  id,
  city: 'HK',
  moduleType,
  buildings,
  ...named(name),
});
const checkpoint = (id: number, location: string, buildingFloorId: number) => ({
  id,
  location,
  patrolBuildingLocation: { siteId: 1, buildingId: 11, buildingFloorId },
});

const places = {
  moInfo: [
    site(1, 'Quay', 'DEFECT,PATROL', building(11, 'T1'), building(12, 'POD', 'DEFECT'), building(13, 'T0')),
    site(2, 'Hill', 'PATROL,DEFECT', building(21, 'H1')),
    site(3, 'Defects only', 'DEFECT', building(31, 'T3')),
    site(4, 'Closed to this user', 'DEFECT,PATROL', building(41, 'X')),
  ],
  'acl-building': ['T1', 'T0', 'POD', 'H1', 'T3'],
  buildingFloor: ['10', '2', 'G', '1'].map((description, index) => ({
    id: 110 + index,
    // A text here, a number elsewhere
    buildingId: '11',
    description,
  })),
  route: [
    {
      id: 7,
      routeName: 'Night',
      siteId: 1,
      buildingIds: [11],
      patrolDlRouteLocationVos: [{ patrolLocationId: 72 }, { patrolLocationId: 71 }],
    },
    { id: 8, routeName: 'Elsewhere', siteId: 1, buildingIds: [13] },
    { id: 9, routeName: 'Without stops', siteId: 1 },
  ],
  location: [checkpoint(71, 'Lobby', 111), checkpoint(72, 'Stairs', 112), checkpoint(73, 'Yard', 112)],
} as unknown as Places;

const options = (place: Parameters<typeof optionsOf>[1], field: PlaceField) =>
  optionsOf(places, place, field, 'en');
const labels = (...question: Parameters<typeof options>) => options(...question).map(({ label }) => label);
const first = (...question: Parameters<typeof options>) => options(...question)[0];

it('offers what is open to the user, each field after the ones before it', () => {
  expect(labels({}, 'siteId')).toEqual(['Hill', 'Quay']);
  let place = withChoice({}, 'siteId', options({}, 'siteId')[1]);
  expect(labels(place, 'buildingId')).toEqual(['T0', 'T1']);
  expect(optionsOf(places, place, 'buildingId', 'sc')[0].label).toBe('T0 国');
  place = withChoice(place, 'buildingId', options(place, 'buildingId')[1]);
  expect(labels(place, 'buildingFloorId')).toEqual(['1', '2', '10', 'G']);
  expect(labels(place, 'patrolRoute')).toEqual(['Night']);
  place = withChoice(place, 'patrolRoute', first(place, 'patrolRoute'));
  expect(labels(place, 'patrolLocation')).toEqual(['Lobby', 'Stairs']);
  place = withChoice(place, 'patrolLocation', first(place, 'patrolLocation'));
  expect(patrolFloorOf(places, place)).toBe(111);

  expect(missingFields(place, 'patrol')).toEqual([]);
  expect(missingFields(place, 'site')).toEqual(['buildingFloorId']);
  expect(missingFields(withChoice(place, 'buildingId', null), 'patrol')).toEqual([
    'buildingId',
    'patrolRoute',
    'patrolLocation',
  ]);
});

describe('the place of the last check-in', () => {
  const found = (checkIns: number, status: PatrolRecordStatus, siteId = 1) => {
    const stops = ['a', 'b', 'c'].map((id, index) => ({
      patrolRecordUniqueIdentifier: id,
      reportDate: index < checkIns ? '05-03-2027 08:31:00' : undefined,
      patrolLocationId: 71 + index,
      siteId,
      buildingId: 11,
      buildingFloorId: 111,
      status,
    }));
    const onPatrol = { id: 7, patrolLocationVo: stops } as unknown as OnPatrol;
    const place = placeOfCheckIn(places, onPatrol, 'en');
    return [
      place.siteId,
      place.buildingId,
      place.buildingFloorId,
      place.patrolRoute,
      place.patrolLocation,
    ].map((option) => option?.label);
  };

  it.each<[string, Parameters<typeof found>, unknown[]]>([
    ['on the route', [2, 'C'], ['Quay', 'T1', '2', 'Night', 'Stairs']],
    ['off the route', [1, 'AD'], ['Quay', 'T1', '2', undefined, undefined]],
    ['at a site that is not on offer', [1, 'C', 3], Array(5).fill(undefined)],
    ['that has not been made yet', [0, 'C'], Array(5).fill(undefined)],
  ])('%s', (_, checkIn, place) => expect(found(...checkIn)).toEqual(place));
});

it('lets whoever has taken over a patrol place defects along it, before their own buildings and routes are there', () => {
  const stop = { patrolLocationId: 71, buildingCode: 'T1', siteId: 1, buildingId: 11, buildingFloorId: 111 };
  const onPatrol = {
    id: 7,
    routeName: 'Night',
    siteId: 1,
    buildingIds: [11],
    patrolLocationVo: [{ ...stop, isPlanLocation: true, reportDate: '05-03-2027 08:31:00' }],
  } as unknown as OnPatrol;
  const dropped = { ...places, 'acl-building': [], route: [] };
  expect(placeOfCheckIn(dropped, onPatrol, 'en').siteId).toBeNull();
  const along = placesAlong(onPatrol, dropped);
  expect(missingFields(placeOfCheckIn(along, onPatrol, 'en'), 'patrol')).toEqual([]);
  expect(optionsOf(along, {}, 'siteId', 'en').map(({ label }) => label)).toEqual(['Quay']);
  expect(placesAlong(onPatrol, places)).toBe(places);
});

it.each([
  ['DEFECT_TYPE_NON_SAFETY', 'patrol', 'Lobby,T1,Quay'],
  ['DEFECT_TYPE_NON_SAFETY', '', 'Lobby,T1,Quay'],
  ['DEFECT_TYPE_NON_SAFETY', 'site', ''],
  ['DEFECT_TYPE_SAFETY', 'patrol', ''],
] as const)('a defect of %s placed by "%s" without a floor is at "%s"', (value, generalChooseName, text) => {
  const option = (label: string) => ({ key: label, label, value: label });
  const place = {
    siteId: { ...option('Quay'), city: 'HK' },
    buildingId: option('T1'),
    patrolLocation: option('Lobby'),
  };
  const form = { ...place, defectCategory: { value }, generalChooseName };
  expect(locationText(form)).toBe(text);
  if (!text) expect(locationText({ ...form, buildingFloorId: option('2') })).toBe('2,T1,Quay');
});
