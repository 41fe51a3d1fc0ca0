import type { Page } from '@playwright/test';
import type { Control } from '../server/control-client.ts';
import { changeWorkOrder } from '../server/work-orders/door.ts';
import { makeWorkOrder } from '../server/work-orders/work-orders.ts';
import { expect, passTimeUntil, setNetwork, signOut, test, wechat } from './fixtures.ts';

const HOUR = 60 * 60_000;
const morning = Date.parse('2027-01-04T10:00:00+08:00');
const pending = { reportTime: '2027-01-04T01:00:00.000Z', ovkstatus: 'PENDING' } as const;

test.use({ system: 'android' });

test.beforeEach(async ({ page, control }) => {
  await control.reset(morning);
  await control.replace('workOrders', [
    makeWorkOrder({ ...pending, workOrderId: 7 }),
    makeWorkOrder({ ...pending, workOrderId: 8, orderType: 'B' }),
  ]);
  await page.clock.install({ time: morning });
});

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const synced = (page: Page) => page.getByText('All contents are synced.');

async function openOrder(page: Page, id: number) {
  await page.goto(`/admin/workOrderTabs/workorder/home?id=${id}`);
  await expect(page.getByRole('heading', { name: 'Order Details', exact: true })).toBeVisible();
}

async function typeRemark(page: Page, text: string) {
  await button(page, 'Add Remark').first().click();
  await page.getByRole('textbox', { name: 'Remark' }).fill(text);
}

async function submitRemark(page: Page, text: string) {
  await button(page, 'Submit').click();
  await expect(page.getByRole('tabpanel').getByText(text)).toBeVisible();
}

async function takePhoto(page: Page) {
  await page.evaluate(() => {
    const photo = document.createElement('canvas');
    photo.getContext('2d')!.fillRect(0, 0, 200, 100);
    window.phone.photo(photo.toDataURL('image/jpeg'));
  });
  await button(page, 'Add Photo').click();
  await button(page, 'Take a Photo').click();
  await page.getByRole('dialog').getByRole('button', { name: 'Upload' }).click();
  await expect(button(page, 'View 1 Files')).toBeVisible();
}

async function leave(page: Page) {
  await button(page, 'Back').click();
  await signOut(page);
  await expect(button(page, 'Login with Company Email')).toBeVisible();
}

const order = async (control: Control, id: number) =>
  (await control.records('workOrders')).find(({ workOrderId }) => workOrderId === id)!;

test('a shared phone: what one user leaves is refused for the next, who types on, and sent when the first is back', async ({
  page,
  control,
  signIn,
}) => {
  const accounts = await control.records('accounts');
  const next = accounts.find(({ role }) => role === 'supervisor')!;
  next.operationCodeList = next.operationCodeList.filter((code) => code !== 'WO_OP:uWOCM');
  await control.replace('accounts', accounts);

  await signIn('technician');
  await openOrder(page, 7);
  await page.evaluate(() => window.phone.network(false));
  await button(page, 'Arrive').click();
  await button(page, 'Confirm').click();
  await expect(button(page, 'Actual Start').last()).toBeVisible();
  await takePhoto(page);
  await leave(page);
  await page.evaluate(() => window.phone.network(true));

  await signIn('supervisor');
  await openOrder(page, 8);
  await typeRemark(page, 'Lift pit');
  const refused = page.getByText('Failed to sync contents in this device.');
  await passTimeUntil(page.clock, () => expect(refused).toBeVisible({ timeout: 500 }));
  await button(page, 'Got It').click();
  await page.getByRole('textbox', { name: 'Remark' }).pressSequentially(' pumped dry');
  await submitRemark(page, 'Lift pit pumped dry');
  await leave(page);

  await signIn('technician');
  await page.goto('/admin/communication');
  await button(page, 'View Unsyned List').click();
  await expect(page.getByText('Error: Restricted access (10002)')).toBeVisible();
  await button(page, 'Retry').click();
  await passTimeUntil(page.clock, () => expect(synced(page)).toBeVisible({ timeout: 500 }));
  expect(await order(control, 7)).toMatchObject({
    ovkstatus: 'IN_PROGRESS',
    documents: [{ isSignature: false }],
  });
  expect(await order(control, 8)).toMatchObject({ remarks: [{ remarks: 'Lift pit pumped dry' }] });
});

