import { isExternalAddress } from '../core/session/start-address';

/** The address of a defect page in the area that the user is in: signed in, or on the public link. */
export const defectPage = (page: string): string =>
  `/${isExternalAddress() ? 'external' : 'admin'}/defectReport/features/${page}`;
