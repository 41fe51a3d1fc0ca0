import type { MenuController } from '@ionic/angular/menu-controller';
import { takeBackButton } from '../../kit/core/overlay/back-button';

export async function openMenu(menus: MenuController): Promise<void> {
  const opened = menus.open('first');
  // The toolkit leaves the back button to the page beneath until the menu is open.
  const release = takeBackButton(() => void opened.then(() => menus.close()));
  await opened;
  release();
}

/** Waits while the menu still moves: the toolkit would ignore it. */
export async function closeMenu(menus: MenuController): Promise<void> {
  while (await menus.isAnimating()) await new Promise(requestAnimationFrame);
  await menus.close();
}
