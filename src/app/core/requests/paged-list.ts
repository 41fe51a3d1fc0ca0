import { computed, signal } from '@angular/core';
import { finalize, type Observable, tap } from 'rxjs';
import { answerOf, onNoAnswer } from './answer-of';
import type { ApiError } from './api-error';
import { LatestRequest } from './latest-request';

export interface Page<Row> {
  readonly content: readonly Row[];
  readonly totalElements?: number;
  readonly totalPages?: number;
  /** For an answer whose `totalPages` says nothing about it. */
  readonly isLast?: boolean;
}

/** A pull to refresh that waits for its end. */
export interface Gesture {
  complete(): unknown;
}

interface Shown<Row> {
  readonly rows: readonly Row[];
  /** The page loaded last, and whether it is the last one there is. */
  readonly page: number;
  readonly isLast: boolean;
  readonly total?: number;
  readonly totalPages?: number;
}

/**
 * A list that grows page by page. The next pages belong to the query of the first one, whatever the screen's filters
 * say meanwhile. Its end, `tqui-list-end`, asks for them with `more` and shows `isGrowing` and `isCutShort`.
 */
export class PagedList<Row, Query> {
  private readonly latest = new LatestRequest();
  private readonly shown: ReturnType<typeof signal<Shown<Row>>>;
  private readonly failed = signal<ApiError | undefined>(undefined);
  /** The user has come to the end, but the next page hasn't. */
  private readonly isAwaited = signal(false);
  /** Of the rows. */
  protected query?: Query;

  readonly rows = computed(() => this.shown().rows);
  readonly total = computed(() => this.shown().total);
  readonly totalPages = computed(() => this.shown().totalPages);
  readonly busy = this.latest.busy;
  /** Placeholders stand in for the rows. */
  readonly isLoading = computed(() => this.busy() && !this.rows().length);
  /** The next page is on its way. */
  readonly isGrowing = signal(false);
  /** There is more, which could not be loaded. */
  readonly isCutShort = computed(() => this.isAwaited() && !this.busy());
  /** Why there are no rows; until the next question. For the `info` of `app-error-page`, in their place. */
  readonly failure = computed(() => (this.rows().length ? undefined : this.failed()));

  constructor(
    private readonly ask: (query: Query, page: number, rows: readonly Row[]) => Observable<Page<Row>>,
    private readonly idOf: (row: Row) => unknown,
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
    const request = this.ask(asked, 0, []).pipe(
      tap((answer) => {
        this.query = asked;
        this.take(this.joined([], answer, 0));
      }),
      onNoAnswer((failure) => {
        this.failed.set(failure);
        if (JSON.stringify(asked) !== JSON.stringify(this.query)) this.take(this.empty());
      }),
      finalize(() => gesture?.complete()),
    );
    return this.answerOf(request);
  }

  /**
   * The first page anew, in front of the rows that are there: whoever comes back finds their place. For lists that grow
   * at their top and lose nothing.
   */
  renew(): Promise<Page<Row> | undefined> {
    const { query } = this;
    if (query === undefined) return Promise.resolve(undefined);
    const request = this.ask(query, 0, []).pipe(
      tap((answer) => this.take(this.renewed(this.shown(), answer))),
    );
    return this.answerOf(request);
  }

  /** The page after the last one that came, if there is one. Nothing is asked for while another page is on its way. */
  more(): Promise<Page<Row> | undefined> {
    const { query } = this;
    const { page, isLast } = this.shown();
    if (query === undefined || isLast) return Promise.resolve(undefined);
    this.isAwaited.set(true);
    if (this.busy()) return Promise.resolve(undefined);
    this.isGrowing.set(true);
    const request = this.ask(query, page + 1, this.rows()).pipe(
      tap((answer) => this.take(this.joined(this.rows(), answer, page + 1))),
      finalize(() => this.isGrowing.set(false)),
    );
    return this.answerOf(request);
  }

  /** Rows of a query that the device has kept. The next page follows their last whole one; a row comes once. */
  takeUp(query: Query, rows: readonly Row[], pageSize: number, isLast = false): void {
    this.clear();
    this.query = structuredClone(query);
    this.shown.set({ rows, page: Math.floor(rows.length / pageSize) - 1, isLast });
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
    this.take(this.empty());
  }

  private answerOf(request: Observable<Page<Row>>): Promise<Page<Row> | undefined> {
    const answer = answerOf(this.latest.ask(request));
    // A screen that shows `failure` or `isCutShort` has no use for the rejection.
    answer.catch(() => undefined);
    return answer;
  }

  private take(shown: Shown<Row>): void {
    this.shown.set(shown);
    this.isAwaited.set(false);
  }

  /** A row that moved down while the user scrolled comes again on the next page. */
  private joined(rows: readonly Row[], answer: Page<Row>, page: number): Shown<Row> {
    const { content, totalElements: total, totalPages } = answer;
    const known = new Set(rows.map(this.idOf));
    const added = content.filter((row) => !known.has(this.idOf(row)));
    const isLast = answer.isLast ?? (!content.length || page + 1 >= (totalPages ?? Infinity));
    return { rows: [...rows, ...added], page, isLast, total, totalPages };
  }

  private renewed(shown: Shown<Row>, answer: Page<Row>): Shown<Row> {
    const first = this.joined([], answer, 0);
    const { rows } = this.joined(first.rows, { content: shown.rows }, 0);
    // So much is new that rows may be missing in between.
    if (rows.length === first.rows.length + shown.rows.length) return first;
    return { ...shown, rows, total: first.total, totalPages: first.totalPages };
  }

  private empty(): Shown<Row> {
    return { rows: [], page: 0, isLast: true };
  }
}
