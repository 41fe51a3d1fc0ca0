import { inject, Service } from '@angular/core';
import { NavigationEnd, Router } from '@angular/router';
import { filter, Subject, type Subscription } from 'rxjs';
import { Runtime } from '../../platform/runtime';

/** Pages stay alive when the user leaves them, so each has its set-up run here on every entry; see `onVisit`. */
@Service()
export class InitDataService {
  private readonly router = inject(Router);
  private readonly runtime = inject(Runtime);
  private readonly moduleSubs = new Map<string, Subscription>();

  /** The login page is shown: every service ends what it holds or runs for the last user. */
  readonly userLeft = new Subject<void>();

  /**
   * Runs `enter` after each navigation to an address that contains one of `addresses`, or with `exact` is one of them
   * but for its query, also when it is shown already; and `leave` after each one elsewhere. To be called while the page
   * is created. Registering again replaces. Unsubscribing ends this registration and no later one.
   */
  onInit(
    addresses: string | readonly string[],
    enter: () => unknown,
    leave?: () => unknown,
    exact = false,
  ): Subscription {
    const all = [addresses].flat();
    const isMeant = (url: string) =>
      exact ? all.includes(url.split(/[?#]/, 1)[0]) : all.some((address) => url.includes(address));
    const registration = this.router.events
      .pipe(filter((event) => event instanceof NavigationEnd))
      .subscribe(({ urlAfterRedirects }) => (isMeant(urlAfterRedirects) ? enter() : leave?.()));
    for (const address of all) {
      const key = address.replaceAll('/', '');
      this.moduleSubs.get(key)?.unsubscribe();
      this.moduleSubs.set(key, registration);
      registration.add(() => {
        if (this.moduleSubs.get(key) === registration) this.moduleSubs.delete(key);
      });
    }
    // While the app starts, the navigation to a page may end before there is an outlet to create the page in.
    if (!this.router.currentNavigation() && isMeant(this.router.url))
      queueMicrotask(() => registration.closed || enter());
    return registration;
  }

  /** Runs work that only an app installed on a phone can do. */
  useNativePlugin(work: () => unknown): void {
    if (this.runtime.native) work();
  }

  logoutInitData(): void {
    this.userLeft.next();
  }
}
