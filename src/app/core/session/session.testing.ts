import {
  HTTP_INTERCEPTORS,
  HttpClient,
  type HttpInterceptor,
  provideHttpClient,
  withInterceptorsFromDi,
} from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import {
  DestroyRef,
  type EnvironmentProviders,
  importProvidersFrom,
  type Provider,
  signal,
} from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { provideTranslateService } from '@ngx-translate/core';
import { IDBFactory } from 'fake-indexeddb';
import { Observable, Subject, Subscription } from 'rxjs';
import { vi } from 'vitest';
import { environment } from '../../../environments/environment';
import { Network } from '../../platform/network';
import { CoreModule } from '../core.module';
import { CONNECTIONS } from '../requests/request-queue';
import { storeTokens } from './token-response';
import type { UserProfile } from './user-profile';
import { UserState } from './user-state';

/** What the identity service says about itself. */
export const discovery = {
  issuer: environment.OAUTH_URL,
  token_endpoint: `${environment.OAUTH_URL}/token`,
  userinfo_endpoint: `${environment.OAUTH_URL}/userInfo`,
  revocation_endpoint: `${environment.OAUTH_URL}/revoke`,
  end_session_endpoint: `${environment.OAUTH_URL}/logout`,
};

const technician: UserProfile = {
  aamId: 'AAM1001',
  contactNo: '61230001',
  department: 'Technical',
  displayName: 'Chan Ka Ming',
  email: 'kmchan@brellin.example',
  loginName: 'kmchan',
  title: 'Technician',
  userId: 1001,
  operationCodeList: [],
};

/** A request that its test leaves open ends unheard: on a slow machine it would fail half a minute later, in another test. */
function endingWithTheTest(open: Subscription): HttpInterceptor {
  return {
    intercept: (request, next) =>
      new Observable((listener) => {
        const answer = next.handle(request).subscribe(listener);
        open.add(answer);
        return answer;
      }),
  };
}

/**
 * The core on a device that holds nothing yet, with a network that a test switches and a server whose answers it gives.
 * For every spec of a service or a screen; `providers` add to it, or stand in for what the test is not about.
 */
export function setUpCore(providers: readonly (Provider | EnvironmentProviders)[] = []) {
  localStorage.clear();
  globalThis.indexedDB = new IDBFactory();
  const online = signal(true);
  const changes = new Subject<boolean>();
  const openRequests = new Subscription();
  TestBed.configureTestingModule({
    providers: [
      { provide: HTTP_INTERCEPTORS, useValue: endingWithTheTest(openRequests), multi: true },
      importProvidersFrom(CoreModule),
      provideHttpClient(withInterceptorsFromDi()),
      provideHttpClientTesting(),
      provideTranslateService(),
      provideRouter([{ path: '**', children: [] }]),
      { provide: Network, useValue: { online, changes } },
      // A test answers what it is about; the rest must not hold that up.
      { provide: CONNECTIONS, useValue: Infinity },
      ...providers,
    ],
  });
  TestBed.inject(DestroyRef).onDestroy(() => openRequests.unsubscribe());
  const server = TestBed.inject(HttpTestingController);
  return {
    server,
    http: TestBed.inject(HttpClient),
    router: TestBed.inject(Router),
    setOnline(isOnline: boolean): void {
      online.set(isOnline);
      changes.next(isOnline);
    },
    /** Has a technician signed in, or whoever differs from them in these fields. */
    signIn(profile: Partial<UserProfile> = {}): void {
      const user = { ...technician, ...profile };
      holdTokens(900);
      TestBed.inject(UserState).setUser(user);
      TestBed.inject(UserState).setPermissions(user.operationCodeList);
    },
    /** The next request for an address that ends so, once it has been sent. */
    asked: (path: string) => vi.waitFor(() => server.expectOne(({ url }) => url.endsWith(path))),
  };
}

/** A session on the device whose access token is good for so many seconds; a negative number has run out. */
export function holdTokens(lifetime: number): void {
  storeTokens({ access_token: 'held', refresh_token: 'renewing', expires_in: lifetime });
}
