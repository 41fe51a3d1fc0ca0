import { getLocalItem, removeLocalItem, setLocalItem } from '../settings/local-item';

/** For after the next sign-in. */
export const keepTarget = (address: string): void => setLocalItem('preserveStateUrl', address);

/** The page that the user wanted when their session had expired, once; else the home page. */
export function takeTarget(): string {
  const target = getLocalItem('preserveStateUrl') ?? '/admin/communication';
  removeLocalItem('preserveStateUrl');
  return target;
}
