import {
  HttpContextToken,
  type HttpEvent,
  type HttpHandler,
  type HttpInterceptor,
  type HttpRequest,
} from '@angular/common/http';
import { inject, Injectable, InjectionToken, Service } from '@angular/core';
import { BehaviorSubject, defer, distinctUntilChanged, finalize, map, type Observable } from 'rxjs';
import { environment } from '../../../environments/environment';
import { Turns } from './turns';

/** Nobody waits for the answer: whatever somebody waits for is sent first. */
export const BACKGROUND = new HttpContextToken(() => false);

/**
 * So many requests a browser sends to one host at once. Outside a phone's own app its files come from the server's host,
 * too: without one of them no other page would open.
 */
export const CONNECTIONS = new InjectionToken('connections to a host', {
  factory: () => (new URL(environment.OVK_URL).host === location.host ? 5 : 6),
});

/** The connections to one host. The last free one is kept for what somebody waits for. */
class Host {
  private readonly all: Turns;
  private readonly background: Turns;

  constructor(connections: number) {
    this.all = new Turns(connections);
    this.background = new Turns(connections - 1);
  }

  send<T>(request: Observable<T>, rank: number, inBackground: boolean): Observable<T> {
    const sent = this.all.take(request, () => rank);
    return inBackground ? this.background.take(sent) : sent;
  }
}

/** What is on its way to the servers, or waits for that. */
@Service()
export class RequestQueue {
  private readonly connections = inject(CONNECTIONS);
  private readonly hosts = new Map<string, Host>();
  private readonly awaited = new BehaviorSubject(0);

  /** Whether the user waits for an answer. */
  readonly isAwaited = this.awaited.pipe(
    map((count) => count > 0),
    distinctUntilChanged(),
  );

  send<T>(answer: Observable<T>, { url, body, context }: HttpRequest<unknown>): Observable<T> {
    const inBackground = context.get(BACKGROUND);
    // All others wait for a token that is being renewed.
    const rank = url.endsWith('/token') ? 0 : inBackground ? 2 : 1;
    const sent = this.hostOf(url).send(answer, rank, inBackground);
    return inBackground || body instanceof FormData ? sent : this.counted(sent);
  }

  private counted<T>(sent: Observable<T>): Observable<T> {
    return defer(() => {
      this.awaited.next(this.awaited.value + 1);
      return sent.pipe(finalize(() => this.awaited.next(this.awaited.value - 1)));
    });
  }

  private hostOf(url: string): Host {
    const { host } = new URL(url, location.href);
    const known = this.hosts.get(host) ?? new Host(this.connections);
    this.hosts.set(host, known);
    return known;
  }
}

/**
 * Hands the browser no more than it can send at once. What waits in the browser's own queue can't be told from what the
 * server doesn't answer, and would be given up without ever having left the phone.
 */
@Injectable()
export class QueuedRequests implements HttpInterceptor {
  private readonly queue = inject(RequestQueue);

  intercept(request: HttpRequest<unknown>, next: HttpHandler): Observable<HttpEvent<unknown>> {
    const isOwnFile = request.url.startsWith('/');
    const answer = next.handle(request);
    return isOwnFile ? answer : this.queue.send(answer, request);
  }
}
