/*
 * Answers the reading side of stock takes: lists, one take's header with photos, and its lines by
 * bin, item or storeroom. A line request finds the take, gets its lines through linesOf, narrows
 * them by storeroom, then groups and pages them in memory. Where groups are paged, the totals
 * count groups and not lines. The first such read of a take also puts its lines on the record.
 */
import { refusals } from '../api-error.ts';
import { midnightOf } from '../clock.ts';
import { type AddPaths, needs } from '../family.ts';
import { linesOf, type StockTakeLine } from './lines.ts';
import type { StockTakeRecord } from './stock-takes.ts';

/**
 * All values arrive as text and are turned into numbers where they are used. Page and size go by
 * two names each, and each paged path reads its own pair.
 */
type Query = Partial<
  Record<
    'search' | 'searchText' | 'stockTakeID' | 'storeroomID' | 'binCode' | 'itemID' | 'page' | 'pageNo',
    string
  > &
    Record<'size' | 'pageSize', string>
>;

const right = needs('PO_INV_OP:rTK');

export const reads: AddPaths = (api, backEnd) => {
  // A missing id becomes NaN, which equals no stockTakeID, so it is refused just like an unknown
  // one.
  const takeOf = (id: unknown) => {
    const take = backEnd.records.stockTakes.find(({ stockTakeID }) => stockTakeID === Number(id));
    if (!take) throw refusals.notAvailable();
    return take;
  };
  // Without a storeroomID all lines stay. The array is new, but the line objects in it are the
  // record's own.
  const linesFor = ({ stockTakeID, storeroomID }: Query) =>
    linesOf(takeOf(stockTakeID), backEnd.records.items).filter(
      (line) => !storeroomID || line.storeroomID === Number(storeroomID),
    );

  api.get<{ Querystring: Query }>('/estock/stockTake/list', right, ({ query }) => {
    const found = backEnd.records.stockTakes.filter(({ transNo, description }) =>
      [transNo, description].some(holds(query.search)),
    );
    return {
      activeList: found.filter(({ isActive }) => isActive).map(asHeader),
      inactiveList: found.filter(({ isActive }) => !isActive).map(asHeader),
    };
  });

  // Of the active ones, how long there is left to count, or since when there is none.
  api.get('/estock/overview/stockTake/list', right, () =>
    backEnd.records.stockTakes
      .filter(({ isActive }) => isActive)
      .map(({ stockTakeID, transNo, description, endDate }) => {
        // Negative once the end date has passed: -2 is sent as expired with 2 days. The last day
        // itself gives 0 and is not expired yet.
        const left = daysUntil(endDate, backEnd.clock.now());
        return {
          stockTakeID,
          transNo,
          description,
          expiredFlag: left < 0,
          expiredNum: Math.abs(left),
          expiredScope: 'D',
        };
      }),
  );

  // asHeader drops the photos, so they are added back for this path alone.
  api.get<{ Params: { id: string } }>('/estock/stockTake/:id', right, ({ params }) => ({
    ...asHeader(takeOf(params.id)),
    documentList: takeOf(params.id).documentList,
  }));

  api.get<{ Querystring: Query }>(
    '/estock/stockTake/item/groupByBinWithItemsTakenNum',
    right,
    ({ query }) => {
      // The figures are worked out after the search, so bins that drop out cost nothing.
      const groups = grouped(linesFor(query), 'binCode')
        .filter(({ binCode }) => holds(query.search)(binCode))
        .map((lines) => ({ binCode: lines.binCode, ...figures(lines.all, 'itemID', 'Items') }));
      return pageOf(groups, query.pageNo, query.pageSize);
    },
  );

  api.get<{ Querystring: Query }>('/estock/stockTake/pageSTItemsByCondition', right, ({ query }) => {
    // An item that lies twice in one bin, in two storerooms, still counts as one bin.
    const groups = grouped(linesFor(query), 'itemID')
      .filter(({ itemCode, itemDescription }) => [itemCode, itemDescription].some(holds(query.searchText)))
      .map(({ itemCode, itemID, itemDescription, all }) => ({
        itemCode,
        itemID,
        description: itemDescription,
        ...figures(all, 'binCode', 'Bins'),
      }));
    return pageOf(groups, query.pageNo, query.size);
  });

  api.get<{ Querystring: Query }>('/estock/stockTake/item/list', right, ({ query }) => {
    const { status, freezeStatus } = takeOf(query.stockTakeID);
    // Lines are handed out only for a draft whose stock is frozen, the same condition that an
    // upload has to meet. Otherwise the answer is a bare code without a page.
    if (status !== 'D' || freezeStatus !== 'F') return { code: '10010' };
    return pageOf(linesFor(query), query.page, query.size);
  });

  api.get<{ Querystring: Query }>('/estock/stockTake/item/bin/items/list', right, ({ query }) => {
    // The bin has to match exactly, capitals included; only the text search is lenient.
    const lines = linesFor(query).filter(({ binCode }) => binCode === query.binCode);
    return grouped(lines, 'itemID')
      .filter(({ itemCode, itemDescription }) => [itemCode, itemDescription].some(holds(query.search)))
      .map(({ itemCode, itemDescription, all }) => ({ itemCode, itemDescription, itemList: all }));
  });

  api.get<{ Querystring: Query }>('/estock/stockTake/item/bin/storeroom/list', right, ({ query }) => {
    const lines = linesFor(query).filter(({ binCode }) => binCode === query.binCode);
    return grouped(lines, 'storeroomID').map(({ storeroomID, storeroomCode, storeroomDescription }) => ({
      storeroomID,
      storeroomCode,
      storeroomDescription,
    }));
  });

  api.get<{ Querystring: Query }>('/estock/stockTake/listSTItemBinInfos', right, ({ query }) => {
    const lines = linesFor(query).filter(({ itemID }) => itemID === Number(query.itemID));
    // The two quantities go out under other names here, while the rest of the line keeps its own.
    return grouped(lines, 'binCode').map(({ binCode, all }) => ({
      binCode,
      stItemBinInfoVos: all.map(({ freezeQty, phyCount, ...line }) => ({
        ...line,
        currentQty: freezeQty,
        phyQty: phyCount,
      })),
    }));
  });
};

