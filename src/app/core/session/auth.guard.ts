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
import { firstOf, Reach } from '../requests/reach';
import { CustomStorage } from '../storage/custom-storage';
import { KIOSK_PAGE } from '../storage/shared-keys';
import { PATROL_PAGES, RUNNING_PATROL, RunningPatrolPages } from './running-patrol-pages';
import { SessionDialogs } from './session-dialogs';
import { SessionEnd } from './session-end';
import { SessionTokens } from './session-tokens';
import { isSharedDevice } from './shared-device';
import { isSignedOutPage, keepTarget } from './sign-in-target';
import { UnfinishedWork } from './unfinished-work';
import { SignIn } from './sign-in';
import { UserState } from './user-state';

type Admission = boolean | UrlTree;

/** Lets signed-in users into the shell's pages, and keeps a shared patrol device on the patrol pages. */
@Service()
export class AuthGuard implements CanActivate, CanActivateChild {
  private readonly push = inject(PushNotificationService);
  private readonly storage = inject(CustomStorage);
  private readonly reach = inject(Reach);
  private readonly tokens = inject(SessionTokens);
  private readonly signIn = inject(SignIn);
  private readonly user = inject(UserState);
  private readonly patrol = inject(RunningPatrolPages);
  private readonly dialogs = inject(SessionDialogs);
  private readonly sessionEnd = inject(SessionEnd);
  private readonly work = inject(UnfinishedWork);
  private readonly router = inject(Router);

  canActivateChild(
    _route: ActivatedRouteSnapshot,
    { url }: RouterStateSnapshot,
  ): Admission | Promise<Admission> {
    if (!isSharedDevice()) return this.isAuthenticatedHandling(url);
    // The patrol goes on as its user, also when their token has run out.
    this.user.restore();
    const [path] = url.split(/[?#]/, 1);
    // The home page of a kiosk device leads back here.
    if (path.includes('/startPatrol')) void this.storage.set(KIOSK_PAGE, PATROL_PAGES);
    if (kioskAllows(path, location.pathname)) return true;
    // Behind the first page there is no other.
    return !this.router.navigated && this.router.parseUrl(PATROL_PAGES);
  }

  canActivate(_route: ActivatedRouteSnapshot, { url }: RouterStateSnapshot): Admission | Promise<Admission> {
    return this.isAuthenticatedHandling(url);
  }

  private isAuthenticatedHandling(target: string): Admission | Promise<Admission> {
    const decide = () => this.admit(target);
    // Whose session is over learns it before the record shows; nobody waits for that longer than for the record.
    const renewal = this.push.isPushNotificationRoute ? this.tokens.renewal() : undefined;
    if (!renewal) return decide();
    return firstOf(this.reach.orKept<unknown>(renewal, async () => true)).then(decide, decide);
  }

  private admit(target: string): Admission | Promise<Admission> {
    if (this.signIn.hasUser()) {
      this.push.isPushNotificationRoute = false;
      return true;
    }
    // What can be finished without a session stands on the patrol pages. It leads to nothing else that the device has kept.
    if (isSharedDevice() || (this.work.isUnderWay && target.startsWith(PATROL_PAGES))) return true;
    return this.patrol.mayOutliveSession() ? this.keepToPatrol(target) : this.askToSignIn(target);
  }

  /** Nobody can sign in again there, and the way to the login page would shut the patrol that runs. */
  private async keepToPatrol(target: string): Promise<Admission> {
    const isOpen = await this.patrol.opens(target);
    if (!isOpen && !(await this.patrol.canGoOn())) return this.askToSignIn(target);
    this.push.isPushNotificationRoute = false;
    if (isOpen) return true;
    if (!this.router.navigated) return this.router.parseUrl(RUNNING_PATROL);
    this.dialogs.showOutOfReach();
    return false;
  }

  private askToSignIn(target: string): false {
    // What a notification pointed to opens after the sign-in.
    const returnTo = this.push.isPushNotificationRoute ? target : undefined;
    this.push.isPushNotificationRoute = false;
    if (returnTo && isSignedOutPage(this.router.url)) keepTarget(returnTo);
    else this.dialogs.showExpired(() => void this.sessionEnd.signInAgain({ revoke: true, returnTo }));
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
