/*
 * Makes the lines of a stock take when they are first asked for and keeps them on its record, so
 * later reads meet the same array. They come either from the items' storerooms and bins or, for a
 * take with a size, by arithmetic on the index. Both ways end in makeLine, which adds ids and
 * defaults.
 */
import type { ItemRecord } from '../items/items.ts';
import type { StockTakeRecord } from './stock-takes.ts';

export interface StockTakeLine {
  stItemID: number;
  stockTakeID: number;
  itemID: number;
  itemCode: string;
  itemDescription: string;
  binCode: string;
  storeroomID: number;
  storeroomCode: string;
  storeroomDescription: string;
  freezeQty: number;
  phyCount: number | null;
  reason: string | null;
  stockTakeFlag: boolean;
  lastUpdatedBy: string | null;
}

/** Thousands of lines take a while to make: those of a stock take that nobody opens are never made. */
export function linesOf(take: StockTakeRecord, items: ItemRecord[]): StockTakeLine[] {
  // An empty array counts as made, since only null or undefined is replaced. A missing size, or 0,
  // leads to the stores' own lines.
  take.lines ??= take.size ? invented(take, items, take.size) : stocked(take, items);
  return take.lines;
}

/**
 * Key order matters: it gives the storeroom ids, and the first two are the rooms of invented
 * lines.
 */
const descriptions: Record<string, string> = {
  'LQ-STORE': 'Lift quarter, ground floor',
  'HM-STORE': 'Harbour mall, level 2',
  'PODIUM-B2': 'Podium, basement 2, beside the pump room',
};

function makeLine(take: StockTakeRecord, index: number, fields: Partial<StockTakeLine>): StockTakeLine {
  const { storeroomCode = 'LQ-STORE' } = fields;
  return {
    stItemID: take.stockTakeID * 100_000 + index,
    stockTakeID: take.stockTakeID,
    itemID: 1,
    itemCode: '',
    itemDescription: '',
    binCode: '',
    storeroomID: Object.keys(descriptions).indexOf(storeroomCode) + 1,
    storeroomCode,
    storeroomDescription: descriptions[storeroomCode] ?? '',
    freezeQty: 0,
    phyCount: null,
    reason: null,
    stockTakeFlag: false,
    lastUpdatedBy: null,
    ...fields,
  };
}

/** What lies in the stores. */
function stocked(take: StockTakeRecord, items: ItemRecord[]): StockTakeLine[] {
  return items
    .flatMap(({ itemID, itemCode, description, storerooms }) =>
      storerooms.flatMap(({ storeroomCode, bins }) =>
        bins.map(({ binCode, qty }) => ({
          itemID,
          itemCode,
          itemDescription: description,
          storeroomCode,
          binCode,
          freezeQty: qty,
        })),
      ),
    )
    .map((fields, index) => makeLine(take, index, fields));
}

/** Ten lines a bin; every fifth item lies in two storerooms of its bin. */
function invented(take: StockTakeRecord, items: ItemRecord[], size: number): StockTakeLine[] {
  const rooms = Object.keys(descriptions);
  return Array.from({ length: size }, (_, index) => {
    const isSecond = index % 5 === 4;
    const number = isSecond ? index - 1 : index;
    const shelf = Math.floor(index / 10);
    const { description } = items[number % items.length];
    const isCounted = take.uploadedFlag && index % 9 !== 8;
    const freezeQty = (number * 7) % 24;
    const phyCount = freezeQty + (index % 11 === 10 ? 2 : 0);
    return makeLine(take, index, {
      itemID: 10_000 + (number % (size * 0.75)),
      itemCode: `SP-${10_000 + (number % (size * 0.75))}`,
      itemDescription: description,
      binCode: `${'ABCDEFGH'[shelf % 8]}${String(Math.floor(shelf / 8) + 1).padStart(3, '0')}`,
      storeroomCode: rooms[isSecond ? 1 : 0],
      freezeQty,
      ...(isCounted && {
        phyCount,
        stockTakeFlag: true,
        reason: phyCount === freezeQty ? '' : 'Two more found behind the shelf',
      }),
    });
  });
}
