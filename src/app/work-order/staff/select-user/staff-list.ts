import { inject, Service } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { EMPTY, expand, map, type Observable, tap } from 'rxjs';
import { InitDataService } from '../../../core/pages/init-data.service';
import type { Query } from '../../../core/requests/api';
import { LatestRequest } from '../../../core/requests/latest-request';
import { PagedList } from '../../../core/requests/paged-list';
import { PAGE_SIZE, type StaffRow } from '../../order/work-order';
import { WorkOrderService } from '../../work-order.service';

interface StaffQuery extends Query {
  readonly siteCode: string;
  readonly tradeCode: string;
  readonly search: string;
}

interface Seen {
  readonly rows: readonly StaffRow[];
  readonly totalPages: number;
}

/** The colleagues that a user has been shown, by what they were asked by. */
@Service()
class SeenStaff {
  /** Another one for each user: whoever still holds the last user's adds nothing to it. */
  lists = new Map<string, Seen>();

  constructor() {
    inject(InitDataService).userLeft.subscribe(() => (this.lists = new Map()));
  }
}

/**
 * The staff of a site. Who was seen before stands there at once, and is renewed behind it: everybody keeps their place, and
 * nobody shows how much they had to do then.
 */
export class StaffList extends PagedList<StaffRow, StaffQuery> {
  private readonly renewal = new LatestRequest();
  private lists = new Map<string, Seen>();
  /** How many pages there are, as a renewal has told it. */
  private pages = 0;

  /** To be made where things can be injected. */
  constructor(
    private readonly workOrders = inject(WorkOrderService),
    private readonly seen = inject(SeenStaff),
    private readonly translate = inject(TranslateService),
  ) {
    super(
      (query, page) => workOrders.getAssignToList({ ...query, page, showWorkOrderStats: true }),
      ({ staffID }) => staffID,
    );
  }

  open(query: StaffQuery): void {
    this.clear();
    this.lists = this.seen.lists;
    const seen = this.lists.get(this.keyOf(query));
    // `failure` tells why there is nobody.
    if (!seen) return void this.load(query).catch(() => undefined);
    const pages = Math.ceil(seen.rows.length / PAGE_SIZE);
    const isWhole = pages >= seen.totalPages;
    this.pages = seen.totalPages;
    const rows = seen.rows.map((row) => ({ ...row, workOrders: undefined }));
    this.takeUp(query, rows, PAGE_SIZE, isWhole);
    this.renewal.ask(this.renewSeen(query, isWhole ? Infinity : pages)).subscribe({
      error: (failure: unknown) => console.error('The staff stay as they were seen last', failure),
    });
  }

  override clear(): void {
    this.renewal.drop();
    const [rows, totalPages] = [this.rows(), this.totalPages() ?? this.pages];
    if (this.query && rows.length) this.lists.set(this.keyOf(this.query), { rows, totalPages });
    super.clear();
  }

  /** So many pages, one after another. */
  private renewSeen(query: StaffQuery, pages: number): Observable<unknown> {
    const renewed: StaffRow[] = [];
    const ask = (page: number) =>
      this.workOrders
        .getAssignToList({ ...query, page, showWorkOrderStats: true })
        .pipe(map((answer) => ({ ...answer, page })));
    return ask(0).pipe(
      expand(({ page, totalPages }) => (page + 1 < Math.min(totalPages, pages) ? ask(page + 1) : EMPTY)),
      tap(({ content, page, totalPages }) => {
        this.pages = totalPages;
        renewed.push(...content);
        const isComplete = page + 1 >= totalPages;
        this.update((rows) => withRenewed(rows, renewed, isComplete));
      }),
    );
  }

  private keyOf({ siteCode, tradeCode, search }: StaffQuery): string {
    return JSON.stringify([this.translate.currentLang(), siteCode, tradeCode, search]);
  }
}

/** Nobody moves under the user's finger: who is new comes last. Who is missing has gone only if all have been renewed. */
function withRenewed(
  rows: readonly StaffRow[],
  renewed: readonly StaffRow[],
  isComplete: boolean,
): readonly StaffRow[] {
  // Somebody has a staff id for each site.
  const byId = new Map(renewed.map((row) => [row.staffID, row]));
  const known = new Set(rows.map(({ staffID }) => staffID));
  const staying = rows.filter(({ staffID }) => !isComplete || byId.has(staffID));
  return [
    ...staying.map((row) => byId.get(row.staffID) ?? row),
    ...renewed.filter(({ staffID }) => !known.has(staffID)),
  ];
}
