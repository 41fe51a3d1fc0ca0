/*
 * Makes the item records and answers simple questions about them. makeItems walks the catalogue,
 * numbers each pair of name and size, and hands the varying fields to makeItem, which fills in the
 * rest. Remainders of the item number decide which fields are missing, so that lists and details
 * meet full and sparse items alike. Dates are counted back from the clock that is passed in.
 */
import type { Clock } from '../clock.ts';
import { type Dice, dice } from '../dice.ts';
import { categories, groups, stockTypes } from './catalogue.ts';

export interface ItemRecord {
  itemID: number;
  itemCode: string;
  description: string;
  /**
   * Counts from 1, as does stockTypeID; categoryOf and stockTypeOf subtract the 1 again.
   */
  itemCatID: number;
  stockTypeID: number;
  /** "I" for one that is no longer bought. */
  status: 'A' | 'I';
  brand?: string;
  model?: string;
  colour?: string;
  size?: string;
  remarks?: string;
  /** Of its picture. */
  filename?: string;
  documents: ItemDocument[];
  storerooms: ItemStoreroom[];
  purchaseOrders: PurchaseOrderLine[];
  workOrders: UsedByWorkOrder[];
}

export interface ItemDocument {
  /**
   * Must be unique over all items, because the file route finds the owner by this id alone.
   */
  documentId: string;
  file: string;
  remark: string;
  kbSize: number;
}

export interface ItemStoreroom {
  storeroomCode: string;
  /**
   * A bin with a quantity of 0 stays listed but doesn't count for isInStock.
   */
  bins: { binCode: string; qty: number }[];
}

export interface PurchaseOrderLine {
  poNo: string;
  status: 'A' | 'C' | 'R';
  description: string;
  quantity: number;
  outstandingQuantity: number;
  /**
   * Written by dayOf, with the year last, so comparing these as text doesn't sort them by time.
   */
  createdDate: string;
}

export interface UsedByWorkOrder {
  workOrderNo: string;
  status: 'P' | 'A' | 'C';
  description: string;
  usedQty: number;
  locationCode: string;
  createdDate: string;
}

const storerooms = ['LQ-STORE', 'HM-STORE', 'PODIUM-B2'];

/** An item in stock without papers. Tests lay their own fields over it. */
export function makeItem(fields: Partial<ItemRecord> = {}): ItemRecord {
  // Read ahead of the other fields so that the default code follows it: an itemID of 7 alone gives
  // 'PL-1007'. The fields are spread last and replace every default they name.
  const { itemID = 1 } = fields;
  return {
    itemID,
    itemCode: `PL-${String(1000 + itemID)}`,
    description: 'Gate valve, brass 25 mm',
    itemCatID: 1,
    stockTypeID: 1,
    status: 'A',
    documents: [],
    storerooms: [{ storeroomCode: storerooms[0], bins: [{ binCode: 'A01-01', qty: 4 }] }],
    purchaseOrders: [],
    workOrders: [],
    ...fields,
  };
}

export function makeItems(clock: Clock): ItemRecord[] {
  // One pair serves all items; stockOf is handed the same pair instead of making its own.
  const { below, pick } = dice(12);
  // Runs on across the groups. The first group has 4 names in 4 sizes and takes 1 to 16, so the 12
  // mm PTFE tape is item 17, with code 'PL-1017' and, as a multiple of 17, status 'I'.
  let itemID = 0;
  return groups.flatMap(([category, stockType, names, sizes, brands]) =>
    names.flatMap((name) =>
      sizes.map((size) => {
        // Raised before use, so numbering starts at 1 and 0 never stands for an item. The
        // remainders below then shape the record: item 12 is grey and has a picture, but no model,
        // no papers and no storeroom.
        itemID += 1;
        const description = `${name} ${size}`;
        return makeItem({
          itemID,
          itemCode: `${categories[category].slice(0, 2).toUpperCase()}-${1000 + itemID}`,
          description,
          itemCatID: category + 1,
          stockTypeID: stockType + 1,
          status: itemID % 17 === 0 ? 'I' : 'A',
          size,
          brand: pick(brands),
          model: itemID % 3 ? `${brands[0].slice(0, 2).toUpperCase()}${100 + itemID}` : undefined,
          colour: itemID % 4 ? undefined : 'Grey',
          remarks:
            itemID % 5
              ? undefined
              : 'Fits the risers of towers 1 to 3. For the older pumps in the podium an adapter is needed, which lies in the same bin; tell the storekeeper when the last one goes.',
          filename: itemID % 3 === 2 ? undefined : `item-${itemID}.jpg`,
          documents: itemID % 4 === 1 ? papersOf(itemID, description) : [],
          storerooms: itemID % 6 === 0 ? [] : stockOf({ below, pick }),
          purchaseOrders: ordersOf(clock, itemID, description, below(34)),
          workOrders: usesOf(clock, itemID, below(14)),
        });
      }),
    ),
  );
}

