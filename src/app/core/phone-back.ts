import { isOnScreen } from './is-on-screen';

const topmost = (selector: string, within: ParentNode) =>
  [...within.querySelectorAll<HTMLElement>(selector)].findLast(isOnScreen);

/** Behind them there is nothing of the app: the back button leaves it. */
export const isLastPage = (address: string): boolean =>
  ['/login', '/admin/communication', '/wechat/wechatTabs/home'].includes(address) ||
  address.startsWith('/external/');

/** While a page makes way for the next one, both are on screen. */
function isMakingWay(element: Element): boolean {
  const next = element.closest('.ion-page')?.nextElementSibling;
  return !!next?.matches('.ion-page') && isOnScreen(next);
}

/**
 * The back button of an Android phone takes the way out of the page, the detail or the sheet on screen: the button
 * marked `data-way-out`, as the arrow and the cross of `app-navbar` and a sheet's cross are. Without one the page
 * itself is left. What covers the page gets the press first; when it passes the press on, since something in it
 * could be lost, nothing moves beneath it.
 */
export function pressBack(leavePage: () => void): void {
  const dialog = topmost('[role=dialog]', document);
  const wayOut = topmost('[data-way-out]', dialog ?? document);
  if (wayOut && !isMakingWay(wayOut)) wayOut.click();
  else if (!dialog) leavePage();
}
