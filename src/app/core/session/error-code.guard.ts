import { inject, Service } from '@angular/core';
import type { ActivatedRouteSnapshot, CanActivate } from '@angular/router';
import { UserService } from './user.service';

const locking = ['outOfDate', 'maintenance'];

/** An app that is out of date or under maintenance stays on the page that says so. */
@Service()
export class ErrorCodeGuard implements CanActivate {
  private readonly userService = inject(UserService);

  canActivate({ params }: ActivatedRouteSnapshot): boolean {
    const requested: string = params['errorCode'];
    if (locking.includes(this.userService.errorCode) && !locking.includes(requested)) return false;
    this.userService.errorCode = requested;
    return true;
  }
}
