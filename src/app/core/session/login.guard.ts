import { inject, Service } from '@angular/core';
import { type CanActivate, type CanActivateChild, Router, type UrlTree } from '@angular/router';
import { PATROL_PAGES, RUNNING_PATROL, RunningPatrolPages } from './running-patrol-pages';
import { SessionTokens } from './session-tokens';
import { isSharedDevice } from './shared-device';
import { SignIn } from './sign-in';
import { UserState } from './user-state';

/**
 * Sends whoever is signed in already from the sign-in pages to the home page. Guards who share a device stay with their
 * patrols until its user is signed out, since none of them could come back.
 */
@Service()
export class LoginGuard implements CanActivate, CanActivateChild {
  private readonly router = inject(Router);
  private readonly signIn = inject(SignIn);
  private readonly tokens = inject(SessionTokens);
  private readonly user = inject(UserState);
  private readonly patrol = inject(RunningPatrolPages);

  async canActivate(): Promise<true | UrlTree> {
    if (isSharedDevice() && this.user.restore()) return this.router.parseUrl(PATROL_PAGES);
    const hasUser = this.signIn.hasUser();
    // Without a server the home page has nothing to show, and a guard can go on.
    const isStartAlone = !this.router.navigated && !this.signIn.isComplete;
    const patrolFirst = isStartAlone && (hasUser || this.patrol.mayOutliveSession());
    if (patrolFirst && (await this.patrol.canGoOn())) return this.router.parseUrl(RUNNING_PATROL);
    if (hasUser) return this.router.parseUrl('/admin/communication');
    this.tokens.layAside();
    return true;
  }

  canActivateChild(): Promise<true | UrlTree> {
    return this.canActivate();
  }
}
