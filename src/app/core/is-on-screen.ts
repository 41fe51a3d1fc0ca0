/** False in a page that is kept alive behind another one, and for whatever its own page hides. */
export const isOnScreen = (element: Element): boolean => element.getClientRects().length > 0;
