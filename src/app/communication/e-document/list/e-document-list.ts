import { computed, inject, signal } from '@angular/core';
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
  private readonly isPulled = signal(false);
  private query: Query = {};

  readonly rows;
  readonly isGrowing;
  readonly isLoading = computed(() => this.list.busy() && !this.isGrowing() && !this.isPulled());
  /** Why there are no rows. */
  readonly failure = computed(() => (this.rows().length ? undefined : this.list.failure()));

  constructor(
    ask: (query: Query) => Observable<Page<Row>>,
    private readonly size: number,
  ) {
    this.list = new PagedList(
      (query, page) => ask({ ...query, page, size }),
      ({ id }) => id,
    );
    this.rows = this.list.rows;
    this.isGrowing = this.list.isGrowing;
  }

  load(query = this.query): void {
    this.query = query;
    this.isPulled.set(false);
    this.list.clear();
    void this.list.load(query);
  }

  refresh(pull: Gesture): void {
    this.isPulled.set(true);
    this.list.load(this.query, pull).catch((failure: ApiError) => {
      if (this.rows().length) this.dialogs.showFailure(failure);
    });
  }

  more(): void {
    const isLast = this.list.page() + 1 >= (this.list.totalPages() ?? Infinity);
    if (this.list.pageLength() === this.size && !isLast)
      this.list.more().catch((failure: ApiError) => this.dialogs.showFailure(failure));
  }
}
