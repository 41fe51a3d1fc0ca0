import { computed, inject, Service, signal } from '@angular/core';
import { map, type Observable } from 'rxjs';
import type { Query } from '../../core/requests/api';
import { noConnection } from '../../core/requests/api-error';
import { type Page, PagedList } from '../../core/requests/paged-list';
import { Network } from '../../platform/network';
import { holdsText } from './holds-text';
import { groupLines } from './line-groups';
import type { StockTakeView } from './stock-take';
import { StockTakeService } from './stock-take.service';
import { StoredStockTakes } from './stored-stock-takes';

/** A bin with how many of its items are counted, or an item with how many of its bins. */
export interface TakeRow {
  readonly code: string;
  readonly description?: string | null;
  /** Of an item. */
  readonly itemID?: string | number;
  readonly taken: number;
  readonly total: number;
  readonly isDiscrepancy: boolean;
}

interface Question {
  readonly id: string;
  /** It is counted on this device. */
  readonly isHere: boolean;
  readonly view: StockTakeView;
  readonly text: string;
}

/** All in one page, but for the very largest. */
const SIZE = 50_000;

/**
 * The bins or the items of one stock take: from its lines when they are on this device, each count as soon as it is
 * stored, and from the server otherwise.
 */
@Service({ autoProvided: false })
export class TakeRows {
  private readonly service = inject(StockTakeService);
  private readonly stored = inject(StoredStockTakes);
  private readonly network = inject(Network);
  private readonly question = signal<Question>({ id: '', isHere: false, view: 'bin', text: '' });
  private readonly answers = new PagedList<TakeRow, Question>(
    (question, page) => (this.network.online() ? this.ask(question, page) : noConnection),
    ({ itemID, code }) => itemID ?? code,
  );

  readonly view = computed(() => this.question().view);
  readonly isLoading = this.answers.busy;
  readonly isGrowing = this.answers.isGrowing;
  readonly isCutShort = this.answers.isCutShort;
  readonly failure = this.answers.failure;

  private readonly lines = computed(() => {
    const { id, isHere } = this.question();
    return isHere ? this.stored.opened(id)?.content : undefined;
  });
  private readonly groups = computed((): TakeRow[] | undefined => {
    const [lines, view] = [this.lines(), this.view()];
    return (
      lines &&
      groupLines(lines, view).map(({ lines: [{ itemDescription, itemID }], ...group }) =>
        view === 'bin' ? group : { ...group, itemID, description: itemDescription },
      )
    );
  });

  readonly rows = computed((): readonly TakeRow[] => {
    const { text } = this.question();
    const found = this.groups()?.filter(({ code, description }) => holdsText(text, [code, description]));
    return found ?? this.answers.rows();
  });

  show(question: Partial<Question>): void {
    this.question.update((before) => ({ ...before, ...question }));
    this.answers.clear();
    if (!this.question().isHere) this.answers.load(this.question()).catch(() => undefined);
  }

  /** For a page to which the user comes back: what it shows stays as it was. */
  showUnlessThere(question: Partial<Question>): void {
    const before: Partial<Question> = this.question();
    const isSame = Object.entries(question).every(([key, value]) => before[key as keyof Question] === value);
    if (!isSame || !this.rows().length) this.show(question);
  }

  more(): void {
    void this.answers.more();
  }

  private ask({ id: stockTakeID, view, text }: Question, pageNo: number): Observable<Page<TakeRow>> {
    const query: Query = { pageNo, stockTakeID, totalPages: this.answers.totalPages() ?? 0 };
    if (view === 'bin')
      return this.service.groupByBinWithItemsTakenNum({ ...query, pageSize: SIZE, search: text }).pipe(
        map(({ content, ...page }) => ({
          ...page,
          content: content.map(({ binCode, takeItems, totalItems, isDiscrepancy = false }) => ({
            code: binCode,
            taken: takeItems,
            total: totalItems,
            isDiscrepancy,
          })),
        })),
      );
    return this.service.pageSTItemsByCondition({ ...query, size: SIZE, searchText: text }).pipe(
      map(({ content, ...page }) => ({
        ...page,
        content: content.map(({ itemCode, takeBins, totalBins, isDiscrepancy = false, ...item }) => ({
          ...item,
          code: itemCode,
          taken: takeBins,
          total: totalBins,
          isDiscrepancy,
        })),
      })),
    );
  }
}
