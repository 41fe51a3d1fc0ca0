import { computed, signal } from '@angular/core';
import { finalize, type Observable, tap } from 'rxjs';
import { answerOf } from './answer-of';
import type { ApiError } from './api-error';
import { LatestRequest } from './latest-request';

export interface Page<Row> {
  readonly content: readonly Row[];
  readonly totalElements?: number;
  readonly totalPages?: number;
}

/** A pull to refresh or an infinite scroll that waits for its end. */
export interface Gesture {
  complete(): unknown;
}

interface Shown<Row> {
  readonly rows: readonly Row[];
  /** The page loaded last: its number, and how many rows it had by itself. */
  readonly page: number;
  readonly pageLength: number;
  readonly total?: number;
  readonly totalPages?: number;
}

/**
 * A list that grows page by page. The next pages belong to the query of the first one, whatever the screen's filters
 * say meanwhile. A page that fails can be asked for again. When to ask for the next one is the screen's rule.
 */
export class PagedList<Row, Query> {
  private readonly latest = new LatestRequest();
  private readonly shown: ReturnType<typeof signal<Shown<Row>>>;
  private readonly failed = signal<ApiError | undefined>(undefined);
  /** Of the rows. */
  protected query?: Query;

  readonly rows = computed(() => this.shown().rows);
  readonly total = computed(() => this.shown().total);
  readonly totalPages = computed(() => this.shown().totalPages);
  readonly page = computed(() => this.shown().page);
  readonly pageLength = computed(() => this.shown().pageLength);
  readonly busy = this.latest.busy;
  /** Placeholders stand in for the rows. */
  readonly isLoading = computed(() => this.busy() && !this.rows().length);
  /** The next page is on its way. */
  readonly isGrowing = signal(false);
  /** Why there are no rows; until the next question. For the `info` of `app-error-page`, in their place. */
  readonly failure = computed(() => (this.rows().length ? undefined : this.failed()));

  constructor(
    private readonly ask: (query: Query, page: number, rows: readonly Row[]) => Observable<Page<Row>>,
    private readonly idOf: (row: Row) => unknown,
    private readonly firstPage = 0,
  ) {
    this.shown = signal<Shown<Row>>(this.empty());
  }

  /** For another question: its rows, and nothing of the last ones. */
  show(query: Query): Promise<Page<Row> | undefined> {
    this.clear();
    return this.load(query);
  }

  /**
   * The first page of a query; the old rows stay until it is there. When it fails they stay only if they are an answer to
   * the same question, and the screen tells. Rejects with the `ApiError`.
   */
  load(query: Query, gesture?: Gesture): Promise<Page<Row> | undefined> {
    this.failed.set(undefined);
    const asked = structuredClone(query);
    const request = this.ask(asked, this.firstPage, []).pipe(
      tap({
        next: (answer) => {
          this.query = asked;
          this.shown.set(this.joined([], answer, this.firstPage));
        },
        error: (failure: ApiError) => {
          this.failed.set(failure);
          if (JSON.stringify(asked) !== JSON.stringify(this.query)) this.shown.set(this.empty());
        },
      }),
    );
    return this.finish(request, gesture);
  }

  /**
   * The first page anew, in front of the rows that are there: whoever comes back finds their place. For lists that grow
   * at their top and lose nothing.
   */
  renew(): Promise<Page<Row> | undefined> {
    const { query } = this;
    if (query === undefined) return Promise.resolve(undefined);
    const request = this.ask(query, this.firstPage, []).pipe(
      tap((answer) => this.shown.update((shown) => this.renewed(shown, answer))),
    );
    return this.finish(request);
  }

  /** The page after the last one that came. Nothing happens while a page is on its way. */
  more(gesture?: Gesture): Promise<Page<Row> | undefined> {
    if (this.busy() || this.query === undefined) {
      gesture?.complete();
      return Promise.resolve(undefined);
    }
    const page = this.page() + 1;
    this.isGrowing.set(true);
    const request = this.ask(this.query, page, this.rows()).pipe(
      tap((answer) => this.shown.set(this.joined(this.rows(), answer, page))),
      finalize(() => this.isGrowing.set(false)),
    );
    return this.finish(request, gesture);
  }

  /** Rows of a query that the device has kept. The next page follows their last whole one; a row comes once. */
  takeUp(query: Query, rows: readonly Row[], pageSize: number): void {
    this.clear();
    this.query = structuredClone(query);
    const page = this.firstPage + Math.floor(rows.length / pageSize) - 1;
    this.shown.set({ rows, page, pageLength: pageSize });
  }

  /** A change made on this device: a row that was read, removed or edited. */
  update(change: (rows: readonly Row[]) => readonly Row[]): void {
    this.shown.update((shown) => ({ ...shown, rows: change(shown.rows) }));
  }

  /** Forgets rows and query; an answer still on its way counts for nothing. */
  clear(): void {
    this.latest.drop();
    this.query = undefined;
    this.failed.set(undefined);
    this.shown.set(this.empty());
  }

  private finish(request: Observable<Page<Row>>, gesture?: Gesture): Promise<Page<Row> | undefined> {
    const answer = answerOf(this.latest.ask(request).pipe(finalize(() => gesture?.complete())));
    // A screen that shows `failure` has no use for the rejection.
    answer.catch(() => undefined);
    return answer;
  }

  /** A row that moved down while the user scrolled comes again on the next page. */
  private joined(rows: readonly Row[], answer: Page<Row>, page: number): Shown<Row> {
    const known = new Set(rows.map(this.idOf));
    const added = answer.content.filter((row) => !known.has(this.idOf(row)));
    return {
      rows: [...rows, ...added],
      page,
      pageLength: answer.content.length,
      total: answer.totalElements,
      totalPages: answer.totalPages,
    };
  }

  private renewed(shown: Shown<Row>, answer: Page<Row>): Shown<Row> {
    const first = this.joined([], answer, this.firstPage);
    const { rows } = this.joined(first.rows, { content: shown.rows }, this.firstPage);
    // So much is new that rows may be missing in between.
    if (rows.length === first.rows.length + shown.rows.length) return first;
    return { ...shown, rows, total: first.total, totalPages: first.totalPages };
  }

  private empty(): Shown<Row> {
    return { rows: [], page: this.firstPage, pageLength: 0 };
  }
}
