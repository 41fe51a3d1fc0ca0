/*
 * Serves the stores to the app: searches for items, bins and choices, the details of an item, its
 * pictures and papers, and its orders and uses. The records are made once by makeItems and only
 * read here. A search filters the whole list first and then goes through pageOf, so the totals
 * count the matches and not the page. Routes that take an item number go through itemOf, which
 * refuses an unknown one.
 */
import type { FastifyReply } from 'fastify';
import { refusals } from '../api-error.ts';
import type { StoredFile } from '../back-end.ts';
import { type Family, listOf, needs } from '../family.ts';
import { pdfOf } from '../pdf.ts';
import { demoPicture } from '../work-orders/pictures.ts';
import { categories, itemPicture, stockTypes } from './catalogue.ts';
import { categoryOf, isInStock, type ItemRecord, makeItems, stockTypeOf } from './items.ts';

/**
 * All of it arrives as text from the address, so numbers are converted where they are compared.
 */
interface ItemQuery {
  searchText?: string;
  binCodes?: string;
  inventory?: string;
  stockTypeID?: string;
  itemCatID?: string;
  page?: string;
  size?: string;
}

interface OptionQuery {
  description?: string;
  page?: string;
  size?: string;
}

const reads = needs('PO_INV_OP:rItem');

/** The stores: what there is, where it lies, and what was ordered and used. */
export const items: Family<{ items: ItemRecord[] }> = {
  records: (clock) => ({ items: makeItems(clock) }),

  paths(api, backEnd) {
    // A missing id becomes NaN, which equals no itemID, and is refused just like an unknown
    // number.
    const itemOf = (id: unknown) => {
      const item = backEnd.records.items.find(({ itemID }) => itemID === Number(id));
      if (!item) throw refusals.notAvailable();
      return item;
    };
    const send = (reply: FastifyReply, { type, bytes }: StoredFile) => reply.type(type).send(bytes);

    api.get<{ Querystring: ItemQuery }>('/estock/getItemsByCondition', reads, ({ query }) => {
      const found = backEnd.records.items.filter((item) => matches(item, query));
      return pageOf(found, query, (item) => ({
        itemID: item.itemID,
        itemCode: item.itemCode,
        description: item.description,
        itemCatsDescription: categoryOf(item),
        stockTypeDescription: stockTypeOf(item),
        inventory: isInStock(item),
        status: item.status,
      }));
    });

    api.post<{ Body: { binCode: string; page: number; size: number } }>(
      '/estock/binCode/list',
      reads,
      ({ body }) => {
        // A bin code can occur under several items, so the Set keeps one of each. Sorting before
        // paging gives the pages a steady order.
        const bins = backEnd.records.items.flatMap(binsOf);
        const codes = [...new Set(bins.map(({ binCode }) => binCode))].sort();
        return pageOf(codes.filter(holds(body.binCode)), body, (binCode) => ({ binCode }));
      },
    );

    // The ids are list positions plus one, the same numbers that matches compares with stockTypeID
    // and itemCatID.
    api.get<{ Querystring: OptionQuery }>('/estock/getEStockTypes', reads, ({ query }) =>
      pageOf(named(stockTypes, query), query, ({ id, description }) => ({ stockTypeID: id, description })),
    );
    api.get<{ Querystring: OptionQuery }>('/estock/getItemCategoryList', reads, ({ query }) =>
      pageOf(named(categories, query), query, ({ id, description }) => ({ itemCatID: id, description })),
    );

    api.get<{ Querystring: { itemId?: string } }>('/estock/getItemDetail', reads, ({ query }) => {
      const item = itemOf(query.itemId);
      // Each storeroom also carries the sum of its bins: quantities of 4 and 3 give a binQty of 7.
      // The sum starts at 0, so a storeroom without bins gives 0.
      return {
        itemCatsDescription: categoryOf(item),
        description: item.description,
        stockTypeDescription: stockTypeOf(item),
        brand: item.brand,
        model: item.model,
        colour: item.colour,
        size: item.size,
        remarks: item.remarks,
        filename: item.filename,
        pmsDocumentVos: item.documents,
        estockStoreRoomsListVos: item.storerooms.map(({ storeroomCode, bins }) => ({
          storeroomCode,
          binQty: bins.reduce((sum, { qty }) => sum + qty, 0),
          binListVos: bins,
        })),
      };
    });

    api.get<{ Querystring: { itemCode?: string } }>('/estock/getItemDetailByCode', reads, ({ query }) => {
      // An unknown code is answered with two nulls and not refused, unlike an unknown id in
      // itemOf.
      const item = backEnd.records.items.find(({ itemCode }) => itemCode === query.itemCode);
      return { itemID: item?.itemID ?? null, itemCode: item?.itemCode ?? null };
    });

    api.get<{ Querystring: { itemId?: string } }>(
      '/estock/document/getImageByItemId',
      reads,
      ({ query }, reply) => {
        // An item without a filename gets an empty body with an image type, so only an unknown
        // item is refused.
        const { itemID, filename } = itemOf(query.itemId);
        return send(reply, filename ? itemPicture(itemID) : { type: 'image/jpeg', bytes: Buffer.alloc(0) });
      },
    );

    api.get<{ Querystring: { documentId?: string } }>('/estock/document/file', ({ query }, reply) => {
      const { documentId = '' } = query;
      // Finds the item that owns the paper, which paperOf needs for its code and picture.
      const item = backEnd.records.items.find(({ documents }) =>
        documents.some((each) => each.documentId === documentId),
      );
      // The order matters: a stored file wins over a demo picture, and only then is a paper made
      // from the item. Without an owning item the last step gives undefined, which leads to the
      // refusal.
      const file =
        backEnd.files.get(documentId) ?? demoPicture(documentId) ?? (item && paperOf(item, documentId));
      if (!file) throw refusals.notAvailable();
      return send(reply, file);
    });

    // Two routes of the same form, each with a right of its own in place of the common one. The
    // const assertion keeps the paths and rights as literal types.
    for (const [path, right, linesOf] of [
      ['po', 'PO_INV_OP:rItemPO', (item: ItemRecord) => item.purchaseOrders],
      ['workOrder', 'PO_INV_OP:rItemWO', (item: ItemRecord) => item.workOrders],
    ] as const) {
      api.get<{ Querystring: { itemId?: string; limitSize?: string } }>(
        `/estock/item/detail/${path}/list`,
        needs(right),
        ({ query }) => linesOf(itemOf(query.itemId)).slice(0, Number(query.limitSize)),
      );
    }
  },
};

