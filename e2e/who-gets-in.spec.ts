/*
 * Checks who may work in the app and in whose name, as sessions begin, run out, are refused or
 * change hands. The tests drive `page` as a user would, while `control` holds, fails or counts the
 * answers of the server. A greeting shows that a session was accepted; the company button or the
 * expiry notice shows that it was not. `runOut` ages a session between two openings of the app.
 * Holds and failures have to be set before the step whose request they are meant for.
 */
import type { Page } from '@playwright/test';
import type { Control } from '../server/control-client.ts';
import {
  acceptTerms,
  askForPasscode,
  enterPasscode,
  expect,
  leaveApp,
  openMenu,
  setNetwork,
  signInByCompany,
  signOut,
  test,
  wechat,
} from './fixtures.ts';
import { confirmStart, openStartPage } from './patrol-steps.ts';

const greeting = (page: Page, name: string) => page.getByRole('heading', { name: `Hi, ${name}!` });

test.describe('inside WeChat', () => {
  test.use(wechat);

  test('two people on one phone each work in their own name, and neither proves it twice', async ({
    page,
    control,
  }) => {
    // The plus of +852 is written %2B, because a bare plus in a query string is read as a space.
    const open = (no: string) => page.goto(`/?from=wechat&regionCode=%2B852&no=${no}&lang=en-us`);
    const passcodes = async () => (await control.requests({ path: 'cognito/login' })).length;
    const mayNot = page.getByRole('heading', { name: 'Restricted Access' });
    await open('91230003');
    await enterPasscode(page);
    await expect(greeting(page, 'Michael Ho')).toBeVisible();
    await open('91230003');
    await expect(greeting(page, 'Michael Ho')).toBeVisible();
    await expect(page).toHaveURL(/\/wechat\/wechatTabs\/home$/);
    // The answer is held, so this greeting has to come from what the app already knows. It is
    // released before the next person arrives, whose sign-in could otherwise get stuck behind it.
    await control.holdNext({ path: 'user/operation' });
    await open('91230003');
    await expect(greeting(page, 'Michael Ho')).toBeVisible();
    await control.release();
    expect(await passcodes()).toBe(1);

    await open('91230001');
    await expect(page.getByText('+852 912*****:')).toBeVisible();
    // Walking past the passcode prompt must not end in the first person's session, which the other
    // number has just displaced.
    await page.goto('/wechat/wechatTabs/home');
    await expect(page.getByText('Your session has been expired')).toBeVisible();
    await open('91230001');
    await enterPasscode(page);
    await expect(greeting(page, 'Chan Ka Ming')).toBeVisible();

    await open('1');
    await expect(mayNot).toBeVisible();
    // The refused number has also ended the session before it: the same person is asked for a
    // passcode again.
    await open('91230001');
    await expect(page.getByText('+852 912*****:')).toBeVisible();
  });
});

const company = (page: Page) => page.getByRole('button', { name: 'Login with Company Email' });
const expired = (page: Page) => page.getByText('Your session has been expired');

/** Closes the app, whose session's token then ended so many days ago. */
async function runOut(page: Page, control: Control, days: number): Promise<void> {
  // A picture of the same origin gives access to the app's localStorage while the app itself isn't
  // running in this tab, so nothing can renew the token or write expires_at back before the next
  // start.
  await page.goto('/assets/icon/logo/mark.svg');
  await control.expireTokens();
  // Date.now() is read in the page, so with an installed clock the days count back from the page's
  // time. For 4 days, expires_at lies 345,600,000 ms in the past.
  await page.evaluate(
    (days) => localStorage.setItem('expires_at', String(Date.now() - days * 86_400_000)),
    days,
  );
}

