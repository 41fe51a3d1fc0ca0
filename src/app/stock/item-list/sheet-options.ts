import { computed, signal } from '@angular/core';
import { map, type Observable } from 'rxjs';
import { type Page, PagedList } from '../../core/requests/paged-list';
import type { SelectOption } from '../../kit/fields/select-option';

export interface OptionsQuery {
  readonly text: string;
  /** Chosen when the options were asked for, joined by commas. */
  readonly chosen: string;
  readonly page: number;
  readonly size: number;
}

/** The options of a filter's sheet: they come page by page, and the sheet has a search of its own. */
export class SheetOptions {
  private readonly list: PagedList<SelectOption, Pick<OptionsQuery, 'text' | 'chosen'>>;
  private readonly searched = signal('');

  readonly options = computed(() => this.list.rows());
  readonly isLoading = computed(() => this.list.busy());
  readonly isCutShort = computed(() => this.list.isCutShort());
  /** Why there are none. */
  readonly failure = computed(() => this.list.failure());
  /** The server knows none. */
  readonly isEmpty = computed(() => !this.options().length && this.list.totalPages() !== undefined);
  readonly isSearched = computed(() => this.searched() !== '');
  /** What stands in the sheet's search bar. */
  readonly text = signal('');

  constructor(
    ask: (query: OptionsQuery) => Observable<Page<SelectOption>>,
    private readonly chosen: () => string = () => '',
  ) {
    this.list = new PagedList(
      (query, page) => ask({ ...query, page, size: 20 }),
      ({ key }) => key,
    );
    this.load();
  }

  /** Options that couldn't be loaded are asked for again. */
  present(): void {
    if (this.failure()) this.load();
  }

  search(text = this.text()): void {
    this.text.set(text);
    this.searched.set(text);
    this.list.clear();
    this.load();
  }

  more(): void {
    void this.list.more();
  }

  load(): void {
    void this.list.load({ text: this.searched(), chosen: this.chosen() });
  }
}

/** A page of the server's records as options. */
export const asOptions = <Row>(
  answer: Observable<Page<Row>>,
  optionOf: (row: Row) => SelectOption,
): Observable<Page<SelectOption>> =>
  answer.pipe(map((page) => ({ ...page, content: page.content.map(optionOf) })));
