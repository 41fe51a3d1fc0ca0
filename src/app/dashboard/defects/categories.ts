import type { ReportKind } from '../../defect-report/records/defect-kind';
import type { DefectSite } from '../../defect-report/places/defect-places';
import type { TreeListNode } from '../../defect-report/tree-list/tree-list-node';

/** As the server names them. */
export type Category = 'NEAR_MISS' | 'HK_GENERAL' | 'PRC_GENERAL';

/**
 * What the statistics are about: a whole category, or one type of defect in it. Each choice is an object of its own, with
 * which the figures load anew.
 */
export interface DefectScope {
  readonly category: Category;
  readonly type?: string;
}

/** The sites of each kind of defects, none for a kind whose statistics the user may not see. */
export interface StatSites {
  readonly nearMiss?: readonly DefectSite[];
  readonly general?: readonly DefectSite[];
}

export const kindOfCategory: Readonly<Record<Category, ReportKind>> = {
  NEAR_MISS: 1,
  HK_GENERAL: 2,
  PRC_GENERAL: 3,
};

export const lookOf = (category: Category): { readonly icon: string; readonly color: string } =>
  category === 'NEAR_MISS'
    ? { icon: 'warning_amber', color: '#BA3D3E' }
    : { icon: 'category', color: '#908D89' };

const sitesOf = ({ nearMiss = [], general = [] }: StatSites, category: Category) =>
  category === 'NEAR_MISS'
    ? nearMiss
    : general.filter(({ countryEntity }) => `${countryEntity.code}_GENERAL` === category);

/** Those that the user can choose between: general ones only of regions with sites. */
export const categoriesOf = (sites: StatSites): Category[] => [
  ...(sites.nearMiss ? (['NEAR_MISS'] as const) : []),
  ...(['HK_GENERAL', 'PRC_GENERAL'] as const).filter((category) => sitesOf(sites, category).length),
];

/** The buildings that take part in this category, below their sites. */
export function buildingTree(sites: StatSites, category: Category): TreeListNode[] {
  const module = category === 'NEAR_MISS' ? 'DEFECT' : 'PATROL';
  return sitesOf(sites, category)
    .filter(({ moduleType }) => moduleType.includes(module))
    .map(({ name, buildings }) => ({
      label: name,
      value: name,
      children: buildings
        .filter(({ moduleType }) => moduleType.includes(module))
        .map(({ id, name }) => ({ label: name, value: id })),
    }))
    .filter(({ children }) => children.length);
}

const TEXTS = {
  NEAR_MISS: {
    title: 'DEFECT_REPORT.STAT_NEAR_MISS',
    all: 'DEFECT_REPORT.ALL_NEAR_MISS_DEFECTS',
    types: 'DEFECT_REPORT.NEAR_MISS_DEFECT',
  },
  HK_GENERAL: {
    title: 'DEFECT_REPORT.STAT_HK_GENERAL',
    all: 'DEFECT_REPORT.HK_GENERAL_DEFECTS',
    types: 'DEFECT_REPORT.HK_GENERAL_DEFECT',
  },
  PRC_GENERAL: {
    title: 'DEFECT_REPORT.STAT_PRC_GENERAL',
    all: 'DEFECT_REPORT.PRC_GENERAL_DEFECTS',
    types: 'DEFECT_REPORT.PRC_GENERAL_DEFECT',
  },
  GENERAL: {
    title: 'DEFECT_REPORT.STAT_GENERAL',
    all: 'DEFECT_REPORT.ALL_GENERAL_DEFECTS',
    types: 'DEFECT_REPORT.GENERAL_DEFECT',
  },
};

/** I18n keys: of a category, of all its defects, and over its types. A region is named only where there are two. */
export function textsOf(category: Category, categories: readonly Category[]): typeof TEXTS.GENERAL {
  const isOnlyGeneral = !['HK_GENERAL', 'PRC_GENERAL'].every((each) => categories.includes(each as Category));
  return TEXTS[category !== 'NEAR_MISS' && isOnlyGeneral ? 'GENERAL' : category];
}
