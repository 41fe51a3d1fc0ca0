import { Component, computed, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { CardListComponent } from '../../../core/card-list/card-list.component';
import { CardSkeletonComponent } from '../../../core/pieces/card-skeleton.component';
import { ErrorPageComponent } from '../../../core/error-page/error-page.component';
import { BarSearchComponent } from '../../../core/search-toolbar/bar-search.component';
import { BarcodeSearchComponent } from '../../barcode-search.component';
import { linesAddress, onArrival, openerOf, type PageParams, STOCK_TAKES } from '../arrival';
import type { StockTakeView } from '../stock-take';
import { StoredStockTakes } from '../stored-stock-takes';
import { TakeRowComponent } from '../take-row.component';
import { type TakeRow, TakeRows } from '../take-rows';

/** Finds a bin or an item of a stock take. */
@Component({
  selector: 'app-search-bin',
  imports: [
    BarcodeSearchComponent,
    BarSearchComponent,
    CardListComponent,
    ErrorPageComponent,
    IonHeader,
    IonToolbar,
    CardSkeletonComponent,
    TakeRowComponent,
    TranslatePipe,
  ],
  providers: [TakeRows],
  templateUrl: './search-bin.component.html',
  styleUrls: ['../../../core/navbar/bar.scss', './search-bin.component.scss'],
})
export class SearchBinComponent {
  private readonly stored = inject(StoredStockTakes);
  private readonly pages = inject(NavController);
  protected readonly takeRows = inject(TakeRows);

  private readonly params = signal<PageParams>({});
  protected readonly isItems = computed(() => this.params()['singleValue'] === 'item');
  protected readonly searchValue = signal('');

  constructor() {
    onArrival((params) => {
      this.params.set(params);
      void this.load();
    });
    // A download goes on while the user searches.
    this.stored.changes.pipe(takeUntilDestroyed()).subscribe((id) => {
      if (id === this.params()['stockTakeID']) void this.load();
    });
  }

  protected async load(): Promise<void> {
    const { stockTakeID: id, singleValue } = this.params();
    const isHere = !!(await this.stored.open(id));
    this.takeRows.showUnlessThere({ id, isHere, view: singleValue as StockTakeView });
  }

  protected find(text: string): void {
    this.takeRows.show({ text });
  }

  protected open(row: TakeRow): void {
    const isHere = !!this.stored.opened(this.params()['stockTakeID']);
    void this.pages.navigateForward(linesAddress(row, isHere, this.params(), { toSearch: true }));
  }

  protected cancelClick(): void {
    void this.pages.navigateBack([`${STOCK_TAKES}/stockTakeDetails`, openerOf(this.params())]);
  }
}
