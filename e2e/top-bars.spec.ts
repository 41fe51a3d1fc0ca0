import type { Locator } from '@playwright/test';
import { makeDefect } from '../server/defects/make-defects.ts';
import { expect, test } from './fixtures.ts';

/** Where the shown text begins and ends, whatever room its element takes. */
const extent = (element: Locator) =>
  element.evaluate((element) => {
    const text = new Range();
    text.selectNodeContents(element.firstChild!);
    const { left, right } = text.getBoundingClientRect();
    return { left, right };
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
    const offTheMiddle = async () => {
      const { left, right } = await extent(heading);
      return Math.abs((left + right) / 2 - 390 / 2);
    };
    await expect.poll(offTheMiddle).toBeLessThan(1);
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
