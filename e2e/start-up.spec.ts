import { acceptTerms, expect, signOut, test } from './fixtures.ts';

test('the app comes up without a message in the console', async ({ page }) => {
  const messages: string[] = [];
  page.on('console', (message) => message.type() === 'error' && messages.push(message.text()));
  page.on('pageerror', (error) => messages.push(error.message));
  await page.goto('/gallery');
  await expect(page.locator('app-root')).toContainText(/\S/);
  expect(messages).toEqual([]);
});

test('a slow start and a slow sign-out show at once that they run', async ({ page, control, signIn }) => {
  const loading = page.getByRole('progressbar');
  await signIn('technician');
  await control.holdNext({ path: 'user/operation' });
  await page.goto('/', { waitUntil: 'commit' });
  await expect(loading).toBeVisible();
  await control.release();
  await expect(page.getByRole('heading', { name: 'Hi, Chan Ka Ming!' })).toBeVisible();
  await expect(loading).toBeHidden();

  await control.holdNext({ path: 'cognito/revoke' });
  await signOut(page);
  await expect(loading).toBeVisible();
  await control.release();
  await expect(page.getByRole('button', { name: 'Login with Company Email' })).toBeVisible();
  await expect(loading).toBeHidden();
});

test('a start that is refused before its dictionary is there says why in words', async ({
  page,
  control,
}) => {
  let bring!: () => void;
  const isDue = new Promise<void>((resolve) => (bring = resolve));
  await page.route('**/i18n/en.json', async (route) => {
    await isDue;
    await route.continue();
  });
  const refusal = { code: '10015', message: 'Wait 5 minutes' };
  await control.failNext({ path: 'cognito/login', status: 400, body: refusal });
  const refused = page.waitForResponse(/cognito\/login$/);
  await page.goto('/?from=wechat&regionCode=%2B852&no=91230002&lang=en-us', { waitUntil: 'commit' });
  await (await refused).finished();
  bring();
  const dialog = page.getByRole('dialog');
  await expect(dialog).toContainText('Please wait 5 minutes');
  await expect(dialog).toContainText('Error code: 10015');
});

test('a start without any dictionary says so, then shows English until the chosen one comes', async ({
  page,
  signIn,
}) => {
  await signIn('technician');
  await page.evaluate(() => localStorage.setItem('cLan', 'tc'));
  await page.route('**/i18n/*', (route) => route.abort());
  await page.goto('/');
  await expect(page.getByRole('button', { name: 'Retry' })).toBeVisible();
  await page.route('**/i18n/en.json', (route) => route.continue());
  await expect(page.getByRole('heading', { name: 'Hi, Chan Ka Ming!' })).toBeVisible();
  await page.unroute('**/i18n/*');
  await expect(page.getByRole('heading', { name: '你好' })).toBeVisible();
});

test('a button shows at once that it works, though no other file of the app arrives', async ({
  page,
  control,
}) => {
  await page.goto('/');
  await acceptTerms(page);
  await page.getByRole('button', { name: 'Login with Mobile No.' }).click();
  await page.getByLabel('Contact No.').fill('91230001');
  const getPasscode = page.getByRole('button', { name: 'Get Passcode' });
  await expect(getPasscode).toBeEnabled();
  await page.route(/\.js$/, () => undefined);
  await control.holdNext({ path: 'cognito/login' });
  await getPasscode.click();
  await expect(getPasscode.locator('ion-spinner')).toBeVisible();
  await control.release();
  await expect(page.getByText('+852 912*****:')).toBeVisible();
});

test('a start whose answers are late opens other pages meanwhile, and takes the answers when they come', async ({
  page,
  control,
  signIn,
}) => {
  const signIns = () => control.requests({ path: 'user/upsertUserLastLoginTime/APP' });
  await signIn('technician');
  await page.goto('/');
  await expect.poll(signIns).toHaveLength(1);

  await control.holdNext({ path: 'brellin-workplace-app-api/*', times: 1000 });
  await page.goto('/');
  await expect(page.locator('app-home-part .skeleton').first()).toBeVisible();
  await page.getByText('SEARCH ITEM').click();
  await expect(page).toHaveURL('/admin/inventory');

  await control.release();
  await expect.poll(signIns).toHaveLength(2);
  expect(await control.requests({ path: 'user/operation' })).toHaveLength(2);
});

test.describe('on an Android phone', () => {
  test.use({ system: 'android' });

  test('the first start alone asks for an exception from saving the battery', async ({ page }) => {
    const calls = (method: string) =>
      page.evaluate((method) => window.phone.calls(`BackgroundMode.${method}`).length, method);
    await page.goto('/');
    await expect.poll(() => calls('requestDisableBatteryOptimizations')).toBe(1);
    await page.reload();
    await expect.poll(() => calls('checkBatteryOptimizations')).toBe(1);
    await expect(page.getByRole('heading', { name: 'Terms & Conditions' })).toBeVisible();
    expect(await calls('requestDisableBatteryOptimizations')).toBe(0);
  });
});
