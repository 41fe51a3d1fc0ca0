import type { Page } from '@playwright/test';
import { acceptTerms, expect, signInByCompany, signOut, test } from './fixtures.ts';

const home = /\/admin\/communication$/;
const expired = (page: Page) => page.getByText('Your session has been expired');
const token = (page: Page) => page.evaluate(() => localStorage.getItem('access_token'));

async function signIn(page: Page): Promise<void> {
  await page.goto('/');
  await acceptTerms(page);
  await signInByCompany(page, 'Winnie Lau');
  await expect(page).toHaveURL(home);
}

test('an hour offline with a reload in the middle ends signed in', async ({ page, control }) => {
  await page.clock.install();
  await signIn(page);
  const first = await token(page);
  const signIns = () => control.requests({ path: 'user/upsertUserLastLoginTime/APP' });
  await expect.poll(signIns).toMatchObject([{ status: 200 }]);

  await page.evaluate(() => window.phone.network(false));
  await page.clock.fastForward('01:10:00');
  await control.expireTokens();
  await page.reload();
  await expect(page).toHaveURL(home);
  await expect(page.getByText('Hi, Winnie Lau!')).toBeVisible();
  await expect(expired(page)).toBeHidden();
  expect(await token(page)).toBe(first);

  const before = (await control.requests()).length;
  await page.evaluate(() => window.phone.network(true));
  await expect.poll(() => token(page)).not.toBe(first);
  await expect.poll(signIns).toMatchObject([{ status: 200 }, { status: 200 }]);
  // What the home page loads may still be on its way.
  const answers = (await control.requests()).slice(before).filter(({ status }) => status !== null);
  expect(answers.filter(({ status }) => status !== 200)).toEqual([]);
  await expect(expired(page)).toBeHidden();
});

test('a company sign-in that fails half-way opens nobody’s home page, and goes on by itself', async ({
  page,
  control,
}) => {
  await page.clock.install();
  await page.goto('/');
  await acceptTerms(page);
  await control.failNext({ path: 'cognito/userInfo' });
  await signInByCompany(page, 'Winnie Lau');
  await expect(page.getByText('System error')).toBeVisible();
  await expect(page).toHaveURL(/\/login$/);
  await page.clock.fastForward('00:30');
  await expect(page.getByText('Hi, Winnie Lau!')).toBeVisible();
});

test('the identity service says no', async ({ page }) => {
  await page.goto('/');
  await acceptTerms(page);
  await page.getByText('Company Email').click();
  await page.getByText('Refuse the sign-in').click();
  await expect(page).toHaveURL(/generalError\/ADError/);
  await expect(page.getByText('The account has been suspended.')).toBeVisible();
  expect(await token(page)).toBeNull();
});

test('sign-out leaves no token of any kind behind', async ({ page }) => {
  await signIn(page);
  await signOut(page);
  await expect(page).toHaveURL(/\/login$/);
  const left = await page.evaluate(() => Object.keys(localStorage));
  expect(left.filter((key) => /token|expires|currentLoginType|userInfo|operation/i.test(key))).toEqual([]);
});

for (const address of ['/admin/workOrderTabs/workorder/home', '/wechat/wechatTabs/home'])
  test(`${address} asks whoever isn’t signed in to do so`, async ({ page, control }) => {
    await page.goto(address);
    await expect(expired(page)).toBeVisible();
    expect(await control.requests({ path: 'param/device/upsertDevice' })).toEqual([]);
    await page.getByText('Got It').click();
    await expect(page).toHaveURL(/\/login$/);
  });

test('the mini-program hands over the phone number, and the passcode page counts down', async ({ page }) => {
  await page.goto('/?from=wechat&regionCode=+852&no=91230001&lang=zh-hk');
  await expect(page).toHaveURL(/\/otp\/auth\?phoneNoRegionCode=%2B852&phoneNo=91230001$/);
  await expect(page.getByText(/\(\d+s\)/)).toBeVisible();
  expect(await page.evaluate(() => localStorage.getItem('cLan'))).toBe('tc');
});

test.describe('on a phone', () => {
  test.use({ system: 'android' });

  test('a notification tapped after a session ended in the pocket opens its page after the sign-in', async ({
    page,
    control,
  }) => {
    await signIn(page);
    await expect(page).toHaveURL(home);
    // The last step of the sign-in
    await expect.poll(() => control.requests({ path: 'param/device/syncDevice' })).toHaveLength(1);

    await control.failNext({ path: 'cognito/token', status: 400, body: { error: 'invalid_grant' } });
    await page.evaluate(() => {
      window.phone.pause();
      localStorage.setItem('expires_at', '1');
      window.phone.resume();
      window.phone.push({ type: 'NEW_MEMO', targetId: 7 });
    });
    await expect(expired(page)).toBeVisible();
    await page.getByText('Got It').click();
    await expect(page).toHaveURL(/\/login$/);
    await signInByCompany(page, 'Winnie Lau');
    await expect(page).toHaveURL(/\/admin\/circularMemo\?id=7&isNotificationEnter=true$/);
  });
});
