import { Component, computed, inject, signal, viewChild } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { CardListComponent } from '../../../core/card-list/card-list.component';
import { CardSkeletonComponent } from '../../../core/pieces/card-skeleton.component';
import { ErrorPageComponent } from '../../../core/error-page/error-page.component';
import { NavbarComponent } from '../../../core/navbar/navbar.component';
import { OperationPipe } from '../../../core/permission/operation.pipe';
import { answerOf } from '../../../core/requests/answer-of';
import { noConnection } from '../../../core/requests/api-error';
import { LatestRequest } from '../../../core/requests/latest-request';
import { NavbarIcon } from '../../../core/settings/enumerations';
import { TquiSnackbarAboveDirective } from '../../../kit/core/snackbar/tqui-snackbar-above.directive';
import { TquiButtonToggleModule } from '../../../kit/fields/button-toggle/tqui-button-toggle.module';
import { Network } from '../../../platform/network';
import { BarcodeSearchComponent } from '../../barcode-search.component';
import { linesAddress, onArrival, type PageParams, STOCK_TAKES } from '../arrival';
import { StockAddImageComponent } from '../images/stock-add-image.component';
import { StatusTexts } from '../status-texts';
import type { StockTakeHeader, StockTakeView } from '../stock-take';
import { StockTakePhotos } from '../stock-take-photos';
import { StockTakeTransfers } from '../stock-take-transfers';
import { StockTakeService } from '../stock-take.service';
import { StoredStockTakes } from '../stored-stock-takes';
import { TakeRowComponent } from '../take-row.component';
import { type TakeRow, TakeRows } from '../take-rows';
import { DiscrepancyFilterComponent } from './discrepancy-filter.component';
import { QuarterStockTakeComponent } from './quarter-stock-take.component';
import { StockDownloadComponent } from './stock-download.component';

/** One stock take: from the server, or from this device while it is counted there. */
@Component({
  selector: 'app-active-stock-take',
  imports: [
    BarcodeSearchComponent,
    CardListComponent,
    DiscrepancyFilterComponent,
    ErrorPageComponent,
    IonFooter,
    IonHeader,
    NavbarComponent,
    OperationPipe,
    QuarterStockTakeComponent,
    StockAddImageComponent,
    StockDownloadComponent,
    CardSkeletonComponent,
    TakeRowComponent,
    TquiButtonToggleModule,
    TquiSnackbarAboveDirective,
    TranslatePipe,
  ],
  providers: [TakeRows],
  templateUrl: './active-stock-take.component.html',
  styleUrl: './active-stock-take.component.scss',
})
export class ActiveStockTakeComponent {
  private readonly service = inject(StockTakeService);
  private readonly stored = inject(StoredStockTakes);
  private readonly photos = inject(StockTakePhotos);
  private readonly statuses = inject(StatusTexts);
  private readonly transfers = inject(StockTakeTransfers);
  private readonly network = inject(Network);
  private readonly pages = inject(NavController);
  private readonly request = new LatestRequest();
  private readonly list = viewChild(CardListComponent);
  protected readonly bar = viewChild(StockDownloadComponent);
  protected readonly takeRows = inject(TakeRows);

  protected readonly backIcon = NavbarIcon.Back;
  private readonly params = signal<PageParams>({});
  protected readonly transNo = computed(() => this.params()['transNo'] ?? '');
  protected readonly stockTakeID = computed(() => this.params()['stockTakeID'] ?? '');
  protected readonly inActive = computed(() => this.params()['inActive'] === 'true');
  /** It is counted on this device. An inactive one never is: the server would refuse the counts. */
  protected readonly isHere = computed(() => !this.inActive() && !!this.stored.opened(this.stockTakeID()));
  /** Then nothing is changed here; the user may leave, and hears of the end wherever they are. */
  protected readonly isUploading = computed(() => this.transfers.isUploading(this.stockTakeID()));

  /** It is known whether the stock take is on this device. */
  protected readonly isReady = signal(false);
  protected readonly header = signal<StockTakeHeader | undefined>(undefined);
  protected readonly imagesNum = signal(0);
  protected readonly searchText = signal('');
  protected readonly failure = computed(
    () => (!this.header() && this.request.failure()) || this.takeRows.failure(),
  );

  /** Stays as it is chosen, also while the rows are the server's, which nothing narrows. */
  protected readonly showDiscrepancy = signal(false);
  protected readonly rows = computed(() => {
    const rows = this.takeRows.rows();
    return this.isHere() && this.showDiscrepancy() ? rows.filter(({ isDiscrepancy }) => isDiscrepancy) : rows;
  });

  constructor() {
    onArrival((params) => {
      this.params.set(params);
      void this.load();
    });
    this.stored.changes.pipe(takeUntilDestroyed()).subscribe((id) => {
      if (id === this.stockTakeID()) void this.load();
    });
  }

  protected async load(): Promise<void> {
    const id = this.stockTakeID();
    void this.statuses.load();
    if (!this.inActive()) await this.stored.open(id);
    if (id !== this.stockTakeID()) return;
    this.isReady.set(true);
    this.takeRows.showUnlessThere({ id, isHere: this.isHere() });
    if (!this.isHere()) return this.loadHeader();
    this.request.drop();
    this.header.set(await this.stored.header(id));
    this.imagesNum.set((await this.photos.of(id)).images.length);
  }

  protected onToggleValueChange(view: unknown): void {
    // Only items are searched on this page.
    this.takeRows.show({ view: view as StockTakeView, text: view === 'item' ? this.searchText() : '' });
    this.list()?.reset();
  }

  protected search(text: string): void {
    this.takeRows.show({ text });
  }

  protected open(row: TakeRow): void {
    void this.pages.navigateForward(linesAddress(row, this.isHere(), this.params()));
  }

  protected binSearch(): void {
    this.go('searchBin', { singleValue: this.takeRows.view() });
  }

  protected toImageList(): void {
    this.go('imageList', { imagesNum: this.imagesNum() });
  }

  protected leftIconClick(): void {
    const isFromHome = this.params()['from'] === 'communication';
    void this.pages.navigateBack(isFromHome ? '/admin/communication' : STOCK_TAKES);
  }

  private go(page: string, params: object): void {
    const own = { stockTakeID: this.stockTakeID(), sourceUrlParams: JSON.stringify(this.params()) };
    void this.pages.navigateForward([`${STOCK_TAKES}/${page}`, { ...params, ...own }]);
  }

  private async loadHeader(): Promise<void> {
    const request = this.network.online() ? this.service.stockTakeId(this.stockTakeID()) : noConnection;
    const header = await answerOf(this.request.ask(request)).catch(() => undefined);
    if (!header) return;
    this.header.set(header);
    this.imagesNum.set(header.documentList?.length ?? 0);
  }
}