/** From the sites' today to a day as the stock system writes it. */
function daysUntil(day: string, now: number): number {
  // Turns day-month-year into year-month-day, so 04-06-2031 becomes 2031-06-04. The fixed +08:00
  // keeps the result apart from the server's own time zone.
  const date = day.split('-').toReversed().join('-');
  return Math.round((midnightOf(`${date}T00:00:00+08:00`) - midnightOf(now)) / 86_400_000);
}

/**
 * Takes the searched text first and gives back a test. Missing or blank text matches everything,
 * as each string includes the empty one.
 */
const holds =
  (searched = '') =>
  (text: string) =>
    text.toLowerCase().includes(searched.trim().toLowerCase());

/**
 * Keeps the lines, which may run to thousands, out of the headers.
 */
function asHeader({
  documentList: _photos,
  lines: _lines,
  size: _size,
  isActive: _,
  ...row
}: StockTakeRecord) {
  return row;
}

/** The first line of each group, with all of them. */
function grouped(lines: StockTakeLine[], field: 'binCode' | 'itemID' | 'storeroomID') {
  // A group bears the fields of its first line, so values that differ within it, such as
  // freezeQty, speak for that line only.
  const groups = Map.groupBy(lines, (line) => line[field]);
  // Groups by id are sorted by the matching code, compared as text: SP-10 comes before SP-9.
  const code = { binCode: 'binCode', itemID: 'itemCode', storeroomID: 'storeroomCode' }[field] as 'binCode';
  return [...groups.values()]
    .map((all) => ({ ...all[0], all }))
    .sort((one, other) => (one[code] < other[code] ? -1 : 1));
}

function figures<Parts extends 'Items' | 'Bins'>(
  lines: StockTakeLine[],
  part: 'itemID' | 'binCode',
  name: Parts,
) {
  // A part is taken only when all its lines are flagged: of two items, one half counted, takeItems
  // is 1 and totalItems 2. Uncounted lines make no discrepancy, though their phyCount is null.
  const parts = grouped(lines, part);
  return {
    [`take${name}`]: parts.filter(({ all }) => all.every(({ stockTakeFlag }) => stockTakeFlag)).length,
    [`total${name}`]: parts.length,
    isDiscrepancy: lines.some((line) => line.stockTakeFlag && line.phyCount !== line.freezeQty),
  };
}

function pageOf<Row>(rows: Row[], page = '0', size = '500') {
  // Pages count from 0. With 1200 rows and size 500, page 2 holds the last 200 of 3 pages; a page
  // past the end is empty.
  const start = Number(page) * Number(size);
  return {
    content: rows.slice(start, start + Number(size)),
    totalElements: rows.length,
    totalPages: Math.ceil(rows.length / Number(size)),
    number: Number(page),
  };
}
