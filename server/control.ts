/*
 * Lets a caller steer a running back end from outside: its time, records, tokens and the fate of
 * coming requests. Each path hands its input to the clock, the sessions, the traffic or the
 * records and answers at once, mostly with `true`. Families can add paths of their own at the end.
 */
import type { FastifyInstance } from 'fastify';
import { ApiError } from './api-error.ts';
import type { BackEnd } from './back-end.ts';
import { families } from './families.ts';
import type { Role } from './users/accounts.ts';
import type { Records } from './records.ts';
import type { Match, Rule } from './traffic.ts';

/** A door for tests and developers. No part of the API: the app never knocks here. */
export function control(door: FastifyInstance, backEnd: BackEnd): void {
  // These three last as long as the back end, so they can be held here. The records are replaced
  // by a reset and are therefore read through `backEnd` each time.
  const { clock, sessions, traffic } = backEnd;

  door.post<{ Body: { clock?: number | null } | null }>('/reset', ({ body }) => {
    // Without a body or a time this passes undefined, which becomes null: the clock then runs with
    // the real one.
    backEnd.startAfresh(body?.clock);
    return true;
  });

  door.get<{ Querystring: Match }>('/requests', ({ query }) => traffic.requests(query));

  door.post<{ Body: Rule }>('/next', ({ body }) => {
    traffic.disturb(body);
    return true;
  });

  door.post('/release', () => {
    traffic.release();
    return true;
  });

  door.get<{ Params: { name: string } }>('/records/:name', ({ params }) => {
    return backEnd.records[listName(params.name, backEnd.records)];
  });

  door.put<{ Params: { name: string } }>('/records/:name', ({ params, body }) => {
    // The body takes the place of the whole list; nothing is merged.
    Object.assign(backEnd.records, { [listName(params.name, backEnd.records)]: body });
    return true;
  });

  door.post<{ Body: { lifetime?: number; expire?: boolean } }>('/tokens', ({ body }) => {
    if (body.lifetime) sessions.lifetime = body.lifetime;
    if (body.expire) sessions.expireAccessTokens();
    return true;
  });

  door.post<{ Body: { role: Role } }>('/sign-in', ({ body }) => {
    const account = backEnd.records.accounts.find(({ role }) => role === body.role);
    if (!account) throw new ApiError(404, '40400', `No ${body.role} among the accounts`);
    return sessions.begin(account.loginName);
  });

  door.post<{ Body: { time: number | null } }>('/clock', ({ body }) => {
    clock.set(body.time);
    return true;
  });

  for (const family of families) family.door?.(door, backEnd);
}

function listName(name: string, records: Records): keyof Records {
  // Only own keys count, so an inherited name such as "toString" is refused too.
  if (!Object.hasOwn(records, name)) {
    throw new ApiError(404, '40400', `No records "${name}". There are: ${Object.keys(records).join(', ')}`);
  }
  return name as keyof Records;
}
