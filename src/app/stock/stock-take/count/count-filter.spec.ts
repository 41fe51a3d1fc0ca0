import { groupLines } from '../line-groups';
import type { StockTakeItemRecord } from '../stock-take';
import { type CountFilter, noFilter, passes, remains } from './count-filter';

/** An item with one line for each count, in the storerooms S1, S2 …; null for a line that isn't counted. */
function item(code: string, ...counts: (number | null)[]) {
  const lines = counts.map((phyCount, index): StockTakeItemRecord => ({
    ...{ stItemID: index, itemID: code, itemCode: code, itemDescription: `Valve ${code}`, binCode: 'B' },
    ...{ storeroomCode: `S${index + 1}`, freezeQty: 5, phyCount, stockTakeFlag: phyCount !== null },
  }));
  return groupLines(lines, 'item')[0];
}

const items = [item('A1', 5, 5), item('A2', 7, null), item('B1', null, 7), item('B2', null)];

it.each<[Partial<CountFilter>, string]>([
  [{}, 'A1 A2 B1 B2'],
  [{ text: ' a1 ' }, 'A1'],
  [{ text: 'valve b' }, 'B1 B2'],
  [{ status: 'C' }, 'A1'],
  [{ status: 'IC' }, 'A2 B1 B2'],
  // The last storeroom of A2 isn't counted yet.
  [{ discrepancy: true }, 'B1'],
  [{ storeroom: 'S2' }, 'A1 A2 B1'],
])('narrows the list by %o', (filter, expected) => {
  const shown = items.filter((group) => passes(group, { ...noFilter, ...filter }));
  expect(shown.map(({ code }) => code).join(' ')).toBe(expected);
});

it('drops after a count only what the filter is done with', () => {
  const stay = (filter: Partial<CountFilter>) =>
    items.filter((group) => remains(group, { ...noFilter, ...filter })).map(({ code }) => code);
  expect(stay({ status: 'C' })).toHaveLength(4);
  expect(stay({ status: 'IC' })).toEqual(['A2', 'B1', 'B2']);
  expect(stay({ discrepancy: true })).toEqual(['A2', 'B1']);
});
