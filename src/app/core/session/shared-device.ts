import { getLocalItem } from '../settings/local-item';

/** The small setting that makes a device one which patrol guards share: it shows them the patrol pages and no others. */
export const SHARED_DEVICE = 'ePatrol:kioskMode';

export const isSharedDevice = (): boolean => getLocalItem(SHARED_DEVICE) !== null;
