/*
 * Answers two lists of unfinished defects, both drawn from newestFirst, which sorts what the
 * account may see by report time. The home page route splits them by urgency and sends a count and
 * up to three rows for each half. The other route narrows them by site, status, urgency and age
 * and sends cards.
 */
import { type AddPaths, needs } from '../family.ts';
import type { Account } from '../users/accounts.ts';
import type { Defect } from './defects.ts';
import { asCard, visibleTo } from './list.ts';

type OutstandingQuery = Partial<Record<'siteCode' | 'unit' | 'value' | 'urgent', string>>;

const hour = 3_600_000;
const units: Record<string, number> = { HOUR: hour, DAY: 24 * hour, WEEK: 7 * 24 * hour };

/** Reports that somebody still has to see to. */
export const openDefects: AddPaths = (api, backEnd) => {
  const newestFirst = (account: Account) =>
    visibleTo(account, backEnd.records.defects).toSorted(
      (a, b) => Date.parse(b.reportTime) - Date.parse(a.reportTime),
    );

  // The list that the home page opens begins with these.
  api.get('/defect/homepage', needs('OVK_OP:rDefectList', 'OVK_OP:rGeneralDefectList'), ({ account }) => {
    const open = newestFirst(account).filter(({ status }) => ['N', 'I', 'CP'].includes(status));
    // The order true, false must match the names on the left. Filtering keeps the sorting, so the
    // slices below take the newest three.
    const [nearMisses, general] = [true, false].map((kind) => open.filter(({ urgent }) => urgent === kind));
    return {
      pendingCount: nearMisses.length,
      defectList: nearMisses.slice(0, 3).map(asRow),
      pendingCountForGeneral: general.length,
      defectListForGeneral: general.slice(0, 3).map(asRow),
    };
  });

  api.get<{ Querystring: OutstandingQuery }>('/defect/getOutstandingDefects', ({ account, query }) => {
    // Reports must be at least this old: value 2 with unit HOUR gives now minus 7,200,000 ms. An
    // unknown or absent unit counts as days.
    const latest = backEnd.clock.now() - Number(query.value) * (units[query.unit ?? ''] ?? units.DAY);
    return newestFirst(account)
      .filter(
        ({ buildingFloor, status, urgent, reportTime }) =>
          buildingFloor.building.siteCode === query.siteCode &&
          ['N', 'I'].includes(status) &&
          String(urgent) === query.urgent &&
          Date.parse(reportTime) <= latest,
      )
      .map(asCard);
  });
};

const asRow = ({ id, defectType, buildingFloor, reportTime }: Defect) => ({
  defectId: id,
  defectType,
  siteCode: buildingFloor.building.siteCode,
  reportTime,
});
