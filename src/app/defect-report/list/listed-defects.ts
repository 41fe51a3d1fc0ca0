import { computed, inject, Service, signal } from '@angular/core';
import type { ParamMap } from '@angular/router';
import { CustomDialogService } from '../../core/dialog/custom-dialog.service';
import { answerOf } from '../../core/requests/answer-of';
import type { Query } from '../../core/requests/api';
import type { ApiError } from '../../core/requests/api-error';
import type { Gesture } from '../../core/requests/paged-list';
import { UserService } from '../../core/session/user.service';
import { type ChipValues, defaultsOf } from '../chips/defect-chip';
import { DefectReportService } from '../defect-report.service';
import { DefectSites } from '../places/defect-sites';
import { DefectTables } from '../records/defect-tables';
import { leavesOf } from '../tree-list/tree-list-node';
import { DefectPages } from './defect-pages';
import { listChips, type TabType, typeGroups } from './list-chips';

interface Tab {
  readonly key: TabType;
  /** I18n key. */
  readonly label: string;
}

const ALL: Tab = { key: 'all', label: 'FILTER.ALL' };
const NEAR_MISSES: Tab = { key: 'near_miss', label: 'DEFECT_REPORT.STAT_NEAR_MISS' };
const GENERAL: Tab = { key: 'general', label: 'DEFECT_REPORT.STAT_GENERAL' };

export const LISTS_NEAR_MISSES = 'OVK_OP:rDefectList';
export const LISTS_GENERAL_DEFECTS = 'OVK_OP:rGeneralDefectList';

/** The reports of the list page, and what the list is asked for: its tab, its filters and its search. */
@Service({ autoProvided: false })
export class ListedDefects {
  private readonly dialogs = inject(CustomDialogService);
  private readonly requests = inject(DefectReportService);
  private readonly sites = inject(DefectSites);
  private readonly tables = inject(DefectTables);
  private readonly user = inject(UserService);

  private readonly list = new DefectPages(this.requests);
  /** Where the user's general defects are: each region has types of its own. */
  private readonly regions = signal<readonly ('HK' | 'PRC')[]>([]);
  private readonly tab = signal<TabType>('all');
  private readonly searchText = signal('');
  private readonly isEntering = signal(true);
  private visits = 0;
  private hasFiltered = false;

  readonly cards = this.list.rows;
  readonly isGrowing = this.list.isGrowing;
  readonly isCutShort = this.list.isCutShort;
  readonly isLoading = computed(() => this.isEntering() || this.list.isLoading());
  readonly failure = this.list.failure;
  /** The user has searched, and not ended the search. */
  readonly isResultsMatch = signal(false);

  readonly tabs = signal<readonly Tab[]>([ALL]);
  readonly selectedTab = computed(() => this.tabs().findIndex(({ key }) => key === this.tab()));
  readonly chips = computed(() =>
    listChips(this.tables, typeGroups(this.tables, this.tab(), this.regions())),
  );
  readonly chipValues = signal<ChipValues>(defaultsOf(this.chips()));

  /** As the user finds it on arrival: nothing is left of the visit before. */
  async start(address: ParamMap): Promise<void> {
    const visit = ++this.visits;
    this.isEntering.set(true);
    this.list.clear();
    this.chooseTabs(Number(address.get('tabIndex')));
    this.searchText.set('');
    this.isResultsMatch.set(false);
    this.hasFiltered = false;
    this.chipValues.set(defaultsOf(this.chips()));
    // The details tell by them where a reporter belongs.
    if (!this.sites.mo().length) this.sites.initAllSite().catch(() => undefined);

    const regions = this.loadRegions();
    const type = address.get('defectType');
    if (type) {
      // Only now is it known which types there are to choose from.
      await regions;
      if (visit !== this.visits) return;
      this.chooseType(type);
    }
    this.isEntering.set(false);
    this.load();
  }

  load(): void {
    void this.list.show(this.query());
  }

  /** A card is out of date: the list can be read until the new one comes. When it doesn't, it isn't taken for new. */
  renew(): void {
    this.list.load(this.query()).catch(() => this.load());
  }

  async refresh(gesture: Gesture): Promise<void> {
    await this.list
      .load(this.query(), gesture)
      .catch((failure: ApiError) => this.dialogs.showFailure(failure));
  }

  /** The other cards stay, with their place. */
  remove(ids: ReadonlySet<number>): void {
    if (ids.size) this.list.update((cards) => cards.filter(({ id }) => !ids.has(id)));
  }

  more(): void {
    void this.list.more();
  }

  showTab(index: number): void {
    this.tab.set(this.tabs()[index].key);
    this.chipValues.update((values) => ({ ...values, defectTypes: [] }));
    this.load();
  }

  filter(values: ChipValues): void {
    this.hasFiltered = true;
    this.chipValues.set(values);
    this.load();
  }

  search(text: string): void {
    this.searchText.set(text);
    this.isResultsMatch.set(true);
    this.load();
  }

  endSearch(): void {
    this.searchText.set('');
    this.isResultsMatch.set(false);
    this.load();
  }

  private chooseTabs(index: number): void {
    const rights = this.user.permissions;
    const kinds = [
      ...(rights.includes(LISTS_NEAR_MISSES) ? [NEAR_MISSES] : []),
      ...(rights.includes(LISTS_GENERAL_DEFECTS) ? [GENERAL] : []),
    ];
    const tabs = kinds.length > 1 ? [ALL, ...kinds] : kinds;
    this.tabs.set(tabs);
    this.tab.set((tabs[index] ?? tabs[0]).key);
  }

  private chooseType(type: string): void {
    const types = this.chips().flatMap((chip) =>
      chip.type === 'treeSelect' ? chip.options.flatMap(leavesOf) : [],
    );
    if (!types.some(({ value }) => value === type)) return;
    this.chipValues.update((values) => ({ ...values, defectTypes: [type] }));
  }

  /** Without an answer the general types can't be filtered by; the list is there all the same. */
  private async loadRegions(): Promise<void> {
    if (!this.user.permissions.includes(LISTS_GENERAL_DEFECTS)) return this.regions.set([]);
    const request = this.requests.getAllSite('defect', { action: 'LIST', moduleType: 'PATROL' });
    const sites = await answerOf(request, []).catch(() => []);
    const codes = sites.map(({ countryEntity }) => countryEntity.code);
    this.regions.set((['HK', 'PRC'] as const).filter((region) => codes.includes(region)));
  }

  private query(): Query {
    return {
      order: 'desc',
      sortBy: 'reportTime',
      searchText: this.searchText(),
      urgent: this.tab() === 'all' ? undefined : this.tab() === 'near_miss',
      ...this.chipValues(),
      // The server hears of patrols only from who has touched the filters.
      ...(!this.hasFiltered && { isPatrol: undefined }),
    };
  }
}
