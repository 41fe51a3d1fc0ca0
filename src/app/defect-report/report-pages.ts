import { isSharedDevice } from '../core/session/shared-device';
import { isExternalAddress } from '../core/session/start-address';

/** The address of a defect page in the area that the user is in: signed in, or on the public link. */
export const defectPage = (page: string): string =>
  `/${isExternalAddress() ? 'external' : 'admin'}/defectReport/features/${page}`;

/** Where whoever leaves the reporting pages goes. Guards who share a device come from its patrol pages. */
export const wayOut = (): string =>
  isSharedDevice() ? '/admin/startPatrol' : '/admin/defectReport/defectReportsTab/defect-list';
