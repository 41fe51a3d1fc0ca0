import type { Family } from '../family.ts';
import { reads } from './reads.ts';
import { makeStockTakes, type StockTakeRecord } from './stock-takes.ts';
import { uploads } from './uploads.ts';

/** The counting of the stores: what is on record, and what was found. */
export const stockTakes: Family<{ stockTakes: StockTakeRecord[] }> = {
  records: (clock) => ({ stockTakes: makeStockTakes(clock) }),

  paths(api, backEnd) {
    reads(api, backEnd);
    uploads(api, backEnd);
  },
};
