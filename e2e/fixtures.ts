import { join } from 'node:path';
import { test as base, type Clock, expect, type Page } from '@playwright/test';
import { Control } from '../server/control-client.ts';
import type { TokenAnswer } from '../server/identity/sessions.ts';
import type { Role } from '../server/users/accounts.ts';
import { startBackEnd } from '../server/start.ts';
import type {} from '../src/app/platform/simulated/phone';
import { milliseconds, turnClock } from './another-day.ts';

export { expect };

interface WorkerFixtures {
  backEnd: { url: string; control: Control };
}

interface TestFixtures {
  /** The back end behind the page: read what it was asked, make it fail or wait, change its records. */
  control: Control;
  /** What the app runs on, a browser unless a test says `test.use({ system: 'android' })`. */
  system: 'android' | 'ios' | null;
  /** Signs somebody in without the pages, for tests that begin behind them: the page's next load is theirs. */
  signIn: (role: Role) => Promise<void>;
}

/** Settings that bring out what another machine's pace would, told in docs/architecture.md. */
const slowProcessor = Number(process.env['SLOW_PROCESSOR'] ?? 1);
const slowSlides = Number(process.env['SLOW_SLIDES'] ?? 1);
const slowAnswers = Number(process.env['SLOW_ANSWERS'] ?? 0);

/** Every worker has a back end of its own, which also serves the app; each test finds it as on the first day. */
export const test = base.extend<TestFixtures, WorkerFixtures>({
  backEnd: [
    async ({}, use) => {
      const server = await startBackEnd({
        port: 0,
        storagePort: 0,
        staticDir: join(import.meta.dirname, '../dist/local/browser'),
        longestDelay: slowAnswers,
      });
      await use({ url: server.url, control: new Control(server.url) });
      await server.close();
    },
    { scope: 'worker' },
  ],
  system: [null, { option: true }],
  context: async ({ context }, use) => {
    if (milliseconds) await context.addInitScript(turnClock, milliseconds);
    await use(context);
  },
  page: async ({ page, system }, use) => {
    const browser = await page.context().newCDPSession(page);
    if (slowProcessor > 1) await browser.send('Emulation.setCPUThrottlingRate', { rate: slowProcessor });
    if (slowSlides > 1) {
      await browser.send('Animation.enable');
      await browser.send('Animation.setPlaybackRate', { playbackRate: 1 / slowSlides });
    }
    if (system)
      await page.addInitScript(
        (system) => sessionStorage.setItem('brellin-simulated-phone:system', system),
        system,
      );
    await use(page);
  },
  baseURL: async ({ backEnd }, use) => use(backEnd.url),
  control: [
    async ({ backEnd }, use) => {
      await backEnd.control.reset();
      await use(backEnd.control);
    },
    { auto: true },
  ],
  signIn: async ({ page, control }, use) => {
    await use(async (role) => {
      const tokens = await control.signIn(role);
      await leaveApp(page);
      await page.evaluate(keepSession, tokens);
    });
  },
});

/** For `test.use`: the browser inside WeChat. */
export const wechat = {
  userAgent: 'Mozilla/5.0 (Linux; Android 15) MicroMessenger/8.0.50 MiniProgramEnv/android',
  system: null,
};

/**
 * Opens a plain file of the app's origin. The app asks for nothing more, and what it still waits for can't answer it: only
 * then can a test tell how the server answers the next visit.
 */
export async function leaveApp(page: Page): Promise<void> {
  await page.goto('/assets/icon/logo/mark.svg');
}

/** Runs in the page: leaves there what a sign-in by phone number does. */
function keepSession({ access_token, refresh_token, expires_in }: TokenAnswer): void {
  const now = Date.now();
  const items = {
    access_token,
    refresh_token,
    access_token_stored_at: now,
    expires_at: now + expires_in * 1000,
    loginType: 'mobile',
    currentLoginType: 'mobile',
    isAgree: true,
  };
  for (const [key, value] of Object.entries(items)) localStorage.setItem(key, String(value));
}

/** Lets the app's clock run on until something holds: the app sends what waits in its queue one by one. */
export async function passTimeUntil(clock: Clock, holds: () => Promise<void>): Promise<void> {
  await expect(async () => {
    await clock.fastForward(15_000);
    await holds();
  }).toPass();
}

/** Accepts the terms of a first start. */
export async function acceptTerms(page: Page): Promise<void> {
  await page.getByRole('checkbox', { name: 'I agree' }).check();
  await page.getByRole('button', { name: 'Get Started' }).click();
}

/** Walks the pages of a company sign-in, from the login page on. In a phone app they open inside it. */
export async function signInByCompany(page: Page, name: string): Promise<void> {
  const login = page.getByRole('button', { name: 'Login with Company Email' });
  // A sign-out may still be loading the page.
  await expect(login).toBeVisible();
  const inApp = await page.evaluate(() => !!sessionStorage.getItem('brellin-simulated-phone:system'));
  await login.click();
  const pages = inApp ? page.frameLocator('iframe[title="In-app browser"]') : page;
  await pages.getByRole('link', { name }).click();
}

/** Has a passcode sent to a phone, from the login page on. */
export async function askForPasscode(page: Page, contactNo: string): Promise<void> {
  await page.getByRole('button', { name: 'Login with Mobile No.' }).click();
  await page.getByLabel('Contact No.').fill(contactNo);
  await page.getByRole('button', { name: 'Get Passcode' }).click();
}

export async function enterPasscode(page: Page, code = '123456'): Promise<void> {
  await page.locator('app-passcode').click();
  await page.keyboard.type(code);
  await page.keyboard.press('Enter');
}

/** The page before is still there while the next one slides in; the menu button of the last one counts. */
export async function openMenu(page: Page): Promise<void> {
  await page.getByRole('button', { name: 'Menu' }).last().click();
  await expect(page.getByRole('navigation')).toBeVisible();
}

export async function signOut(page: Page): Promise<void> {
  await openMenu(page);
  await page.getByRole('button', { name: 'Logout' }).click();
  await page.getByRole('button', { name: 'Yes' }).click();
}

export const setNetwork = (page: Page, online: boolean): Promise<void> =>
  page.evaluate((online) => window.phone.network(online), online);
