import { computed, inject, Service, signal } from '@angular/core';
import { translate } from '@ngx-translate/core';
import type { SelectOption } from '../../kit/fields/select-option';
import type { ItemSearchQuery } from './inventory-items';
import { InventoryService } from './inventory.service';
import { asOptions, SheetOptions } from './sheet-options';
import { withTicks } from './ticked-bins';

const codesOf = (bins: readonly SelectOption[]) => bins.map(({ key }) => key).join();

/** One of several options, or all. */
export class ChoiceFilter {
  private readonly chosen = signal<SelectOption | undefined>(undefined);

  readonly isSet = computed(() => !!this.chosen());
  readonly selected = computed(() => this.chosen() ?? this.all());
  /** "All" stands first, unless the sheet is searched. */
  readonly options = computed(() =>
    this.sheet.isSearched() ? this.sheet.options() : [this.all(), ...this.sheet.options()],
  );
  /** For the query. */
  readonly id = computed(() => this.selected().key);

  constructor(
    readonly label: string,
    readonly title: string,
    readonly sheet: SheetOptions,
    private readonly all: () => SelectOption,
  ) {}

  choose(option?: SelectOption): void {
    this.chosen.set(option?.key ? option : undefined);
  }
}

/** What the search page looks for. Its form and its list of results share it. */
@Service({ autoProvided: false })
export class ItemFilters {
  private readonly inventory = inject(InventoryService);
  private readonly allLabel = translate('INVENTORY.CATEGORYPLACEHOLDER');
  private readonly all = computed(() => ({ key: '', label: String(this.allLabel()) }));

  readonly searchText = signal('');
  readonly instockOnly = signal(false);
  readonly category = new ChoiceFilter(
    'INVENTORY.CATEGORY',
    'INVENTORY.FILTERBYCATEGORY',
    new SheetOptions(({ text: description, page, size }) =>
      asOptions(
        this.inventory.getItemCategoryList({ description, page, size }),
        ({ itemCatID, description }) => ({ key: String(itemCatID), label: description }),
      ),
    ),
    this.all,
  );
  readonly stockType = new ChoiceFilter(
    'INVENTORY.STOCKTYPE',
    'INVENTORY.FILTERBYSTOCKTYPE',
    new SheetOptions(({ text: description, page, size }) =>
      asOptions(
        this.inventory.getStockTypeCodeList({ description, page, size }),
        ({ stockTypeID, description }) => ({ key: String(stockTypeID), label: description }),
      ),
    ),
    this.all,
  );

  /** Ticked in the sheet, but not yet searched for. */
  readonly selectedBinOption = signal<readonly SelectOption[]>([]);
  /** Searched for. */
  readonly selectedBins = signal<readonly SelectOption[]>([]);
  readonly binSheet = new SheetOptions(
    ({ text: binCode, chosen: selectedBinCodes, page, size }) =>
      asOptions(this.inventory.getBinCodeList({ binCode, page, size, selectedBinCodes }), ({ binCode }) => ({
        key: binCode,
        label: binCode,
      })),
    () => codesOf(this.selectedBinOption()),
  );

  readonly isAnySet = computed(
    () =>
      this.instockOnly() ||
      this.category.isSet() ||
      this.stockType.isSet() ||
      this.selectedBinOption().length > 0,
  );
  readonly query = computed<ItemSearchQuery>(() => ({
    searchText: this.searchText(),
    binCodes: codesOf(this.selectedBins()),
    inventory: this.instockOnly() ? 'Instock' : '',
    stockTypeID: this.stockType.id(),
    itemCatID: this.category.id(),
  }));

  tickBins(ticked: readonly SelectOption[]): void {
    this.selectedBinOption.update((bins) => withTicks(bins, this.binSheet.options(), ticked));
  }

  applyBins(): void {
    this.selectedBins.set(this.selectedBinOption());
  }

  /** Ticks that were not applied go. */
  restoreBins(): void {
    this.selectedBinOption.set(this.selectedBins());
  }

  /** All but the text. */
  reset(): void {
    this.instockOnly.set(false);
    this.category.choose();
    this.stockType.choose();
    this.selectedBinOption.set([]);
    this.selectedBins.set([]);
  }
}