/**
 * Flattens the bins of all storerooms, so the result no longer tells which room a bin is in.
 */
const binsOf = ({ storerooms }: ItemRecord) => storerooms.flatMap(({ bins }) => bins);

/**
 * Takes the searched text first and returns a test for filter and some. Case is ignored, and a
 * missing search becomes an empty text, which every text includes.
 */
const holds =
  (searched = '') =>
  (text: string) =>
    text.toLowerCase().includes(searched.toLowerCase());

/**
 * An item must pass every condition, and a condition whose field is missing or empty lets it pass.
 * Several bin codes are alternatives: one matching bin is enough.
 */
function matches(item: ItemRecord, { searchText, binCodes, inventory, stockTypeID, itemCatID }: ItemQuery) {
  const wanted = listOf(binCodes);
  return (
    [item.itemCode, item.description].some(holds(searchText)) &&
    (!wanted.length || binsOf(item).some(({ binCode }) => wanted.includes(binCode))) &&
    (!inventory || isInStock(item)) &&
    (!stockTypeID || item.stockTypeID === Number(stockTypeID)) &&
    (!itemCatID || item.itemCatID === Number(itemCatID))
  );
}

/**
 * The ids are given before the filter, so a search doesn't renumber: looking for 'tool' among the
 * stock types still gives id 3.
 */
function named(names: string[], { description }: OptionQuery) {
  return names
    .map((name, index) => ({ id: index + 1, description: name }))
    .filter((each) => holds(description)(each.description));
}

/**
 * Takes pages from an address as text and from a body as numbers. Pages count from 0, and without
 * values the first ten rows are sent.
 */
function pageOf<Row, Sent>(
  rows: Row[],
  { page = 0, size = 10 }: { page?: string | number; size?: string | number },
  sent: (row: Row) => Sent,
) {
  // Number is needed on both sides of the later sum, since 20 + '10' would join to '2010'. Page 2
  // of size 10 starts at row 20; 25 rows make 3 pages and no rows make 0.
  const start = Number(page) * Number(size);
  return {
    content: rows.slice(start, start + Number(size)).map(sent),
    totalElements: rows.length,
    totalPages: Math.ceil(rows.length / Number(size)),
  };
}

/**
 * Relies on the endings that papersOf gives its ids: 'manual' becomes a PDF, anything else the
 * item's picture.
 */
function paperOf({ itemID, itemCode }: ItemRecord, documentId: string): StoredFile {
  return documentId.endsWith('manual')
    ? pdfOf([`Item ${itemCode}`, 'Close the supply before work. Two persons are needed.'])
    : itemPicture(itemID);
}
