import type { Locator, Page } from '@playwright/test';
import { expect, test } from './fixtures.ts';

test.describe('snackbar', () => {
  const bars = (page: Page) => page.locator('.tqui-snackbar-container');

  test('replaces the one before it, in a scoped container too, and goes away by itself', async ({ page }) => {
    await page.goto('/gallery/snackbar');
    const appWide = page.getByTestId('app-wide');
    const scoped = page.getByTestId('scoped');

    await appWide.getByRole('button', { name: 'Until dismissed' }).click();
    await expect(bars(page)).toHaveText('No network connection');
    await scoped.getByRole('button', { name: 'Loading' }).click();
    await expect(bars(page)).toHaveText('Uploading 3 of 12');
    await expect(scoped.locator('.tqui-snackbar-container')).toBeVisible();
    await appWide.getByRole('button', { name: 'Saved' }).click();
    await expect(bars(page)).toHaveText('Saved');
    await expect(scoped.locator('.tqui-snackbar-container')).toHaveCount(0);
    await expect(bars(page)).toHaveCount(0);
  });

  test('stays as long as it should, until its close control is tapped', async ({ page }) => {
    await page.clock.install();
    await page.goto('/gallery/snackbar');
    await page.getByTestId('app-wide').getByRole('button', { name: 'Until dismissed' }).click();
    await page.clock.fastForward(60_000);
    await bars(page).getByRole('button', { name: 'Close' }).click();
    await expect(bars(page)).toHaveCount(0);
  });
});

test.describe('dialog', () => {
  const answer = (page: Page) => page.locator('output');
  const beside = (page: Page) => page.locator('.tqui-dialog-backdrop').click({ position: { x: 5, y: 5 } });
  const isFocused = (element: Locator) => element.evaluate((host) => host.contains(document.activeElement));

  test('puts the focus on none of its buttons and gives it back', async ({ page }) => {
    await page.goto('/gallery/dialog');
    const opener = page.getByRole('button', { name: 'Question' });
    const dialog = page.getByRole('dialog', { name: 'Discard this report?' });
    await opener.click();
    await expect(dialog).toBeFocused();
    await page.keyboard.press('Tab');
    await expect(dialog.getByRole('button', { name: 'Cancel' })).toBeFocused();
    await page.keyboard.press('Enter');
    await expect(dialog).toHaveCount(0);
    await expect(answer(page)).toHaveText('cancel');
    await expect(opener).toBeFocused();
  });

  test('reports Escape and a tap beside it, unless it blocks', async ({ page }) => {
    await page.goto('/gallery/dialog');
    const dialog = page.getByRole('dialog');
    for (const leave of [() => page.keyboard.press('Escape'), () => beside(page)]) {
      await page.getByRole('button', { name: 'Question' }).click();
      await expect(dialog).toBeVisible();
      await leave();
      await expect(dialog).toHaveCount(0);
      await expect(answer(page)).toHaveText('dismiss');
    }

    await page.getByRole('button', { name: 'Blocking' }).click();
    await expect(dialog).toBeVisible();
    await page.keyboard.press('Escape');
    await beside(page);
    await expect(dialog).toBeVisible();
    expect(await isFocused(dialog)).toBe(true);
    await dialog.getByRole('button', { name: '登入' }).click();
    await expect(answer(page)).toHaveText('login');
  });
});

test('what a dialog opens shows above it', async ({ page }) => {
  await page.goto('/gallery/dialog');
  await page.getByRole('button', { name: 'Choice' }).click();
  await page.getByRole('dialog').getByRole('button', { name: 'Building' }).click();
  await page.getByRole('button', { name: 'Harbour Tower 2' }).click();
  await expect(page.locator('output')).toHaveText('Harbour Tower 2');
});

test('a disabled button lets no click through, an enabled one does', async ({ page }) => {
  await page.goto('/gallery/buttons');
  const button = page.getByTestId('switched');
  const count = page.locator('output');
  await button.click();
  await expect(count).toHaveText('1 by the button, 1 by the tag');
  await page.getByRole('button', { name: 'Switch it' }).click();
  await expect(button.getByRole('button')).toBeDisabled();
  await button.click({ force: true });
  await button.dispatchEvent('click');
  await expect(count).toHaveText('1 by the button, 1 by the tag');
});

test.describe('charts', () => {
  test('a line graph follows series that come later, change and go', async ({ page }) => {
    await page.goto('/gallery/charts');
    const graph = page.getByTestId('series');
    const lines = graph.locator('.tqui-line-graph__line');
    const points = () => lines.first().getAttribute('points');
    await expect(graph).toContainText('No defect reports');

    await page.getByRole('button', { name: 'A year' }).click();
    await expect(lines).toHaveCount(3);
    await expect(graph).not.toContainText('No defect reports');
    const before = await points();
    expect(before?.split(' ')).toHaveLength(365);

    await page.getByRole('button', { name: 'Another' }).click();
    await expect.poll(points).not.toBe(before);

    await page.getByRole('button', { name: 'None' }).click();
    await expect(graph).toContainText('No defect reports');
  });

  test("a doughnut's legend gives each number as text and can be pressed with the keyboard", async ({
    page,
  }) => {
    await page.goto('/gallery/charts');
    const numbers = page.getByTestId('many').getByRole('listitem');
    await expect(numbers).toHaveText(
      Array.from({ length: 20 }, (_, index) => `Item ${index + 1}${index + 1}`),
    );

    const [unassigned, pending] = ['Unassigned 4 (20%)', 'Pending 6 (30%)'].map((name) =>
      page.getByRole('button', { name }),
    );
    await unassigned.press('Enter');
    await expect(page.locator('output')).toHaveText('Unassigned');
    await pending.tap();
    await expect(page.locator('output')).toHaveText('Pending');
    await expect(page.getByRole('tooltip')).toHaveCount(0);
  });
});
