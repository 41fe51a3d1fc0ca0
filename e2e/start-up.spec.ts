import { expect, signOut, test } from './fixtures.ts';

test('the app comes up without a message in the console', async ({ page }) => {
  const messages: string[] = [];
  page.on('console', (message) => message.type() === 'error' && messages.push(message.text()));
  page.on('pageerror', (error) => messages.push(error.message));
  await page.goto('/gallery');
  await expect(page.locator('app-root')).toContainText(/\S/);
  expect(messages).toEqual([]);
});

test('a slow start and a slow sign-out show at once that they run', async ({ page, control, signIn }) => {
  const loading = page.getByRole('progressbar');
  await signIn('technician');
  await control.holdNext({ path: 'user/operation' });
  await page.goto('/', { waitUntil: 'commit' });
  await expect(loading).toBeVisible();
  await control.release();
  await expect(page.getByRole('heading', { name: 'Hi, Chan Ka Ming!' })).toBeVisible();
  await expect(loading).toBeHidden();

  await control.holdNext({ path: 'cognito/revoke' });
  await signOut(page);
  await expect(loading).toBeVisible();
  await control.release();
  await expect(page.getByRole('button', { name: 'Login with Company Email' })).toBeVisible();
  await expect(loading).toBeHidden();
});

test.describe('on an Android phone', () => {
  test.use({ system: 'android' });

  test('the first start alone asks for an exception from saving the battery', async ({ page }) => {
    const calls = (method: string) =>
      page.evaluate((method) => window.phone.calls(`BackgroundMode.${method}`).length, method);
    await page.goto('/');
    await expect.poll(() => calls('requestDisableBatteryOptimizations')).toBe(1);
    await page.reload();
    await expect.poll(() => calls('checkBatteryOptimizations')).toBe(1);
    await expect(page.getByRole('heading', { name: 'Terms & Conditions' })).toBeVisible();
    expect(await calls('requestDisableBatteryOptimizations')).toBe(0);
  });
});
