/** What no snackbar may cover. Pages that wait out of sight keep theirs here, too. */
const uncovered = new Set<HTMLElement>();
const isShown = (element: HTMLElement) =>
  element.offsetHeight && getComputedStyle(element).visibility === 'visible';
/** Between a snackbar and what is above and below it. */
const GAP = 16;
let barHeight = 0;

/** Where an element begins and ends, up from the window's lower edge. A button may float above it, and be dragged. */
function extentOf(element: HTMLElement): { start: number; end: number } {
  let end = window.innerHeight - new DOMMatrix(getComputedStyle(element).transform).f;
  // Unlike its rectangle, they are the same while its page slides in
  for (let at: Element | null = element; at instanceof HTMLElement; at = at.offsetParent) end -= at.offsetTop;
  return { start: end - element.offsetHeight, end };
}

/** Finds the lowest place that is free: above the buttons at the end of a page, and above or below one that floats. */
function findPlace(): void {
  let edge = 0;
  const extents = [...uncovered].filter(isShown).map(extentOf);
  for (const { start, end } of extents.sort((one, other) => one.start - other.start))
    if (start < edge + barHeight + 2 * GAP) edge = Math.max(edge, end);
  // To be seen comes first where no place is free, as below a tall card in larger text
  if (edge + barHeight + GAP > window.innerHeight) edge = 0;
  document.documentElement.style.setProperty('--tqui-snackbar-footer', `${edge}px`);
}

export function leaveUncovered(element: HTMLElement): void {
  uncovered.add(element);
  findPlace();
}

export function mayCover(element: HTMLElement): void {
  uncovered.delete(element);
  findPlace();
}

/** A page that keeps room for the bar learns its height, too. */
export function makeRoomFor(bar: HTMLElement): void {
  barHeight = bar.offsetHeight;
  document.documentElement.style.setProperty('--tqui-snackbar-height', `${barHeight}px`);
  findPlace();
}
