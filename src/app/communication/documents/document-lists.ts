import { inject, Service, signal } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { map, tap } from 'rxjs';
import { CustomDialogService } from '../../core/dialog/custom-dialog.service';
import type { Query } from '../../core/requests/api';
import { type ApiError, noConnection } from '../../core/requests/api-error';
import type { Gesture } from '../../core/requests/paged-list';
import { LANGUAGES, traitsOf } from '../../core/language/language';
import { Network } from '../../platform/network';
import { DocumentList, PAGE_SIZE } from './document-list';
import { DocumentService } from './document.service';

/** The lists of a page: all documents, and those that the user still has to acknowledge. */
@Service({ autoProvided: false })
export class DocumentLists {
  private readonly dialogs = inject(CustomDialogService);
  private readonly documents = inject(DocumentService);
  private readonly network = inject(Network);
  private readonly translate = inject(TranslateService);

  readonly todoCount = signal(0);
  /** What shows was searched for: an empty list means that nothing was found. */
  readonly isSearch = signal(false);
  readonly latest = this.listOf(() => undefined);
  readonly todo = this.listOf((count) => this.todoCount.set(count));
  private readonly both = [this.latest, this.todo];

  load(): void {
    for (const list of this.both) list.load(this.queryFor(list));
  }

  /** The cards stay until the new ones are there. */
  async refresh(list: DocumentList<Query>, pull?: Gesture): Promise<void> {
    try {
      await list.refresh(this.queryFor(list), pull);
    } catch (failure) {
      if (list.documents().length) this.dialogs.showFailure(failure as ApiError);
    }
  }

  refreshAll(): void {
    for (const list of this.both) void this.refresh(list);
  }

  markRead(id: number): void {
    for (const list of this.both) list.change(id, { read: true });
  }

  markAcknowledged(id: number): void {
    this.latest.change(id, { ack: true });
    this.removeToDo(id);
  }

  /** Nobody can read it any more. */
  remove(id: number): void {
    this.latest.remove(id);
    if (this.todo.documents().some((document) => document.id === id)) this.removeToDo(id);
  }

  private removeToDo(id: number): void {
    this.todo.remove(id);
    this.todoCount.update((count) => Math.max(0, count - 1));
  }

  private listOf(count: (toDoCount: number) => void): DocumentList<Query> {
    return new DocumentList((query, page) => {
      if (!this.network.online()) return noConnection;
      return this.documents.getCircularAndMemoLatestList({ ...query, page }).pipe(
        tap(({ toDoCount }) => {
          count(toDoCount);
          this.isSearch.set(!!query['searchText']);
        }),
        map(({ documentVoList }) => documentVoList),
      );
    });
  }

  private queryFor(list: DocumentList<Query>): Query {
    const { filters, searchText } = this.documents.savedCond.search;
    const [prefix] = (traitsOf(this.translate.currentLang()) ?? LANGUAGES.en).documentTexts;
    const isTodo = list === this.todo;
    return {
      ...filters(),
      searchText: searchText(),
      size: PAGE_SIZE,
      sortBy: `${isTodo ? 'ackDeadline:asc' : 'publishDateTime:desc'},${prefix}Title:asc`,
      ...(isTodo && { requireAck: 1 }),
    };
  }
}
