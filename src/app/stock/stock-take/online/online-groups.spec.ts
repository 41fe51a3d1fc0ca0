import { quantitiesOf, storeroomsOf } from './online-groups';

it.each([
  [5, 5, { counted: 5, isMatch: true }],
  [5, 7, { counted: 7, isMatch: false }],
  [5, 0, { counted: undefined, isMatch: false }],
  [0, 0, { counted: undefined, isMatch: true }],
  [5, null, { counted: undefined, isMatch: false }],
  [undefined, null, { counted: undefined, isMatch: true }],
])('shows %s on record and %s counted', (original, counted, shown) => {
  expect(quantitiesOf(original, counted)).toEqual({ original, ...shown });
});

it('lists each storeroom once, in the order of the lines', () => {
  const line = (storeroomID: number) => ({ storeroomID, storeroomCode: `S${storeroomID}` });
  const bins = [
    { binCode: 'A', stItemBinInfoVos: [line(2), line(1)] },
    { binCode: 'B', stItemBinInfoVos: [line(2)] },
  ];
  expect(storeroomsOf(bins).map(({ code }) => code)).toEqual(['S2', 'S1']);
});
