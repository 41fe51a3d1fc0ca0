import { inject, Service } from '@angular/core';
import type { Observable } from 'rxjs';
import { answerOf } from '../../core/requests/answer-of';
import { Api } from '../../core/requests/api';
import type { Page } from '../../core/requests/paged-list';
import type { CodeDescription } from '../../core/session/descriptions';
import type {
  BinCodeEntry,
  InventoryItem,
  InventoryItemDetail,
  InventoryPoLine,
  InventoryWoLine,
  ItemCategory,
  ItemRef,
  ItemSearchQuery,
  StockType,
} from './inventory-items';

type ItemId = ItemRef['itemID'];

/** The options of a filter's sheet: what is searched for among them, and which page. */
interface OptionPage {
  readonly description: string;
  readonly page: number;
  readonly size: number;
}

/** The stock system, as far as items go: search, detail, papers and orders. */
@Service()
export class InventoryService {
  private readonly api = inject(Api);

  /** Entries of several code tables in one list. */
  getCodeDescription(codes: string): Observable<CodeDescription[]> {
    return this.api.get('param/codeDescription/code', { codes });
  }

  getBinCodeList(body: {
    binCode: string;
    page: number;
    size: number;
    selectedBinCodes: string;
  }): Observable<Page<BinCodeEntry>> {
    return this.api.post('estock/binCode/list', body, {}, { reads: true });
  }

  getStockTypeCodeList(params: OptionPage): Observable<Page<StockType>> {
    return this.api.get('estock/getEStockTypes', { ...params });
  }

  getItemCategoryList(params: OptionPage): Observable<Page<ItemCategory>> {
    return this.api.get('estock/getItemCategoryList', { ...params });
  }

  getItemList(query: ItemSearchQuery & { page: number; size: number }): Observable<Page<InventoryItem>> {
    return this.api.get('estock/getItemsByCondition', { ...query });
  }

  getItemDetail(itemId: ItemId): Observable<InventoryItemDetail> {
    return this.api.get('estock/getItemDetail', { itemId });
  }

  /** The item's picture; empty when it has none. */
  getImageDetial(itemId: ItemId): Observable<Blob> {
    const options = { responseType: 'blob', mayBeEmpty: true } as const;
    return this.api.get('estock/document/getImageByItemId', { itemId }, options);
  }

  getDocumentFile(documentId: string): Observable<Blob> {
    return this.api.get('estock/document/file', { documentId }, { responseType: 'blob' });
  }

  getPoList(itemId: ItemId, limitSize: number): Observable<InventoryPoLine[] | null> {
    return this.api.get('estock/item/detail/po/list', { itemId, limitSize }, { mayBeEmpty: true });
  }

  getWoList(itemId: ItemId, limitSize: number): Observable<InventoryWoLine[] | null> {
    return this.api.get('estock/item/detail/workOrder/list', { itemId, limitSize }, { mayBeEmpty: true });
  }

  /** What `app-barcode-scanner` asks for an item. */
  readonly itemOf = async (code: string): Promise<ItemRef | null | undefined> => {
    const answer = await answerOf(this.getItemDetailByCode(code));
    if (answer === undefined) return undefined;
    const { itemID, itemCode } = answer ?? {};
    return itemID ? { itemID, itemCode: itemCode ?? code } : null;
  };

  /** Without `itemID` when no item has the code. */
  getItemDetailByCode(itemCode: string): Observable<Partial<ItemRef> | null> {
    return this.api.get('/estock/getItemDetailByCode', { itemCode }, { mayBeEmpty: true });
  }
}
