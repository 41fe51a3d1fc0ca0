import { groupLines, keepUnchanged } from './line-groups';
import type { StockTakeItemRecord } from './stock-take';

let lastId = 0;
/** A line from "bin item storeroom", counted when a count follows. */
function line(place: string, count?: number): StockTakeItemRecord {
  const [binCode, itemCode, storeroomCode] = place.split(' ');
  const counted = count !== undefined && { phyCount: count, stockTakeFlag: true };
  const item = { itemID: `id of ${itemCode}`, itemCode };
  return {
    stItemID: ++lastId,
    ...item,
    binCode,
    storeroomCode,
    freezeQty: 5,
    stockTakeFlag: false,
    ...counted,
  };
}

const figures = (lines: StockTakeItemRecord[], view: 'bin' | 'item') =>
  groupLines(lines, view).map(
    ({ code, taken, total, isDiscrepancy }) => `${code} ${taken}/${total}${isDiscrepancy ? ' !' : ''}`,
  );

describe('groupLines', () => {
  it('counts an item in a bin only when all its storerooms are counted', () => {
    const lines = [line('B1 X S1', 5), line('B1 X S2'), line('B1 Y S1', 5), line('B2 X S1', 5)];
    expect(figures(lines, 'bin')).toEqual(['B1 1/2', 'B2 1/1']);
    expect(figures(lines, 'item')).toEqual(['X 1/2', 'Y 1/1']);
  });

  it('finds a discrepancy in counted lines only', () => {
    const lines = [line('B1 X S1', 0), line('B2 X S1', 5), { ...line('B3 X S1'), phyCount: 7 }];
    expect(figures(lines, 'bin')).toEqual(['B1 1/1 !', 'B2 1/1', 'B3 0/1']);
    expect(figures(lines, 'item')).toEqual(['X 2/3 !']);
  });

  it('keeps the groups that a count has left as they were', () => {
    const lines = [line('B1 X S1'), line('B1 Y S1')];
    const before = groupLines(lines, 'item');
    const counted = { ...lines[1], phyCount: 5, stockTakeFlag: true };
    const after = keepUnchanged(before, groupLines([lines[0], counted], 'item'));
    expect(after.map((group, index) => group === before[index])).toEqual([true, false]);
    expect(after[1].taken).toBe(1);
  });

  it('sorts codes and storerooms by character', () => {
    const lines = ['B2', '100', 'A9', 'A10', '20', 'b1'].map((code) => line(`${code} X S1`));
    expect(groupLines(lines, 'bin').map(({ code }) => code)).toEqual(['100', '20', 'A10', 'A9', 'B2', 'b1']);
    const [group] = groupLines([line('B1 X S9'), line('B1 X S10')], 'bin');
    expect(group.lines.map(({ storeroomCode }) => storeroomCode)).toEqual(['S10', 'S9']);
  });
});
