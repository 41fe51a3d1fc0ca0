import type { Page } from '@playwright/test';
import { makeWorkOrder, type WorkOrderRecord } from '../server/work-orders/work-orders.ts';
import { expect, test } from './fixtures.ts';

const HOME = '/admin/workOrderTabs/overview';
/** A Wednesday. */
const now = Date.parse('2027-01-13T10:00:00+08:00');
const on = (date: string) => new Date(`${date}T09:00:00+08:00`).toISOString();
const chan = { followUpBy: 'HVC-201001', followUpByName: 'Chan Ka Ming', ovkstatus: 'PENDING' } as const;

let lastId = 0;
const reported = (date: string, fields: Partial<WorkOrderRecord> = {}) => {
  const reportTime = on(date);
  const actionType = fields.followUpBy ? 'ASSIGNED' : 'REPORTED_BY';
  const log = [{ actionType, logDateTime: reportTime } as WorkOrderRecord['log'][number]];
  return makeWorkOrder({ workOrderId: ++lastId, reportTime, log, ...fields });
};

const chart = (page: Page) => page.locator('tqui-line-graph:visible');
/** The numbers behind the line, one for each day. */
const expectSeries = (page: Page, ...counts: number[]) =>
  expect(chart(page)).toHaveAttribute('aria-label', counts.join(', '));
const ring = (page: Page, index = 0) => page.locator('app-doughnut-chart:visible').nth(index);

test.beforeEach(async ({ page, control }) => {
  await control.reset(now);
  await page.clock.setFixedTime(now);
  await control.replace('workOrders', [
    reported('2027-01-11'),
    reported('2027-01-12', { ...chan, sourceType: 'NEARMISS' }),
    reported('2027-01-12', chan),
    reported('2027-01-12', { actualTradeCode: 'H', buildingId: 102 }),
    reported('2027-01-04', {
      ...chan,
      ovkstatus: 'COMPLETED',
      actualCompletionTime: on('2027-01-13'),
    }),
  ]);
});

test('a manager goes from all trades to one person and back', async ({ page, signIn }) => {
  await signIn('manager');
  await page.goto(`${HOME}/mgr`);
  await expectSeries(page, 1, 3, 0, 0, 0, 0, 0);
  await expect(ring(page)).toContainText('Electrical3');
  await expect(ring(page)).toContainText('HVAC1');

  await page.getByRole('tab', { name: 'Completed' }).click();
  await expectSeries(page, 0, 0, 1, 0, 0, 0, 0);
  await expect(page.getByText('216h 0m')).toBeVisible();
  await page.getByRole('button', { name: 'All Buildings' }).click();
  await page.getByRole('checkbox', { name: 'Harbour View Centre Tower 2' }).click();
  await page.getByRole('button', { name: 'Apply' }).click();
  await expect(page.getByText('No Completed work orders')).toBeVisible();
  await page.getByRole('tab', { name: 'Ongoing' }).click();
  await expect(ring(page)).toContainText('Unassigned1');
  await expect(ring(page, 1)).toContainText('HVAC1');
  // The figures of all trades end the page.
  await expect(page.locator('.dashboard-card:visible').last()).toContainText(/HVAC1.*% of Assigned WO/s);

  await page.getByRole('button', { name: 'Building: 1' }).click();
  await page.getByRole('button', { name: 'Clear' }).click();
  await page.getByRole('button', { name: 'Apply' }).click();
  await page.getByRole('button', { name: 'All', exact: true }).click();
  await page.getByRole('button', { name: 'Electrical Work Orders' }).click();
  const card = page.locator('app-teammate-card').filter({ hasText: 'Chan Ka Ming' });
  await expect(card).toContainText('2PENDING');
  await card.getByRole('button').click();
  await expectSeries(page, 0, 2, 0, 0, 0, 0, 0);
  await page.getByRole('button', { name: 'Chan Ka Ming' }).click();
  await page.getByRole('button', { name: 'Peter Fok' }).click();
  await expect(page.getByText('No assigned work orders')).toBeVisible();
  await page.getByRole('button', { name: 'Back' }).click();
  await expect(card).toBeVisible();
  await expect(page.getByRole('button', { name: 'Back' })).toBeHidden();
});

test('a supervisor changes periods faster than the answers come, and one fails', async ({
  page,
  control,
  signIn,
}) => {
  const accounts = await control.records('accounts');
  accounts.find(({ role }) => role === 'supervisor')!.tradeCode = 'E';
  await control.replace('accounts', accounts);
  await signIn('supervisor');
  await page.goto(`${HOME}/sup`);
  await expect(page.locator('app-teammate-card').first()).toBeVisible();
  await control.holdNext({ path: 'workorder/getWorkOrderDateCount' });
  await page.getByRole('tab', { name: 'Chart' }).click();
  await expect(ring(page)).toContainText('Pending2');
  await page.getByRole('button', { name: 'Quarter' }).click();
  await expectSeries(page, 4, 0, 0);
  await control.release();
  await control.failNext({ path: 'workorder/getWorkOrderDateCount' });
  await page.getByRole('button', { name: 'Previous' }).click();
  await page.getByRole('button', { name: 'Retry' }).click();
  await expect(page.getByText('No Reported work orders')).toBeVisible();
  await page.getByRole('button', { name: 'Next' }).click();
  await expectSeries(page, 4, 0, 0);
});

test('a technician sees the own month, in Chinese, once the server knows them', async ({
  page,
  control,
  signIn,
}) => {
  await signIn('technician');
  await page.evaluate(() => localStorage.setItem('cLan', 'tc'));
  await page.route('**/workorder/staff/me', (request) => request.abort());
  await page.goto(HOME);
  const retry = page.getByRole('button', { name: '重試' });
  await expect(retry).toBeVisible();
  await page.unroute('**/workorder/staff/me');
  await control.failNext({ path: 'param/pms/building/me', times: 2 });
  await retry.click();
  await expect(ring(page)).toContainText('待處理2');
  await page.getByRole('button', { name: '月' }).click();
  const counts = Array<number>(31).fill(0);
  [counts[3], counts[11]] = [1, 2];
  await expectSeries(page, ...counts);
  await expect(page.getByText('2027年01月')).toBeVisible();

  // The buildings have failed twice; their sheet asks again each time that it opens.
  const buildings = page.getByRole('button', { name: '所有大廈' });
  await buildings.click();
  await page.getByRole('button', { name: '知道了' }).click();
  await buildings.click();
  await expect(page.getByRole('checkbox').first()).toBeVisible();
});

test('a supervisor finds the charts on every visit', async ({ page, signIn }) => {
  const tab = (name: string) => page.getByRole('navigation').getByRole('button', { name, exact: true });
  await signIn('supervisor');
  await page.goto(`${HOME}/sup`);
  for (let visit = 1; visit <= 2; visit++) {
    await expect(page.getByText('Teammates')).toBeInViewport();
    await page.getByRole('tab', { name: 'Chart' }).click();
    await expect(ring(page)).toBeInViewport();
    await tab('Work Order').click();
    await expect(page.locator('app-work-order')).toBeVisible();
    await tab('Overview').click();
  }
});

test('the sheet that asks whose work is shown has the name of its search', async ({ page, signIn }) => {
  await signIn('supervisor');
  await page.goto(`${HOME}/sup`);
  await page.getByRole('button', { name: 'HVAC' }).click();
  await expect(page.getByRole('dialog', { name: 'Search Teammates' })).toBeVisible();
});
