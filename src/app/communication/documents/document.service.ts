import { inject } from '@angular/core';
import type { Observable } from 'rxjs';
import { InitDataService } from '../../core/init-data.service';
import { Api, apiPath, type Query } from '../../core/requests/api';
import { defaultCond, type DocumentFilters, type DocumentSavedCond } from '../document-saved-cond';
import type {
  CommunicationDocument,
  CommunicationDocumentPage,
  StatusResponse,
} from './communication-document';
import type { DocumentKind } from './document-kind';

type Id = number | string;

/** What circulars, memos and instructions share: their requests, and what the list of each shows. */
export abstract class DocumentService {
  protected readonly api = inject(Api);

  savedCond!: DocumentSavedCond;
  /** The document on show has just been published here: the way back leads to the list, not to the form. */
  isBackByAdd = false;

  protected constructor(
    readonly kind: DocumentKind,
    readonly defaults: Pick<DocumentFilters, 'filter' | 'priority'>,
  ) {
    this.initSavedCond();
    inject(InitDataService).userLeft.subscribe(() => this.initSavedCond());
  }

  initSavedCond(): void {
    this.savedCond = defaultCond(this.defaults);
  }

  getCircularAndMemoLatestList(query: Query): Observable<CommunicationDocumentPage> {
    return this.api.get('communication/document/user', query);
  }

  getDocumentDetail(id: Id): Observable<CommunicationDocument> {
    return this.api.get(apiPath`communication/document/${id}`);
  }

  putDocumentRead(id: Id): Observable<unknown> {
    return this.api.put(apiPath`communication/document/${id}/read`);
  }

  putDocumentAck(id: Id): Observable<StatusResponse> {
    return this.api.put(apiPath`communication/document/${id}/ack`);
  }

  /** Of an instruction, by whoever has published it. */
  recallInstruction(id: Id): Observable<StatusResponse> {
    return this.api.put(apiPath`/communication/document/recall/${id}`, {});
  }

  getDocumentFile(key: string): Observable<Blob> {
    return this.api.get('communication/document/file', { key }, { responseType: 'blob' });
  }
}
