import { HttpClient, provideHttpClient, withInterceptorsFromDi } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { importProvidersFrom, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { provideTranslateService } from '@ngx-translate/core';
import { Subject } from 'rxjs';
import { vi } from 'vitest';
import { environment } from '../../../environments/environment';
import { Network } from '../../platform/network';
import { CoreModule } from '../core.module';
import { storeTokens } from './token-response';

/** What the identity service says about itself. */
export const discovery = {
  issuer: environment.OAUTH_URL,
  token_endpoint: `${environment.OAUTH_URL}/token`,
  userinfo_endpoint: `${environment.OAUTH_URL}/userInfo`,
  revocation_endpoint: `${environment.OAUTH_URL}/revoke`,
  end_session_endpoint: `${environment.OAUTH_URL}/logout`,
};

/** The core with a network that a test switches and a server whose answers it gives. */
export function setUpCore() {
  localStorage.clear();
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
    /** The next request for an address that ends so, once it has been sent. */
    asked: (path: string) => vi.waitFor(() => server.expectOne(({ url }) => url.endsWith(path))),
  };
}

/** A session on the device whose access token is good for so many seconds; a negative number has run out. */
export function holdTokens(lifetime: number): void {
  storeTokens({ access_token: 'held', refresh_token: 'renewing', expires_in: lifetime });
}