test('a session of four days ago opens nothing, neither in airplane mode nor out of it', async ({
  page,
  control,
  signIn,
}) => {
  const renewals = () => control.requests({ path: 'cognito/token' });
  await signIn('technician');
  await page.goto('/');
  await expect(greeting(page, 'Chan Ka Ming')).toBeVisible();
  // Two days after its end a session still opens the app without a network, four days after it no
  // longer does. The limit lies in between and is not pinned down here.
  await setNetwork(page, false);
  await runOut(page, control, 2);
  await page.goto('/');
  await expect(greeting(page, 'Chan Ka Ming')).toBeVisible();

  await runOut(page, control, 4);
  await page.goto('/');
  await expect(company(page)).toBeVisible();
  await setNetwork(page, true);
  await page.goto('/admin/communication');
  await expect(expired(page)).toBeVisible();
  expect(await renewals()).toEqual([]);

  // Where the server answers, whoever signed in by phone last needs no new passcode.
  await page.goto('/');
  await page.getByRole('button', { name: 'Login with Mobile No.' }).click();
  await expect(greeting(page, 'Chan Ka Ming')).toBeVisible();
});

for (const [refusal, answer] of [
  ['the end of the session', { path: 'param/device/upsertDevice', status: 401, body: { code: '10003' } }],
  ['no access to the app', { path: 'user/operation', status: 403, body: { code: '10001' } }],
] as const)
  test(`${refusal} holds in airplane mode, too, until the server says otherwise`, async ({
    page,
    control,
    signIn,
  }) => {
    await signIn('technician');
    await page.goto('/');
    await expect(greeting(page, 'Chan Ka Ming')).toBeVisible();
    await leaveApp(page);
    // The app is left first, so that the refusal waits for the next start and isn't used up by a
    // request of the page still open.
    await control.failNext(answer);
    await page.goto('/');
    await expect(page.getByText(/Your session has been expired|Restricted Access/)).toBeVisible();
    await setNetwork(page, false);
    await page.goto('/');
    await expect(company(page)).toBeVisible();
    await page.goto('/admin/workOrderTabs/workorder/home');
    await expect(expired(page)).toBeVisible();

    // The failure was used up by one request, so the server now agrees. The second offline start
    // shows that its consent has replaced the refusal that was kept.
    await setNetwork(page, true);
    await page.goto('/');
    await expect(greeting(page, 'Chan Ka Ming')).toBeVisible();
    await setNetwork(page, false);
    await page.goto('/');
    await expect(greeting(page, 'Chan Ka Ming')).toBeVisible();
  });

test('a company sign-in that nobody answers asks for whom, and opens nothing unasked', async ({
  page,
  control,
  signIn,
}) => {
  const question = page.getByText('Go on as Winnie Lau?');
  const cancel = page.getByRole('button', { name: 'Cancel' });
  /** What stands in for a late answer comes after a few seconds. */
  const ask = async () => {
    await company(page).click();
    await page.clock.fastForward(5000);
    await expect(question).toBeVisible();
  };
  await page.clock.install();
  await signIn('supervisor');
  await page.evaluate(() => {
    localStorage.setItem('loginType', 'ad');
    localStorage.setItem('currentLoginType', 'ad');
  });
  await page.goto('/');
  await expect(greeting(page, 'Winnie Lau')).toBeVisible();
  await runOut(page, control, 1);
  await page.goto('/');
  // Set once the start page is open, so that the page itself still loads. With 1000 times,
  // repeated requests are held as well; a single hold would let the second attempt through.
  await control.holdNext({ path: 'brellin-workplace-app-api/*', times: 1000 });
  await control.holdNext({ path: 'cognito/*', times: 1000 });
  await ask();
  await cancel.click();

  await setNetwork(page, false);
  await page.getByRole('button', { name: 'Login with Mobile No.' }).click();
  await expect(page.getByLabel('Contact No.')).toBeVisible();
  await page.getByRole('button', { name: 'Close' }).click();
  await ask();
  await cancel.click();

  await setNetwork(page, true);
  // The network is back but the answers are still held, so the question comes a third time. The
  // user then picks somebody else on the sign-in page, and the greeting has to follow that choice,
  // not the name in the question.
  await ask();
  await control.release();
  await page.getByRole('link', { name: 'Chan Ka Ming' }).click();
  await expect(greeting(page, 'Chan Ka Ming')).toBeVisible();
  // toMatchObject also compares the length of the array: there was one token request, made with
  // the code of the new sign-in, and the expired session was not renewed.
  const renewals = await control.requests({ path: 'cognito/token' });
  expect(renewals).toMatchObject([{ body: { grant_type: 'authorization_code' } }]);
});

