import { computed, inject, Service, signal } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { getAvatarColor, getNameInitials } from '../../core/pieces/avatar';
import { answerOf } from '../../core/requests/answer-of';
import { LatestRequest } from '../../core/requests/latest-request';
import { UserService } from '../../core/session/user.service';
import type { SelectOption } from '../../kit/fields/select-option';
import type { FilterOption, FilterSelection } from '../../work-order/filter-section/filter-option';
import type { ToolbarLeftInfo } from '../../work-order/toolbar/toolbar-left-info';
import { WorkOrderService } from '../../work-order/work-order.service';
import { OVERVIEW_KIND } from './overview-kind';
import type { PersonScope, Scope } from './scope';
import { ALL, tradeLook, trades } from './trades';

/** What an overview shows: whose work orders, in which buildings. Its figures load by themselves when it changes. */
@Service({ autoProvided: false })
export class OverviewState {
  private readonly kind = inject(OVERVIEW_KIND);
  private readonly translate = inject(TranslateService);
  private readonly users = inject(UserService);
  private readonly workOrders = inject(WorkOrderService);
  private readonly buildingRequest = new LatestRequest();

  readonly scope = signal<Scope>({ kind: 'all' });
  readonly buildingOptions = signal<readonly SelectOption<string | number>[]>([]);
  readonly areBuildingsLoading = this.buildingRequest.busy;
  readonly buildings = signal<readonly (string | number)[]>([]);
  /** Rises when the charts are to begin anew at the newest week, whoever is shown. */
  readonly restarts = signal(0);

  readonly filterOptions = computed((): FilterOption[] => {
    const { tradeCode } = this.workOrders.staffMeInfo;
    const ofTrade = (trade: string): FilterOption => ({
      type: 'trade',
      value: trade,
      title: this.text('SCHEDULE.BUILDER_WORK_ORDER', { desc: this.tradeText(trade) }),
      ...tradeLook(trade),
    });
    if (this.kind.start === 'all') {
      const all = { title: 'WORK_ORDER.ALL_WORK_ORDERS', ...tradeLook(ALL) };
      return [{ type: 'trade', value: ALL, ...all }, ...trades.map(ofTrade)];
    }
    const { staffIds, name } = this.me();
    const own = { title: 'WORK_ORDER.MY_WORK_ORDERS', color: '', name };
    return tradeCode ? [ofTrade(tradeCode), { type: 'user', value: staffIds, ...own }] : [];
  });

  readonly toolbarInfo = computed((): ToolbarLeftInfo => {
    const scope = this.scope();
    switch (scope.kind) {
      case 'all':
        return { type: 'trade', title: 'WORK_ORDER.ALL', translate: true, ...tradeLook(ALL) };
      case 'trade':
        return { type: 'trade', title: this.tradeText(scope.trade), ...tradeLook(scope.trade) };
      case 'person': {
        const { name, isMe } = scope;
        const avatar = { color: getAvatarColor(name), nameAddr: getNameInitials(name) };
        return { type: 'user', title: isMe ? 'WORK_ORDER.ME' : name, translate: isMe, ...avatar };
      }
    }
  });

  /** Everything as on the first entry. Answers with the place of what is shown among the filter's options. */
  enter(): number {
    const { tradeCode } = this.workOrders.staffMeInfo;
    const { start } = this.kind;
    this.buildings.set([]);
    if (start === 'all') this.scope.set({ kind: 'all' });
    else if (start === 'trade' && tradeCode) this.scope.set({ kind: 'trade', trade: tradeCode });
    else this.scope.set(this.me());
    this.buildingOptions.set([]);
    // Their sheet asks again.
    this.loadBuildings().catch((error: unknown) => console.info('No buildings yet', error));
    return this.markedOption();
  }

  choose({ type, value, staffId, name = '' }: FilterSelection): void {
    if (type === 'trade') {
      this.scope.set(value === ALL ? { kind: 'all' } : { kind: 'trade', trade: String(value) });
      return;
    }
    const staffIds = staffId === undefined ? [] : [staffId];
    const person: PersonScope = value ? this.me() : { kind: 'person', staffIds, name, isMe: false };
    const shown = this.scope();
    // Who came from a team can go back to it from other people, too.
    this.scope.set({ ...person, team: shown.kind === 'person' ? shown.team : undefined });
  }

  /** From a person back to the team. Answers as `enter` does. */
  goBack(): number {
    const scope = this.scope();
    if (scope.kind === 'person' && scope.team) this.scope.set(scope.team);
    return this.markedOption();
  }

  /** Asked for again while there are none. Rejects with the `ApiError`. */
  async loadBuildings(): Promise<void> {
    if (this.buildingOptions().length) return;
    const buildings = await answerOf(this.buildingRequest.ask(this.workOrders.getChipBuild()));
    this.buildingOptions.set((buildings ?? []).map(({ buildingID: key, name: label }) => ({ key, label })));
  }

  tradeText(trade: string): string {
    return this.workOrders.getTradeTypeDesc(trade, this.translate.currentLang()) ?? '';
  }

  private text(key: string, params: object): string {
    // For the language that it is read in
    this.translate.currentLang();
    return this.translate.instant(key, params);
  }

  private me(): PersonScope {
    const { staffId: staffIds } = this.workOrders.staffMeInfo;
    return { kind: 'person', staffIds, name: this.users.currentUserInfo.displayName, isMe: true };
  }

  private markedOption(): number {
    const scope = this.scope();
    const value = scope.kind === 'trade' ? scope.trade : ALL;
    const index = this.filterOptions().findIndex((option) =>
      scope.kind === 'person' ? option.type === 'user' : option.value === value,
    );
    return Math.max(0, index);
  }
}
