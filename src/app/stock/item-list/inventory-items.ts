import type { Attachment } from '../../core/attachments/attachment';

/** One item across screens; text when it comes from an address. */
export interface ItemRef {
  readonly itemID: number | string;
  readonly itemCode: string;
}

/** Every field goes out each time, an empty one as an empty value. */
export interface ItemSearchQuery {
  readonly searchText: string;
  /** Joined by commas; empty for all bins. */
  readonly binCodes: string;
  readonly inventory: '' | 'Instock';
  readonly stockTypeID: string;
  readonly itemCatID: string;
}

export interface InventoryItem extends ItemRef {
  readonly description: string;
  readonly itemCatsDescription: string;
  readonly stockTypeDescription: string;
  /** Whether any is in stock. */
  readonly inventory?: unknown;
  /** "I" for an inactive one. */
  readonly status?: string;
}

export interface ItemDocument {
  readonly documentId: string;
  /** Its name. */
  readonly file: string;
  readonly remark?: string;
  readonly kbSize?: number;
}

export interface ItemBinStock {
  readonly binCode: string;
  readonly qty: number;
}

export interface ItemStoreroom {
  readonly storeroomCode: string;
  readonly binQty: number;
  readonly binListVos?: readonly ItemBinStock[] | null;
}

export interface InventoryItemDetail {
  readonly itemCatsDescription?: string;
  readonly description?: string;
  readonly stockTypeDescription?: string;
  readonly brand?: string;
  readonly model?: string;
  readonly colour?: string;
  readonly size?: string;
  readonly remarks?: string;
  /** Of the item's picture. */
  readonly filename?: string;
  readonly pmsDocumentVos?: readonly ItemDocument[] | null;
  readonly estockStoreRoomsListVos?: readonly ItemStoreroom[] | null;
}

export interface BinCodeEntry {
  readonly binCode: string;
}

export interface StockType {
  readonly stockTypeID: number | string;
  readonly description: string;
}

export interface ItemCategory {
  readonly itemCatID: number | string;
  readonly description: string;
}

interface OrderLine {
  readonly status: string;
  readonly description: string;
  /** As the stock system writes it. */
  readonly createdDate: string;
}

/** Part of a purchase order that orders the item. */
export interface InventoryPoLine extends OrderLine {
  readonly poNo: string;
  readonly quantity: number;
  readonly outstandingQuantity: number;
}

/** A work order that used the item. */
export interface InventoryWoLine extends OrderLine {
  readonly workOrderNo: string;
  readonly usedQty: number;
  readonly locationCode: string;
}

export interface ItemAttachment extends Attachment {
  readonly remarks?: string;
}
