/*
 * Makes the code tables, tags, property management tables and privacy page as records, and adds
 * the paths that serve them. The paths read backEnd.records on each request, so the records must
 * be in place by then. They only read.
 */
import { type Family, listOf } from '../family.ts';
import { type CodeDescription, makeCodeTables, makeTags, type TagDescription } from './code-tables.ts';
import { makePmsTables, type PmsDescription } from './pms-tables.ts';
import { makePrivacyPage } from './privacy-page.ts';

interface TableRecords {
  codeTables: CodeDescription[];
  tags: TagDescription[];
  /**
   * Keyed by table name, such as TradeType, which is what codeKey asks for.
   */
  pmsTables: Record<string, PmsDescription[]>;
  privacyPage: CodeDescription[];
}

export const tables: Family<TableRecords> = {
  records: () => ({
    codeTables: makeCodeTables(),
    tags: makeTags(),
    pmsTables: makePmsTables(),
    privacyPage: makePrivacyPage(),
  }),

  paths(api, backEnd) {
    api.get('/param/codeDescription/all', () => backEnd.records.codeTables);
    api.get('/external/param/codeDescription/all', () => backEnd.records.codeTables);
    api.get('/external/param/codeDescription/privacyPage', () => backEnd.records.privacyPage);
    api.get('/param/tagDescription/all', () => backEnd.records.tags);

    api.get<{ Querystring: { codes?: string | string[] } }>('/param/codeDescription/code', ({ query }) => {
      const codes = listOf(query.codes);
      // Entries come in the tables' own order, not in that of the request; an unknown code adds
      // nothing.
      return backEnd.records.codeTables.filter(({ code }) => codes.includes(code));
    });

    api.get<{ Querystring: { codeKey?: string } }>('/param/pms/codeDescription/all', ({ query }) => {
      // A missing or unknown key gets an empty list, not an error.
      return backEnd.records.pmsTables[query.codeKey ?? ''] ?? [];
    });
  },
};
