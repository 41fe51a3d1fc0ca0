import type { Locator } from '@playwright/test';
import { expect, test } from './fixtures.ts';

test.use({ system: 'android' });

/** Both taps come before the page is drawn anew. */
const tapTwice = (button: Locator) =>
  button.evaluate((element: HTMLElement) => [1, 2].forEach(() => element.click()));

test('what a supervisor saves of the work-order notifications shows on the banner of the home page', async ({
  page,
  control,
  signIn,
}) => {
  await signIn('supervisor');
  await page.goto('/admin/communication');
  const banner = page.locator('app-work-order-banner');
  await expect(banner).toContainText('HVAC');
  await banner.getByRole('button', { name: 'Work Order Notification Settings' }).click();

  const card = (title: string) => page.locator('app-notification-card').filter({ hasText: title });
  const [trades, buildings] = [card('Trades Notification'), card('Buildings Notification')];
  const save = page.getByRole('button', { name: 'Save' });
  await trades.getByLabel('All Trades').check();
  await expect(trades.getByLabel('Plumbing')).toBeChecked();
  await trades.getByLabel('All Trades').uncheck();
  await trades.getByText('Trades Notification').click();
  await expect(trades.getByLabel('Plumbing')).toBeHidden();
  await save.click();
  await expect(trades.getByText('Please select at least one trade')).toHaveClass('error');
  await trades.getByLabel('Plumbing').check();
  await buildings.getByLabel('Harbour View Centre', { exact: true }).uncheck();

  await page.evaluate(() => window.phone.back());
  await expect(page.getByText('Confirm to leave this page and discard this edit?')).toBeVisible();
  await page.getByRole('button', { name: 'Cancel' }).click();
  await tapTwice(save);
  await expect(page).toHaveURL(/\/admin\/communication$/);
  await expect(banner).toContainText('Plumbing');
  await expect(banner).toContainText('All KTP building');
  await expect(banner).not.toContainText(/HVAC|HVC/);
  expect(await control.requests({ path: 'param/workOrderNotificationConfig/me/update' })).toHaveLength(1);
});

test('a switch that the server didn’t hear of goes back; each choice of language is told once', async ({
  page,
  control,
  signIn,
}) => {
  await signIn('guard');
  await page.goto('/admin/settings');
  await page.getByRole('button', { name: '简体中文' }).click();
  await expect(page.getByRole('heading', { name: '设置' })).toBeVisible();
  await page.getByRole('button', { name: 'English' }).click();
  await page.getByRole('link', { name: 'Notification Settings' }).click();
  await expect.poll(() => control.requests({ path: 'user/langPreferenceUpdate' })).toHaveLength(2);

  const toggle = page.getByRole('switch', { name: 'Late Patrol Notification' });
  await expect(toggle).toBeEnabled();
  await control.failNext({ path: 'patrol/notification/set/status/*' });
  await toggle.click();
  await page.getByRole('button', { name: 'Got It' }).click();
  await expect(toggle).toBeChecked();
  await tapTwice(toggle);
  await expect(toggle).toBeEnabled();
  await expect(toggle).not.toBeChecked();
  expect(await control.requests({ path: 'patrol/notification/set/status/*' })).toHaveLength(2);
  await page.reload();
  await expect(toggle).toBeEnabled();
  await expect(toggle).not.toBeChecked();
});
