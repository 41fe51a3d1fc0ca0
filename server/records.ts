import type { Clock } from './clock.ts';
import { makeAccounts } from './users/accounts.ts';
import { makeCodeTables, makeTags } from './tables/code-tables.ts';
import { makeSites } from './sites/sites.ts';
import type { Device } from './devices/devices.ts';
import { makeNotifications } from './notifications/notifications.ts';
import { makeParameters } from './parameters/parameters.ts';
import { makePmsTables } from './tables/pms-tables.ts';
import { makePrivacyPage } from './tables/privacy-page.ts';
import { makeTechnicians } from './work-orders/staff.ts';
import { makeWorkOrders } from './work-orders/work-orders.ts';

/** Every record the back end holds. A feature adds its own lists here, each made in the folder of its family. */
export function makeRecords(clock: Clock) {
  const accounts = makeAccounts();
  const sites = makeSites();
  const technicians = makeTechnicians();
  return {
    accounts,
    sites,
    codeTables: makeCodeTables(),
    tags: makeTags(),
    pmsTables: makePmsTables(),
    parameters: makeParameters(),
    privacyPage: makePrivacyPage(),
    devices: [] as Device[],
    notifications: makeNotifications(clock),
    technicians,
    workOrders: makeWorkOrders(clock, { accounts, technicians }, sites),
  };
}

export type Records = ReturnType<typeof makeRecords>;
