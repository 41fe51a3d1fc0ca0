import { buildingsCard, countOf, ticked, tradesCard, updateOf } from './notification-card';

const building = (buildingID: number, siteCode: string) => ({ buildingID, siteCode, name: `B${buildingID}` });
const buildings = [building(1, 'A'), building(2, 'A'), building(3, 'B'), building(4, 'A')];
const config = { tradeCodes: ['E'], pmsBuildingIds: ['1', 3] };

it('groups buildings by site, ticks those of the configuration, and saves what is ticked', () => {
  const card = buildingsCard(config, buildings, [{ code: 'A', name: 'Harbour View' }]);
  expect(card.datas.map(({ name, children }) => [name, children.map(({ value }) => value)])).toEqual([
    ['Harbour View', [1, 2, 4]],
    ['B', [3]],
  ]);
  expect(countOf(card)).toBe(2);

  const [site, other] = card.datas;
  const whole = ticked(card, site, true);
  const less = ticked(whole, other, false, other.children[0]);
  expect([countOf(whole), countOf(less)]).toEqual([4, 3]);
  expect(updateOf(['E'], less)).toEqual({
    tradeCodes: ['E'],
    pmsBuildings: [1, 2, 4].map((buildingID) => ({ siteCode: 'A', buildingID })),
  });
});

it('ticks the trades of the configuration', () => {
  const trades = ['B', 'E'].map((code) => ({ code, name: code }));
  const [{ children }] = tradesCard(config, trades).datas;
  expect(children.map(({ value, completed }) => [value, completed])).toEqual([
    ['B', false],
    ['E', true],
  ]);
});
