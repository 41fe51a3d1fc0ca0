import { type Family, listOf } from '../family.ts';
import type { Account } from '../users/accounts.ts';
import type { Defect } from './defects.ts';
import { makeDefects } from './make-defects.ts';

const pageSize = 10;

type ListQuery = Partial<
  Record<'urgent' | 'reportedByMe' | 'assignedToMe' | 'isPatrol' | 'searchText' | 'lastRecordDate', string> &
    Record<'defectTypes' | 'status' | 'excludedIds' | 'patrolIds', string | string[]>
>;

export const defects: Family<{ defects: Defect[] }> = {
  records: (clock, company) => ({ defects: makeDefects(clock, company) }),

  paths(api, backEnd) {
    // The next page begins at the report time of the last card, that moment included: its cards come as excluded ids.
    api.get<{ Querystring: ListQuery }>('/defect/defectListForApp', ({ account, query }) => {
      const found = visibleTo(account, backEnd.records.defects).filter(filterOf(query, account));
      const last = Date.parse(query.lastRecordDate ?? '') || Infinity;
      const excluded = listOf(query.excludedIds);
      const following = found
        .filter(({ id, reportTime }) => Date.parse(reportTime) <= last && !excluded.includes(String(id)))
        .toSorted((a, b) => Date.parse(b.reportTime) - Date.parse(a.reportTime) || b.id - a.id);
      return {
        countForUrgentDefect: found.filter(({ urgent }) => urgent).length,
        defectListViews: {
          content: following.slice(0, pageSize).map(asCard),
          totalElements: found.length,
          totalPages: Math.ceil(found.length / pageSize),
        },
      };
    });
  },
};

/** The reports at the user's sites, of the kinds that the user may read. */
export function visibleTo({ siteCodes, operationCodeList }: Account, defects: Defect[]): Defect[] {
  return defects.filter(
    ({ buildingFloor, urgent }) =>
      siteCodes.includes(buildingFloor.building.siteCode) &&
      operationCodeList.includes(urgent ? 'OVK_OP:rDefectList' : 'OVK_OP:rGeneralDefectList'),
  );
}

function filterOf(query: ListQuery, account: Account): (defect: Defect) => boolean {
  const [types, statuses, patrolIds] = [query.defectTypes, query.status, query.patrolIds].map(listOf);
  const words = (query.searchText ?? '').trim().toLowerCase();

  return (defect) =>
    (!types.length || types.includes(defect.defectType)) &&
    (!statuses.length || statuses.includes(defect.status)) &&
    (!patrolIds.length || patrolIds.includes(String(defect.patrolId))) &&
    (!query.urgent || String(defect.urgent) === query.urgent) &&
    (query.reportedByMe !== 'true' || defect.staffNo === account.staffNo) &&
    (query.assignedToMe !== 'true' || defect.followUpBy === account.userId) &&
    (query.isPatrol !== 'true' || defect.patrolId !== undefined) &&
    searchedText(defect).includes(words);
}

function searchedText({ buildingFloor, defectNo, defectDesc, locationDesc, staffName }: Defect): string {
  const number = buildingFloor.building.siteCode + defectNo;
  return [number, defectDesc, locationDesc, staffName].join('\n').toLowerCase();
}

/** What a list shows of a report. */
export function asCard({ defectAttachments, defectLogs: _logs, ...card }: Defect) {
  return { ...card, s3ThumbnailId: defectAttachments[0]?.attachment.s3ThumbnailId };
}
