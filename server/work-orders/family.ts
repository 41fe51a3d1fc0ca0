/*
 * Joins the parts of work orders into one family: the first records are made from a clock and a
 * company, and each function in the list then adds its paths to the same api, with the same back
 * end to read from.
 */
import type { Family } from '../family.ts';
import { workOrdersChanges } from './changes.ts';
import { workOrdersStaff } from './colleagues.ts';
import { workOrdersInFigures } from './dashboards.ts';
import { door } from './door.ts';
import { workOrdersAtHome } from './home.ts';
import { workOrdersRead } from './paths.ts';
import { workOrdersSchedule } from './schedule.ts';
import { staffMe } from './staff-me.ts';
import { makeWorkOrders, type WorkOrderRecord } from './work-orders.ts';

export const workOrders: Family<{ workOrders: WorkOrderRecord[] }> = {
  records: (clock, company) => ({ workOrders: makeWorkOrders(clock, company) }),

  paths(api, backEnd) {
    for (const addPaths of [
      staffMe,
      workOrdersRead,
      workOrdersSchedule,
      workOrdersStaff,
      workOrdersChanges,
      workOrdersInFigures,
      workOrdersAtHome,
    ]) {
      addPaths(api, backEnd);
    }
  },

  door,
};
