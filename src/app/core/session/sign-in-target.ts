import { getLocalItem, removeLocalItem } from '../settings/local-item';

/** The page that the user wanted when their session had expired, once; else the home page. */
export function takeTarget(): string {
  const target = getLocalItem('preserveStateUrl') ?? '/admin/communication';
  removeLocalItem('preserveStateUrl');
  return target;
}