/**
 * The endings 'manual' and 'photo' are what paperOf goes by when it makes the file.
 */
const papersOf = (itemID: number, description: string): ItemDocument[] => [
  {
    documentId: `item-${itemID}-manual`,
    file: 'Manual.pdf',
    remark: `Installation of ${description}`,
    kbSize: 1,
  },
  { documentId: `item-${itemID}-photo`, file: 'On site.jpg', remark: '', kbSize: 1 },
];

/**
 * The added 1 leaves one storeroom with one bin even when below gives 0. The shelf number at the
 * end keeps bin codes apart within a room, while different rooms and items may share a code.
 * Quantities can be 0, so an item with bins may still be out of stock.
 */
const stockOf = ({ below, pick }: Dice): ItemStoreroom[] =>
  storerooms.slice(0, 1 + below(3)).map((storeroomCode) => ({
    storeroomCode,
    bins: Array.from({ length: 1 + below(3) }, (_, shelf) => ({
      binCode: `${pick(['A', 'B', 'C'])}0${1 + below(6)}-0${shelf + 1}`,
      qty: below(12),
    })),
  }));

/**
 * Newest first, 12 days apart. Order numbers go down by 40 from item to item, so a count of 40 or
 * less keeps two items from sharing one: the third line of item 7 is 'PO269718'.
 */
const ordersOf = (clock: Clock, itemID: number, description: string, count: number): PurchaseOrderLine[] =>
  Array.from({ length: count }, (_, index) => {
    // The first line is 'R', the next two are 'A' and the rest 'C'. Only 'C' lines have nothing
    // outstanding.
    const status = index === 0 ? 'R' : index < 3 ? 'A' : 'C';
    // Gives tens from 10 to 50: for item 7 at index 2 the remainder is 4, hence 50.
    const quantity = 10 + ((itemID + index) % 5) * 10;
    return {
      poNo: `PO${270_000 - itemID * 40 - index}`,
      status,
      description:
        index % 4
          ? description
          : `${description}, for the yearly overhaul of all risers; deliver to the podium store before nine`,
      quantity,
      outstandingQuantity: status === 'C' ? 0 : quantity,
      createdDate: dayOf(clock, -3 - index * 12),
    };
  });

/**
 * Each item has a block of 20 numbers, so the count has to stay within 20. The second use by item
 * 7 is 'CM 2600759', with status 'P', a quantity of 2 and the location 'T2-6F'.
 */
const usesOf = (clock: Clock, itemID: number, count: number): UsedByWorkOrder[] =>
  Array.from({ length: count }, (_, index) => ({
    workOrderNo: `CM ${2_600_900 - itemID * 20 - index}`,
    status: index === 0 ? 'A' : index < 3 ? 'P' : 'C',
    description: index % 3 ? 'Replace worn part' : '更換損壞零件，並測試運作',
    usedQty: 1 + (index % 3),
    locationCode: `T${1 + (index % 3)}-${5 + index}F`,
    createdDate: dayOf(clock, -1 - index * 9),
  }));

/** As the stock system writes a day. */
export const dayOf = (clock: Clock, days: number) =>
  clock.from({ days }).slice(0, 10).split('-').toReversed().join('-');

/** In stock somewhere. */
export const isInStock = ({ storerooms }: ItemRecord) =>
  storerooms.some(({ bins }) => bins.some(({ qty }) => qty > 0));

/**
 * Ids count from 1 and the list from 0. An id beyond the list gives undefined.
 */
export const categoryOf = ({ itemCatID }: ItemRecord) => categories[itemCatID - 1];
export const stockTypeOf = ({ stockTypeID }: ItemRecord) => stockTypes[stockTypeID - 1];
