/*
 * Makes the whole starting state of the back end in one call and derives its type from the result,
 * so a list added to the object shows up in Records without a second declaration.
 */
import type { Clock } from '../clock.ts';
import { makeAccounts } from './accounts.ts';
import { makeCodeTables, makeTags } from './code-tables.ts';
import { makeSites } from './company.ts';
import type { Device } from './devices.ts';
import { makeNotifications } from './notifications.ts';
import { makeParameters } from './parameters.ts';
import { makePmsTables } from './pms-tables.ts';
import { makePrivacyPage } from './privacy-page.ts';
import { makeTechnicians } from './work-orders-staff.ts';
import { makeWorkOrders } from './work-orders.ts';

/** Every record the back end holds. A feature adds its own lists here, each made in a file of its own. */
export function makeRecords(clock: Clock) {
  // Held in variables because the work orders are made from them too: they get the very accounts,
  // sites and technicians that stand in the records, not a second set.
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
