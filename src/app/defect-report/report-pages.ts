import { isSharedDevice } from '../core/session/shared-device';
import { isExternalAddress } from '../core/session/start-address';

/** The address of a defect page in the area that the user is in: signed in, or on the public link. */
export const defectPage = (page: string): string =>
  `/${isExternalAddress() ? 'external' : 'admin'}/defectReport/features/${page}`;

/** Whether these pages lead back into the app: for staff, and on a device that guards share. */
export const hasAppBehind = (): boolean => !isExternalAddress() || isSharedDevice();
