import { inject, Service } from '@angular/core';
import { NavigationEnd, Router } from '@angular/router';
import { Subject, type Subscription } from 'rxjs';
import { Runtime } from '../platform/runtime';

/** Pages stay alive when the user leaves them, so each has its set-up run here on every entry. */
@Service()
export class InitDataService {
  private readonly router = inject(Router);
  private readonly runtime = inject(Runtime);
  private readonly moduleSubs = new Map<string, Subscription>();

  /** The login page is shown: a service that keeps something of the last user's choices forgets it now. */
  readonly userLeft = new Subject<void>();

  /**
   * Runs `enter` after each navigation to an address that contains one of `addresses`, also when it is shown already,
   * and `leave` after each one elsewhere. To be called while the page is created. Registering again replaces.
   */
  onInit(addresses: string | readonly string[], enter: () => unknown, leave?: () => unknown): void {
    for (const address of [addresses].flat()) {
      const key = address.replaceAll('/', '');
      this.moduleSubs.get(key)?.unsubscribe();
      const navigations = this.router.events.subscribe((event) => {
        if (!(event instanceof NavigationEnd)) return;
        if (event.urlAfterRedirects.includes(address)) enter();
        else leave?.();
      });
      this.moduleSubs.set(key, navigations);
      // While the app starts, the navigation to a page may end before there is an outlet to create the page in.
      if (!this.router.currentNavigation() && this.router.url.includes(address)) queueMicrotask(enter);
    }
  }

  /** Runs work that only an app installed on a phone can do. */
  useNativePlugin(work: () => unknown): void {
    if (this.runtime.native) work();
  }

  logoutInitData(): void {
    this.userLeft.next();
  }
}
