import type { BackButtonEvent } from '@ionic/core';
import { isOnScreen } from './is-on-screen';
import { isInLeftPage } from './left-pages';

type Press = Parameters<BackButtonEvent['detail']['register']>[1];

const topmost = (selector: string, within: ParentNode) =>
  [...within.querySelectorAll<HTMLElement>(selector)].findLast(
    (element) => isOnScreen(element) && !isInLeftPage(element),
  );

/** Behind them there is nothing of the app: the back button leaves it. */
export const isLastPage = (address: string): boolean =>
  ['/login', '/admin/communication', '/wechat/wechatTabs/home'].includes(address) ||
  address.startsWith('/external/');

/**
 * The back button of an Android phone takes the way out of the page, the detail or the sheet on screen: the button
 * marked `data-way-out`, as the arrow and the cross of `app-navbar` and a sheet's cross are. Without one the page
 * itself is left. What covers the page gets the press first; when it passes the press on, since something in it
 * could be lost, nothing moves beneath it.
 */
export function pressBack(leavePage: () => void): void {
  const dialog = topmost('[role=dialog]', document);
  const wayOut = topmost('[data-way-out]', dialog ?? document);
  if (wayOut) wayOut.click();
  else if (!dialog) leavePage();
}

/**
 * Asks, in a browser, whoever would hear of Android's button: an open list, a sheet, the side menu. The one with the
 * highest priority gets the press, of several the last; it may pass it on, in the end to `page`.
 */
export function askListeners(page: Press): void {
  const listeners = [{ priority: 1, press: page }];
  const register = (priority: number, press: Press) => void listeners.push({ priority, press });
  document.dispatchEvent(new CustomEvent('ionBackButton', { detail: { register } }));
  listeners.sort((one, other) => one.priority - other.priority);
  const next = () => void listeners.pop()?.press(next);
  next();
}
