import type { Page } from '@playwright/test';
import { expect, test } from './fixtures.ts';

/** Presses the button again as soon as the last press has led on, while its page still slides away. */
const pressBack = (page: Page, times = 1) =>
  page.evaluate(async (times) => {
    const isPhone = !!sessionStorage.getItem('brellin-simulated-phone:system');
    for (let press = 1; press <= times; press++) {
      const { pathname } = location;
      if (isPhone) void window.phone.back();
      else history.back();
      while (press < times && location.pathname === pathname) await new Promise(requestAnimationFrame);
    }
  }, times);

for (const system of ['android', null] as const)
  test.describe(system ? 'on Android' : 'in a browser', () => {
    test.use({ system });

    for (const [start, record] of [['Notifications'], ['a record opened there', 'New Assigned Work Order']])
      test(`Back, pressed in a hurry, leads home from ${start}, and the next page does, too`, async ({
        page,
        signIn,
      }) => {
        const heading = (name: string) => page.getByRole('heading', { name, exact: true });
        const home = heading('Hi, Winnie Lau!');
        await signIn('supervisor');
        await page.goto('/admin/communication');
        await page.getByRole('button', { name: 'Notifications', exact: true }).click();
        await expect(heading('Notifications')).toBeVisible();
        if (record) {
          await page.getByRole('button', { name: record }).click();
          await expect(heading('Order Details')).toBeVisible();
        }

        // Once more than there are pages to leave.
        await pressBack(page, record ? 3 : 2);
        await expect(home).toBeVisible();
        await page.getByRole('button', { name: 'UNREAD' }).first().click();
        await expect(heading('Circular & Memo')).toBeVisible();
        await expect(home).toBeHidden();
        await pressBack(page);
        await expect(home).toBeVisible();
      });

    test('Back closes a menu that still opens, and leaves the page beneath it only then', async ({
      page,
      signIn,
    }) => {
      await signIn('supervisor');
      await page.goto('/admin/settings');
      await page.getByRole('button', { name: 'Menu' }).click();
      // Screen readers hear of it only when it is open.
      const menu = page.getByRole('navigation', { includeHidden: true });
      await expect(menu).toBeVisible();
      await pressBack(page);
      await expect(menu).toBeHidden();
      await expect(page.getByRole('heading', { name: 'Settings', exact: true })).toBeVisible();
      await pressBack(page);
      await expect(page.getByRole('heading', { name: 'Hi, Winnie Lau!' })).toBeVisible();
    });
  });
