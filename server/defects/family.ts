/*
 * Joins what belongs to reports into one family: the records they start with, and the functions
 * that add their paths. These all get the same `backEnd`, so a change made through one path shows
 * in the others.
 */
import type { Family } from '../family.ts';
import { defectAssignees } from './assignees.ts';
import { defectChanges } from './changes.ts';
import type { Defect } from './defects.ts';
import { type DefectGroup, makeDefectGroups } from './groups.ts';
import { defectList } from './list.ts';
import { makeDefects } from './make-defects.ts';
import { defectNotes } from './notes.ts';
import { openDefects } from './open-defects.ts';
import { defectRead } from './read.ts';
import { defectReport } from './report.ts';
import { defectStatistics } from './statistics.ts';

export const defects: Family<{ defects: Defect[]; defectGroups: DefectGroup[] }> = {
  // Reports may already name a group. The ids agree because `makeDefects` works out its groups
  // from the same company.
  records: (clock, company) => ({
    defects: makeDefects(clock, company),
    defectGroups: makeDefectGroups(company),
  }),

  paths(api, backEnd) {
    for (const addPaths of [
      defectList,
      defectRead,
      defectAssignees,
      defectChanges,
      defectNotes,
      openDefects,
      defectReport,
      defectStatistics,
    ]) {
      addPaths(api, backEnd);
    }
  },
};
