import { inject, Service } from '@angular/core';
import type { ActivatedRouteSnapshot, CanActivate, UrlTree } from '@angular/router';
import { Lockout } from './lockout';
import { UserService } from './user.service';

const locking = ['outOfDate', 'maintenance'];

/** An app that is out of date or under maintenance stays on the page that says so. */
@Service()
export class ErrorCodeGuard implements CanActivate {
  private readonly userService = inject(UserService);
  private readonly lockout = inject(Lockout);

  canActivate({ params }: ActivatedRouteSnapshot): boolean | UrlTree {
    const requested: string = params['errorCode'];
    if (locking.includes(this.userService.errorCode) && !locking.includes(requested)) return false;
    this.userService.errorCode = requested;
    return this.lockout.enter(requested);
  }
}
