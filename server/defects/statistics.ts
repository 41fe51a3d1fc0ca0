/*
 * Turns defects into counts and averages. The routes share asked, which narrows the visible
 * defects by type and building; reported narrows these further to the ones reported within the
 * period. The dashboard leaves the period aside and counts by present status, while the overview
 * also measures closures and cancellations by their own times.
 */
import { dateCounts, isWithin, type PeriodQuery } from '../date-counts.ts';
import { type AddPaths, listOf, needs } from '../family.ts';
import type { Account } from '../users/accounts.ts';
import type { Defect } from './defects.ts';
import { visibleTo } from './list.ts';

type StatQuery = PeriodQuery & Partial<Record<'defectTypes' | 'buildingIds', string | string[]>>;

/**
 * Used twice: needs guards the routes with the pair, and visibleTo receives it when the defects
 * are picked.
 */
const rights = { nearMisses: 'OVK_OP:rDefectOverview', general: 'OVK_OP:rGeneralDefectOverview' };

/** Defect reports in figures, for those who manage the buildings. */
export const defectStatistics: AddPaths = (api, backEnd) => {
  const mayRead = needs(rights.nearMisses, rights.general);
  const asked = (account: Account, query: StatQuery) => {
    // An empty list leaves its criterion open. Building ids arrive as text, hence the String in
    // the comparison below.
    const [types, buildings] = [query.defectTypes, query.buildingIds].map(listOf);
    return visibleTo(account, backEnd.records.defects, rights).filter(
      ({ defectType, buildingFloor }) =>
        (!types.length || types.includes(defectType)) &&
        (!buildings.length || buildings.includes(String(buildingFloor.buildingId))),
    );
  };
  const reported = (account: Account, query: StatQuery) =>
    asked(account, query).filter(({ reportTime }) => isWithin(query, reportTime));

  api.get<{ Querystring: StatQuery }>('/defect/dashboard', mayRead, ({ account, query }) => {
    // The statuses go out in the fixed order N, I, CP, and one without defects is left out.
    const byStatus = Map.groupBy(asked(account, query), ({ status }) => status);
    return {
      ongoingDefectStatusCountList: (['N', 'I', 'CP'] as const)
        .map((status) => ({ status, count: byStatus.get(status)?.length ?? 0 }))
        .filter(({ count }) => count),
    };
  });

  api.get<{ Querystring: StatQuery }>('/defect/defectDateCount', mayRead, ({ account, query }) =>
    [...Map.groupBy(reported(account, query), categoryOf)].map(([defectType, defects]) => ({
      defectType,
      defectDateCounts: dateCounts(
        query,
        defects.map(({ reportTime }) => reportTime),
      ),
    })),
  );

  api.get<{ Querystring: StatQuery }>('/defect/overView', mayRead, ({ account, query }) => {
    const defects = asked(account, query);
    // Goes by the closing time, so a report from before the period counts if it was closed within
    // it.
    const closed = defects.filter(({ closedTime }) => isWithin(query, closedTime));
    return {
      reportedDefectCount: reported(account, query).length,
      cancelledDefectCount: defects.filter(({ cancelledTime }) => isWithin(query, cancelledTime)).length,
      closedDefectCount: closed.length,
      avgResponseTime: averageMinutes(reported(account, query), approvedTime),
      avgCloseTime: averageMinutes(closed, ({ closedTime }) => closedTime),
    };
  });

  api.get<{ Querystring: StatQuery }>('/defect/defectTypeCount', mayRead, ({ account, query }) =>
    [...Map.groupBy(reported(account, query), ({ defectType }) => defectType)]
      .map(([defectType, { length: count }]) => ({ defectType, count }))
      .sort((a, b) => b.count - a.count),
  );
};

/**
 * HK_GENERAL is what remains after both prefixes: 'DEFECT_TYPE_SAFETY.LS' gives NEAR_MISS, and a
 * type that starts with 'DEFECT_TYPE_NON_SAFETY.PRC' gives PRC_GENERAL.
 */
function categoryOf({ defectType }: Defect): string {
  if (defectType.startsWith('DEFECT_TYPE_SAFETY')) return 'NEAR_MISS';
  return defectType.startsWith('DEFECT_TYPE_NON_SAFETY.PRC') ? 'PRC_GENERAL' : 'HK_GENERAL';
}

const approvedTime = ({ defectLogs }: Defect) =>
  defectLogs.find(({ actionType }) => actionType === 'APPROVED')?.logDateTime;

/** From the report on; 0 when none has come so far. */
function averageMinutes(defects: Defect[], endOf: (defect: Defect) => string | undefined): number {
  // A defect without an end yields no element, so it weighs on neither the sum nor the divisor.
  const minutes = defects.flatMap((defect) => {
    const end = endOf(defect);
    return end ? [(Date.parse(end) - Date.parse(defect.reportTime)) / 60_000] : [];
  });
  // Ends after 30 and 90 minutes average 60. The 1 keeps an empty list from dividing 0 by 0.
  return minutes.reduce((sum, each) => sum + each, 0) / (minutes.length || 1);
}
