import { type ApiError, endsSession, isOutage } from '../requests/api-error';

/**
 * Ends a sign-in at a step that failed. A page says that the user has no access, unless the failure doesn't mean that:
 * the server was out of reach or out of order, or the session has expired and its own dialog speaks.
 */
export function stopSignIn(failure: unknown, showNoAccess: () => unknown): never {
  if (isOutage(failure)) throw failure;
  if (!endsSession(failure as ApiError | null)) showNoAccess();
  throw new Error();
}
