import { isExternalAddress } from '../core/session/start-address';
import { getLocalItem } from '../core/settings/local-item';

/** The address of a defect page in the area that the user is in: signed in, or on the public link. */
export const defectPage = (page: string): string =>
  `/${isExternalAddress() ? 'external' : 'admin'}/defectReport/features/${page}`;

/** Guards share this device, and report from it through the public link's pages. */
export const isKiosk = (): boolean => !!getLocalItem('ePatrol:kioskMode');

/** Where whoever leaves the reporting pages goes. */
export const wayOut = (): string =>
  isKiosk() ? '/admin/startPatrol' : '/admin/defectReport/defectReportsTab/defect-list';
