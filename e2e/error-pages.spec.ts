import type { Page } from '@playwright/test';
import { expect, leaveApp, openMenu, test } from './fixtures.ts';

const takeUpAgain = (page: Page) =>
  page.evaluate(() => {
    window.phone.pause();
    window.phone.resume();
  });
const reconnect = (page: Page) =>
  page.evaluate(() => {
    window.phone.network(false);
    window.phone.network(true);
  });

test('a refused list shows the trace id for support', async ({ page, context }) => {
  await context.grantPermissions(['clipboard-read', 'clipboard-write']);
  await page.goto('/generalError/10010/7f3a-19c2');
  await page.getByText('7f3a-19c2').click();
  await expect(page.locator('tqui-snackbar')).toHaveText('TraceId copied');
  expect(await page.evaluate(() => navigator.clipboard.readText())).toBe('7f3a-19c2');
});

test('a page that nobody has signed in for speaks the language last used', async ({ page }) => {
  await page.addInitScript(() => localStorage.setItem('cLan', 'tc'));
  await page.goto('/generalError/maintenance');
  await expect(page.getByRole('heading')).toHaveText('抱歉，系統正在維護');
});

test('the way back from a refused page leads past it, or home when there is nothing before it', async ({
  page,
  control,
  signIn,
}) => {
  await signIn('supervisor');
  await page.goto('/admin/patrolRecordView/patrolRecords');
  await expect(page.locator('app-card').first()).toBeVisible();
  await control.failNext({ path: 'patrol/patrols/*', status: 403, body: { code: '10002' } });
  await page.locator('app-card').first().click();
  await page.getByRole('button', { name: 'Go Back' }).click();
  await expect(page).toHaveURL(/patrolRecords$/);

  await page.goto('/generalError/10002');
  await page.getByRole('button', { name: 'Go Back' }).click();
  await expect(page).toHaveURL(/communication$/);
});

test('an address that leads nowhere says so, with a way back', async ({ page }) => {
  await page.goto('/admin/yesterday');
  await expect(page.getByRole('heading')).toHaveText('Content Not Available');
  await page.getByRole('button', { name: 'Go Back' }).click();
  await expect(page).toHaveURL(/login$/);
});

test('the way out can be scrolled to on the smallest phone with larger text', async ({ page }) => {
  await page.setViewportSize({ width: 320, height: 568 });
  await page.goto('/generalError/10010/7f3a-19c2');
  await page.evaluate(() => (document.documentElement.style.fontSize = '200%'));
  const back = page.getByRole('button', { name: 'Go Back' });
  await expect(back).not.toBeInViewport({ ratio: 1 });
  await page.mouse.move(160, 280);
  await page.mouse.wheel(0, 600);
  await expect(back).toBeInViewport({ ratio: 1 });
});

test('whoever was kept out goes on after a reload, once the server no longer says so', async ({
  page,
  control,
  signIn,
}) => {
  await signIn('technician');
  for (const [code, title] of [
    ['50002', 'Update Required'],
    ['50001', 'Restricted Access'],
    ['10001', 'Restricted Access'],
    ['50004', "Sorry, we're down for maintenance"],
  ]) {
    // The list of the visit before may still be on its way, and would take the refusal.
    await leaveApp(page);
    await control.failNext({ path: 'communication/document/user', status: 403, body: { code } });
    await page.goto('/admin/circularMemo');
    await expect(page.getByRole('heading', { name: title })).toBeVisible();
    // Silence says nothing.
    await page.evaluate(() => window.phone.network(false));
    await page.reload();
    await expect(page.getByRole('heading', { name: title })).toBeVisible();
    await page.evaluate(() => window.phone.network(true));
    if (code !== '50004') await page.reload();
    await expect(page.locator('app-document-card').first()).toBeVisible();
  }
});

test('what maintenance has kept from loading comes when the network is back, on the page where the user was', async ({
  page,
  control,
  signIn,
}) => {
  await signIn('supervisor');
  await page.goto('/admin/workOrderTabs/workorder/home');
  await page.locator('app-card').first().click();
  await control.failNext({ path: 'getWorkOrderLogList', status: 503, body: { code: '50004' } });
  await page.getByRole('tab', { name: 'Log' }).click();
  await expect(page.getByText('We’ll be back shortly')).toBeVisible();
  await reconnect(page);
  await expect(page.getByText('Work order reported by')).toBeVisible();
});

