import { inject, Service } from '@angular/core';
import { Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';

/**
 * Leaves a page for the one that led to it: once, however often the user taps meanwhile. The toolkit's stack of pages
 * knows that one. The history doesn't: whoever returns to a page by its address stands after the page just left.
 */
@Service()
export class WayBack {
  private readonly pages = inject(NavController);
  private readonly router = inject(Router);
  private leads = false;

  /** True for a page that is entered on the way back. */
  get isUnderWay(): boolean {
    return this.leads;
  }

  async go(): Promise<void> {
    if (this.leads) return;
    this.leads = true;
    try {
      // Nothing lies behind a page that a notification or a link has opened.
      if (!(await this.pages.pop())) await this.router.navigateByUrl('/', { replaceUrl: true });
    } finally {
      this.leads = false;
    }
  }
}