test('an hour in the pocket, then two lost answers: the order has the remark and the photo once', async ({
  page,
  control,
  signIn,
}) => {
  await signIn('technician');
  await openOrder(page, 7);
  await page.evaluate(() => window.phone.network(false));
  await typeRemark(page, 'Fuse replaced');
  await submitRemark(page, 'Fuse replaced');
  await takePhoto(page);
  await button(page, 'unsynced changes').click();
  await expect(page.getByText('Unsynced Content: 2')).toBeVisible();

  const answerLost = { method: 'POST', status: 0, handled: true };
  await control.failNext({ ...answerLost, path: 'workorder/remark' });
  await control.failNext({ ...answerLost, path: 'workorder/uploadAttachment/7' });
  // The phone finds a network in the pocket. An hour later the queue's timer wakes up before the app does.
  await page.clock.pauseAt(morning + HOUR / 2);
  const token = await page.evaluate(() => {
    window.phone.pause();
    window.phone.network(true);
    return localStorage.getItem('access_token');
  });
  await page.clock.fastForward(HOUR);
  await page.clock.resume();
  await expect(page.getByText(/^Error: .+ \(0\)$/)).toBeVisible();
  await page.evaluate(() => window.phone.resume());

  await passTimeUntil(page.clock, () => expect(synced(page)).toBeVisible({ timeout: 500 }));

  const { remarks, documents } = await order(control, 7);
  expect([remarks.map((remark) => remark.remarks), documents.length]).toEqual([['Fuse replaced'], 1]);
  const sent = [
    ...(await control.requests({ method: 'POST', path: 'workorder/remark' })),
    ...(await control.requests({ method: 'POST', path: 'workorder/uploadAttachment/7' })),
  ];
  expect(sent.map(({ status }) => status)).toEqual([0, 0]);
  // The token had run out.
  expect(sent[0].headers['authorization']).not.toContain(token);
});

test('with every answer held, the stored list and order can be read and worked on', async ({
  page,
  control,
  signIn,
}) => {
  const holdAll = () => control.holdNext({ path: 'brellin-workplace-app-api/*', times: 1000 });
  const noNetwork = page.locator('.tqui-snackbar', { hasText: 'No Network Connection' });
  const card = page.getByText('CM 2700007');
  const remark = page.getByRole('textbox', { name: 'Remark' });
  await signIn('technician');
  await openOrder(page, 7);

  await holdAll();
  await page.goto('/admin/workOrderTabs/workorder/home');
  await expect(noNetwork).toBeVisible();
  await card.click();
  await typeRemark(page, 'Lift pit');
  // Late answers renew what is shown, not what is being written
  await changeWorkOrder(control, 7, { description: 'Water in the pit of lift 3' });
  await control.release();
  await expect(page.getByText('Water in the pit of lift 3').last()).toBeVisible();
  await expect(noNetwork).toHaveCount(0);
  await expect(remark).toHaveValue('Lift pit');

  await holdAll();
  await remark.pressSequentially(' pumped dry');
  await submitRemark(page, 'Lift pit pumped dry');
  await button(page, 'Arrive').click();
  await button(page, 'Confirm').click();
  await expect(button(page, 'Actual Start').last()).toBeVisible();
  await button(page, 'Back').click();
  await expect(page.locator('app-work-order-slide', { has: card })).toContainText('In Progress');
  await control.release();
  const done = { ovkstatus: 'IN_PROGRESS', remarks: [{ remarks: 'Lift pit pumped dry' }] };
  await passTimeUntil(page.clock, async () => expect(await order(control, 7)).toMatchObject(done));
  for (const path of ['workorder/remark', 'workorder/7'])
    expect(await control.requests({ method: 'POST', path })).toMatchObject([{ status: 200 }]);
});

test.describe('inside WeChat', () => {
  test.use(wechat);

  test('a remark of yesterday is sent from the home page', async ({ page, control, signIn }) => {
    await page.addInitScript(() => Object.assign(window, { __wxjs_environment: 'miniprogram' }));
    await signIn('technician');
    await openOrder(page, 7);
    await setNetwork(page, false);
    await typeRemark(page, 'Fuse replaced');
    await submitRemark(page, 'Fuse replaced');
    await page.clock.fastForward(24 * HOUR);
    await page.goto('/wechat/wechatTabs/home');
    await expect(page.getByRole('heading', { name: 'Hi, Chan Ka Ming!' })).toBeVisible();
    await setNetwork(page, true);
    const sent = { remarks: [{ remarks: 'Fuse replaced' }] };
    await passTimeUntil(page.clock, async () => expect(await order(control, 7)).toMatchObject(sent));
  });
});
