import { computed, inject, linkedSignal, Service } from '@angular/core';
import { forkJoin, type Observable, of } from 'rxjs';
import { Figure } from '../../core/figure/figure';
import { UserService } from '../../core/session/user.service';
import { typeTables } from '../../defect-report/records/defect-kind';
import type { DefectSite } from '../../defect-report/places/defect-places';
import { DefectReportService } from '../../defect-report/defect-report.service';
import { type CodeOption, DefectTables } from '../../defect-report/records/defect-tables';
import { handleDefectTypeIcon } from '../../defect-report/records/defect-type-icon';
import type { DefectToolbarInfo } from '../../defect-report/toolbar/defect-toolbar.component';
import type { TreeListNode } from '../../defect-report/tree-list/tree-list-node';
import {
  buildingTree,
  categoriesOf,
  type Category,
  type DefectScope,
  kindOfCategory,
  lookOf,
  type StatSites,
  textsOf,
} from './categories';

export const COUNTS_NEAR_MISSES = 'OVK_OP:rDefectOverview';
export const COUNTS_GENERAL_DEFECTS = 'OVK_OP:rGeneralDefectOverview';

/** Which defects the statistics count, as requests name them. */
export interface DefectSelection {
  readonly defectTypes: readonly string[];
  readonly buildingIds: readonly (string | number)[];
}

/** What the statistics show: which defects, in which buildings. Their figures load by themselves when it changes. */
@Service({ autoProvided: false })
export class DefectStatisticsState {
  private readonly requests = inject(DefectReportService);
  private readonly tables = inject(DefectTables);
  private readonly user = inject(UserService);

  readonly sites = new Figure<StatSites>();
  readonly categories = computed(() => categoriesOf(this.sites.value() ?? {}));
  /** None until it is known what there is to choose from. */
  readonly scope = linkedSignal<StatSites | undefined, DefectScope | undefined>({
    source: this.sites.value,
    computation: (sites) => sites && { category: categoriesOf(sites)[0] ?? 'HK_GENERAL' },
  });
  /** All when none is chosen, and so again with each other choice of defects. */
  readonly buildings = linkedSignal<unknown, readonly TreeListNode[]>({
    source: this.scope,
    computation: () => [],
  });
  readonly buildingOptions = computed(() => {
    const [sites, scope] = [this.sites.value(), this.scope()];
    return sites && scope ? buildingTree(sites, scope.category) : [];
  });

  private readonly defectTypes = computed(
    () => {
      const scope = this.scope();
      if (!scope) return [];
      return scope.type ? [scope.type] : this.typesOf(scope.category).map(({ value }) => value);
    },
    // Another language has other titles, not other types.
    { equal: (one, other) => one.join() === other.join() },
  );

  /** None without types: asked without them the server counts all. */
  readonly selection = computed((): DefectSelection | undefined => {
    this.scope();
    const defectTypes = this.defectTypes();
    const buildingIds = this.buildings().map(({ value }) => value);
    return defectTypes.length ? { defectTypes, buildingIds } : undefined;
  });

  readonly toolbarInfo = computed((): DefectToolbarInfo | undefined => {
    const scope = this.scope();
    if (!scope) return undefined;
    const { category, type } = scope;
    const look = lookOf(category);
    if (!type) return { ...look, title: textsOf(category, this.categories()).title, translate: true };
    return { ...look, title: this.typeText(type), icon: handleDefectTypeIcon(type) };
  });

  /** Begins anew: general sites first, then those of near misses, each as far as the user may see their figures. */
  load(): void {
    const sitesFor = (right: string, moduleType: string): Observable<readonly DefectSite[] | undefined> =>
      this.user.permissions.includes(right)
        ? this.requests.getAllSite('defect', { action: 'OVERVIEW', moduleType })
        : of(undefined);
    this.sites.load(
      forkJoin({
        general: sitesFor(COUNTS_GENERAL_DEFECTS, 'PATROL'),
        nearMiss: sitesFor(COUNTS_NEAR_MISSES, 'DEFECT'),
      }),
    );
  }

  typesOf(category: Category): CodeOption[] {
    return this.tables.handleUrgentList(typeTables[kindOfCategory[category]]);
  }

  typeText(type: string): string {
    return this.tables.getUrgentTypeValue(true, type) || this.tables.getUrgentTypeValue(false, type);
  }
}
