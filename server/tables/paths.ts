/*
 * Adds the paths that read the code tables, tags, property management tables and privacy page,
 * looking up backEnd.records anew on each request.
 */
import { type Family, listOf } from '../family.ts';

export const codeTables: Family = (api, backEnd) => {
  api.get('/param/codeDescription/all', () => backEnd.records.codeTables);
  api.get('/external/param/codeDescription/all', () => backEnd.records.codeTables);
  api.get('/external/param/codeDescription/privacyPage', () => backEnd.records.privacyPage);
  api.get('/param/tagDescription/all', () => backEnd.records.tags);

  api.get<{ Querystring: { codes?: string | string[] } }>('/param/codeDescription/code', ({ query }) => {
    const codes = listOf(query.codes);
    // Codes must match in full, and one that no entry has adds nothing.
    return backEnd.records.codeTables.filter(({ code }) => codes.includes(code));
  });

  api.get<{ Querystring: { codeKey?: string } }>('/param/pms/codeDescription/all', ({ query }) => {
    // An unknown or missing key is answered with an empty list.
    return backEnd.records.pmsTables[query.codeKey ?? ''] ?? [];
  });
};
