import type { DefectSite } from '../../defect-report/places/defect-places';
import { buildingTree, categoriesOf, textsOf } from './categories';

type Modules = DefectSite['moduleType'];

const both: Modules = ['DEFECT', 'PATROL'];
const building = (id: number, moduleType: Modules) => ({ id, name: `Tower ${id}`, moduleType });
const site = (name: string, code: string, moduleType: Modules, buildings = [building(1, both)]) =>
  ({ name, countryEntity: { code }, moduleType, buildings }) as unknown as DefectSite;

it('offers general defects of the regions that have sites, and names a region only beside another', () => {
  const [hk, prc, elsewhere] = ['HK', 'PRC', 'SG'].map((code) => site(code, code, both));
  const titles = (sites: Parameters<typeof categoriesOf>[0]) =>
    categoriesOf(sites).map((each, _, all) => textsOf(each, all).title.replace('DEFECT_REPORT.STAT_', ''));
  expect(titles({ general: [prc, hk, elsewhere] })).toEqual(['HK_GENERAL', 'PRC_GENERAL']);
  expect(titles({ nearMiss: [], general: [prc] })).toEqual(['NEAR_MISS', 'GENERAL']);
  expect(titles({ nearMiss: [hk] })).toEqual(['NEAR_MISS']);
});

it('offers only buildings that take part in the category, and no site without any', () => {
  const general = [
    site('Harbour', 'HK', both, [building(1, both), building(2, ['DEFECT'])]),
    site('Court', 'HK', both, [building(3, ['DEFECT'])]),
    site('Plaza', 'HK', ['DEFECT']),
    // Some answers hold the modules as one text.
    site('Bank', 'PRC', 'DEFECT,PATROL' as never),
  ];
  const names = (category: Parameters<typeof buildingTree>[1]) =>
    buildingTree({ general, nearMiss: general }, category).map(({ label, children }) => [
      label,
      children?.length,
    ]);
  expect(names('HK_GENERAL')).toEqual([['Harbour', 1]]);
  expect(names('PRC_GENERAL')).toEqual([['Bank', 1]]);
  expect(names('NEAR_MISS')).toEqual([
    ['Harbour', 2],
    ['Court', 1],
    ['Plaza', 1],
    ['Bank', 1],
  ]);
});
