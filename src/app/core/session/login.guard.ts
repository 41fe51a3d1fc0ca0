import { inject, Service } from '@angular/core';
import { type CanActivate, type CanActivateChild, Router, type UrlTree } from '@angular/router';
import { SignIn } from './sign-in';

/** Sends whoever is signed in already from the sign-in pages to the home page. */
@Service()
export class LoginGuard implements CanActivate, CanActivateChild {
  private readonly router = inject(Router);
  private readonly signIn = inject(SignIn);

  canActivate(): true | UrlTree {
    return this.signIn.hasUser() ? this.router.parseUrl('/admin/communication') : true;
  }

  canActivateChild(): true | UrlTree {
    return this.canActivate();
  }
}
