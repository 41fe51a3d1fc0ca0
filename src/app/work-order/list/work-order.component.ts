import {
  Component,
  computed,
  inject,
  signal,
  viewChild,
  viewChildren,
  ViewEncapsulation,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { type ParamMap, Router } from '@angular/router';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslateService } from '@ngx-translate/core';
import { NEVER, type Observable, of, switchMap, tap } from 'rxjs';
import { CardListComponent } from '../../core/card-list/card-list.component';
import { ErrorPageComponent } from '../../core/error-page/error-page.component';
import { onVisit } from '../../core/pages/on-visit';
import { type ApiError, isUnanswered } from '../../core/requests/api-error';
import { firstOf } from '../../core/requests/reach';
import { UserService } from '../../core/session/user.service';
import { OvkStatus } from '../../core/settings/enumerations';
import { TquiSlidesModule } from '../../kit/media/slides/tqui-slides.module';
import { AppLifecycle } from '../../platform/app-lifecycle';
import { Network } from '../../platform/network';
import { ChipOptions } from '../chips/chip-options';
import { WorkOrderChipsComponent } from '../chips/work-order-chips.component';
import { OpenOrderComponent } from '../detail/open-order.component';
import type { FilterSelection } from '../filter-section/filter-option';
import { WorkOrderFilterSectionComponent } from '../filter-section/work-order-filter-section.component';
import { StoredViews } from '../local-changes/stored-views';
import { networkNotice } from '../network-notice';
import type { OrderVisit, WorkOrderCard } from '../order/work-order';
import { RenewingComponent } from '../renewing.component';
import { CardAssignmentComponent } from '../staff/card-assignment.component';
import { StaffMeService } from '../staff/staff-me.service';
import { type ListMode, WorkOrderToolbarComponent } from '../toolbar/work-order-toolbar.component';
import { WorkOrderSharedModule } from '../work-order-shared.module';
import { WorkOrderService } from '../work-order.service';
import { CardMode } from './card-mode';
import { filterOptions } from './filter-options';
import { type ListAddress, listAddress } from './list-address';
import { ListModeForm } from './list-mode';
import { ListQuestion } from './list-question';
import { RetainedChips } from './retained-chips';
import { WorkOrderSlideComponent } from './work-order-slide.component';

const HOME = '/admin/workOrderTabs/workorder/home';

/** The work orders of a trade, of the user or of a colleague, as cards by status or as one list. */
@Component({
  selector: 'app-work-order',
  imports: [
    CardAssignmentComponent,
    CardListComponent,
    ErrorPageComponent,
    IonHeader,
    OpenOrderComponent,
    RenewingComponent,
    TquiSlidesModule,
    WorkOrderChipsComponent,
    WorkOrderFilterSectionComponent,
    WorkOrderSharedModule,
    WorkOrderSlideComponent,
  ],
  providers: [CardMode, ListModeForm, ListQuestion],
  templateUrl: './work-order.component.html',
  styleUrl: './work-order.component.scss',
  encapsulation: ViewEncapsulation.None,
  host: { class: 'work-order-page' },
})
export class WorkOrderComponent {
  private readonly chipOptions = inject(ChipOptions);
  private readonly network = inject(Network);
  private readonly retained = inject(RetainedChips);
  private readonly router = inject(Router);
  private readonly user = inject(UserService);
  private readonly views = inject(StoredViews);
  private readonly workOrders = inject(WorkOrderService);
  private readonly staffMe = inject(StaffMeService);
  protected readonly question = inject(ListQuestion);
  protected readonly cards = inject(CardMode);
  protected readonly list = inject(ListModeForm);

  private readonly toolbar = viewChild.required(WorkOrderToolbarComponent);
  private readonly chipBar = viewChild.required(WorkOrderChipsComponent);
  private readonly filterSheet = viewChild.required(WorkOrderFilterSectionComponent);
  private readonly detail = viewChild.required(OpenOrderComponent);
  private readonly assignment = viewChild.required(CardAssignmentComponent);
  private readonly scrollers = viewChildren<{ reset(): void }>('scroller');

  /** A first page is awaited: for a new question, or for the same one again while its old cards are shown. */
  private readonly awaited = signal<'new' | 'again' | undefined>('new');
  /** Placeholders stand in for all cards. */
  protected readonly isLoading = computed(() => this.awaited() === 'new');
  protected readonly isRenewing = computed(() => !this.awaited() && this.form().isRenewing());
  protected readonly showSearch = signal(false);
  /** What the cards were searched by, as the toolbar tells it. */
  private shownSearch = '';
  private readonly selectedStatus = signal<OvkStatus | undefined>(undefined);

