import { Component, computed, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { IonHeader } from '@ionic/angular/ion-header';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { finalize } from 'rxjs';
import { CardListComponent } from '../../../core/card-list/card-list.component';
import { CardSkeletonComponent } from '../../../core/pieces/card-skeleton.component';
import { CustomDialogService } from '../../../core/dialog/custom-dialog.service';
import { ErrorPageComponent } from '../../../core/error-page/error-page.component';
import { NavbarComponent } from '../../../core/navbar/navbar.component';
import { answerOf } from '../../../core/requests/answer-of';
import { type ApiError, isUnanswered, noConnection } from '../../../core/requests/api-error';
import { LatestRequest } from '../../../core/requests/latest-request';
import { SearchFieldComponent } from '../../../core/pieces/search-field.component';
import { NavbarIcon } from '../../../core/settings/enumerations';
import { TquiSnackbarComponent } from '../../../kit/core/snackbar/tqui-snackbar.component';
import { Network } from '../../../platform/network';
import { onArrival, STOCK_TAKES } from '../arrival';
import { holdsText } from '../holds-text';
import { StatusTexts } from '../status-texts';
import type { StockTakeHeader, StockTakeLists, StockTakeSummary } from '../stock-take';
import { StockTakeTransfers } from '../stock-take-transfers';
import { StockTakeService } from '../stock-take.service';
import { StoredStockTakes } from '../stored-stock-takes';
import { TakeCardComponent, type TakeProgress } from './take-card.component';

interface ListedTake {
  readonly take: StockTakeSummary;
  readonly isActive: boolean;
  readonly progress?: TakeProgress;
}

type Row = ListedTake | { readonly heading: string };

/** All stock takes. Those on this device are there at once, and all there is without a network. */
@Component({
  selector: 'app-stocktake-list',
  imports: [
    CardListComponent,
    ErrorPageComponent,
    IonHeader,
    NavbarComponent,
    SearchFieldComponent,
    CardSkeletonComponent,
    TakeCardComponent,
    TquiSnackbarComponent,
    TranslatePipe,
  ],
  templateUrl: './stocktake-list.component.html',
  styleUrl: './stocktake-list.component.scss',
})
export class StocktakeListComponent {
  private readonly service = inject(StockTakeService);
  private readonly stored = inject(StoredStockTakes);
  private readonly transfers = inject(StockTakeTransfers);
  private readonly statuses = inject(StatusTexts);
  private readonly dialogs = inject(CustomDialogService);
  private readonly network = inject(Network);
  private readonly pages = inject(NavController);
  private readonly request = new LatestRequest();

  protected readonly menuIcon = NavbarIcon.Menu;
  protected readonly search = signal('');
  private readonly searched = signal('');
  private readonly here = signal<readonly StockTakeHeader[]>([]);
  protected readonly answer = signal<StockTakeLists | undefined>(undefined);
  protected readonly isLoading = this.request.busy;
  protected readonly failure = this.request.failure;

  protected readonly rows = computed((): Row[] => {
    const { activeList, inactiveList } = this.answer() ?? this.hereOnly();
    return [
      ...section('STOCKTAKE.ACTIVE', activeList, (take) => this.activeRow(take)),
      ...section('STOCKTAKE.INACTIVE', inactiveList, (take) => ({ take, isActive: false })),
    ];
  });
  protected readonly warns = computed(() => {
    const isCutOff = !this.network.online() || isUnanswered(this.failure());
    return this.service.showSnakebar() && isCutOff && this.rows().length > 0;
  });

  constructor() {
    onArrival(() => this.load());
    // Without a network only what is on this device could be shown.
    this.network.changes.pipe(takeUntilDestroyed()).subscribe((online) => {
      if (online && this.rows().length && !this.answer()) void this.load();
    });
    this.stored.changes.pipe(takeUntilDestroyed()).subscribe(() => void this.findStored());
  }

  protected readonly silence = (): void => this.service.showSnakebar.set(false);

  protected async load(pull?: Event): Promise<void> {
    const refresher = pull?.target as HTMLIonRefresherElement | undefined;
    this.searched.set(this.search());
    void this.statuses.load();
    const stored = this.findStored();
    if (!this.network.online()) await stored;
    const request = this.network.online() ? this.service.getstockTakeList(this.search()) : noConnection;
    try {
      const answer = await answerOf(
        this.request.ask(request).pipe(finalize(() => void refresher?.complete())),
      );
      if (!answer) return;
      this.answer.set(answer);
      void this.discardUncountable(answer);
    } catch (failure) {
      await stored;
      // Without a network only what is on this device can be opened.
      if (!this.network.online()) this.answer.set(undefined);
      // Rows stay in sight; without any, the page itself tells why.
      else if (this.rows().length && !isUnanswered(failure)) this.dialogs.showFailure(failure as ApiError);
    }
  }

  protected open({ take: { transNo, stockTakeID }, isActive }: ListedTake): void {
    const params = { transNo, stockTakeID, inActive: !isActive };
    void this.pages.navigateForward([`${STOCK_TAKES}/stockTakeDetails`, params]);
  }

  private async findStored(): Promise<void> {
    this.here.set(await this.stored.headers());
  }

  private hereOnly(): StockTakeLists {
    const activeList = this.here().filter(({ transNo, description }) =>
      holdsText(this.searched(), [transNo, description]),
    );
    return { activeList, inactiveList: [] };
  }

  private activeRow(take: StockTakeSummary): ListedTake {
    const id = String(take.stockTakeID);
    const header = isCountable(take) && this.here().find(({ stockTakeID }) => String(stockTakeID) === id);
    const row = { take: { ...take, ...header }, isActive: true };
    if (this.transfers.isUploading(id)) return { ...row, progress: 'UPLOADING' };
    if (header) return { ...row, progress: 'INPROGRESS' };
    if (this.transfers.hasFailed(id)) return { ...row, progress: 'FAILED' };
    if (this.transfers.isDownloading(id)) return { ...row, progress: 'DOWNLOADING' };
    return take.uploadedFlag ? { ...row, progress: 'UPLOADED' } : row;
  }

  private async discardUncountable({ activeList }: StockTakeLists): Promise<void> {
    const uncountable = activeList?.filter((take) => !isCountable(take)) ?? [];
    const ids = uncountable.map(({ stockTakeID }) => String(stockTakeID));
    try {
      // The server may have the lines of an upload and still lack its photos.
      await this.stored.discardAll(ids.filter((id) => !this.transfers.of(id)));
    } catch (error) {
      console.error('A stock take that can no longer be counted is still on this device', error);
    }
  }
}

/** The server would refuse what was counted of any other. Inactive ones keep what is on the device. */
const isCountable = ({ status, freezeStatus }: StockTakeSummary) => status === 'D' && freezeStatus === 'F';

function section(
  heading: string,
  takes: readonly StockTakeSummary[] | null,
  rowOf: (take: StockTakeSummary) => ListedTake,
): Row[] {
  return takes?.length ? [{ heading }, ...takes.map(rowOf)] : [];
}