test('a start from WeChat during maintenance goes on when it ends', async ({ page, control }) => {
  await control.failNext({ path: 'cognito/login', status: 503, body: { code: '50004' } });
  await page.goto('/?from=wechat&regionCode=%2B852&no=91230002&lang=en-us');
  await expect(page.getByText('We’ll be back shortly')).toBeVisible();
  await reconnect(page);
  await expect(page.getByText('+852 912*****:')).toBeVisible();
});

test.describe('on an iPhone', () => {
  test.use({ system: 'ios' });

  test('maintenance ends when the app is taken up again, with what had been entered', async ({
    page,
    control,
    signIn,
  }) => {
    const maintenance = { status: 503, body: { code: '50004' } };
    const notice = page.getByRole('heading', { name: "Sorry, we're down for maintenance" });
    await signIn('manager');
    await control.holdNext({ path: 'rbac/accessControl', ...maintenance });
    await page.goto('/admin/instruction/add');
    const title = page.getByLabel('English Title');
    await title.fill('Check the pump room');
    await control.release();
    await expect(notice).toBeVisible();

    const question = { path: 'user/operation' };
    for (const answer of [maintenance, { status: 0 }]) {
      const asked = await control.requests(question);
      await control.failNext({ ...question, ...answer });
      await takeUpAgain(page);
      await expect
        .poll(async () => (await control.requests(question)).slice(asked.length))
        .toMatchObject([{ status: answer.status }]);
      await expect(notice).toBeVisible();
    }
    await takeUpAgain(page);
    await expect(notice).toBeHidden();
    await expect(title).toHaveValue('Check the pump room');
  });
});

test.describe('on an Android phone', () => {
  test.use({ system: 'android' });

  test('the first press on Back leaves the notice of maintenance, also when the side menu was open', async ({
    page,
    control,
    signIn,
  }) => {
    await signIn('technician');
    await control.holdNext({
      path: 'communication/document/user',
      status: 503,
      body: { code: '50004' },
    });
    await page.goto('/admin/circularMemo');
    await openMenu(page);
    await control.release();
    await expect(page.getByRole('heading', { name: "Sorry, we're down for maintenance" })).toBeVisible();
    await expect(page.locator('ion-menu')).toBeHidden();
    await page.evaluate(() => window.phone.back());
    await expect(page.locator('app-document-card').first()).toBeVisible();
  });

  test('there is no way back from an outdated app but the store', async ({ page, context }) => {
    await page.goto('/gallery/navbar');
    await page.goto('/generalError/outOfDate');
    const update = page.getByRole('button', { name: 'Update Now' });
    await expect(update).toBeVisible();
    await expect.poll(() => page.evaluate(() => window.phone.calls('SplashScreen.hide').length)).toBe(1);
    await page.evaluate(() => window.phone.back());
    await context.route(/play\.google/, (route) => route.fulfill({ body: 'the store' }));
    const store = context.waitForEvent('page');
    await update.click();
    expect((await store).url()).toContain('play.google.com');
    await expect(page).toHaveURL(/outOfDate$/);
  });
});

test.describe('the page that a phone app shows when it can’t be loaded', () => {
  test.describe('in a web view that is too old', () => {
    test.use({ userAgent: 'Mozilla/5.0 (Linux; Android 9; wv) Chrome/110.0.5481.154 Mobile Safari/537.36' });

    test('says what to update', async ({ page }) => {
      await page.goto('/assets/update.html');
      await expect(page.getByRole('heading', { name: '請更新手機的瀏覽器' })).toBeVisible();
      await expect(page.getByText('Update “Android System WebView”')).toBeVisible();
    });
  });

  test('starts the app anew where the web view is fine', async ({ page }) => {
    await page.goto('/assets/update.html');
    await expect(page.getByRole('heading', { name: 'Terms & Conditions' })).toBeVisible();
  });
});
