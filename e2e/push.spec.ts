import { makeWorkOrder } from '../server/work-orders/work-orders.ts';
import { expect, signInByCompany, test } from './fixtures.ts';

test.use({ system: 'android' });

test('the phone is registered after the sign-in; what arrives meanwhile can be tapped', async ({
  page,
  control,
}) => {
  await page.addInitScript(() => localStorage.setItem('isAgree', 'true'));
  await page.goto('/');
  await page.getByText('Company Email').click();
  await page.frameLocator('iframe[title="In-app browser"]').getByText('Winnie Lau').click();
  await expect(page).toHaveURL(/\/admin\/communication$/);

  await expect.poll(() => control.requests({ path: 'param/device/syncDevice' })).toHaveLength(1);
  const [{ body }] = await control.requests({ path: 'param/device/syncDevice' });
  expect(body).toMatchObject({
    platform: 'ANDROID',
    pushTokenProvider: 'FIREBASE',
    pushToken: 'simulated-push-token',
  });

  await page.evaluate(() => window.phone.pushArrives({ type: 'NEW_DEFECT', targetId: 'D7' }, 'New defect'));
  const shown = () => page.evaluate(() => window.phone.calls('LocalNotifications.schedule'));
  await expect.poll(shown).toHaveLength(1);
  await page.evaluate(() => window.phone.tapNotification());
  await expect(page).toHaveURL(
    /\/admin\/defectReport\/features\/report-detail\?id=D7&isNotificationEnter=true$/,
  );
});

test.describe('a notification that starts the app', () => {
  const API = 'brellin-workplace-app-api/*';

  test('opens its order while all answers are awaited, and these take nobody away from it', async ({
    page,
    control,
    signIn,
  }) => {
    const greeting = page.getByRole('heading', { name: 'Hi, Chan Ka Ming!' });
    const addRemark = page.getByRole('button', { name: 'Add Remark' }).first();
    const remark = page.getByRole('textbox', { name: 'Remark' });
    const record = /\/admin\/workOrderTabs\/workorder\/home\?id=7&isNotificationEnter=true$/;
    await control.replace('workOrders', [
      makeWorkOrder({ workOrderId: 7, reportTime: new Date().toISOString() }),
    ]);
    await signIn('technician');
    await page.goto('/admin/workOrderTabs/workorder/home?id=7');
    await expect(addRemark).toBeVisible();

    await control.holdNext({ path: API, times: 1000 });
    await page.goto('/');
    await page.evaluate(() => window.phone.push({ type: 'PENDING_WORK_ORDER', targetId: 7 }));
    await addRemark.click();
    await expect(page).toHaveURL(record);
    await remark.fill('Lift pit');

    await control.release();
    const registered = () => control.requests({ path: 'param/device/syncDevice' });
    await expect.poll(async () => (await registered()).at(-1)?.status).toBe(200);
    await expect(remark).toHaveValue('Lift pit');
    await expect(page).toHaveURL(record);
    await expect(greeting).toBeHidden();
  });

  const memo = /\/admin\/circularMemo\?id=7&isNotificationEnter=true$/;
  const tapMemo = { type: 'NEW_MEMO', targetId: 7 };

  test('leads back to its record when the late answer is that the session is over', async ({
    page,
    control,
    signIn,
  }) => {
    await signIn('technician');
    await page.goto('/');
    await expect(page.getByRole('heading', { name: 'Hi, Chan Ka Ming!' })).toBeVisible();

    await control.holdNext({ path: API, times: 1000 });
    await page.goto('/');
    await page.evaluate((tap) => window.phone.push(tap), tapMemo);
    await expect(page).toHaveURL(memo);
    await control.expireTokens();
    await control.release();
    await page.getByText('Got It').click();
    await signInByCompany(page, 'Winnie Lau');
    await expect(page).toHaveURL(memo);
  });

  test('leaves whoever is signed out on the login page, and opens its record after the sign-in', async ({
    page,
  }) => {
    await page.addInitScript(() => localStorage.setItem('isAgree', 'true'));
    await page.goto('/');
    await page.evaluate((tap) => window.phone.push(tap), tapMemo);
    await expect.poll(() => page.evaluate(() => localStorage.getItem('preserveStateUrl'))).toMatch(memo);
    await expect(page.getByRole('dialog')).toBeHidden();
    await signInByCompany(page, 'Winnie Lau');
    await expect(page).toHaveURL(memo);
  });
});
