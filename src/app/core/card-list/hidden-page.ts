import {
  measureElement,
  observeElementOffset,
  observeElementRect,
  type Rect,
  type Virtualizer,
} from '@tanstack/angular-virtual';

type List = Virtualizer<HTMLElement, HTMLElement>;

/**
 * A page that stays alive behind another one has no size. Taken at its word, the list would drop all its cards and
 * lose its place.
 */
export const keepSizeWhileHidden = {
  observeElementRect: (list: List, report: (rect: Rect) => void) =>
    observeElementRect(list, (rect) => {
      if (!rect.height) return;
      report(rect);
      // While the page was hidden, a card that went may have left its place, and its size, to the next one.
      for (const card of list.elementsCache.values()) list.measureElement(card);
    }),

  observeElementOffset: (list: List, report: (offset: number, isScrolling: boolean) => void) =>
    observeElementOffset(list, (offset, isScrolling) => {
      // The end of a scroll is told a moment later, when a tap may have led on.
      const isHidden = !list.scrollElement?.offsetHeight;
      report(isHidden ? (list.scrollOffset ?? 0) : offset, isScrolling);
    }),

  measureElement: (card: HTMLElement, entry: ResizeObserverEntry | undefined, list: List): number => {
    const index = list.indexFromElement(card);
    return (
      // Not what is known of its place: it may have come from another one.
      (entry ? measureElement(card, entry, list) : card.offsetHeight) ||
      (list.itemSizeCache.get(list.options.getItemKey(index)) ?? list.options.estimateSize(index))
    );
  },
};
