import { inject, signal } from '@angular/core';
import { EMPTY, type Observable } from 'rxjs';
import { InitDataService } from '../../core/pages/init-data.service';
import { Api, apiPath, type Query } from '../../core/requests/api';
import type {
  CommunicationDocument,
  CommunicationDocumentPage,
  StatusResponse,
} from './communication-document';
import { defaultFilters, type OwnFilters } from './document-filters';
import type { DocumentKind } from './document-kind';

type Id = number | string;

/** What circulars, memos and instructions share: their requests, and what the list of each shows. */
export abstract class DocumentService {
  protected readonly api = inject(Api);

  /** What the list is asked for, and which tab shows. The page and its filter sheet share it. */
  readonly savedCond;
  /** The document on show has just been published here: the way back leads to the list, not to the form. */
  isBackByAdd = false;

  /** A document came on top of the list while the user was elsewhere. */
  readonly published: Observable<void> = EMPTY;

  protected constructor(
    readonly kind: DocumentKind,
    readonly defaults: OwnFilters,
  ) {
    this.savedCond = {
      search: { filters: signal(defaultFilters(defaults)), searchText: signal('') },
      /** 0 for all, 1 for the to-dos. */
      tabIndex: signal(0),
    };
    inject(InitDataService).userLeft.subscribe(() => this.initSavedCond());
  }

  initSavedCond(): void {
    const { search, tabIndex } = this.savedCond;
    search.filters.set(defaultFilters(this.defaults));
    search.searchText.set('');
    tabIndex.set(0);
  }

  getCircularAndMemoLatestList(query: Query): Observable<CommunicationDocumentPage> {
    return this.api.get('communication/document/user', query);
  }

  getDocumentDetail(id: Id): Observable<CommunicationDocument> {
    return this.api.get(apiPath`communication/document/${id}`, {}, { handles10005: true });
  }

  putDocumentRead(id: Id): Observable<unknown> {
    return this.api.put(apiPath`communication/document/${id}/read`);
  }

  putDocumentAck(id: Id): Observable<StatusResponse> {
    return this.api.put(apiPath`communication/document/${id}/ack`, undefined, {}, { mayBeEmpty: false });
  }

  /** Of an instruction, by whoever has published it. */
  recallInstruction(id: Id): Observable<StatusResponse> {
    return this.api.put(apiPath`/communication/document/recall/${id}`, {}, {}, { mayBeEmpty: false });
  }

  getDocumentFile(key: string): Observable<Blob> {
    return this.api.get('communication/document/file', { key }, { responseType: 'blob' });
  }
}
