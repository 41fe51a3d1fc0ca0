import { Component, computed, inject, linkedSignal, signal, viewChild } from '@angular/core';
import { IonHeader } from '@ionic/angular/ion-header';
import { NavController } from '@ionic/angular/nav-controller';
import { translate, TranslatePipe } from '@ngx-translate/core';
import { CardListComponent } from '../../../core/card-list/card-list.component';
import { ErrorPageComponent } from '../../../core/error-page/error-page.component';
import { NavbarComponent } from '../../../core/navbar/navbar.component';
import { NavbarIcon } from '../../../core/settings/enumerations';
import { TquiSnackbarAboveDirective } from '../../../kit/core/snackbar/tqui-snackbar-above.directive';
import { TquiChipModule } from '../../../kit/fields/chip/tqui-chip.module';
import type { SelectOption } from '../../../kit/fields/select-option';
import { TquiSelectPopoverModule } from '../../../kit/fields/select-popover/tqui-select-popover.module';
import { BarcodeSearchComponent } from '../../barcode-search.component';
import { onArrival, type PageParams, returnAddress, STOCK_TAKES } from '../arrival';
import { CountedLineComponent, type Quantities } from '../counted-line.component';
import { StockAddImageComponent } from '../images/stock-add-image.component';
import { groupLines, isTaken, keepUnchanged, type LineGroup } from '../line-groups';
import { LinesCardComponent } from '../lines-card.component';
import type { StockTakeItemRecord } from '../stock-take';
import { StoredStockTakes } from '../stored-stock-takes';
import { distinct, type Storeroom, StoreroomFilterComponent } from '../storeroom-filter.component';
import { type CountFilter, type CountStatus, isCompleted, noFilter, passes, remains } from './count-filter';
import { CountSheetComponent } from './count-sheet.component';

/** Where the items of one bin, or one item in all its bins, are counted. Needs no network. */
@Component({
  selector: 'app-by-bin-edit',
  imports: [
    BarcodeSearchComponent,
    CardListComponent,
    CountSheetComponent,
    CountedLineComponent,
    ErrorPageComponent,
    IonHeader,
    LinesCardComponent,
    NavbarComponent,
    StockAddImageComponent,
    StoreroomFilterComponent,
    TquiChipModule,
    TquiSelectPopoverModule,
    TquiSnackbarAboveDirective,
    TranslatePipe,
  ],
  templateUrl: './by-bin-edit.component.html',
  styleUrl: './by-bin-edit.component.scss',
})
export class ByBinEditComponent {
  private readonly stored = inject(StoredStockTakes);
  private readonly pages = inject(NavController);
  private readonly list = viewChild(CardListComponent);

  protected readonly closeIcon = NavbarIcon.Close;
  private readonly params = signal<PageParams>({});
  protected readonly isBin = computed(() => this.params()['type'] === 'binCode');
  protected readonly headerTitle = computed(() => this.params()['binCode'] ?? '');
  protected readonly stockTakeID = computed(() => this.params()['stockTakeID'] ?? '');

  private readonly lines = computed(() => {
    const [field, code] = [this.isBin() ? 'binCode' : 'itemCode', this.headerTitle()] as const;
    const lines = this.stored.opened(this.stockTakeID())?.content ?? [];
    return lines.filter((line) => line[field] === code);
  });
  private readonly groups = linkedSignal<LineGroup[], LineGroup[]>({
    source: () => groupLines(this.lines(), this.isBin() ? 'item' : 'bin'),
    computation: (groups, previous) => keepUnchanged(previous?.value ?? [], groups),
  });
  protected readonly itemDescriptionLabel = computed(() =>
    this.isBin() ? '' : (this.lines()[0]?.itemDescription ?? ''),
  );
  protected readonly storerooms = computed(() =>
    distinct(
      this.groups()
        .flatMap(({ lines }) => lines)
        .map(({ storeroomCode: code, storeroomDescription: description }) => ({
          id: code,
          code,
          description,
        })),
    ),
  );

  protected readonly searchText = signal('');
  protected readonly storeroom = signal<Storeroom | undefined>(undefined);
  protected readonly filter = signal<CountFilter>(noFilter);
  /** The codes of the groups in the list. A count leaves them in their places. */
  private readonly shown = signal<readonly string[]>([]);
  private readonly groupsByCode = computed(() => new Map(this.groups().map((group) => [group.code, group])));
  /** By their codes: a count changes its card, and doesn't build another one under the user's finger. */
  protected readonly cards = computed(() => this.shown().filter((code) => this.groupsByCode().has(code)));
  protected readonly isFiltered = computed(() => {
    const { status, discrepancy, storeroom } = this.filter();
    return !!(status || discrepancy || storeroom);
  });

  private readonly labels = {
    item: ['STOCKTAKE.ALLITEML', 'STOCKTAKE.INCOMPLETEDITEMS', 'STOCKTAKE.COMPLETEDITEMS'].map((key) =>
      translate(key),
    ),
    bin: ['STOCKTAKE.ALLBINS', 'STOCKTAKE.INCOMPLETEDBINS', 'STOCKTAKE.COMPLETEDBINS'].map((key) =>
      translate(key),
    ),
  };
  protected readonly statuses = computed((): SelectOption<CountStatus>[] => {
    const [all, incomplete, complete] = this.labels[this.isBin() ? 'item' : 'bin'].map((text) =>
      String(text()),
    );
    return [
      { key: '', label: all },
      { key: 'IC', label: incomplete },
      { key: 'C', label: complete },
    ];
  });
  protected readonly status = computed(() =>
    this.statuses().find(({ key }) => key === this.filter().status)!,
  );
  protected readonly isCompleted = isCompleted;

  constructor() {
    onArrival(async (params) => {
      this.params.set(params);
      if (await this.stored.open(params['stockTakeID'])) this.change({});
      else void this.pages.navigateBack(STOCK_TAKES);
    });
  }

  /** Lists the groups anew, from the top. */
  protected change(filter: Partial<CountFilter>): void {
    this.filter.update((before) => ({ ...before, ...filter }));
    const shown = this.groups().filter((group) => passes(group, this.filter()));
    this.shown.set(shown.map(({ code }) => code));
    this.list()?.reset();
  }

  protected chooseStoreroom(storeroom: Storeroom | undefined): void {
    this.storeroom.set(storeroom);
    this.change({ storeroom: storeroom?.code });
  }

  protected resetAllClick(): void {
    this.storeroom.set(undefined);
    this.change({ ...noFilter, storeroom: undefined, text: this.filter().text });
  }

  protected dropWhatIsDone({ stItemID }: StockTakeItemRecord): void {
    const changed = this.groups().find(({ lines }) => lines.some((line) => line.stItemID === stItemID));
    if (changed && !remains(changed, this.filter()))
      this.shown.update((codes) => codes.filter((code) => code !== changed.code));
  }

  protected groupOf(code: string): LineGroup {
    return this.groupsByCode().get(code)!;
  }

  protected quantitiesOf(line: StockTakeItemRecord): Quantities {
    const { freezeQty, phyCount } = line;
    const counted = isTaken(line) ? phyCount : undefined;
    return { original: freezeQty, counted, isMatch: counted === freezeQty };
  }

  protected leftIconClick(): void {
    void this.pages.navigateBack(returnAddress(this.params()));
  }

  protected descriptionOf({ lines: [line] }: LineGroup): string | null | undefined {
    return this.isBin() ? line.itemDescription : undefined;
  }
}
