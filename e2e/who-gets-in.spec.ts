import type { Page } from '@playwright/test';
import { acceptTerms, expect, signInByCompany, signOut, test } from './fixtures.ts';

const greeting = (page: Page, name: string) => page.getByRole('heading', { name: `Hi, ${name}!` });

async function enterPasscode(page: Page): Promise<void> {
  await page.locator('app-passcode').click();
  await page.keyboard.type('123456');
  await page.keyboard.press('Enter');
}

test.describe('inside WeChat', () => {
  test.use({ userAgent: 'Mozilla/5.0 (Linux; Android 15) MicroMessenger/8.0.50 MiniProgramEnv/android' });

  test('two people on one phone each work in their own name, and neither proves it twice', async ({
    page,
    control,
  }) => {
    const open = (no: string) => page.goto(`/?from=wechat&regionCode=%2B852&no=${no}&lang=en-us`);
    const passcodes = async () => (await control.requests({ path: 'cognito/login' })).length;
    const mayNot = page.getByRole('heading', { name: 'Restricted Access' });
    await open('91230003');
    await enterPasscode(page);
    await expect(greeting(page, 'Michael Ho')).toBeVisible();
    await open('91230003');
    await expect(greeting(page, 'Michael Ho')).toBeVisible();
    await expect(page).toHaveURL(/\/wechat\/wechatTabs\/home$/);
    expect(await passcodes()).toBe(1);

    await open('91230001');
    await expect(page.getByText('+852 912*****:')).toBeVisible();
    await page.goto('/wechat/wechatTabs/home');
    await expect(page.getByText('Your session has been expired')).toBeVisible();
    await open('91230001');
    await enterPasscode(page);
    await expect(greeting(page, 'Chan Ka Ming')).toBeVisible();

    await open('1');
    await expect(mayNot).toBeVisible();
    await open('91230001');
    await expect(page.getByText('+852 912*****:')).toBeVisible();
  });
});

test.describe('on a phone', () => {
  test.use({ system: 'android' });

  test('after a sign-out that reached nobody, the company’s pages have forgotten the last user', async ({
    page,
  }) => {
    const company = page.getByRole('button', { name: 'Login with Company Email' });
    const opened = page.locator('iframe[title="In-app browser"]');
    await page.goto('/');
    await acceptTerms(page);
    await signInByCompany(page, 'Winnie Lau');
    await expect(greeting(page, 'Winnie Lau')).toBeVisible();
    await page.evaluate(() => window.phone.network(false));
    await signOut(page);
    await expect(company).toBeVisible();
    await page.evaluate(() => window.phone.network(true));

    // Somebody signs in by phone in between, and out again.
    await page.getByRole('button', { name: 'Login with Mobile No.' }).click();
    await page.getByLabel('Contact No.').fill('91230001');
    await page.getByRole('button', { name: 'Get Passcode' }).click();
    await enterPasscode(page);
    await expect(greeting(page, 'Chan Ka Ming')).toBeVisible();
    await signOut(page);
    await expect(company).toBeVisible();
    await page.reload();

    await company.click();
    await expect(opened).toHaveAttribute('data-options', /clearcache=yes/);
    await page.evaluate(() => window.phone.back());
    await company.click();
    await expect(opened).toHaveAttribute('data-options', /clearcache=no/);
  });
});
