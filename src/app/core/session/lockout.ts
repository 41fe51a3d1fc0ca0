import { Location } from '@angular/common';
import { inject, Service } from '@angular/core';
import { NavigationEnd, Router, type UrlTree } from '@angular/router';
import {
  catchError,
  distinctUntilChanged,
  EMPTY,
  filter,
  fromEvent,
  map,
  merge,
  type Observable,
  of,
  startWith,
  switchMap,
  tap,
} from 'rxjs';
import { AppLifecycle } from '../../platform/app-lifecycle';
import { Network } from '../../platform/network';
import { reasonOf } from '../error-page/readmission';
import { Api } from '../requests/api';
import { type ApiError, isOutage } from '../requests/api-error';
import { ServerCode } from '../requests/server-code';
import { WayBack } from '../pages/way-back';
import { SessionTokens } from './session-tokens';
import { SignIn } from './sign-in';
import { identityAnswerOf } from './start-address';
import { UserService } from './user.service';

const isErrorPage = (address: string) => address.startsWith('/generalError/');

/** Leads out of the pages that keep the user out of the whole app, once the server no longer says so. */
@Service()
export class Lockout {
  private readonly api = inject(Api);
  private readonly lifecycle = inject(AppLifecycle);
  private readonly location = inject(Location);
  private readonly network = inject(Network);
  private readonly router = inject(Router);
  private readonly signIn = inject(SignIn);
  private readonly tokens = inject(SessionTokens);
  private readonly user = inject(UserService);
  private readonly wayBack = inject(WayBack);

  /** Where the user was. The browser's history keeps it for whoever loads the error page anew. */
  private origin = '/';
  /** That page is still there, with all that was entered. */
  private isBehind = false;
  private isReloaded = false;

  constructor() {
    this.router.events
      .pipe(
        filter((event) => event instanceof NavigationEnd),
        map(({ urlAfterRedirects }) => urlAfterRedirects),
        tap((address) => (isErrorPage(address) ? this.keepOrigin() : (this.user.errorCode = ''))),
        distinctUntilChanged(),
        switchMap((address) => (isErrorPage(address) ? this.end(address.split(/[/?]/)[2]) : EMPTY)),
      )
      .subscribe(() => this.leave());
  }

  /** On the way to an error page. Whom the start has found welcome meanwhile goes on instead. */
  enter(page: string): true | UrlTree {
    const { navigated, url } = this.router;
    if (!navigated) {
      const kept = keptOrigin(this.location);
      this.isReloaded = !!kept;
      this.origin = kept ?? startAddress();
      if (kept && this.signIn.isComplete && reasonOf(page)) return this.router.parseUrl(kept);
    } else if (!isErrorPage(url)) {
      this.isReloaded = false;
      this.isBehind = true;
      this.origin = url;
    }
    return true;
  }

  /** Only maintenance ends by itself; about the others the server is asked when their page is loaded anew. */
  private end(page: string): Observable<unknown> {
    const reason = reasonOf(page);
    if (!reason) return EMPTY;
    const returns = page === 'maintenance' ? this.returns() : EMPTY;
    return (this.isReloaded ? returns.pipe(startWith(undefined)) : returns).pipe(
      switchMap(() => this.isOver(reason)),
      filter(Boolean),
    );
  }

  /** The user takes the app up again, or the network is back. */
  private returns(): Observable<unknown> {
    const seen = fromEvent(document, 'visibilitychange').pipe(filter(() => !document.hidden));
    return merge(this.lifecycle.resumed, seen, this.network.changes.pipe(filter(Boolean)));
  }

  /** Whatever else the server has to say, it says on the page that the user comes back to. Silence says nothing. */
  private isOver(reason: string): Observable<boolean> {
    const question = this.tokens.accepted() ? 'user/operation' : 'external/param/getCognitoClient';
    return this.api.get(question, {}, { background: true }).pipe(
      map(() => true),
      catchError((failure: ApiError) => {
        const isSilent = isOutage(failure) || failure.code === ServerCode.None;
        return of(!isSilent && failure.code !== reason);
      }),
    );
  }

  private keepOrigin(): void {
    const state = { ...(this.location.getState() as object), origin: this.origin };
    this.location.replaceState(this.location.path(), '', state);
  }

  private leave(): void {
    if (this.isBehind) void this.wayBack.go();
    // The start was cut short, and has to be made again.
    else location.replace(this.origin);
  }
}

/** Where the user was before the error page that they have loaded anew. */
function keptOrigin(address: Location): string | undefined {
  const state = address.getState() as { origin?: string } | null;
  return isErrorPage(address.path()) ? state?.origin : undefined;
}

/** What the app was opened with, but for a sign-in's answer, which counts once. */
function startAddress(): string {
  const { pathname, search, href } = location;
  const { code, error } = identityAnswerOf(href);
  // With two slashes in front it would name another host.
  return isErrorPage(pathname) || code || error ? '/' : pathname.replace(/^\/+/, '/') + search;
}
