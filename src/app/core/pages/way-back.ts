import { inject, Service } from '@angular/core';
import { NavigationEnd, NavigationSkipped, Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { pageAbove } from './page-above';

const pageOf = (address: string) => address.split(/[?#]/, 1)[0];

/**
 * Leaves a page for the one that led to it: once, however often the user taps meanwhile. The toolkit's stack of pages
 * knows that one. The browser's history doesn't: see `BrowserBack`.
 */
@Service()
export class WayBack {
  private readonly pages = inject(NavController);
  private readonly router = inject(Router);
  private leads = false;
  private address = '';
  /** Addresses that ask for a record which the user has closed since. */
  private readonly closed = new Set<string>();
  /**
   * Where the user was when a record was opened from elsewhere, by the record's address. The stack doesn't know: it goes
   * back to a page that it holds already, and takes what stood on it away.
   */
  private readonly origins = new Map<string, string>();

  /** The tab in WeChat that has led into the app's own pages: the toolkit closes all tabs meanwhile. */
  private tab = '';

  constructor() {
    this.router.events.subscribe((event) => {
      if (event instanceof NavigationEnd) this.arrive(event.urlAfterRedirects);
      // One that has led to no other page leaves its direction to the next one, which would then hide the wrong page.
      if (event instanceof NavigationEnd || event instanceof NavigationSkipped)
        this.pages.consumeTransition();
    });
  }

  /** True for a page that is entered on the way back. */
  get isUnderWay(): boolean {
    return this.leads;
  }

  /** From a record shown in place of its page: to the page, or to where the notification was tapped that opened it. */
  async leaveRecord(): Promise<void> {
    const { url } = this.router;
    this.closed.add(url);
    if (this.hasOpenedRecord(url)) await this.go();
  }

  /** True for a page that is entered on the way back after the record in its address was closed. */
  get isRecordClosed(): boolean {
    return this.leads && this.closed.has(this.router.url);
  }

  /** To the page before; from one that was opened first, or loaded anew, to the one above it. */
  go(): Promise<void> {
    return this.lead(async () => {
      const { url } = this.router;
      const origin = this.origins.get(url);
      this.origins.delete(url);
      const isLeft = await (origin ? this.leaveFor(origin) : this.pages.pop());
      return isLeft || this.climb(this.tab || pageAbove(url));
    });
  }

  /** To the page above this one, whatever was shown before. `page` names one that only the caller knows. */
  up(page = pageAbove(this.router.url)): Promise<void> {
    return this.lead(() => this.climb(page));
  }

  private async lead(way: () => Promise<unknown>): Promise<void> {
    if (this.leads) return;
    this.leads = true;
    try {
      await way();
    } finally {
      this.leads = false;
    }
  }

  /** In the place of this page: laid on top of it, its own way back would lead down again. */
  private climb(page: string): Promise<boolean> {
    return this.pages.navigateForward(page, { replaceUrl: true, animationDirection: 'back' });
  }

  private leaveFor(origin: string): Promise<boolean> {
    // The toolkit takes no notice of another address for the same page.
    const isSamePage = pageOf(origin) === pageOf(this.router.url);
    return isSamePage
      ? this.router.navigateByUrl(origin, { replaceUrl: true })
      : this.pages.navigateBack(origin);
  }

  private arrive(address: string): void {
    const last = this.address;
    this.address = address;
    if (!this.leads) this.closed.delete(address);
    if (address.startsWith('/wechat/')) this.tab = '';
    else if (last.startsWith('/wechat/')) this.tab = last;
    if (this.leads || last === address || !this.hasOpenedRecord(address)) return;
    // Nobody wants to come back to a failure.
    if (last && !last.includes('/generalError/')) this.origins.set(address, last);
    else this.origins.delete(address);
  }

  private hasOpenedRecord(address: string): boolean {
    return this.router.parseUrl(address).queryParamMap.has('isNotificationEnter');
  }
}
