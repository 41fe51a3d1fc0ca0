import type { Locator } from '@playwright/test';
import { makeDefect } from '../server/defects/make-defects.ts';
import { expect, test } from './fixtures.ts';

/** How far the shown text is off the middle of the screen, whatever room its element takes. */
const offTheMiddle = (element: Locator) =>
  element.evaluate((element) => {
    const text = new Range();
    text.selectNodeContents(element.firstChild!);
    const { left, right } = text.getBoundingClientRect();
    return Math.abs((left + right - window.innerWidth) / 2);
  });

for (const [beside, address, title] of [
  ['nothing', 'workOrderTabs/workorder/home?id=999', 'Work Order Details'],
  ["a page's own icon", 'inventory', 'Search Item'],
  ['a button with a text', 'notifications', 'Notifications'],
  ['a status', 'defectReport/features/report-detail?id=1', 'Defect HVC270001'],
  ['a search', 'defectReport/defectReportsTab/defect-list', 'Reported Defect'],
] as const)
  test(`a title beside ${beside} stands in the middle of the screen`, async ({ page, control, signIn }) => {
    await control.replace('defects', [makeDefect({ id: 1, reportTime: '2027-01-04T01:00:00.000Z' })]);
    await signIn('manager');
    await page.goto(`/admin/${address}`);
    const heading = page.getByRole('heading', { name: title, exact: true });
    await expect(heading).toBeVisible();
    await expect.poll(() => offTheMiddle(heading)).toBeLessThan(1);
  });

test.describe('in text of twice its size', () => {
  test.use({ system: 'ios', viewport: { width: 320, height: 568 } });

  test('a title with no room beside the arrow stands in the middle below it', async ({ page, signIn }) => {
    await page.addInitScript(() => localStorage.setItem('cLan', 'tc'));
    await signIn('manager');
    await page.goto('/admin/circularMemo?id=1');
    await page.evaluate(() => window.phone.textSize(2));
    const heading = page.getByRole('heading', { name: '通告及備忘詳情' });
    const arrow = page.getByRole('button', { name: '返回' });
    await expect
      .poll(async () => (await heading.boundingBox())!.y - (await arrow.boundingBox())!.y)
      .toBeGreaterThan(40);
    await expect.poll(() => offTheMiddle(heading)).toBeLessThan(1);
  });
});

test('the shortest status of a report ends where its cards do', async ({ page, control, signIn }) => {
  await control.replace('defects', [makeDefect({ id: 1, reportTime: '2027-01-04T01:00:00.000Z' })]);
  await signIn('manager');
  await page.goto('/admin/defectReport/features/report-detail?id=1');
  const end = (element: Locator) =>
    element.evaluate((element) => Math.round(element.getBoundingClientRect().right));
  const status = page.locator('app-status').getByText('New', { exact: true });
  await expect(status).toBeVisible();
  await expect.poll(() => end(status)).toBe(await end(page.locator('app-detail-card').first()));
});
