/*
 * Answers the searches by which a report gets its follower: people, groups and the trade that goes
 * with a type of defect. People and groups take the same way, first narrowed by site and shaped
 * for sending, then filtered by name and cut into pages by one shared function.
 */
import { type AddPaths, listOf } from '../family.ts';
import { groupAsSent } from './groups.ts';
import { defectTrades } from './trades.ts';
import { visibleDefect } from './list.ts';

const pageSize = 10;

interface SearchQuery {
  defectId?: string;
  searchText?: string;
  page?: string;
  siteIds?: string | string[];
}

/** Who can follow a report up, and in which trade. */
export const defectAssignees: AddPaths = (api, backEnd) => {
  api.get<{ Params: { id: string }; Querystring: SearchQuery }>(
    '/defect/:id(^\\d+$)/getUsersForDefectAssignment',
    ({ account, params, query }) => {
      const { accounts, colleagues, defects } = backEnd.records;
      // The report's own site decides who is offered, whatever `siteIds` the query holds.
      const { siteCode } = visibleDefect(account, defects, params.id).buildingFloor.building;
      const people = [...accounts, ...colleagues]
        .filter((person) => person.siteCodes.includes(siteCode))
        .map(({ userId, displayName, title, department, email }) => ({
          id: userId,
          displayName,
          title,
          department,
          email,
        }));
      return searched(people, ({ displayName }) => displayName, query);
    },
  );

  api.get<{ Querystring: SearchQuery }>(
    '/param/assignedGroup/getAssignedGroupForDefectAssignment',
    ({ account, query }) => {
      // The result goes unused: the groups are chosen by the sites in the query, not by the
      // report's.
      visibleDefect(account, backEnd.records.defects, query.defectId);
      const siteIds = listOf(query.siteIds);
      const groups = backEnd.records.defectGroups
        .filter(({ siteId }) => siteIds.includes(String(siteId)))
        .map((group) => groupAsSent(group, backEnd.records));
      return searched(groups, ({ name }) => name, query);
    },
  );

  api.get<{ Querystring: { defectType?: string } }>(
    '/param/defectType/getDefectTypeTradeCodeBySiteCode',
    ({ query }) => ({ tradeCode: defectTrades[query.defectType?.split('.').at(-1) ?? ''] }),
  );
};

function searched<T>(all: T[], textOf: (each: T) => string, { searchText = '', page }: SearchQuery) {
  const words = searchText.trim().toLowerCase();
  const found = all.filter((each) => textOf(each).toLowerCase().includes(words));
  // Pages count from 0, and a missing or unreadable number means the first. With 23 finds, page 2
  // starts at 20 and holds the last three; the totals below still say 23 finds on 3 pages.
  const first = (Number(page) || 0) * pageSize;
  return {
    content: found.slice(first, first + pageSize),
    totalElements: found.length,
    totalPages: Math.ceil(found.length / pageSize),
  };
}
