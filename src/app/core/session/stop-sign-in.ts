import { type ApiError, endsSession, isOutage, NoAnswer } from '../requests/api-error';
import { ServerCode } from '../requests/server-code';

/**
 * Ends a sign-in at a step that failed. A page says that the user has no access, unless the failure doesn't mean that:
 * the server was out of reach or out of order, or the session has expired and its own dialog speaks.
 */
export function stopSignIn(failure: unknown, showNoAccess: () => unknown): never {
  if (isOutage(failure)) throw failure;
  const { code, status, message } = (failure ?? {}) as Partial<ApiError>;
  // Not in the server's words: so refuses a network that asks for a sign-in of its own.
  if (status && code === ServerCode.None) throw new NoAnswer(message ?? '');
  if (!endsSession({ code })) showNoAccess();
  throw new Error();
}
