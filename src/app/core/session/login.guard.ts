import { inject, Service } from '@angular/core';
import { type CanActivate, type CanActivateChild, Router } from '@angular/router';
import { SessionTokens } from './session-tokens';

/** Sends whoever is signed in already from the sign-in pages to the home page. */
@Service()
export class LoginGuard implements CanActivate, CanActivateChild {
  private readonly router = inject(Router);
  private readonly tokens = inject(SessionTokens);

  canActivate(): boolean {
    if (!this.tokens.accepted()) return true;
    void this.router.navigateByUrl('/admin/communication');
    return false;
  }

  canActivateChild(): boolean {
    return this.canActivate();
  }
}
