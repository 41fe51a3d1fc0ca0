/*
 * Answers the app's list of reports and holds the rules of visibility on which other files build.
 * A request passes through `visibleTo`, which keeps to the user's sites and rights, then through
 * the filter made of the query, and last through the paging. `visibleDefect` applies the same
 * visibility to a single id.
 */
import { refusals } from '../api-error.ts';
import { type AddPaths, listOf } from '../family.ts';
import type { Account } from '../users/accounts.ts';
import type { Defect } from './defects.ts';

const pageSize = 10;

/**
 * All values arrive as text, so yes and no are the words 'true' and 'false'.
 */
type ListQuery = Partial<
  Record<'urgent' | 'reportedByMe' | 'assignedToMe' | 'isPatrol' | 'searchText' | 'lastRecordDate', string> &
    Record<'defectTypes' | 'status' | 'excludedIds' | 'patrolIds', string | string[]>
>;

export const defectList: AddPaths = (api, backEnd) => {
  // The next page begins at the report time of the last card, that moment included: its cards come as excluded ids.
  api.get<{ Querystring: ListQuery }>('/defect/defectListForApp', ({ account, query }) => {
    const { defects, defectGroups } = backEnd.records;
    const myGroups = defectGroups.filter(({ userIds }) => userIds.includes(account.userId));
    const groupIds = myGroups.map(({ id }) => id);
    const found = visibleTo(account, defects).filter(filterOf(query, account, groupIds));
    // Without a date, or with one that cannot be read, `Date.parse` gives NaN and the limit
    // becomes Infinity: that is the first page.
    const last = Date.parse(query.lastRecordDate ?? '') || Infinity;
    const excluded = listOf(query.excludedIds);
    // `<=` keeps reports of the very moment at which the last page ended, and the excluded ids
    // take out those already shown. With `<`, a report of the same moment that did not fit on that
    // page would be lost. Equal times are ordered by id, newest first, so that pages stay steady.
    const following = found
      .filter(({ id, reportTime }) => Date.parse(reportTime) <= last && !excluded.includes(String(id)))
      .toSorted((a, b) => Date.parse(b.reportTime) - Date.parse(a.reportTime) || b.id - a.id);
    // The counts are taken from `found`, not from what is left to show, so they do not shrink from
    // page to page: 23 reports are 3 pages on each of them.
    return {
      countForUrgentDefect: found.filter(({ urgent }) => urgent).length,
      defectListViews: {
        content: following.slice(0, pageSize).map(asCard),
        totalElements: found.length,
        totalPages: Math.ceil(found.length / pageSize),
      },
    };
  });
};

/** The reports at the user's sites, of the kinds that the user may read: in the list, unless other rights count. */
export function visibleTo(
  { siteCodes, operationCodeList }: Account,
  defects: Defect[],
  rights = { nearMisses: 'OVK_OP:rDefectList', general: 'OVK_OP:rGeneralDefectList' },
): Defect[] {
  return defects.filter(
    ({ buildingFloor, urgent }) =>
      siteCodes.includes(buildingFloor.building.siteCode) &&
      operationCodeList.includes(urgent ? rights.nearMisses : rights.general),
  );
}

/** A report of another site is as unknown as one that never was. */
export function visibleDefect(account: Account, defects: Defect[], id: unknown): Defect {
  // An id from a path is text, "1" for 1. What is no number becomes NaN, which equals no id, and
  // is refused as unknown.
  const defect = visibleTo(account, defects).find((each) => each.id === Number(id));
  if (!defect) throw refusals.notAvailable();
  return defect;
}

function filterOf(query: ListQuery, account: Account, groupIds: number[]): (defect: Defect) => boolean {
  const [types, statuses, patrolIds] = [query.defectTypes, query.status, query.patrolIds].map(listOf);
  const words = (query.searchText ?? '').trim().toLowerCase();

  // A filter that is not given lets everything pass, and an empty search text is found in any
  // text. `urgent` works both ways, 'false' leaving the general defects; the other flags act on
  // 'true' alone.
  return (defect) =>
    (!types.length || types.includes(defect.defectType)) &&
    (!statuses.length || statuses.includes(defect.status)) &&
    (!patrolIds.length || patrolIds.includes(String(defect.patrolId))) &&
    (!query.urgent || String(defect.urgent) === query.urgent) &&
    (query.reportedByMe !== 'true' || defect.staffNo === account.staffNo) &&
    (query.assignedToMe !== 'true' ||
      defect.followUpBy === account.userId ||
      groupIds.includes(defect.assignedGroupId ?? 0)) &&
    (query.isPatrol !== 'true' || defect.patrolId !== undefined) &&
    searchedText(defect).includes(words);
}

function searchedText({ buildingFloor, defectNo, defectDesc, locationDesc, staffName }: Defect): string {
  // Site code and number are joined as the app shows them, so "hvc270001" finds report 270001 of
  // HVC.
  const number = buildingFloor.building.siteCode + defectNo;
  return [number, defectDesc, locationDesc, staffName].join('\n').toLowerCase();
}

/** What a list shows of a report. */
export function asCard({ defectAttachments, defectLogs: _logs, ...card }: Defect) {
  // The logs are named just to leave them out of the card. A report without photos has no
  // thumbnail.
  return { ...card, s3ThumbnailId: defectAttachments[0]?.attachment.s3ThumbnailId };
}
