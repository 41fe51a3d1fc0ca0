import type { Quantities } from '../counted-line.component';
import type { StockTakeBinItems, StockTakeItemBins, StockTakeStoreroom } from '../stock-take';
import { distinct, type Storeroom } from '../storeroom-filter.component';

/** An item of a bin, or a bin of an item, as the server holds it. */
export interface OnlineGroup {
  readonly code: string;
  readonly description?: string | null;
  readonly lines: readonly OnlineLine[];
}

interface OnlineLine {
  readonly storeroomCode: string;
  readonly storeroomDescription?: string | null;
  readonly reason?: string | null;
  readonly quantities: Quantities;
}

export const ofBin = (items: readonly StockTakeBinItems[]): OnlineGroup[] =>
  items.map(({ itemCode, itemDescription, itemList }) => ({
    code: itemCode,
    description: itemDescription,
    lines: (itemList ?? []).map((line) => ({
      ...line,
      quantities: quantitiesOf(line.freezeQty, line.phyCount),
    })),
  }));

export const ofItem = (bins: readonly StockTakeItemBins[]): OnlineGroup[] =>
  bins.map(({ binCode, stItemBinInfoVos }) => ({
    code: binCode,
    lines: (stItemBinInfoVos ?? []).map((line) => ({
      ...line,
      quantities: quantitiesOf(line.currentQty, line.phyQty),
    })),
  }));

export const storeroomsOf = (bins: readonly StockTakeItemBins[]): Storeroom[] =>
  distinct(bins.flatMap(({ stItemBinInfoVos }) => stItemBinInfoVos ?? []).map(storeroomOf));

export const storeroomOf = (room: StockTakeStoreroom): Storeroom => ({
  id: room.storeroomID,
  code: room.storeroomCode,
  description: room.storeroomDescription,
});

/** The server has no mark for a counted line: a count of 0 can't be told from none, and shows as none. */
export const quantitiesOf = (
  original: number | null | undefined,
  counted: number | null | undefined,
): Quantities => ({
  original,
  counted: counted || undefined,
  isMatch: (counted ?? undefined) === (original ?? undefined),
});
