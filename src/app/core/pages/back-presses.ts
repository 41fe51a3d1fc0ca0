import { inject, Service } from '@angular/core';
import { Router } from '@angular/router';
import { isOnScreen } from './is-on-screen';
import { isInLeftPage, isPageAwaited, isPageLeaving } from './left-pages';
import { WayBack } from './way-back';

/** Behind them there is nothing of the app: the back button leaves it. */
const isLastPage = (address: string): boolean =>
  ['/login', '/admin/communication', '/wechat/wechatTabs/home'].includes(address) ||
  address.startsWith('/external/');

const topmost = (selector: string, within: ParentNode) =>
  [...within.querySelectorAll<HTMLElement>(selector)].findLast(
    (element) => isOnScreen(element) && !isInLeftPage(element),
  );

/**
 * A press on Back takes the way out of the page, the detail or the sheet on screen: the button marked `data-way-out`, as
 * the arrow and the cross of `app-navbar` and a sheet's cross are. Without one the page itself is left. What covers the
 * page gets the press first; when it passes the press on, since something in it could be lost, nothing moves beneath it.
 */
export function pressBack(leavePage: () => void): void {
  const dialog = topmost('[role=dialog]', document);
  const wayOut = topmost('[data-way-out]', dialog ?? document);
  if (wayOut) wayOut.click();
  else if (!dialog) leavePage();
}

const nextFrame = () => new Promise(requestAnimationFrame);

/** The presses on Back. However quickly they come, each finds the page to which the last one has led. */
@Service()
export class BackPresses {
  private readonly router = inject(Router);
  private readonly wayBack = inject(WayBack);
  private last = Promise.resolve();

  /**
   * `leaveApp` is what the button does where nothing of the app lies behind the page. `ask` lets what covers the page have
   * the press first; on Android the toolkit has seen to that before.
   */
  press(leaveApp: () => unknown, ask = (page: () => void) => page()): void {
    this.last = this.last
      .then(async () => {
        // What was opened just before has its way out only once it is drawn.
        do await nextFrame();
        while (isPageAwaited());
        ask(() => pressBack(() => this.leavePage(leaveApp)));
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
