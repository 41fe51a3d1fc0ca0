import { expect, test } from './fixtures.ts';

test('the app comes up without a message in the console', async ({ page }) => {
  const messages: string[] = [];
  page.on('console', (message) => message.type() === 'error' && messages.push(message.text()));
  page.on('pageerror', (error) => messages.push(error.message));
  await page.goto('/gallery');
  await expect(page.locator('app-root')).toContainText(/\S/);
  expect(messages).toEqual([]);
});
