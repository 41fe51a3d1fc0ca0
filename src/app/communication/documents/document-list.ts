import { computed } from '@angular/core';
import { map, type Observable, tap } from 'rxjs';
import { type Gesture, type Page, PagedList } from '../../core/requests/paged-list';
import type { CommunicationDocument } from './communication-document';

export const PAGE_SIZE = 10;

/**
 * A list that changes while the user reads it: others publish, and what is acknowledged leaves the to-dos. So the next
 * page is worked out from how far the server's list has been read, and takes the place of what it brings again.
 */
export class DocumentList<Query> {
  private readonly list: PagedList<CommunicationDocument, Query>;
  /** How many rows of the server's list have been read. */
  private taken = 0;
  /** What has left the list or changed since the last page was asked for: its answer may not know of it. */
  private readonly removed = new Set<number>();
  private readonly changed = new Map<number, Partial<CommunicationDocument>>();

  readonly documents;
  readonly isGrowing;
  readonly isCutShort;
  readonly isLoading;
  readonly failure;

  constructor(ask: (query: Query, page: number) => Observable<Page<CommunicationDocument>>) {
    this.list = new PagedList(
      (query, count) => {
        const page = count && Math.floor(this.taken / PAGE_SIZE);
        const start = page * PAGE_SIZE;
        this.removed.clear();
        this.changed.clear();
        return ask(query, page).pipe(
          map(({ content, totalElements }) => ({
            totalElements,
            // The rows of a short first page are asked for once more, and a row may have moved up out of this one.
            isLast: count > 0 && content.length < PAGE_SIZE && !this.removed.size,
            content: content
              .filter(({ id }) => !this.removed.has(id))
              .map((document) => ({ ...document, ...this.changed.get(document.id) }))
              // A first page takes the place of all: what its cards say of deadlines is worked out anew.
              .map((document) => (count ? this.known(document) : document)),
          })),
          tap(({ content }) => {
            if (count) this.makeRoom(start, content);
            // A row may have moved up, past the beginning of this page, while it was on its way.
            this.taken = this.removed.size ? Math.max(0, start - 1) : start + content.length;
          }),
        );
      },
      ({ id }) => id,
    );
    this.documents = this.list.rows;
    this.isGrowing = this.list.isGrowing;
    this.isCutShort = computed(
      () => this.list.isCutShort() && this.documents().length < (this.list.total() ?? Infinity),
    );
    this.isLoading = this.list.isLoading;
    this.failure = this.list.failure;
  }

  load(query: Query): void {
    void this.list.show(query);
  }

  /** The cards stay until the new ones are there. Rejects with the `ApiError`. */
  async refresh(query: Query, pull?: Gesture): Promise<void> {
    await this.list.load(query, pull);
  }

  /** Goes on as long as whole pages hold nothing new. */
  async more(): Promise<void> {
    let before: number;
    let page: Page<CommunicationDocument> | undefined;
    do {
      before = this.documents().length;
      page = await this.list.more().catch(() => undefined);
    } while (page?.content.length === PAGE_SIZE && this.documents().length === before);
  }

  change(id: number, fields: Partial<CommunicationDocument>): void {
    this.changed.set(id, { ...this.changed.get(id), ...fields });
    this.list.update((documents) =>
      documents.map((document) => (document.id === id ? { ...document, ...fields } : document)),
    );
  }

  /** The server's list no longer holds it. */
  remove(id: number): void {
    const before = this.documents().length;
    this.list.update((documents) => documents.filter((document) => document.id !== id));
    this.taken -= before - this.documents().length;
    this.removed.add(id);
  }

  /** One that is as it was keeps its card, which a finger may be on. */
  private known(document: CommunicationDocument): CommunicationDocument {
    const before = this.documents().find(({ id }) => id === document.id);
    return before && JSON.stringify(before) === JSON.stringify(document) ? before : document;
  }

  /** For a later page, which brings the last rows again. What has moved up past its beginning stays. */
  private makeRoom(start: number, content: readonly CommunicationDocument[]): void {
    if (this.documents().length >= start + PAGE_SIZE) return;
    const coming = new Set(content.map(({ id }) => id));
    this.list.update((documents) =>
      documents.filter(({ id }, index) => index < start || (start > 0 && !coming.has(id))),
    );
  }
}
