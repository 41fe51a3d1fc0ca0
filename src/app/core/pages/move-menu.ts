import type { MenuController } from '@ionic/angular/menu-controller';
import { takeBackButton } from '../../kit/core/overlay/back-button';

/** Opens the side menu, or closes it. */
export async function toggleMenu(menus: MenuController): Promise<void> {
  const moved = menus.toggle('first');
  // The toolkit leaves the back button to the page beneath until the menu is open.
  const release = takeBackButton(() => void moved.then(() => menus.close()));
  await moved;
  release();
}

/** For a page that the open side menu would cover. While the menu still moves, it would ignore being closed. */
export async function closeMenu(menus: MenuController): Promise<void> {
  while (await menus.isAnimating()) await new Promise(requestAnimationFrame);
  await menus.close();
}