test('a sign-in that was cut short doesn’t go on under somebody who has begun their own', async ({
  page,
  control,
}) => {
  await page.clock.install();
  await page.goto('/');
  await acceptTerms(page);
  await control.failNext({ path: 'cognito/userInfo' });
  await signInByCompany(page, 'Winnie Lau');
  await expect(page.getByText('System error')).toBeVisible();
  await page.getByRole('button', { name: 'Got It' }).click();
  await page.getByRole('button', { name: 'Login with Mobile No.' }).click();
  await page.getByLabel('Contact No.').fill('91230001');
  // 31 seconds pass on the page's clock, room for whatever is left of the first sign-in to go on.
  // The single request counted at the end is the failed one, so nothing did.
  await page.clock.fastForward('00:31');
  await page.getByRole('button', { name: 'Get Passcode' }).click();
  await enterPasscode(page);
  await expect(greeting(page, 'Chan Ka Ming')).toBeVisible();
  expect(await control.requests({ path: 'cognito/userInfo' })).toHaveLength(1);
});

test.describe('on a phone', () => {
  test.use({ system: 'android' });

  test('without a network a running patrol outlives its session, and nothing else does', async ({
    page,
    control,
    signIn,
  }) => {
    // exact matters here: without it 'End' would match 'End Patrol' as well.
    const button = (name: string) => page.getByRole('button', { name, exact: true });
    const patrol = page.locator('on-patrol').last();
    const route = 'Tower 1 lobbies and stairs';
    await signIn('officer');
    await openStartPage(page);
    await setNetwork(page, false);
    await page.getByRole('tab', { name: 'Scheduled' }).click();
    await page.getByRole('button', { name: route }).first().click();
    await confirmStart(page, route);
    await expect(patrol).toContainText(route);

    // At this age the session in the earlier test opened nothing. The running patrol is the
    // exception: Home is refused, a direct address leads back to the patrol, and the expiry shows
    // once the patrol has ended.
    await runOut(page, control, 4);
    await page.goto('/');
    await expect(patrol).toContainText(route);
    await patrol.getByRole('button', { name: 'Close' }).click();
    await openMenu(page);
    await page.getByRole('link', { name: 'Home' }).click();
    await expect(page.locator('tqui-snackbar').getByText('No Network Connection')).toBeVisible();

    await page.goto('/admin/communication');
    await expect(patrol).toContainText(route);
    await button('End').click();
    await button('End Patrol').click();
    await page.locator('app-patrol-detail').getByRole('button', { name: 'Close' }).click();
    await expect(expired(page)).toBeVisible();
    await button('Got It').click();
    await expect(company(page)).toBeVisible();

    const walked = async () => (await control.records('patrols')).length;
    // Read while still offline. Once the network is back the patrol may already be counted, and
    // before + 1 would not be reached.
    const before = await walked();
    await setNetwork(page, true);
    await signInByCompany(page, 'Joyce Tam');
    await expect.poll(walked).toBe(before + 1);
  });

  test('after a sign-out that reached nobody, the company’s pages have forgotten the last user', async ({
    page,
  }) => {
    const opened = page.locator('iframe[title="In-app browser"]');
    await page.goto('/');
    await acceptTerms(page);
    await signInByCompany(page, 'Winnie Lau');
    await expect(greeting(page, 'Winnie Lau')).toBeVisible();
    await setNetwork(page, false);
    await signOut(page);
    await expect(company(page)).toBeVisible();
    await setNetwork(page, true);

    // Somebody signs in by phone in between, and out again.
    await askForPasscode(page, '91230001');
    await enterPasscode(page);
    await expect(greeting(page, 'Chan Ka Ming')).toBeVisible();
    await signOut(page);
    await expect(company(page)).toBeVisible();
    // Neither a sign-in by phone, its sign-out nor a restart may lose what the offline sign-out
    // has left to do.
    await page.reload();

    await company(page).click();
    await expect(opened).toHaveAttribute('data-options', /clearcache=yes/);
    await page.evaluate(() => window.phone.back());
    // The first opening has cleared the cache, so the second has to leave it alone.
    await company(page).click();
    await expect(opened).toHaveAttribute('data-options', /clearcache=no/);
  });
});
