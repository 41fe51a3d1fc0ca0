import { captcha } from './captcha/family.ts';
import { defects } from './defects/family.ts';
import { devices } from './devices/family.ts';
import { documents } from './documents/family.ts';
import { eDocuments } from './e-documents/family.ts';
import { items } from './items/family.ts';
import { kiosk } from './kiosk/family.ts';
import { notifications } from './notifications/family.ts';
import { parameters } from './parameters/family.ts';
import { patrols } from './patrols/family.ts';
import { sites } from './sites/family.ts';
import { stockTakes } from './stock-takes/family.ts';
import { tables } from './tables/family.ts';
import { uploads } from './uploads/family.ts';
import { users } from './users/family.ts';
import { workOrders } from './work-orders/family.ts';

/** Everything that the API knows. A new family is a folder of its own and a name here. */
export const families = [
  users,
  sites,
  tables,
  parameters,
  devices,
  notifications,
  uploads,
  workOrders,
  defects,
  captcha,
  patrols,
  kiosk,
  documents,
  eDocuments,
  items,
  stockTakes,
] as const;
