import { HttpClient, provideHttpClient, withInterceptorsFromDi } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { type EnvironmentProviders, importProvidersFrom, type Provider, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { provideTranslateService } from '@ngx-translate/core';
import { IDBFactory } from 'fake-indexeddb';
import { Subject } from 'rxjs';
import { vi } from 'vitest';
import { environment } from '../../../environments/environment';
import { Network } from '../../platform/network';
import { CoreModule } from '../core.module';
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

/**
 * The core on a device that holds nothing yet, with a network that a test switches and a server whose answers it gives.
 * For every spec of a service or a screen; `providers` add to it, or stand in for what the test is not about.
 */
export function setUpCore(providers: readonly (Provider | EnvironmentProviders)[] = []) {
  localStorage.clear();
  globalThis.indexedDB = new IDBFactory();
  const online = signal(true);
  const changes = new Subject<boolean>();
  TestBed.configureTestingModule({
    providers: [
      importProvidersFrom(CoreModule),
      provideHttpClient(withInterceptorsFromDi()),
      provideHttpClientTesting(),
      provideTranslateService(),
      provideRouter([{ path: '**', children: [] }]),
      { provide: Network, useValue: { online, changes } },
      ...providers,
    ],
  });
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