  /** Why the server doesn't say who the user is as staff. */
  private readonly unknownUser = signal<ApiError | undefined>(undefined);
  /** Why there is nothing to show. */
  protected readonly failure = computed(() =>
    this.awaited() ? undefined : (this.unknownUser() ?? this.form().failure()),
  );
  protected readonly isOutOfReach = computed(() => isUnanswered(this.failure()));
  protected readonly isResultsMatch = computed(() => !!this.question.searchParams());
  protected readonly filterOptions = computed(() =>
    filterOptions(this.workOrders.staffMeInfo.staffId, this.user.currentUserInfo.displayName),
  );
  /** Nobody has unassigned orders. */
  protected readonly shownSlides = computed(() =>
    this.question.mineFollowUpBy() === null ? this.cards.shown() : this.cards.shown().slice(1),
  );
  protected readonly selectedIndex = computed(() => {
    const index = this.shownSlides().findIndex(({ key }) => key === this.selectedStatus());
    return Math.max(0, index);
  });
  private readonly form = computed(() => (this.question.showType() === 'card' ? this.cards : this.list));

  /** Counts entries and loads: only the newest decides what is shown. */
  private turn = 0;
  /** The orders of everybody begin with a trade, unless filters were kept from the last visit. */
  private needsTrade = false;
  /** Asked for by an address; holds until another one asks for another. */
  private routeTradeCode = '';

  constructor() {
    inject(TranslateService)
      .onLangChange.pipe(takeUntilDestroyed())
      .subscribe(() => this.form().refreshTimes());
    onVisit({
      address: HOME,
      enter: () => this.enter(),
      follow: [
        networkNotice(),
        [this.workOrders.syncDataCompleted$, () => this.form().clearMarks()],
        // After a late answer, the orders of the user or their trade can be asked for.
        [this.workOrders.onMyTrades, () => this.needsUser() && this.loadData()],
        [inject(AppLifecycle).resumed, () => this.refreshCards()],
      ],
      leave: () => {
        this.turn++;
        this.workOrders.forgetNetwork();
      },
    });
  }

  // Visits

  private async enter(): Promise<void> {
    if (this.detail().isReturnedTo()) {
      // The user may have gone before the list behind the order was there.
      if (this.awaited()) await this.loadData();
      return;
    }
    const turn = ++this.turn;
    this.awaited.set('new');
    this.showSearch.set(false);
    this.shownSearch = '';
    this.question.start();
    this.startWith(listAddress(this.addressParams()));
    this.needsTrade = this.question.mineFollowUpBy() === null;

    if (this.network.online()) this.restoreFilters();
    else if ((await this.workOrders.getUnsyncContent())?.length === 0) await this.views.clearMarks();
    if (turn === this.turn) await this.loadData();
  }

  private startWith({ showsMine, status, tradeCode, workOrderId }: ListAddress): void {
    this.selectedStatus.set(status);
    this.routeTradeCode = tradeCode || this.routeTradeCode;
    if (showsMine) this.showMine();
    else this.question.showEverybody();
    this.filterSheet().getStaff(showsMine ? 1 : 0);
    this.detail().openFromAddress(workOrderId);
  }

  private showMine(): void {
    this.question.showPerson(this.workOrders.staffMeInfo.staffId, this.user.currentUserInfo.displayName);
  }

  private restoreFilters(): void {
    const { chips, isRetainSearch } = this.retained.restore(this.question.chips());
    this.question.setChips(chips);
    if (isRetainSearch) this.needsTrade = false;
  }

  private addressParams(): ParamMap {
    return this.router.parseUrl(this.router.url).queryParamMap;
  }

  // Loading

  protected async loadData(): Promise<void> {
    const turn = ++this.turn;
    this.awaited.set('new');
    const online = this.network.online();
    const isKnown = online && (await this.findUser());
    if (turn !== this.turn) return;
    if (online) void this.chipOptions.loadAhead(this.question.chips);
    if (this.question.isForNobody()) this.showMine();
    if (this.unknownUser()) this.awaited.set(undefined);
    else if (this.needsTrade && isKnown)
      this.chooseTrade(this.routeTradeCode || this.workOrders.staffMeInfo.tradeCode);
    else void this.initData();
  }

  /** Who the user is as staff, and with it their trade. False while nobody can tell. */
  private async findUser(): Promise<boolean> {
    this.unknownUser.set(undefined);
    try {
      return await this.staffMe.updateStaffMe();
    } catch (failure) {
      this.unknownUser.set(failure as ApiError);
      return false;
    }
  }

  /** What is asked for depends on who the user is as staff. */
  private needsUser(): boolean {
    return this.needsTrade || this.question.isForNobody();
  }

  /** Other orders aren't asked for while it is still unknown; `loadData` asks for the right ones then. */
  private awaitedUser(): Observable<unknown> | undefined {
    if (this.staffMe.isKnown() || !this.needsUser()) return undefined;
    return this.staffMe.record.pipe(switchMap(() => (this.needsUser() ? NEVER : of(true))));
  }

  /** The chip bar reports once it has chosen the trade, or can't; only then is anything loaded. */
  private chooseTrade(tradeCode: string): void {
    this.needsTrade = true;
    void this.chipBar().changeSelectTrade(tradeCode);
  }

