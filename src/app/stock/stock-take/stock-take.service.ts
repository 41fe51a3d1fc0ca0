import { inject, Service, signal } from '@angular/core';
import type { Observable } from 'rxjs';
import { Api, apiPath, type Query } from '../../core/requests/api';
import type { CodeDescription } from '../../core/session/descriptions';
import type {
  ServerPage,
  StockTakeBinGroup,
  StockTakeBinItems,
  StockTakeHeader,
  StockTakeItemBins,
  StockTakeItemGroup,
  StockTakeItemRecord,
  StockTakeLists,
  StockTakeStoreroom,
  UploadResult,
} from './stock-take';

export type StockTakeID = string | number;

/** What the server does for stock takes. */
@Service()
export class StockTakeService {
  private readonly api = inject(Api);

  /** The list warns of a missing network, until the user closes the warning; the next start warns again. */
  readonly showSnakebar = signal(true);

  getstockTakeList(search: string): Observable<StockTakeLists> {
    return this.api.get('estock/stockTake/list', { search });
  }

  getCodeDescription(codes: string): Observable<CodeDescription[]> {
    return this.api.get('param/codeDescription/code', { codes });
  }

  stockTakeId(stockTakeID: StockTakeID): Observable<StockTakeHeader> {
    return this.api.get(apiPath`estock/stockTake/${stockTakeID}`);
  }

  groupByBinWithItemsTakenNum(query: Query): Observable<ServerPage<StockTakeBinGroup>> {
    return this.api.get('estock/stockTake/item/groupByBinWithItemsTakenNum', query);
  }

  pageSTItemsByCondition(query: Query): Observable<ServerPage<StockTakeItemGroup>> {
    return this.api.get('estock/stockTake/pageSTItemsByCondition', query);
  }

  /** A page of lines; with the code "10010", whatever else it holds, the stock take can no longer be counted. */
  getDownLoad(stockTakeID: StockTakeID, page: number) {
    return this.api.get<ServerPage<StockTakeItemRecord> & { readonly code?: string }>(
      'estock/stockTake/item/list',
      { page, size: 500, stockTakeID },
    );
  }

  uploadStItems(lines: readonly StockTakeItemRecord[]): Observable<UploadResult> {
    return this.api.post('estock/stockTake/uploadStItems', lines, {}, { mayBeEmpty: false });
  }

  uploadImages(form: FormData): Observable<UploadResult> {
    return this.api.post('estock/stockTake/uploadAttachFiles', form, {}, { mayBeEmpty: false });
  }

  getDocumentFile(documentId: string): Observable<Blob> {
    return this.api.get('estock/document/file', { documentId }, { responseType: 'blob' });
  }

  getItemList(query: Query): Observable<StockTakeBinItems[]> {
    return this.api.get('estock/stockTake/item/bin/items/list', query);
  }

  getStoreroomList(binCode: string, stockTakeID: StockTakeID): Observable<StockTakeStoreroom[]> {
    return this.api.get('estock/stockTake/item/bin/storeroom/list', { binCode, stockTakeID });
  }

  listSTItemBinInfos(query: Query): Observable<StockTakeItemBins[]> {
    return this.api.get('estock/stockTake/listSTItemBinInfos', query);
  }
}
