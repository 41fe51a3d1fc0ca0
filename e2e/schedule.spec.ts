import type { Page } from '@playwright/test';
import { makeWorkOrder } from '../server/work-orders/work-orders.ts';
import { expect, passTimeUntil, test } from './fixtures.ts';

const home = '/admin/workOrderTabs/schedule/home';
const monday = Date.parse('2027-01-04T10:00:00+08:00');
const at = (day: number) => `2027-01-0${day}T00:00:00+08:00`;
const planned = (workOrderId: number, description: string, start: number, end: number) =>
  makeWorkOrder({
    workOrderId,
    description,
    reportTime: '2027-01-02T01:00:00.000Z',
    ovkstatus: 'PENDING',
    followUpBy: 'HVC-201001',
    followUpByName: 'Chan Ka Ming',
    scheduled: true,
    targetStartTime: new Date(at(start)).toISOString(),
    targetCompletionTime: new Date(at(end)).toISOString(),
  });

test.beforeEach(async ({ page, control }) => {
  await control.reset(monday);
  await control.replace('workOrders', [
    planned(1, 'Replace the lamps', 4, 4),
    planned(2, 'Test the emergency lighting', 4, 6),
    planned(3, 'Check the switch room', 6, 6),
    planned(4, 'Clean the risers', 8, 8),
    { ...planned(5, 'Relabel the panel', 4, 4), ovkstatus: 'UNASSIGNED', followUpBy: '', followUpByName: '' },
  ]);
  await page.clock.install({ time: monday });
});

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const day = (page: Page, name: string) => page.locator('.tqui-weekly-calendar').getByRole('button', { name });
const dots = (page: Page) => page.locator('.tqui-weekly-calendar-item--active');
const cards = (page: Page, tab: 'Start Today' | 'Ongoing') =>
  page.getByRole('tabpanel', { name: tab, includeHidden: true }).locator('app-card');
const marks = (page: Page) => page.getByRole('img', { name: 'unsynced' });

async function open(page: Page, description: string): Promise<void> {
  await page.getByText(description).click();
  await expect(page.getByRole('heading', { name: 'Order Details', exact: true })).toBeVisible();
  await expect(button(page, 'Arrive')).toBeInViewport({ ratio: 1 });
}

async function back(page: Page): Promise<void> {
  await button(page, 'Back').click();
  await expect(page.locator('.tqui-weekly-calendar')).toBeVisible();
}

async function setTarget(page: Page, field: 'Target Start' | 'Target End', date: string): Promise<void> {
  await page.locator('tqui-base-select-field').filter({ hasText: field }).click();
  await page.locator('mat-calendar').getByText(date, { exact: true }).click();
  await button(page, 'Confirm').click();
}

test('a week planned without a signal is right at once, and after reconnecting', async ({
  page,
  control,
  signIn,
}) => {
  test.slow();
  await signIn('technician');
  await page.goto(home);
  await expect(dots(page)).toHaveText([/04/, /05/, /06/, /08/]);
  // The device keeps what the user has looked at.
  for (const [date, ...orders] of [
    ['04', 'Replace the lamps', 'Test the emergency lighting'],
    ['06'],
    ['08', 'Clean the risers'],
  ]) {
    await day(page, date).click();
    for (const order of orders) {
      await open(page, order);
      await back(page);
    }
    await expect(cards(page, 'Start Today')).not.toHaveCount(0);
  }
  await page.evaluate(() => window.phone.network(false));

  await open(page, 'Clean the risers');
  await button(page, 'Edit').click();
  await page.getByRole('switch', { name: 'Target Schedule' }).click();
  await button(page, 'Submit').click();
  await back(page);
  await expect(cards(page, 'Start Today')).toHaveCount(0);
  await expect(dots(page)).toHaveText([/04/, /05/, /06/]);

  await day(page, '04').click();
  await open(page, 'Replace the lamps');
  await button(page, 'Edit').click();
  await setTarget(page, 'Target End', '6');
  await setTarget(page, 'Target Start', '6');
  await button(page, 'Submit').click();
  await back(page);
  await expect(cards(page, 'Start Today')).toHaveText([/Test the emergency lighting/]);

  await open(page, 'Test the emergency lighting');
  await button(page, 'Edit').click();
  await setTarget(page, 'Target Start', '3');
  await button(page, 'Submit').click();
  await back(page);
  await expect(cards(page, 'Start Today')).toHaveCount(0);
  await page.getByRole('tab', { name: 'Ongoing 1' }).click();
  await expect(cards(page, 'Ongoing')).toHaveText([/03-01\s+to 06-01.*Test the emergency lighting/s]);
  await expect(marks(page)).toHaveCount(1);

  await page.evaluate(() => window.phone.network(true));
  await passTimeUntil(page.clock, () => expect(marks(page)).toHaveCount(0, { timeout: 500 }));
  await expect(cards(page, 'Ongoing')).toHaveCount(1);
  await day(page, '06').click();
  await expect(cards(page, 'Start Today')).toHaveText([/Check the switch room/, /Replace the lamps/]);
  await expect(dots(page)).toHaveText([/03/, /04/, /05/, /06/]);
  const sent = await control.requests({ method: 'POST', path: 'workorder/*' });
  expect(sent.map(({ path }) => path.split('/').at(-1))).toEqual(['4', '1', '2']);
});