  /** Done as soon as there are cards. A late answer takes the place of kept ones. */
  private async initData(refresher?: HTMLIonRefresherElement): Promise<'new' | 'kept' | undefined> {
    if (this.unknownUser()) return void (await this.loadData());
    const turn = ++this.turn;
    this.awaited.set(refresher ? 'again' : 'new');
    const shown = this.form()
      .load(this.awaitedUser())
      .pipe(tap((cards) => turn === this.turn && this.showQuestion(cards)));
    const cards = await firstOf(shown).catch(() => undefined);
    void refresher?.complete();
    if (turn !== this.turn) return undefined;
    this.awaited.set(undefined);
    this.scrollers().forEach((list) => list.reset());
    return cards;
  }

  /** For what the user has chosen or searched: kept cards stand in for it, but not their own filters. */
  private async initChosen(): Promise<void> {
    const chosen = this.question.view();
    this.question.isChosen = true;
    if ((await this.initData()) !== 'kept') return;
    this.question.takeUp(chosen);
    this.showSearchText();
  }

  private showQuestion(cards: 'new' | 'kept'): void {
    if (cards === 'new') void this.retained.save(this.question.chips());
    else this.needsTrade = false;
    this.showSearchText();
  }

  /** The toolbar tells what the cards were searched by, unless the user is writing another search. */
  private showSearchText(): void {
    const text = this.question.searchParams()?.searchText ?? '';
    const isWriting = this.showSearch() && this.toolbar().searchText() !== this.shownSearch;
    if (text === this.shownSearch || isWriting) return;
    this.shownSearch = text;
    this.showSearch.set(!!text);
    this.toolbar().changeSearchText(text);
  }

  protected doRefresh({ target }: Event): void {
    const refresher = target as HTMLIonRefresherElement;
    if (this.network.online()) void this.initData(refresher);
    else void refresher.complete();
  }

  /** What has changed since the last load; the list, and what has failed behind an order, is only loaded anew. */
  protected async refreshCards(): Promise<void> {
    if (this.detail().isOpen() || this.awaited()) return;
    if (this.failure()) await this.loadData();
    else if (this.question.showType() === 'card') await this.cards.updateCardListByTime();
  }

  // Filters, search and form

  /** Offline the filters count for the next load, unless the first one waits for them. */
  protected async applyChips(): Promise<void> {
    const { needsTrade } = this;
    this.needsTrade = false;
    if (needsTrade) return void (await this.initData());
    if (!this.network.online()) {
      void this.retained.save(this.question.chips());
      if (!this.isLoading()) return;
    }
    await this.initChosen();
  }

  protected getListModeChange(mode: ListMode): void {
    if (mode === this.question.showType()) return;
    this.form().clear();
    this.question.showAs(mode);
    void this.initData();
  }

  protected search(searchText: string): void {
    this.question.searchParams.set({ searchText });
    this.shownSearch = searchText;
    void this.initChosen();
  }

  protected cancelSearch(): void {
    this.showSearch.set(false);
    this.shownSearch = '';
    this.question.searchParams.set(null);
    // Cards kept by the words that have just been taken back would bring these back, too.
    if (this.network.online()) void this.initChosen();
  }

  protected openSelectUserModal(): void {
    this.filterSheet().open();
    if (!this.network.online()) this.workOrders.tellOfNetwork(false);
  }

  protected onFilterClick({ type, tradeCode, value, staffId, name = '' }: FilterSelection): void {
    this.question.isChosen = true;
    if (type === 'trade') {
      this.question.showEverybody();
      if (this.network.online()) this.chooseTrade(tradeCode ?? '');
      else void this.initData();
      return;
    }
    this.needsTrade = false;
    if (Array.isArray(value)) this.question.showPerson(value, name);
    else if (staffId !== undefined) this.question.showPerson(staffId, name, name);
    void this.initData();
  }

  /** The column in front is remembered by its status: its place depends on whose orders are shown. */
  protected turnTo(index: number): void {
    this.selectedStatus.set(this.shownSlides()[index]?.key);
  }

  // Changes of this device

  /** Whoever follows up an order hands it over in its detail. */
  protected addUserClick(order: WorkOrderCard): void {
    if (order.ovkstatus === OvkStatus.Unassigned) this.assignment().start(order);
  }

  /** Shows what has come of an order before the server's lists have it. */
  protected async updateCache(visit: OrderVisit): Promise<void> {
    const { workOrderId, type, isGone } = visit;
    if (isGone) {
      await this.form().forget(workOrderId);
      return this.refreshCards();
    }
    this.workOrders.local.noteStatus(visit);
    const queue = await this.workOrders.getUnsyncContent();
    const fields = this.workOrders.local.unSyncChangeDatas[workOrderId];
    const unsync = !!queue?.some((item) => Number(item.workOrderId) === workOrderId);
    await this.form().showChange(workOrderId, { fields, unsync, reached: type });
    if (queue?.length === 0) this.form().clearMarks();
    await this.refreshCards();
  }
}
