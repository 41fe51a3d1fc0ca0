import { map, type Observable } from 'rxjs';
import type { InventoryPoLine, InventoryWoLine, ItemRef } from '../inventory-items';
import type { InventoryService } from '../inventory.service';

/** One order on its card. */
export interface OrderLine {
  readonly number: string;
  readonly status: string;
  readonly description: string;
  /** I18n keys with their quantities. */
  readonly quantities: readonly (readonly [label: string, quantity: number])[];
  readonly location?: string;
  readonly createdDate: string;
}

export interface OrderKind {
  /** I18n key of its tab. */
  readonly label: string;
  readonly right: string;
  /** The code table of its states. */
  readonly table: string;
  /** The look of each state. */
  readonly colours: Readonly<Record<string, 'green' | 'grey' | 'amber'>>;
  /** What `app-error-page` shows when there are none. */
  readonly none: string;
  readonly load: (
    inventory: InventoryService,
    item: ItemRef['itemID'],
    limit: number,
  ) => Observable<readonly OrderLine[]>;
}

const purchased = ({ poNo, quantity, outstandingQuantity, ...line }: InventoryPoLine): OrderLine => ({
  ...line,
  number: poNo,
  quantities: [
    ['INVENTORY.ORDERING_QTY', quantity],
    ['INVENTORY.OUTSTANDING_QTY', outstandingQuantity],
  ],
});

const used = ({ workOrderNo, usedQty, locationCode, ...line }: InventoryWoLine): OrderLine => ({
  ...line,
  number: workOrderNo,
  quantities: [['INVENTORY.USED_QTY', usedQty]],
  location: locationCode,
});

/** The orders that an item has to do with, each with a tab of its own. */
export const orderKinds: Readonly<Record<'purchase' | 'work', OrderKind>> = {
  purchase: {
    label: 'INVENTORY.PO',
    right: 'PO_INV_OP:rItemPO',
    table: 'PO_STATUS_TYPE',
    colours: { A: 'green', C: 'grey', R: 'amber' },
    none: 'noPurchaseOrders',
    load: (inventory, item, limit) =>
      inventory.getPoList(item, limit).pipe(map((lines) => (lines ?? []).map(purchased))),
  },
  work: {
    label: 'INVENTORY.WO',
    right: 'PO_INV_OP:rItemWO',
    table: 'WO_STATUS_TYPE',
    colours: { P: 'green', C: 'grey', A: 'amber' },
    none: 'noItemWorkOrders',
    load: (inventory, item, limit) =>
      inventory.getWoList(item, limit).pipe(map((lines) => (lines ?? []).map(used))),
  },
};
