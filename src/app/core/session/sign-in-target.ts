import { getLocalItem, removeLocalItem, setLocalItem } from '../settings/local-item';

/** On these pages nobody has a session that could expire. */
export const isSignedOutPage = (address: string): boolean => /^\/(login|otp|generalError)\b/.test(address);

/** For after the next sign-in. */
export const keepTarget = (address: string): void => setLocalItem('preserveStateUrl', address);

/** The page that the user wanted when they had no session, once; else the home page, or another. */
export function takeTarget(otherwise = '/admin/communication'): string {
  const target = getLocalItem('preserveStateUrl') ?? otherwise;
  removeLocalItem('preserveStateUrl');
  return target;
}
