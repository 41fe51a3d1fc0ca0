import type { Family } from '../family.ts';
import { makeQrCodes, makeTags, type QrCode, type Tag } from './codes.ts';
import { makeHolidays, type PublicHoliday } from './holidays.ts';
import { masterData } from './master-data.ts';
import type { Patrol } from './patrols.ts';
import { makeRoutes, type Route } from './routes.ts';
import { patrolUploads } from './uploads.ts';

interface PatrolFamily {
  routes: Route[];
  nfcTags: Tag[];
  qrCodes: QrCode[];
  publicHolidays: PublicHoliday[];
  /** Oldest first. */
  patrols: Patrol[];
}

export const patrols: Family<PatrolFamily> = {
  records: (clock, company) => ({
    routes: makeRoutes(company),
    nfcTags: makeTags(clock, company),
    qrCodes: makeQrCodes(company),
    publicHolidays: makeHolidays(clock),
    patrols: [],
  }),

  paths(api, backEnd) {
    for (const addPaths of [masterData, patrolUploads]) addPaths(api, backEnd);
  },
};
