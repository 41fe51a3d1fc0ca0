import { inject } from '@angular/core';
import type { Observable } from 'rxjs';
import { CustomDialogService } from '../../../core/dialog/custom-dialog.service';
import type { Query } from '../../../core/requests/api';
import type { ApiError } from '../../../core/requests/api-error';
import { type Gesture, type Page, PagedList } from '../../../core/requests/paged-list';
import type { EDocument } from '../../e-document';

/** E-documents page by page. The rows of another question go at once, those of the same one when the new ones are there. */
export class EDocumentList<Row extends EDocument> {
  private readonly dialogs = inject(CustomDialogService);
  private readonly list: PagedList<Row, Query>;
  private query: Query = {};

  readonly rows;
  readonly isGrowing;
  readonly isCutShort;
  readonly isLoading;
  readonly failure;

  constructor(ask: (query: Query) => Observable<Page<Row>>, size: number) {
    this.list = new PagedList(
      (query, page) => ask({ ...query, page, size }),
      ({ id }) => id,
    );
    this.rows = this.list.rows;
    this.isGrowing = this.list.isGrowing;
    this.isCutShort = this.list.isCutShort;
    this.isLoading = this.list.isLoading;
    this.failure = this.list.failure;
  }

  load(query = this.query): void {
    this.query = query;
    void this.list.show(query);
  }

  refresh(pull: Gesture): void {
    this.list.load(this.query, pull).catch((failure: ApiError) => this.dialogs.showFailure(failure));
  }

  more(): void {
    void this.list.more();
  }
}
