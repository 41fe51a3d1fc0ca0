import { Component, computed, inject, signal } from '@angular/core';
import { IonHeader } from '@ionic/angular/ion-header';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { map, type Observable, tap } from 'rxjs';
import { CardListComponent } from '../../../core/card-list/card-list.component';
import { CardSkeletonComponent } from '../../../core/pieces/card-skeleton.component';
import { ErrorPageComponent } from '../../../core/error-page/error-page.component';
import { NavbarComponent } from '../../../core/navbar/navbar.component';
import { answerOf } from '../../../core/requests/answer-of';
import { noConnection } from '../../../core/requests/api-error';
import { LatestRequest } from '../../../core/requests/latest-request';
import { NavbarIcon } from '../../../core/settings/enumerations';
import { TquiButtonComponent } from '../../../kit/core/button/tqui-button.component';
import { TquiDialogModule } from '../../../kit/core/dialog/tqui-dialog.module';
import { Network } from '../../../platform/network';
import { BarcodeSearchComponent } from '../../barcode-search.component';
import { onArrival, type PageParams, returnAddress } from '../arrival';
import { CountedLineComponent } from '../counted-line.component';
import { LinesCardComponent } from '../lines-card.component';
import { StockTakeService } from '../stock-take.service';
import { type Storeroom, StoreroomFilterComponent } from '../storeroom-filter.component';
import { ofBin, ofItem, type OnlineGroup, storeroomOf, storeroomsOf } from './online-groups';

/** The lines of a bin or an item as the server holds them, to be read only. */
@Component({
  selector: 'app-edit-online',
  imports: [
    BarcodeSearchComponent,
    CardListComponent,
    CountedLineComponent,
    ErrorPageComponent,
    IonHeader,
    LinesCardComponent,
    NavbarComponent,
    CardSkeletonComponent,
    StoreroomFilterComponent,
    TquiButtonComponent,
    TquiDialogModule,
    TranslatePipe,
  ],
  templateUrl: './edit-online.component.html',
  styleUrl: './edit-online.component.scss',
})
export class EditOnlineComponent {
  private readonly service = inject(StockTakeService);
  private readonly network = inject(Network);
  private readonly pages = inject(NavController);
  private readonly request = new LatestRequest();

  protected readonly closeIcon = NavbarIcon.Close;
  private readonly params = signal<PageParams>({});
  protected readonly isBin = computed(() => this.params()['type'] === 'binCode');
  protected readonly headerTitle = computed(() => this.params()['binCode'] ?? '');
  protected readonly searchText = signal('');
  protected readonly storeroom = signal<Storeroom | undefined>(undefined);
  protected readonly storerooms = signal<readonly Storeroom[]>([]);
  protected readonly groups = signal<readonly OnlineGroup[]>([]);
  /** Why a count differs; shown while there is one. */
  protected readonly updateReason = signal('');
  protected readonly isLoading = this.request.busy;
  protected readonly failure = this.request.failure;

  constructor() {
    onArrival((params) => {
      this.params.set(params);
      void this.load();
    });
  }

  protected async load(): Promise<void> {
    this.groups.set([]);
    if (this.isBin()) void this.loadStorerooms();
    const request = this.network.online() ? this.ask() : noConnection;
    const groups = await answerOf(this.request.ask(request)).catch(() => undefined);
    if (groups) this.groups.set(groups);
  }

  protected choose(storeroom: Storeroom | undefined): void {
    this.storeroom.set(storeroom);
    void this.load();
  }

  protected leftIconClick(): void {
    void this.pages.navigateBack(returnAddress(this.params()));
  }

  private ask(): Observable<OnlineGroup[]> {
    const { stockTakeID, itemID } = this.params();
    const query = { search: this.searchText(), stockTakeID, storeroomID: this.storeroom()?.id ?? '' };
    if (this.isBin())
      return this.service.getItemList({ binCode: this.headerTitle(), ...query }).pipe(map(ofBin));
    return this.service.listSTItemBinInfos({ itemID, ...query }).pipe(
      tap((bins) => {
        if (!this.storerooms().length) this.storerooms.set(storeroomsOf(bins));
      }),
      map(ofItem),
    );
  }

  /** Until they have come, each load asks for them again. */
  private async loadStorerooms(): Promise<void> {
    if (this.storerooms().length || !this.network.online()) return;
    try {
      const request = this.service.getStoreroomList(this.headerTitle(), this.params()['stockTakeID']);
      this.storerooms.set((await answerOf(request, [])).map(storeroomOf));
    } catch (error) {
      console.error('The storerooms of a bin could not be loaded', error);
    }
  }
}
