import { inject, Service } from '@angular/core';
import { OAuthService } from 'angular-oauth2-oidc';
import { fromEvent } from 'rxjs';
import { AppLifecycle } from '../../platform/app-lifecycle';
import { CompanyAccount } from './company-account';
import { SessionEnd } from './session-end';
import { SessionTokens } from './session-tokens';
import { isExternalAddress } from './start-address';
import { UnfinishedWork } from './unfinished-work';
import { UserState } from './user-state';

/** Notices when the session changes from outside: in another window, at the identity service, with the app asleep. */
@Service()
export class SessionWatch {
  private readonly client = inject(OAuthService);
  private readonly lifecycle = inject(AppLifecycle);
  private readonly tokens = inject(SessionTokens);
  private readonly sessionEnd = inject(SessionEnd);
  private readonly company = inject(CompanyAccount);
  private readonly user = inject(UserState);
  private readonly work = inject(UnfinishedWork);

  start(): void {
    fromEvent<StorageEvent>(window, 'storage').subscribe(({ key }) => {
      const tokenChanged = key === 'access_token' || key === null;
      if (tokenChanged && !this.tokens.accepted() && !isExternalAddress())
        this.sessionEnd.whenFree(() => this.sessionEnd.navigateToLoginPage());
      // What this window shows is the last user's, and would be sent with the next one's token.
      if (key === 'userInfo' && this.user.replaced) this.work.whenOver(() => location.reload());
    });
    this.lifecycle.resumed.subscribe(() => this.tokens.startRefreshing());
    this.lifecycle.paused.subscribe(() => this.tokens.stopRefreshing());
    this.tokens.refused.subscribe(() => this.sessionEnd.tellExpired({ revoke: false }));
    this.client.events.subscribe(({ type }) => {
      if (type === 'session_terminated' || type === 'session_error') this.company.login();
    });
  }
}
