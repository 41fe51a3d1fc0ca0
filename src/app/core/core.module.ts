import { HTTP_INTERCEPTORS } from '@angular/common/http';
import { inject, NgModule } from '@angular/core';
import { OAuthService, OAuthStorage, provideOAuthClient } from 'angular-oauth2-oidc';
import { environment } from '../../environments/environment';
import { RequestPatience } from './requests/request-patience';
import { QueuedRequests } from './requests/request-queue';
import { OAuthClient } from './session/oauth-client';
import { TokenPatience } from './session/token-patience';

/** The OAuth client, which shares its tokens with the small settings. */
@NgModule({
  providers: [
    provideOAuthClient({ resourceServer: { allowedUrls: [environment.OAUTH_URL], sendAccessToken: true } }),
    { provide: OAuthService, useClass: OAuthClient },
    { provide: OAuthStorage, useFactory: () => localStorage },
    { provide: HTTP_INTERCEPTORS, useClass: TokenPatience, multi: true },
    { provide: HTTP_INTERCEPTORS, useClass: QueuedRequests, multi: true },
    // After the queue: nobody has kept a request waiting that hasn't been sent.
    { provide: HTTP_INTERCEPTORS, useClass: RequestPatience, multi: true },
  ],
})
export class CoreModule {
  constructor() {
    if (inject(CoreModule, { optional: true, skipSelf: true })) {
      throw new Error('CoreModule has already been loaded. Import Core module in the AppModule only.');
    }
  }
}
