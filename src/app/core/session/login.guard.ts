import { inject, Service } from '@angular/core';
import { type CanActivate, type CanActivateChild, Router, type UrlTree } from '@angular/router';
import { RunningPatrolPages } from './running-patrol-pages';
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
  private readonly user = inject(UserState);
  private readonly patrol = inject(RunningPatrolPages);

  async canActivate(): Promise<true | UrlTree> {
    if (isSharedDevice() && this.user.restore()) return this.router.parseUrl('/admin/startPatrol');
    if (!this.signIn.hasUser()) return true;
    // Without a server the home page has nothing to show, and a guard can go on.
    const isStartAlone = !this.router.navigated && !this.signIn.isComplete;
    const patrolFirst = isStartAlone && (await this.patrol.canGoOn());
    return this.router.parseUrl(patrolFirst ? '/admin/startPatrol/onPatrol' : '/admin/communication');
  }

  canActivateChild(): Promise<true | UrlTree> {
    return this.canActivate();
  }
}
