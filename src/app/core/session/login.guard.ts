import { inject, Service } from '@angular/core';
import { type CanActivate, type CanActivateChild, Router, type UrlTree } from '@angular/router';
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

  canActivate(): true | UrlTree {
    if (isSharedDevice() && this.user.restore()) return this.router.parseUrl('/admin/startPatrol');
    return this.signIn.hasUser() ? this.router.parseUrl('/admin/communication') : true;
  }

  canActivateChild(): true | UrlTree {
    return this.canActivate();
  }
}