test('an order is assigned by who may, and taken by the others', async ({ page, control, signIn }) => {
  test.slow();
  const openTrade = async (role: 'supervisor' | 'technician', trade: string) => {
    await signIn(role);
    await page.goto(home);
    // Once the page knows the user: the initials beside the name are no part of it.
    await expect(button(page, 'Me')).toContainText(/[A-Z]{2}/);
    await button(page, 'Me').click();
    await page.getByText(`${trade} Work Orders`).click();
  };
  const card = cards(page, 'Start Today').filter({ hasText: 'Relabel the panel' });
  const orders = await control.records('workOrders');
  await control.replace(
    'workOrders',
    orders.map((order) => ({ ...order, actualTradeCode: 'H' })),
  );

  await openTrade('supervisor', 'HVAC');
  await button(page, 'Assign to').click();
  const sheet = page.getByRole('dialog', { name: 'Assign to' });
  await sheet.getByText('Chan Ka Ming').click();
  await control.failNext({ path: 'workorder/5/assignedTo', status: 400, body: { code: '30021' } });
  await sheet.getByRole('button', { name: 'Confirm' }).click();
  await button(page, 'Got It').click();
  await expect(card).toContainText('Unassigned');

  await control.replace('workOrders', orders);
  await openTrade('technician', 'Electrical');
  await button(page, 'Assign to').click();
  await button(page, 'Confirm').click();
  await expect(card).toContainText('Pending');
  await expect(card).toContainText('CKM');
});

test('a day that fails behind an order is there when the user comes back to it', async ({
  page,
  control,
  signIn,
}) => {
  await signIn('technician');
  await control.failNext({ path: 'workorder/schedule', times: 2 });
  await page.goto(`${home}?id=1`);
  await expect(page.getByText('Order Details')).toBeVisible();
  await expect(page.getByText('Retry').first()).toBeAttached();
  await back(page);
  await expect(cards(page, 'Start Today').first()).toBeVisible();
});

test("in the morning a schedule left open shows the new day's orders", async ({ page, signIn }) => {
  await signIn('technician');
  await page.goto(home);
  await expect(cards(page, 'Start Today')).toHaveCount(2);
  await page.clock.fastForward('46:00:00');
  await expect(cards(page, 'Start Today')).toHaveText([/Check the switch room/]);
});

test('whoever comes without a network sees their day when it returns', async ({ page, signIn }) => {
  await signIn('technician');
  await page.goto('/admin/communication');
  await expect(page.getByRole('heading', { name: 'Hi, Chan Ka Ming!' })).toBeVisible();
  await page.evaluate(() => window.phone.network(false));
  await button(page, 'Menu').click();
  await page.getByRole('link', { name: 'Work Order' }).click();
  await button(page, 'Schedule').click();
  await expect(page.locator('.tqui-weekly-calendar')).toBeVisible();
  await page.evaluate(() => window.phone.network(true));
  await expect(cards(page, 'Start Today')).toHaveCount(2);
});
