/*
 * Puts a hook before the API's handlers that refuses outdated apps and then turns the bearer token
 * into `request.account`. It runs ahead of a route's own `preHandler`, which is why `needs` can
 * read the account.
 */
import type { FastifyInstance } from 'fastify';
import { refusals } from '../api-error.ts';
import type { BackEnd } from '../back-end.ts';
import { bearerOf } from './identity.ts';

/** Asks every request for a valid token, and outdated apps for an update. */
export function requireSignIn(api: FastifyInstance, backEnd: BackEnd): void {
  const openPaths = ['external', 'captcha'].map((start) => `${api.prefix}/${start}/`);

  api.addHook('preHandler', async (request) => {
    const oldest = backEnd.records.parameters.find(({ code }) => code === 'OldestAppVersion')?.value;
    const version = request.headers['x-app-version'];
    // Stands before the open paths, so they refuse outdated apps too. A request without the header
    // passes.
    if (oldest && typeof version === 'string' && isOlder(version, oldest)) throw refusals.outOfDate();

    if (openPaths.some((path) => request.routeOptions.url?.startsWith(path))) return;
    const loginName = backEnd.sessions.loginName(bearerOf(request));
    const account = backEnd.records.accounts.find((each) => each.loginName === loginName);
    if (!account) throw refusals.sessionExpired();
    request.account = account;
  });
}

function isOlder(version: string, oldest: string): boolean {
  // Compares digits as numbers, so 1.10 is newer than 1.9; plain text order would turn them round.
  return version.localeCompare(oldest, 'en', { numeric: true }) < 0;
}
