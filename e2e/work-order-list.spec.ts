import type { Page } from '@playwright/test';
import { makeWorkOrder } from '../server/records/work-orders.ts';
import { expect, test } from './fixtures.ts';

const HOME = '/admin/workOrderTabs/workorder/home';
const morning = Date.parse('2027-01-04T10:00:00+08:00');
const reportTime = '2027-01-04T01:00:00.000Z';

/** The column of a status, by its title. */
const column = (page: Page, title: string) =>
  page.locator('app-work-order-slide').filter({ has: page.getByRole('heading', { name: title }) });

test.beforeEach(async ({ page, control }) => {
  await control.reset(morning);
  await page.clock.install({ time: morning });
});

test('twenty-five orders of one minute, scrolled to the end, are twenty-five cards', async ({
  page,
  control,
  signIn,
}) => {
  const ids = Array.from({ length: 25 }, (_, index) => index + 1);
  await control.replace(
    'workOrders',
    ids.map((workOrderId) => makeWorkOrder({ workOrderId, reportTime })),
  );
  await signIn('technician');
  await page.goto(HOME);
  const unassigned = column(page, 'Unassigned');
  const numbers = unassigned.locator('app-card .number');
  await expect(numbers.first()).toBeVisible();

  const seen = new Set<string>();
  await unassigned.hover();
  await expect(async () => {
    await page.mouse.wheel(0, 400);
    for (const number of await numbers.allInnerTexts()) seen.add(number);
    expect(seen.size).toBe(25);
  }).toPass();
  expect(await control.requests({ path: 'workorder/allAndDeltaChange' })).toHaveLength(2);
});
