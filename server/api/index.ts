import { codeTables } from './code-tables.ts';
import { devices } from './devices.ts';
import type { Family } from './family.ts';
import { notifications } from './notifications.ts';
import { parameters } from './parameters.ts';
import { staff } from './staff.ts';
import { uploads } from './uploads.ts';
import { users } from './users.ts';
import { workOrdersChanges } from './work-orders-changes.ts';
import { workOrdersSchedule } from './work-orders-schedule.ts';
import { workOrdersStaff } from './work-orders-staff.ts';
import { workOrders } from './work-orders.ts';

/** All paths of the API. A new family is a file in this folder and a name here. */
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
