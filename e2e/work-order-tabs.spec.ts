import type { Locator } from '@playwright/test';
import { expect, test } from './fixtures.ts';
import { store } from './stored-records.ts';

const TABS = '/admin/workOrderTabs';

test('a hundred changes in the queue ask for attention, one less does not', async ({ page, signIn }) => {
  const waiting = (count: number) =>
    Array.from({ length: count }, (_, id) => ({ id, workOrderId: id, retryCount: 0, actionType: 'ARRIVED' }));
  const warning = page.getByRole('dialog', { name: 'Work order are not synced' });
  await signIn('technician');
  await page.goto(`${TABS}/draft`);
  await expect(page.getByText('draft tab')).toBeVisible();

  await store(page, { 'workorder:unsyncContent': waiting(99) });
  await page.reload();
  await page.getByRole('button', { name: 'Work Order', exact: true }).click();
  await expect(page.locator('app-card').first()).toBeVisible();
  await expect(warning).toHaveCount(0);

  await store(page, { 'workorder:unsyncContent': waiting(100) });
  await page.goto(`${TABS}/draft`);
  await expect(warning).toContainText('more than 100 unsynchronized records');
  await page.keyboard.press('Escape');
  await warning.getByRole('button', { name: 'View Unsynced Contents' }).click();
  await expect(warning).toHaveCount(0);
  await expect(page.locator('app-unsynced-content')).toBeVisible();
  await expect(page).toHaveURL(`${TABS}/draft`);
});

test('the tabs open what the user may see', async ({ page, signIn, control }) => {
  const tab = (name: string) => page.getByRole('navigation').getByRole('button', { name, exact: true });
  await signIn('manager');
  await page.goto(`${TABS}/schedule/home`);
  await tab('Overview').click();
  await expect(page).toHaveURL(`${TABS}/overview/mgr`);
  await tab('Work Order').click();
  await expect(page).toHaveURL(`${TABS}/workorder/home`);

  const accounts = await control.records('accounts');
  await control.replace(
    'accounts',
    accounts.map((account) => ({ ...account, operationCodeList: ['OVK_OP:rWO', 'OVK_OP:rWOOverview'] })),
  );
  await signIn('manager');
  await page.goto(`${TABS}/schedule/home`);
  await expect(tab('Work Order')).toBeDisabled();
  await expect(tab('Draft')).toBeDisabled();
  await tab('Overview').click();
  await expect(page).toHaveURL(`${TABS}/overview`);
});

test('the notice of a lost network goes with the pages that keep it up to date', async ({ page, signIn }) => {
  const notice = page.locator('.work-order-snackbar', { hasText: 'No Network Connection' });
  const tab = (name: string) => page.getByRole('navigation').getByRole('button', { name, exact: true });
  await signIn('technician');
  await page.goto(`${TABS}/workorder/home`);
  await expect(page.locator('app-card').first()).toBeVisible();
  await page.evaluate(() => window.phone.network(false));
  await expect(notice).toBeVisible();
  await tab('Schedule').click();
  await expect(page.locator('.tqui-weekly-calendar')).toBeVisible();
  await tab('Work Order').click();
  await expect(page.locator('.tqui-weekly-calendar')).toBeHidden();
  await expect(notice).toBeVisible();
  await tab('Draft').click();
  await expect(notice).toBeHidden();
});

test('whoever comes without a network sees the orders of their trade when it returns', async ({
  page,
  signIn,
}) => {
  await signIn('supervisor');
  await page.goto('/admin/communication');
  await expect(page.getByRole('heading', { name: 'Hi, Winnie Lau!' })).toBeVisible();
  await page.evaluate(() => window.phone.network(false));
  await page.getByRole('button', { name: 'Menu' }).click();
  await page.getByRole('link', { name: 'Work Order' }).click();
  await expect(page.getByRole('button', { name: 'Retry' })).toBeVisible();
  await page.evaluate(() => window.phone.network(true));
  await expect(page.locator('app-card').first()).toBeVisible();
  await expect(page.getByRole('button', { name: 'HVAC' })).toBeVisible();
});

test('a user whom the server can not tell of gets an error with Retry, at a start, too', async ({
  page,
  control,
  signIn,
}) => {
  await signIn('supervisor');
  for (const [tab, content] of [
    ['workorder/home', 'app-card'],
    ['schedule/home', 'app-schedule-tab'],
    ['overview/sup', 'app-trade-view'],
  ]) {
    await control.failNext({ path: 'workorder/staff/me', times: 2 });
    await page.goto(`${TABS}/${tab}`);
    await page.getByRole('button', { name: 'Retry' }).first().click();
    const answers = () => control.requests({ path: 'workorder/staff/me' });
    await expect.poll(async () => (await answers()).at(-1)).toMatchObject({ status: 200 });
    await expect(page.locator(content).first()).toBeVisible();
    await expect(page.getByRole('button', { name: 'Retry' })).toHaveCount(0);
  }
});

test('tabs whose answers are only late show grey bars; a notice of a lost network comes after ten seconds', async ({
  page,
  control,
  signIn,
}) => {
  const notice = page.locator('tqui-snackbar', { hasText: 'No Network Connection' });
  const tab = (name: string) => page.getByRole('navigation').getByRole('button', { name, exact: true });
  const bars = page.locator('.skeleton:visible').first();
  /** The app's time goes on in steps so small that ten seconds never pass, however slow the machine. */
  const shows = async (what: Locator, isVisible = true) =>
    expect(async () => {
      await page.clock.runFor(20);
      expect(await what.isVisible()).toBe(isVisible);
    }).toPass();
  await signIn('supervisor');
  await page.clock.install();
  await page.goto(`${TABS}/draft`);
  await expect(page.getByText('draft tab')).toBeVisible();
  await control.holdNext({ path: 'brellin-workplace-app-api/*', times: 1000 });
  await page.clock.pauseAt(await page.evaluate(() => Date.now() + 1000));
  await tab('Work Order').click();
  await shows(bars);
  await tab('Overview').click();
  await shows(page.getByRole('tab', { name: 'Team' }));
  await shows(bars);
  await tab('Schedule').click();
  await shows(page.locator('.tqui-weekly-calendar'));
  await page.clock.runFor(5000);
  await shows(bars);
  await expect(notice).toHaveCount(0);
  await page.clock.runFor(5000);
  await shows(notice);
  await page.clock.resume();
  await control.release();
  await expect(notice).toHaveCount(0);
  await tab('Overview').click();
  await expect(page.locator('app-trade-view')).toBeVisible();
});
