import { inject, Service } from '@angular/core';
import {
  type ActivatedRouteSnapshot,
  type CanActivate,
  type CanActivateChild,
  Router,
  type RouterStateSnapshot,
  type UrlTree,
} from '@angular/router';
import { PushNotificationService } from '../push/push-notification.service';
import { CustomStorage } from '../storage/custom-storage';
import { SessionDialogs } from './session-dialogs';
import { SessionEnd } from './session-end';
import { SessionTokens } from './session-tokens';
import { isSharedDevice } from './shared-device';
import { UnfinishedWork } from './unfinished-work';
import { SignIn } from './sign-in';
import { UserState } from './user-state';

/** Lets signed-in users into the shell's pages, and keeps a shared patrol device on the patrol pages. */
@Service()
export class AuthGuard implements CanActivate, CanActivateChild {
  private readonly push = inject(PushNotificationService);
  private readonly storage = inject(CustomStorage);
  private readonly tokens = inject(SessionTokens);
  private readonly signIn = inject(SignIn);
  private readonly user = inject(UserState);
  private readonly dialogs = inject(SessionDialogs);
  private readonly sessionEnd = inject(SessionEnd);
  private readonly work = inject(UnfinishedWork);
  private readonly router = inject(Router);

  canActivateChild(
    _route: ActivatedRouteSnapshot,
    { url }: RouterStateSnapshot,
  ): boolean | UrlTree | Promise<boolean> {
    if (!isSharedDevice()) return this.isAuthenticatedHandling(url);
    // The patrol goes on as its user, also when their token has run out.
    this.user.restore();
    const [path] = url.split(/[?#]/, 1);
    // The home page of a kiosk device leads back here.
    if (path.includes('/startPatrol')) void this.storage.set('ePatrol:kioskModeUrl', '/admin/startPatrol');
    if (kioskAllows(path, location.pathname)) return true;
    // Behind the first page there is no other.
    return !this.router.navigated && this.router.parseUrl('/admin/startPatrol');
  }

  canActivate(_route: ActivatedRouteSnapshot, { url }: RouterStateSnapshot): boolean | Promise<boolean> {
    return this.isAuthenticatedHandling(url);
  }

  private isAuthenticatedHandling(target: string): boolean | Promise<boolean> {
    const decide = () => this.admit(target);
    // If the renewal is refused, the sign-in has to lead to what the notification is about.
    const renewal = this.push.isPushNotificationRoute ? this.tokens.renewal() : undefined;
    return renewal ? renewal.then(decide, decide) : decide();
  }

  private admit(target: string): boolean {
    if (this.signIn.hasUser()) {
      this.push.isPushNotificationRoute = false;
      return true;
    }
    if (isSharedDevice() || this.work.isUnderWay) return true;
    this.dialogs.showExpired(() => {
      // What a notification pointed to opens after the sign-in.
      const returnTo = this.push.isPushNotificationRoute ? target : undefined;
      this.push.isPushNotificationRoute = false;
      this.sessionEnd.signInAgain({ revoke: true, returnTo });
    });
    return false;
  }
}

/**
 * A shared patrol device shows the patrol pages, the unsynced list, and the home page unless it comes from a patrol. Both
 * are paths: a query may name any page.
 */
export function kioskAllows(target: string, current: string): boolean {
  if (target.includes('/startPatrol')) return true;
  if (target.includes('/communication')) return !current.includes('/startPatrol');
  return target.includes('/admin/unsyncedContent');
}
