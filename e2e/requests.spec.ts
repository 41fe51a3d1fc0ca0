import { expect, test } from './fixtures.ts';

const LIST = 'communication/document/user';

test.beforeEach(async ({ page, signIn }) => {
  await page.clock.install();
  await signIn('technician');
});

test('an answer without content is a failure to a list and to a detail, which can be asked for again', async ({
  control,
  page,
}) => {
  const retry = page.getByRole('button', { name: 'Retry' });
  // One for each tab
  await control.failNext({ path: LIST, times: 2, status: 200, body: null });
  await page.goto('/admin/circularMemo');
  await expect(page.getByRole('heading', { name: 'Server Error' })).toBeVisible();
  await retry.click();
  const card = page.locator('app-document-card').first();
  await expect(card).toContainText('Typhoon arrangements');
  // Not by a pattern: the list may still ask for its next page.
  await control.failNext({ path: 'communication/document/1', status: 200, body: null });
  await card.click();
  await expect(page.getByRole('heading', { name: 'Server Error' })).toBeVisible();
  await retry.click();
  await expect(page.locator('app-document-detail')).toBeVisible();
});

test('whoever reads hears after half a minute of silence that there is no network', async ({
  control,
  page,
}) => {
  await control.holdNext({ path: LIST, times: 2 });
  await page.goto('/admin/circularMemo');
  await expect.poll(async () => (await control.requests({ path: LIST })).length).toBe(2);
  await page.clock.fastForward(31_000);
  await expect(page.getByRole('heading', { name: 'No Network Connection' })).toBeVisible();
  await control.release();
  await page.getByRole('button', { name: 'Retry' }).click();
  await expect(page.locator('app-document-card').first()).toBeVisible();
});
