import type { Page } from '@playwright/test';
import { makeWorkOrder } from '../server/work-orders/work-orders.ts';
import { expect, test } from './fixtures.ts';

const SEARCH = '/admin/workOrderTabs/schedule/search?isSchedule=true';
const reportTime = new Date(Date.now() - 3_600_000).toISOString();
const order = (workOrderId: number, fields = {}) =>
  makeWorkOrder({ workOrderId, reportTime, scheduled: true, ...fields });

const cards = (page: Page) => page.locator('app-search app-card');
const search = async (page: Page, text: string) => {
  await page.getByPlaceholder('Search').fill(text);
  await page.getByPlaceholder('Search').press('Enter');
};

test('a search lists every order once and begins anew with each filter', async ({
  page,
  control,
  signIn,
}) => {
  const orders = Array.from({ length: 25 }, (_, index) => order(index + 1));
  const others = [order(26, { ovkstatus: 'PENDING', orderType: 'B' }), order(27, { scheduled: false })];
  await control.replace('workOrders', [...orders, ...others]);
  await signIn('supervisor');
  await page.goto(SEARCH);
  await expect(cards(page).first()).toBeVisible();

  for (const { workOrderNo } of [others[0], ...orders.toReversed()])
    await cards(page).getByText(workOrderNo).scrollIntoViewIfNeeded();
  const asked = async () => (await control.requests({ path: 'workorder/all' })).map(({ query }) => query);
  expect(await asked()).toEqual(['0', '1', '2'].map((page) => ({ scheduled: 'true', page })));

  await page.getByRole('button', { name: 'Status' }).click();
  await page.getByRole('button', { name: 'Pending' }).click();
  await expect(cards(page)).toHaveCount(1);
  await page.getByRole('button', { name: 'Type' }).click();
  await page.getByRole('checkbox', { name: 'Form B' }).click();
  await page.getByRole('button', { name: 'Apply' }).click();
  await expect(page.getByRole('button', { name: 'Type: 1' })).toBeVisible();
  await expect(cards(page)).toHaveCount(1);
  expect((await asked()).at(-1)).toEqual({
    status: 'PENDING',
    scheduled: 'true',
    orderTypes: 'B',
    page: '0',
  });

  await page.getByRole('button', { name: 'Reset All' }).click();
  await search(page, 'no such thing');
  await expect(page.getByText('No results match')).toBeVisible();
  expect((await asked()).at(-1)).toEqual({ searchText: 'no such thing', page: '0' });
});

test('an order is handed to a colleague from its card, at the second attempt', async ({
  page,
  control,
  signIn,
}) => {
  await control.replace('workOrders', [order(1)]);
  await signIn('supervisor');
  await page.goto(SEARCH);

  const assign = async () => {
    await page.getByRole('button', { name: 'Assign to' }).click();
    await page.getByRole('button', { name: 'Lee Chi Wai' }).click();
    await page.getByRole('button', { name: 'Confirm' }).click();
  };
  await control.failNext({ path: 'workorder/1/assignedTo', status: 400, body: { code: '30021' } });
  await assign();
  await expect(page.getByText('30021')).toBeVisible();
  await page.getByRole('button', { name: 'Got It' }).click();
  await expect(cards(page)).toContainText('Unassigned');

  // Whom the sheet has shown stands there at once, before the server names them again
  await control.holdNext({ path: 'workorder/staff/paging' });
  await assign();
  await expect(page.locator('.tqui-snackbar__message')).toHaveText('Assigned successfully');
  await control.release();
  await expect(cards(page)).toContainText('Pending');
});

test('without a network the search says so, and goes on by itself when it returns', async ({
  page,
  signIn,
}) => {
  await signIn('technician');
  await page.goto(SEARCH);
  await expect(cards(page).first()).toBeVisible();
  await page.evaluate(() => window.phone.network(false));
  await page.getByRole('button', { name: 'Reset All' }).click();
  await expect(page.getByText('No Network Connection')).toBeVisible();
  await page.evaluate(() => window.phone.network(true));
  await expect(cards(page).first()).toBeVisible();
  await expect(page.getByRole('button', { name: 'Scheduled' })).toHaveAttribute('aria-pressed', 'false');
});

test('a late answer does not replace that of a newer filter', async ({ page, control, signIn }) => {
  await control.replace('workOrders', [order(1), order(2, { ovkstatus: 'PENDING' })]);
  await signIn('supervisor');
  await control.holdNext({ path: 'workorder/all' });
  const first = page.waitForRequest('**/workorder/all?*');
  await page.goto(SEARCH);
  await page.getByRole('button', { name: 'Status' }).click();
  await page.getByRole('button', { name: 'Pending' }).click();
  await expect(cards(page)).toHaveCount(1);
  await control.release();
  // The answer, or its end when nobody waits for it any longer
  await (await first).response();
  await page.getByRole('button', { name: 'Pending' }).click();
  await expect(page.getByRole('button', { name: 'Unassigned' })).toBeVisible();
  await expect(cards(page)).toHaveCount(1);
});

test('who may not assign to others can take an order', async ({ page, control, signIn }) => {
  await control.replace('workOrders', [order(1)]);
  await signIn('technician');
  await page.goto(SEARCH);
  await page.getByRole('button', { name: 'Assign to' }).click();
  await expect(page.getByText('Self-Assign to CM 2700001')).toBeVisible();
  await page.getByRole('button', { name: 'Confirm' }).click();
  await expect(cards(page)).toContainText('Pending');
  const [record] = await control.records('workOrders');
  expect(record.followUpByName).toBe('Chan Ka Ming');
});

test('an order that was found leads back to the search', async ({ page, control, signIn }) => {
  await control.replace('workOrders', [order(1)]);
  await signIn('technician');
  await page.goto(SEARCH);
  await cards(page).first().click();
  await expect(page.getByRole('heading', { name: 'Order Details', exact: true })).toBeVisible();
  await page.getByRole('button', { name: 'Back', exact: true }).click();
  await expect(page).toHaveURL(SEARCH);
  await expect(cards(page)).toHaveCount(1);
});
