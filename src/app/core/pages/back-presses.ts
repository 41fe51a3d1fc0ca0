import { inject, Service } from '@angular/core';
import { Router } from '@angular/router';
import { isPageAwaited, isPageLeaving } from './left-pages';
import { isLastPage, pressBack } from './phone-back';
import { WayBack } from './way-back';

const nextFrame = () => new Promise(requestAnimationFrame);

/** The presses on Back that a page gets. However quickly they come, each finds the page to which the last one has led. */
@Service()
export class BackPresses {
  private readonly router = inject(Router);
  private readonly wayBack = inject(WayBack);
  private last = Promise.resolve();

  /** `leaveApp` is what the button does where nothing of the app lies behind the page. */
  press(leaveApp: () => unknown): void {
    this.last = this.last
      .then(async () => {
        while (isPageAwaited()) await nextFrame();
        pressBack(() => this.leavePage(leaveApp));
        await nextFrame();
      })
      // One press that fails doesn't take the next ones along.
      .catch(reportError);
  }

  private leavePage(leaveApp: () => unknown): void {
    const coming = this.router.currentNavigation();
    if (!isLastPage(this.router.url)) void this.wayBack.go();
    // Its page may still be on its way from the network, and never come.
    else if (coming) coming.abort();
    // Whoever still sees another page go has meant that one.
    else if (!isPageLeaving()) leaveApp();
  }
}
