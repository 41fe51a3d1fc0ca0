import type { PhoneSystem } from '../runtime';

let scale = 1;
const enlarged = new Set<HTMLElement>();
/** What the page shows next is enlarged before anybody sees it. */
const observer = new MutationObserver(enlargeEachSize);

/**
 * Text as it is on this system for users who have chosen this size, 1 being the usual one. An iPhone enlarges only what
 * is measured in rem, Android's web view all text and nothing else.
 */
export function enlargeText(system: PhoneSystem | null, size = 1): void {
  document.documentElement.style.fontSize = system === 'ios' ? `${17 * size}px` : '';
  scale = system === 'android' ? size : 1;
  enlargeEachSize();
}

function enlargeEachSize(): void {
  observer.disconnect();
  for (const element of enlarged) element.style.removeProperty('font-size');
  enlarged.clear();
  if (scale === 1) return;
  const elements = [...document.body.querySelectorAll<HTMLElement>('*')];
  const sizes = elements.map((element) => parseFloat(getComputedStyle(element).fontSize));
  elements.forEach((element, index) => {
    element.style.setProperty('font-size', `${sizes[index] * scale}px`, 'important');
    enlarged.add(element);
  });
  observer.observe(document.body, { childList: true, subtree: true });
}
