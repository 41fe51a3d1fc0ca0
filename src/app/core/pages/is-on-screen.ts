/** False in a page that is kept alive behind another one, in a tab that isn't open, and for whatever its page hides. */
export const isOnScreen = (element: Element): boolean =>
  element.getClientRects().length > 0 && getComputedStyle(element).visibility === 'visible';
