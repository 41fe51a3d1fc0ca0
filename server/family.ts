import type { FastifyInstance, FastifyRequest } from 'fastify';
import { refusals } from './api-error.ts';
import type { BackEnd } from './back-end.ts';
import type { Clock } from './clock.ts';
import type { Company } from './company.ts';
import type { Account } from './users/accounts.ts';

declare module 'fastify' {
  interface FastifyRequest {
    /** Who is signed in. Nobody on paths under "/external/" and "/captcha/". */
    account: Account;
  }
}

/** One subject of the API with all that belongs to it. `families.ts` lists them. */
export interface Family<Own extends object = object> {
  /** Its records as on the first day. */
  records?: (clock: Clock, company: Company) => Own;
  /** Adds its paths to the API. */
  paths: AddPaths;
  /** Adds what its tests need to the control door. */
  door?: AddPaths;
}

export type AddPaths = (server: FastifyInstance, backEnd: BackEnd) => void;

/** A file as a multipart request carries it; its other parts are texts. */
export interface UploadedPart {
  name: string;
  type: string;
  bytes: Buffer;
}

/** The usual answer of a change. */
export const done = { status: 'SUCCESS' };

/** Route option that lets only accounts through which hold one of these operation codes. */
export function needs(...operationCodes: string[]) {
  return {
    preHandler: async (request: FastifyRequest) => {
      const held = request.account.operationCodeList;
      if (!operationCodes.some((code) => held.includes(code))) throw refusals.noRight();
    },
  };
}

/** The values of a query parameter, sent as a comma list, as repeated keys or both. */
export function listOf(value: unknown): string[] {
  return [value ?? []]
    .flat()
    .flatMap((text) => String(text).split(','))
    .filter(Boolean);
}
