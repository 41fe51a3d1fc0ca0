import { codeTables } from './tables/paths.ts';
import { devices } from './devices/paths.ts';
import type { Family } from './family.ts';
import { notifications } from './notifications/paths.ts';
import { parameters } from './parameters/paths.ts';
import { staff } from './work-orders/staff-me.ts';
import { uploads } from './uploads/paths.ts';
import { users } from './users/paths.ts';
import { workOrdersChanges } from './work-orders/changes.ts';
import { workOrdersSchedule } from './work-orders/schedule.ts';
import { workOrdersStaff } from './work-orders/colleagues.ts';
import { workOrders } from './work-orders/paths.ts';

/** All paths of the API. A new family is a folder of its own and a name here. */
export const families: Family[] = [
  users,
  parameters,
  codeTables,
  devices,
  staff,
  notifications,
  uploads,
  workOrders,
  workOrdersSchedule,
  workOrdersStaff,
  workOrdersChanges,
];
