/*
 * Makes the patrol records that the back end starts with, and adds the patrol paths to its api.
 * Records come from the clock and the company alone; the paths then read and change them through
 * the shared back end.
 */
import type { Family } from '../family.ts';
import { makeQrCodes, makeTags, type QrCode, type Tag } from './codes.ts';
import { makeHolidays, type PublicHoliday } from './holidays.ts';
import { masterData } from './master-data.ts';
import { makePatrols } from './past-patrols.ts';
import type { Patrol } from './patrols.ts';
import { makeRoutes, type Route } from './routes.ts';
import { tagTools } from './tag-tools.ts';
import { patrolUploads } from './uploads.ts';
import { walkedPatrols } from './walked-patrols.ts';

interface PatrolFamily {
  routes: Route[];
  nfcTags: Tag[];
  qrCodes: QrCode[];
  publicHolidays: PublicHoliday[];
  /** Oldest first. */
  patrols: Patrol[];
}

export const patrols: Family<PatrolFamily> = {
  // makePatrols builds routes, tags and codes of its own. Their ids match the ones here because
  // both come from the same company in the same order.
  records: (clock, company) => ({
    routes: makeRoutes(company),
    nfcTags: makeTags(clock, company),
    qrCodes: makeQrCodes(company),
    publicHolidays: makeHolidays(clock),
    patrols: makePatrols(clock, company),
  }),

  paths(api, backEnd) {
    for (const addPaths of [masterData, patrolUploads, tagTools, walkedPatrols]) addPaths(api, backEnd);
  },
};
