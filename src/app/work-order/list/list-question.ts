import { computed, inject, Service, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { getAvatarColor, getNameInitials } from '../../core/pieces/avatar';
import type { Query } from '../../core/requests/api';
import type { OvkStatus } from '../../core/settings/enumerations';
import { OrderView } from '../../core/storage/shared-keys';
import type { FilterChip } from '../chips/filter-chip';
import { chipsQuery, filters, withTrades } from '../chips/work-order-filters';
import type { StoredView, ViewKey } from '../local-changes/stored-views';
import type { StaffId } from '../order/work-order';
import type { ToolbarLeftInfo } from '../toolbar/toolbar-left-info';
import type { ListMode } from '../toolbar/work-order-toolbar.component';
import { WorkOrderService } from '../work-order.service';
import { listChips } from './list-chips';

const everybody: ToolbarLeftInfo = {
  type: 'trade',
  title: 'WORK_ORDER.ALL',
  color: '#796F58',
  icon: 'widgets',
  nameAddr: null,
  translate: true,
};

const otherTrades = { key: 'O', label: 'WORK_ORDER.OTHERS' };

type Filters = Pick<StoredView, 'chips' | 'searchParams'>;

const wordsOf = ({ chips = [], searchParams = null }: Filters) =>
  JSON.stringify([chipsQuery(chips), searchParams]);

/** What the list page asks for: in which form, whose orders, and by which filters. */
@Service({ autoProvided: false })
export class ListQuestion {
  private readonly workOrders = inject(WorkOrderService);
  private statusFilter: FilterChip = filters.status;

  readonly showType = signal<ListMode>('card');
  readonly toolbarInfo = signal(everybody);
  /** A staff id, or the user's own ones; null for the orders of a trade. */
  readonly mineFollowUpBy = signal<StaffId | readonly StaffId[] | null>(null);
  readonly chips = signal<readonly FilterChip[]>([]);
  readonly searchParams = signal<{ readonly searchText: string } | null>(null);
  /** The user has searched or filtered since they came, and waits for an answer to just that. */
  isChosen = false;

  /** The chips' own labels, which an option chosen in them replaces. */
  readonly chipsLabelList = computed(() =>
    (this.showType() === 'list' ? [filters.status, ...listChips] : listChips).map(({ label }) => label),
  );
  readonly chipsParams = computed(() => chipsQuery(this.chips()));
  /** The one status that the list is narrowed to. */
  readonly status = computed(() => this.chipsParams()['status'] as OvkStatus | undefined);
  readonly query = computed<Query>(() => ({
    ...this.chipsParams(),
    ...this.searchParams(),
    followUpBy: this.mineFollowUpBy(),
  }));

  /** Somebody without staff records has no orders; asked for nobody, the server would send everybody's. */
  readonly isForNobody = computed(() => {
    const mine = this.mineFollowUpBy();
    return Array.isArray(mine) && mine.length === 0;
  });

  /** The filters, and the key under which the answer is kept for offline use: none for a colleague's orders. */
  readonly view = computed(() => ({
    key: this.viewKey(),
    chips: this.chips(),
    chipsParams: this.chipsParams(),
    searchParams: this.searchParams(),
  }));

  constructor() {
    this.workOrders.onChipTrades.pipe(takeUntilDestroyed()).subscribe(() => this.setChips(this.chips()));
  }

  /** Afresh, as on every entry. */
  start(): void {
    this.showType.set('card');
    this.isChosen = false;
    this.statusFilter = filters.status;
    this.searchParams.set(null);
    this.setChips(listChips);
  }

  /** Chips from elsewhere, which get the trades of today. */
  setChips(chips: readonly FilterChip[]): void {
    const trades = this.workOrders.ChipTrades;
    this.chips.set(trades.length ? withTrades(chips, trades, otherTrades) : chips);
  }

  /** The status filter belongs to the list alone, which finds it again as it was. */
  showAs(mode: ListMode): void {
    this.showType.set(mode);
    if (mode === 'list') {
      this.chips.update((chips) => [this.statusFilter, ...chips]);
    } else {
      const [status, ...others] = this.chips();
      this.statusFilter = status;
      this.chips.set(others);
    }
  }

  /** Cards that the device has kept stand in for a late answer, but not for one that the user has chosen otherwise. */
  isAnsweredBy(view: StoredView): boolean {
    return !this.isChosen || wordsOf(view) === wordsOf(this.view());
  }

  /** The filters of another view. Where they choose the same, those that are there may have more to choose from. */
  takeUp({ chips, searchParams = null }: Filters): void {
    const isSame = JSON.stringify(chipsQuery(chips ?? [])) === JSON.stringify(this.chipsParams());
    if (chips && !isSame) this.setChips(chips);
    this.searchParams.set(searchParams);
  }

  showEverybody(): void {
    this.mineFollowUpBy.set(null);
    this.toolbarInfo.set(everybody);
  }

  /** Without a title the person is the user. */
  showPerson(followUpBy: StaffId | readonly StaffId[], name: string, title?: string): void {
    this.mineFollowUpBy.set(followUpBy);
    this.toolbarInfo.set({
      type: 'user',
      title: title ?? 'WORK_ORDER.ME',
      color: getAvatarColor(name),
      icon: null,
      nameAddr: getNameInitials(name),
      translate: !title,
    });
  }

  private viewKey(): ViewKey | undefined {
    const mine = this.mineFollowUpBy();
    const isOwn = mine === null || String(mine) === String(this.workOrders.staffMeInfo.staffId);
    return isOwn ? `${OrderView.list}${this.showType()}:${mine === null ? 'trade' : 'user'}` : undefined;
  }
}
