import { forkJoin, map, type Observable, tap } from 'rxjs';
import type { StockTakeDownload, StockTakeHeader, StockTakeItemRecord } from './stock-take';
import type { StockTakeService } from './stock-take.service';

/** The stock take can no longer be counted. It comes as an answer; as an error the same code refuses a list. */
export const INACTIVE = '10010';

/** The header and the lines of a stock take, page by page. A page that fails is asked for again. */
export class LineDownload {
  private page = 0;
  private header?: StockTakeHeader;
  private first?: StockTakeDownload;
  private readonly lines = new Map<unknown, StockTakeItemRecord>();

  constructor(
    private readonly id: string,
    private readonly service: StockTakeService,
    private readonly aamId: string,
  ) {}

  get now(): number {
    return this.lines.size;
  }

  get total(): number | undefined {
    return this.first?.totalElements;
  }

  /** Asks for the next page. True when it was the last one; fails with a code when there is no such page. */
  next(): Observable<boolean> {
    const lines = this.service.getDownLoad(this.id, this.page).pipe(map(accepted));
    if (this.page > 0) return lines.pipe(map((answer) => this.take(answer)));
    return forkJoin([this.service.stockTakeId(this.id).pipe(map(accepted)), lines]).pipe(
      tap(([header]) => (this.header = header)),
      map(([, answer]) => this.take(answer)),
    );
  }

  /** Undefined when lines are missing: the next page is the first one then. */
  whole(): [StockTakeHeader, StockTakeDownload] | undefined {
    const { header, first, total } = this;
    if (header && first && this.now === total)
      return [header, { ...first, content: [...this.lines.values()] }];
    this.page = 0;
    this.lines.clear();
    return undefined;
  }

  private take(answer: StockTakeDownload): boolean {
    if (!answer.content) throw answer;
    if (this.page === 0) this.first = answer;
    for (const line of answer.content)
      this.lines.set(line.stItemID, { ...line, stockTakeFlag: false, lastUpdatedBy: this.aamId });
    this.page += 1;
    return this.page >= answer.totalPages;
  }
}

/** Only its code tells a refusal: it may look like a stock take without lines. */
function accepted<Answer extends object>(answer: Answer): Answer {
  if ('code' in answer && answer.code === INACTIVE) throw answer;
  return answer;
}
