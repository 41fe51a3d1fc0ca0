import type { BackButtonEvent } from '@ionic/core';

type Press = (next: () => void) => void;

/** That of the toolkit's own overlays. */
const PRIORITY = 100;

/** What covers the page, the uppermost last. */
const covers = new Set<Press>();

/** While something covers the page it gets the phone's Back first; `next` passes it on. The returned function ends that. */
export function takeBackButton(press: Press): () => void {
  const take = (event: Event) => {
    if ([...covers].at(-1) === press) (event as BackButtonEvent).detail.register(PRIORITY, press);
  };
  covers.add(press);
  document.addEventListener('ionBackButton', take);
  return () => {
    covers.delete(press);
    document.removeEventListener('ionBackButton', take);
  };
}
