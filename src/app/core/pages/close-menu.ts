import type { MenuController } from '@ionic/angular/menu-controller';

/** For a page that the open side menu would cover. While the menu still moves, it would ignore being closed. */
export async function closeMenu(menus: MenuController): Promise<void> {
  while (await menus.isAnimating()) await new Promise(requestAnimationFrame);
  await menus.close();
}
