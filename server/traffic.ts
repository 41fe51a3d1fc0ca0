import { setTimeout as pause } from 'node:timers/promises';
import type { FastifyInstance, FastifyReply, FastifyRequest } from 'fastify';
import { errorBody } from './api-error.ts';
import type { Clock } from './clock.ts';

export interface LoggedRequest {
  time: string;
  method: string;
  path: string;
  query: unknown;
  headers: Record<string, unknown>;
  body: unknown;
  /** Null until the request is answered, 0 when its connection was cut. */
  status: number | null;
}

export interface Match {
  method?: string;
  /** The end of the path, in whole segments; "*" stands for any text. */
  path?: string;
}

/** What happens to the next requests that match. They are held first, then wait, then fail. */
export interface Rule extends Match {
  /** How many requests it concerns; one unless told otherwise. */
  times?: number;
  hold?: boolean;
  /** Milliseconds. */
  wait?: number;
  /** Answers with this status instead of handling the request; 0 cuts the connection. */
  status?: number;
  /** With status 0: the request is handled first, so that only its answer is lost. */
  handled?: boolean;
  body?: unknown;
}

const logLimit = 2000;

/**
 * Server options. One request for each connection: a browser that loses one it has used before sends the request again
 * by itself, and the app would never learn that it was cut.
 */
export const connections = { forceCloseConnections: true, maxRequestsPerSocket: 1 };

/** Sees every request before it is handled: keeps the log, and disturbs the requests that a test names. */
export class Traffic {
  private readonly log: LoggedRequest[] = [];
  private readonly clock: Clock;
  private readonly logged = new WeakMap<FastifyRequest, LoggedRequest>();
  private rules: Rule[] = [];
  private readonly held = new Set<() => void>();
  /** Every answer is held back for a random part of so many milliseconds. */
  longestDelay = 0;
  /** Requests whose answers get lost. */
  private readonly unheard = new WeakSet<FastifyRequest>();

  constructor(clock: Clock) {
    this.clock = clock;
  }

  clear(): void {
    this.log.length = 0;
    this.rules = [];
    this.release();
  }

  disturb(rule: Rule): void {
    this.rules.push({ times: 1, ...rule });
  }

  /** Lets held requests go on, and holds no more. */
  release(): void {
    this.rules = this.rules.filter((rule) => !rule.hold);
    for (const goOn of this.held) goOn();
    this.held.clear();
  }

  requests(match: Match = {}): LoggedRequest[] {
    return this.log.filter((request) => matches(match, request.method, request.path));
  }

  watch(server: FastifyInstance): void {
    server.addHook('onRequest', async (request) => this.write(request));
    server.addHook('preHandler', (request, reply) => this.meet(request, reply));
    server.addHook('onSend', async (request, reply) => {
      const entry = this.logged.get(request);
      if (entry) entry.status = reply.statusCode;
      if (this.longestDelay) await pause(Math.random() * this.longestDelay);
      if (this.unheard.has(request)) this.cut(request);
    });
  }

  private write(request: FastifyRequest): void {
    const entry: LoggedRequest = {
      time: this.clock.from(),
      method: request.method,
      path: pathOf(request),
      query: request.query,
      headers: request.headers,
      body: undefined,
      status: null,
    };
    this.logged.set(request, entry);
    this.log.push(entry);
    if (this.log.length > logLimit) this.log.shift();
  }

  private async meet(request: FastifyRequest, reply: FastifyReply): Promise<FastifyReply | undefined> {
    const entry = this.logged.get(request);
    if (entry) entry.body = withoutBytes(request.body);

    const rule = this.rules.find((each) => matches(each, request.method, pathOf(request)));
    if (!rule) return undefined;
    rule.times = (rule.times ?? 1) - 1;
    if (rule.times <= 0) this.rules.splice(this.rules.indexOf(rule), 1);

    if (rule.hold) await new Promise<void>((goOn) => this.held.add(goOn));
    if (rule.wait) await pause(rule.wait);
    if (rule.status === undefined) return undefined;
    if (rule.status === 0 && rule.handled) {
      this.unheard.add(request);
      return undefined;
    }
    if (rule.status === 0) {
      reply.hijack();
      this.cut(request);
      return reply;
    }
    return reply.code(rule.status).send(this.failure(rule.body));
  }

  private cut(request: FastifyRequest): void {
    const entry = this.logged.get(request);
    if (entry) entry.status = 0;
    // Not the request: once its body has been read, destroying it leaves the connection open.
    request.raw.socket.destroy();
  }

  /** A body with a code of its own is completed to what the real service would send. */
  private failure(body: unknown): unknown {
    const usual = { code: '99999', message: 'System error', description: 'Please try again later.' };
    if (body === undefined) return errorBody(usual, this.clock.now());
    if (!body || typeof body !== 'object' || !('code' in body)) return body;
    return { ...errorBody(usual, this.clock.now()), ...body };
  }
}

function pathOf(request: FastifyRequest): string {
  return request.url.split('?')[0];
}

function matches(match: Match, method: string, path: string): boolean {
  if (match.method && match.method.toUpperCase() !== method) return false;
  if (!match.path) return true;
  const pattern = match.path
    .replace(/^\/+/, '')
    .split('*')
    .map((text) => RegExp.escape(text))
    .join('.*');
  return new RegExp(`(^|/)${pattern}$`).test(path.replace(/\/{2,}/g, '/'));
}

function withoutBytes(body: unknown): unknown {
  if (Buffer.isBuffer(body)) return { bytes: body.length };
  if (Array.isArray(body)) return body.map(withoutBytes);
  if (!body || typeof body !== 'object') return body;
  return Object.fromEntries(Object.entries(body).map(([key, value]) => [key, withoutBytes(value)]));
}
