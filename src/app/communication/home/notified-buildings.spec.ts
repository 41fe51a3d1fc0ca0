import { isOutdated, notifiedBuildings } from './notified-buildings';

const building = (buildingID: number | string, siteCode: string) => ({
  buildingID,
  siteCode,
  name: `${siteCode} ${buildingID}`,
});
const buildings = [building(1, 'HVC'), building(2, 'HVC'), building(3, 'KTP'), building(4, 'KTP')];

it('names the buildings of each site, or the site when there are no others', () => {
  const config = { tradeCodes: ['E'], pmsBuildingIds: ['3', 1, '99', 2] };
  expect(notifiedBuildings(config, buildings)).toEqual([
    { siteCode: 'KTP', buildingNames: 'KTP 3', isWholeSite: false },
    { siteCode: 'HVC', buildingNames: 'HVC 1, HVC 2', isWholeSite: true },
  ]);
});

it.each([
  ['nothing was ever chosen', { tradeCodes: [], pmsBuildingIds: [] }, buildings, undefined, true],
  ['trades alone will do', { tradeCodes: ['E'], pmsBuildingIds: [] }, buildings, 'E', false],
  ['the own trade is missing', { tradeCodes: ['H'], pmsBuildingIds: [1] }, buildings, 'E', true],
  ['nobody needs a trade', { tradeCodes: ['H'], pmsBuildingIds: [1] }, buildings, undefined, false],
  [
    'ids are text here and numbers there',
    { tradeCodes: ['E'], pmsBuildingIds: ['1'] },
    buildings,
    'E',
    false,
  ],
  ['a building is not theirs any more', { tradeCodes: ['E'], pmsBuildingIds: [1, 9] }, buildings, 'E', true],
  ['no buildings could be had', { tradeCodes: ['E'], pmsBuildingIds: [1, 9] }, [], 'E', false],
])('when %s', (_, config, known, trade, outdated) => expect(isOutdated(config, known, trade)).toBe(outdated));
