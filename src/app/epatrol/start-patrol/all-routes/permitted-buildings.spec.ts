import type { PatrolMo } from '../../master-data/master-data';
import { permittedBuildings } from './permitted-buildings';

it('lists each permitted building once, capital letters first and nameless ones last', () => {
  const sites = [
    { buildings: [{ code: 'A', name: 'apple' }, { code: 'N' }] },
    {
      buildings: [
        { code: 'Z', name: 'Zoo' },
        { code: 'X', name: 'Closed to the user' },
      ],
    },
  ] as unknown as PatrolMo[];
  const codes = ['N', 'A', 'Z', 'A', 'unknown'];
  expect(permittedBuildings(sites, codes).map(({ code }) => code)).toEqual(['Z', 'A', 'N']);
});
