import { getLocalItem, removeLocalItem, setLocalItem } from '../settings/local-item';

/** For after the next sign-in. */
export const keepTarget = (address: string): void => setLocalItem('preserveStateUrl', address);

/** The page that the user wanted when they had no session, once; else the home page, or another. */
export function takeTarget(otherwise = '/admin/communication'): string {
  const target = getLocalItem('preserveStateUrl') ?? otherwise;
  removeLocalItem('preserveStateUrl');
  return target;
}
