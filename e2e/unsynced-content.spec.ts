import type { Control } from '../server/control-client.ts';
import { expect, openMenu, passTimeUntil, test } from './fixtures.ts';
import { makePatrolLists, stored } from './patrol-data.ts';
import { store } from './stored-records.ts';

/** An arrival that an earlier visit has queued. */
const arrival = (workOrderId: number, arrivalTime: string) => ({
  id: workOrderId,
  module: 'workorder',
  orderType: 'CM',
  workOrderId,
  workOrderNo: String(2_700_000 + workOrderId),
  actionType: 'ARRIVED',
  desc: '04-01-2027 10:05',
  params: { arrivalTime, triggeredBy: 'AAM1001' },
  retryCount: 0,
  errorMsg: '',
  userId: 'AAM1001',
  userName: 'Chan Ka Ming',
  createDate: '04-01-2027 10:05',
});

/** Changes that have reached the server, with its answers. */
const sent = async (control: Control) =>
  (await control.requests({ method: 'POST', path: 'workorder/*' })).map(
    ({ path, status }) => `${path.split('/').pop()} ${status}`,
  );

test('a change that keeps failing holds back the next one until the user retries it', async ({
  page,
  signIn,
  control,
}) => {
  await page.clock.install();
  await signIn('technician');
  await page.goto('/admin/workOrderTabs/draft');
  await expect(page.getByText('draft tab')).toBeVisible();
  await store(page, {
    'workorder:unsyncContent': [
      // It has one attempt left.
      { ...arrival(1, '2027-01-04T02:05:00Z'), retryCount: 5 },
      arrival(2, '2027-01-04T02:30:00Z'),
    ],
  });
  const gone = { code: '10005', message: 'Content not available' };
  await control.failNext({ method: 'POST', path: 'workorder/1', status: 404, body: gone });

  await page.clock.fastForward(15_000);
  await page.getByRole('button', { name: 'View Unsyned List' }).click();
  await expect(page.getByText('Failed to sync contents in this device.')).toBeVisible();
  await expect(page.getByText('Error: Content not available (10005)')).toBeVisible();
  await page.clock.fastForward(60_000);
  expect(await sent(control)).toEqual(['1 404']);

  await control.holdNext({ method: 'POST', path: 'workorder/2' });
  await page.getByRole('button', { name: 'Retry' }).click();
  await expect(page.getByText('Unsynced Content: 1')).toBeVisible();
  await page.clock.fastForward(15_000);
  await control.release();
  await expect(page.getByText('All contents are synced.')).toBeVisible();
  expect(await sent(control)).toEqual(['1 404', '1 200', '2 200']);
  const orders = await control.records('workOrders');
  expect(orders.slice(0, 2).map(({ arrivalTime }) => arrivalTime)).toEqual([
    '2027-01-04T02:05:00Z',
    '2027-01-04T02:30:00Z',
  ]);
});

test('two windows of the app send a change once', async ({ page, context, signIn, control }) => {
  await context.clock.install();
  await signIn('technician');
  for (const window of [page, await context.newPage()]) {
    await window.goto('/admin/workOrderTabs/draft');
    await expect(window.getByText('draft tab')).toBeVisible();
  }
  await store(page, { 'workorder:unsyncContent': [arrival(1, ''), arrival(2, '')] });
  await control.holdNext({ method: 'POST', path: 'workorder/1' });
  await context.clock.fastForward(15_000);
  await expect.poll(() => sent(control)).toEqual(['1 null']);
  await context.clock.fastForward(15_000);
  await control.release();
  await passTimeUntil(context.clock, async () => expect(await sent(control)).toContain('2 200'));
  expect(await sent(control)).toEqual(['1 200', '2 200']);
});

test('what a patrol has left is shown in full and removed with what hangs on it', async ({
  page,
  signIn,
}) => {
  await signIn('technician');
  await page.goto('/admin/unsyncedContent?index=2');
  await expect(page.getByText('All contents are synced.')).toBeVisible();
  // Or it would be sent at once.
  await page.evaluate(() => window.phone.network(false));
  await store(page, stored(makePatrolLists()));
  await page.reload();
  const items = page.getByRole('listitem');
  await expect(items).toHaveCount(5);

  const sheet = page.getByRole('dialog');
  await items.filter({ hasText: 'Report Defect' }).click();
  await expect(sheet).toContainText('The lock of the side door turns');
  await sheet.getByRole('button', { name: 'Close' }).click();
  await items.filter({ hasText: 'End Patrol' }).click();
  await expect(sheet).toContainText('Completed /w err.');
  await expect(sheet).not.toContainText('DEFECT DETAILS');
  await sheet.getByRole('button', { name: 'Close' }).click();
  await expect(sheet).toBeHidden();

  const remove = async (text: string) => {
    await items.filter({ hasText: text }).getByRole('button', { name: 'Remove' }).click();
    await page.getByRole('button', { name: 'Confirm' }).click();
  };
  await remove('check Car park B2');
  await expect(items).toHaveText([/check Main entrance/, /Report Defect/, /End Patrol/]);
  await remove('check Main entrance');
  await expect(items).toHaveText([/Report Defect/]);
});

test('a device follows on each entry whether patrol guards share it', async ({ page, signIn }) => {
  await signIn('manager');
  await page.goto('/admin/unsyncedContent');
  await expect(page.getByText('All contents are synced.')).toBeVisible();
  await page.evaluate(() => window.phone.network(false));
  await store(page, {
    'workorder:unsyncContent': [arrival(1, '')],
    ...stored(makePatrolLists()),
  });
  await page.getByRole('button', { name: 'Work Order (0)' }).click();
  await page.getByRole('listitem').click();
  await expect(page).toHaveURL(/workorder\/home\?id=1&isNotificationEnter=true/);

  await page.evaluate(() => localStorage.setItem('ePatrol:kioskMode', 'true'));
  await page.goBack();
  await expect(page.getByRole('listitem')).toHaveCount(5);
  await expect(page.getByRole('button', { name: /^Patrol|Remove/ })).toHaveCount(0);

  await page.locator('app-unsynced-content').getByRole('button', { name: 'Back' }).click();
  await expect(page).toHaveURL(/startPatrol/);
  await page.evaluate(() => localStorage.removeItem('ePatrol:kioskMode'));
  await page.goto('/admin/unsyncedContent');
  await page.getByRole('button', { name: 'Patrol (5)' }).click();
  await expect(page.getByRole('button', { name: 'Remove' })).toHaveCount(4);
});

test.describe('on an Android phone', () => {
  test.use({ system: 'android' });

  test('the back button leaves the page, but moves nothing beneath a question', async ({ page, signIn }) => {
    await signIn('technician');
    await page.goto('/admin/workOrderTabs/workorder/home');
    await expect(page.getByRole('button', { name: 'Menu' })).toBeVisible();
    await page.evaluate(() => window.phone.network(false));
    await store(page, { 'workorder:unsyncContent': [arrival(1, '')] });
    await openMenu(page);
    await page.getByRole('link', { name: 'Unsynced Content' }).click();
    await page.getByRole('button', { name: 'Remove' }).click();
    const question = page.getByRole('dialog');
    await expect(question).toContainText('Confirm');
    await page.evaluate(() => window.phone.back());
    await question.getByRole('button', { name: 'Cancel' }).click();
    await expect(question).toBeHidden();
    await expect(page).toHaveURL(/unsyncedContent/);

    await page.evaluate(() => window.phone.back());
    await expect(page).toHaveURL(/workorder\/home$/);
  });
});
