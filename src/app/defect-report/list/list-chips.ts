import type { DefectChip } from '../chips/defect-chip';
import { type ReportKind, typeTables } from '../records/defect-kind';
import type { DefectTables } from '../records/defect-tables';
import type { TreeListNode } from '../tree-list/tree-list-node';

/** The kinds of reports between which the tabs choose. */
export type TabType = 'all' | 'near_miss' | 'general';

const DEFAULT_STATUSES = ['N', 'I', 'CP'];

const colors: Readonly<Record<ReportKind, string>> = { 1: '#a75645', 2: '#968c75', 3: '#968c75' };

/** The types of defects that a tab can be filtered by: general ones only of the regions of the user's sites. */
export function typeGroups(
  tables: DefectTables,
  tab: TabType,
  regions: readonly ('HK' | 'PRC')[],
): TreeListNode[] {
  const group = (kind: ReportKind, label: string): TreeListNode => ({
    label,
    value: label,
    children: tables
      .handleUrgentList(typeTables[kind])
      .map(({ title, value, icon }) => ({ label: title, value, icon, iconColor: colors[kind] })),
  });
  const ofOneRegion = regions.length === 1 && 'DEFECT_REPORT.ALL_GENERAL';
  const nearMisses = group(1, 'DEFECT_REPORT.ALL_NEAR_MISS');
  const general = [
    ...(regions.includes('HK') ? [group(2, ofOneRegion || 'DEFECT_REPORT.ALL_HK_GENERAL')] : []),
    ...(regions.includes('PRC') ? [group(3, ofOneRegion || 'DEFECT_REPORT.ALL_PRC_GENERAL')] : []),
  ];
  if (tab === 'all') return [nearMisses, ...general];
  return tab === 'near_miss' ? [nearMisses] : general;
}

export function listChips(tables: DefectTables, types: readonly TreeListNode[]): DefectChip[] {
  const language = tables.language();
  const statuses = tables
    .defectStatusList()
    .map((entry) => ({ key: entry.value, label: entry[language] ?? '' }));
  return [
    {
      type: 'mulitSelect',
      key: 'status',
      label: 'COMMON.STATUS',
      options: statuses,
      defaults: DEFAULT_STATUSES,
    },
    { type: 'treeSelect', key: 'defectTypes', label: 'DEFECT_REPORT.DEFECT_TYPE1', options: types },
    { type: 'simpleClick', key: 'assignedToMe', label: 'DEFECT_REPORT.ASSIGNED_TO_ME' },
    { type: 'simpleClick', key: 'isPatrol', label: 'DEFECT_REPORT.FROM_PATROL' },
    { type: 'simpleClick', key: 'reportedByMe', label: 'DEFECT_REPORT.REPORTED_BY_ME' },
  ];
}
