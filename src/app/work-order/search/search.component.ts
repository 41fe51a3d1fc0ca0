import { Component, inject, signal, viewChild, ViewEncapsulation } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslateService } from '@ngx-translate/core';
import { map } from 'rxjs';
import { CardListComponent } from '../../core/card-list/card-list.component';
import { ErrorPageComponent } from '../../core/error-page/error-page.component';
import { onVisit } from '../../core/pages/on-visit';
import type { Query } from '../../core/requests/api';
import { noConnection } from '../../core/requests/api-error';
import { type Gesture, PagedList } from '../../core/requests/paged-list';
import { WayBack } from '../../core/pages/way-back';
import { Network } from '../../platform/network';
import { withShownTime } from '../card/card-texts';
import { ChipOptions } from '../chips/chip-options';
import type { FilterChip } from '../chips/filter-chip';
import { WorkOrderChipsComponent } from '../chips/work-order-chips.component';
import { chipsQuery, filters, withTrades } from '../chips/work-order-filters';
import type { WorkOrderCard } from '../order/work-order';
import { CardAssignmentComponent } from '../staff/card-assignment.component';
import { TradeTable } from '../staff/trade-table';
import { WorkOrderToolbarComponent } from '../toolbar/work-order-toolbar.component';
import { WorkOrderSharedModule } from '../work-order-shared.module';
import { WorkOrderService } from '../work-order.service';

/** It can be opened in two tabs. */
const HOME = ['/admin/workOrderTabs/schedule/search', '/admin/workOrderTabs/workorder/search'];

const { status, trade, scheduled, assignedByMe, buildings, orderTypes } = filters;
const searchChips: readonly FilterChip[] = [status, trade, scheduled, assignedByMe, buildings, orderTypes];

/** Finds work orders among all that the user may see, by text and by filters. Needs the network. */
@Component({
  selector: 'app-search',
  imports: [
    CardAssignmentComponent,
    CardListComponent,
    ErrorPageComponent,
    IonHeader,
    WorkOrderChipsComponent,
    WorkOrderSharedModule,
    WorkOrderToolbarComponent,
  ],
  templateUrl: './search.component.html',
  styleUrl: './search.component.scss',
  encapsulation: ViewEncapsulation.None,
  host: { class: 'work-order-search' },
})
export class SearchComponent {
  private readonly chipOptions = inject(ChipOptions);
  private readonly wayBack = inject(WayBack);
  private readonly network = inject(Network);
  private readonly router = inject(Router);
  private readonly tradeTable = inject(TradeTable);
  private readonly translate = inject(TranslateService);
  private readonly workOrders = inject(WorkOrderService);
  private readonly results = viewChild(CardListComponent);
  protected readonly orders = new PagedList<WorkOrderCard, Query>(
    (query, page) => {
      if (!this.network.online()) return noConnection;
      return this.workOrders
        .getWorkOrderList({ ...query, page })
        .pipe(map((answer) => ({ ...answer, content: answer.content.map(this.withTime) })));
    },
    ({ workOrderId }) => workOrderId,
  );
  private readonly withTime = (order: WorkOrderCard) => withShownTime(order, this.translate);
  private searchText?: string;

  protected readonly chips = signal(searchChips);
  protected readonly chipsLabelList = searchChips.map(({ label }) => label);
  protected readonly datas = this.orders.rows;
  /** Placeholders stand in for the results. */
  protected readonly isLoading = signal(true);
  protected readonly failure = this.orders.failure;

  constructor() {
    onVisit({ address: HOME, enter: () => this.enter() });
    this.translate.onLangChange
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.orders.update((orders) => orders.map(this.withTime)));
  }

  private enter(): void {
    const isSchedule = this.router.parseUrl(this.router.url).queryParamMap.has('isSchedule');
    this.chips.set(
      searchChips.map((chip) => (chip === scheduled ? { ...chip, isSelected: isSchedule } : chip)),
    );
    this.loadAll();
  }

  protected loadAll(): void {
    if (this.network.online()) void this.loadOptions();
    void this.load();
  }

  protected search(text: string): void {
    this.searchText = text;
    void this.load();
  }

  protected cancel(): void {
    this.searchText = undefined;
    void this.wayBack.go();
  }

  /** The first page of what is asked for now. A pull keeps the old results on screen until it is there. */
  protected async load(pull?: Event): Promise<void> {
    const refresher = pull?.target as Gesture | undefined;
    this.isLoading.set(!refresher);
    await this.orders.load(this.query(), refresher).catch(() => undefined);
    if (this.orders.busy()) return;
    this.isLoading.set(false);
    this.results()?.reset();
  }

  /** Somebody has got an order: the results stay where they are until the new ones come. */
  protected renew(): void {
    if (!this.isLoading()) void this.orders.load(this.query());
  }

  private query(): Query {
    return { ...chipsQuery(this.chips()), searchText: this.searchText };
  }

  protected openOrder({ workOrderId: id }: WorkOrderCard): void {
    void this.router.navigate(['/admin/workOrderTabs/workorder/home'], {
      queryParams: { id, isNotificationEnter: true },
    });
  }

  private async loadOptions(): Promise<void> {
    await this.tradeTable.settled;
    if (!(await this.chipOptions.loadAhead(this.chips))) return;
    this.chips.update((chips) => withTrades(chips, this.workOrders.ChipTrades));
  }
}
