import { isRootAddress } from './start-address';

/** The screen groups on the way to the pages that most starts of a signed-in user lead to. */
const groups: readonly [address: string, load: () => Promise<unknown>][] = [
  ['/admin', () => import('../shell/shell.module')],
  ['/admin/communication', () => import('../../communication/home/communication.module')],
  ['/admin/workOrderTabs', () => import('../../work-order/tabs/work-order-tabs.module')],
  ['/admin/workOrderTabs/workorder/home', () => import('../../work-order/list/work-order.module')],
];

/** Fetches the code of the page that opens next while the sign-in still waits for its answers. */
export function fetchFirstPage(isSignedIn: boolean): void {
  const address = isRootAddress() ? '/admin/communication' : location.pathname;
  const needed = isSignedIn
    ? groups.filter(([start]) => address.startsWith(start)).map(([, load]) => load)
    : [() => import('../login/login-page.module')];
  // What can't be had now is asked for again when the page opens.
  for (const load of needed) load().catch(() => undefined);
}
