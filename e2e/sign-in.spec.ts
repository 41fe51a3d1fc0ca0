import {
  acceptTerms,
  askForPasscode,
  enterPasscode,
  expect,
  signInByCompany,
  signOut,
  test,
  wechat,
} from './fixtures.ts';

const home = /\/admin\/communication$/;

test('the company account signs in after the terms are accepted, and out again', async ({ page }) => {
  await page.goto('/');
  await expect(page.getByRole('heading', { name: 'Terms & Conditions' })).toHaveCSS('text-align', 'center');
  await expect(page.getByRole('button', { name: 'Get Started' })).toBeDisabled();
  await acceptTerms(page);
  await signInByCompany(page, 'Chan Ka Ming');
  await expect(page).toHaveURL(home);
  await expect(page.getByRole('heading', { name: 'Hi, Chan Ka Ming!' })).toBeVisible();
  await signOut(page);
  await expect(page.getByRole('button', { name: 'Login with Company Email' })).toBeVisible();
});

test('a phone number signs in with its passcode, and the next day with one tap', async ({
  page,
  control,
}) => {
  await page.goto('/');
  await acceptTerms(page);
  await askForPasscode(page, '91230001');
  await expect(page.getByText('+852 912*****:')).toBeVisible();

  const submit = page.getByRole('button', { name: 'Submit' });
  await enterPasscode(page, '654321');
  await expect(page.getByText('passcode is incorrect')).toBeVisible();
  await expect(submit).toBeDisabled();
  await page.keyboard.type('12345');
  await expect(page.getByText('passcode is incorrect')).toBeHidden();
  await expect(submit).toBeDisabled();
  await page.keyboard.type('6');
  await submit.click();
  await expect(page).toHaveURL(home);
  const sessions = await control.requests({ path: 'cognito/sms/authentication' });
  expect(new Set(sessions.map(({ body }) => (body as { session: string }).session)).size).toBe(2);

  await page.evaluate(() => localStorage.setItem('expires_at', '1'));
  await page.goto('/');
  await page.getByRole('button', { name: 'Login with Mobile No.' }).click();
  await expect(page).toHaveURL(home);
  expect(await control.requests({ path: 'cognito/login' })).toHaveLength(1);
});

test('on a shared phone the next user gets in as themselves, though the connection drops on the way', async ({
  page,
  control,
}) => {
  await page.clock.install();
  await page.goto('/');
  await acceptTerms(page);
  await signInByCompany(page, 'Winnie Lau');
  await expect(page.getByRole('heading', { name: 'Hi, Winnie Lau!' })).toBeVisible();
  await page.evaluate(() => localStorage.setItem('expires_at', '1'));
  await page.goto('/');

  await askForPasscode(page, '91230001');
  await control.failNext({ path: 'param/device/upsertDevice', status: 0 });
  await enterPasscode(page);
  await expect(page.getByText('No Network Connection')).toBeVisible();
  await page.clock.fastForward('00:30');
  await expect(page.getByRole('heading', { name: 'Hi, Chan Ka Ming!' })).toBeVisible();
  await expect(page.getByText('No Network Connection')).toBeHidden();
});

test('whoever closes the passcode page is signed in by no late answer', async ({ page, control }) => {
  await page.goto('/');
  await acceptTerms(page);
  await page.getByRole('button', { name: 'Login with Mobile No.' }).click();
  const ask = async (number: string) => {
    await page.getByLabel('Contact No.').fill(number);
    await page.getByRole('button', { name: 'Get Passcode' }).click();
    await expect(page.getByText(`+852 ${number.slice(0, 3)}*****:`)).toBeVisible();
  };
  await ask('91230001');
  await control.holdNext({ path: 'cognito/sms/authentication' });
  await enterPasscode(page);
  await expect.poll(() => control.requests({ path: 'cognito/sms/authentication' })).toHaveLength(1);
  await page.getByRole('button', { name: 'Close' }).click();
  await expect(page.getByLabel('Contact No.')).toHaveValue('91230001');
  await control.release();
  await ask('91230002');
  await enterPasscode(page);
  await expect(page.getByRole('heading', { name: 'Hi, Winnie Lau!' })).toBeVisible();
});

test('another window of the browser shows nobody who has been followed by the next user', async ({
  page,
  context,
}) => {
  await page.goto('/');
  await acceptTerms(page);
  await signInByCompany(page, 'Winnie Lau');
  await expect(page.getByRole('heading', { name: 'Hi, Winnie Lau!' })).toBeVisible();
  const other = await context.newPage();
  await other.goto('/');
  await expect(other.getByRole('heading', { name: 'Hi, Winnie Lau!' })).toBeVisible();
  // A window behind another one draws too seldom for its menu to open.
  await page.bringToFront();
  await signOut(page);
  await signInByCompany(page, 'Chan Ka Ming');
  await expect(other.getByRole('heading', { name: 'Hi, Chan Ka Ming!' })).toBeVisible();
});

test('a number that nobody has may not use the app, which is no news to who has given up', async ({
  page,
  control,
}) => {
  const ask = async () => {
    await askForPasscode(page, '1');
  };
  const asked = () => control.requests({ path: 'cognito/login' });
  await page.addInitScript(() => localStorage.setItem('isAgree', 'true'));
  await page.goto('/');
  await control.holdNext({ path: 'cognito/login' });
  await ask();
  await expect.poll(asked).toHaveLength(1);
  await page.getByRole('button', { name: 'Close' }).click();
  await expect(page.getByRole('button', { name: 'Login with Company Email' })).toBeVisible();
  await control.release();
  await expect.poll(asked).toMatchObject([{ status: 400 }]);
  await ask();
  await expect(page.getByRole('heading', { name: 'Restricted Access' })).toBeVisible();
  await page.getByRole('button', { name: 'Go Back' }).click();
  await expect(page.getByLabel('Contact No.')).toHaveValue('1');
});

test('a server that fails refuses nobody, and can be asked again', async ({ page, control }) => {
  const gotIt = page.getByRole('button', { name: 'Got It' });
  const failed = page.getByText('Server Error');
  await page.clock.install();
  await control.failNext({ path: 'codeDescription/privacyPage', status: 200, body: [] });
  await page.goto('/');
  const retry = page.getByRole('button', { name: 'Retry' });
  await expect(retry).toBeVisible();
  await expect(page.getByRole('checkbox', { name: 'I agree' })).toBeDisabled();
  await retry.click();
  await acceptTerms(page);

  await control.failNext({ path: '.well-known/openid-configuration', body: '' });
  await page.getByRole('button', { name: 'Login with Company Email' }).click();
  await expect(failed).toBeVisible();
  await gotIt.click();

  await page.getByRole('button', { name: 'Login with Mobile No.' }).click();
  await page.getByLabel('Contact No.').fill('91230001');
  await control.failNext({ path: 'cognito/login', status: 503, body: '' });
  await page.getByRole('button', { name: 'Get Passcode' }).click();
  await expect(failed).toBeVisible();
  await gotIt.click();
  await page.getByRole('button', { name: 'Get Passcode' }).click();

  // The registration of the device gets no answer
  await control.holdNext({ path: 'param/device/upsertDevice' });
  await enterPasscode(page);
  await expect.poll(() => control.requests({ path: 'param/device/upsertDevice' })).toHaveLength(1);
  await page.clock.fastForward('00:31');
  await expect(page.getByRole('dialog', { name: 'No Network Connection' })).toBeVisible();
  await gotIt.click();
  await retry.click();
  await expect(page).toHaveURL(home);
});

test.describe('inside WeChat', () => {
  test.use(wechat);

  test('the phone number comes along, and a sign-out leads back to the mini-program', async ({ page }) => {
    const asked: unknown[] = [];
    await page.exposeFunction('askWechat', (...call: unknown[]) => void asked.push(call));
    await page.addInitScript(() => {
      const invoke = (name: string, options: unknown) => Reflect.get(window, 'askWechat')(name, options);
      Object.assign(window, { __wxjs_environment: 'miniprogram', WeixinJSBridge: { invoke, on: () => 0 } });
    });
    await page.goto('/?from=wechat&regionCode=%2B852&no=91230002&lang=zh-hk');
    await enterPasscode(page);
    await expect(page).toHaveURL(/\/wechat\/wechatTabs\/home$/);
    await page.getByRole('button', { name: '選單' }).click();
    await expect(page.getByRole('button', { name: '工單' })).toBeVisible();
    await page.getByRole('button', { name: '登出' }).click();
    await page.getByRole('button', { name: '是' }).click();
    await expect(page).toHaveURL(/\/otp\/logout-redirect$/);
    const back = expect.objectContaining({ name: 'reLaunch', arg: { url: '/pages/index/index' } });
    await expect.poll(() => asked).toContainEqual(['invokeMiniProgramAPI', back]);
  });
});

for (const system of ['android', 'ios'] as const) {
  test.describe(`on a phone with ${system}`, () => {
    test.use({ system });

    test('whoever closes the identity pages chooses again', async ({ page }) => {
      await page.goto('/');
      await acceptTerms(page);
      const company = page.getByRole('button', { name: 'Login with Company Email' });
      await company.click();
      await expect(page.frameLocator('iframe').getByText('Chan Ka Ming')).toBeVisible();
      if (system === 'ios') await page.getByRole('button', { name: 'Done' }).click();
      else await page.evaluate(() => window.phone.back());
      await expect(company).toBeVisible();
      await signInByCompany(page, 'Chan Ka Ming');
      await expect(page.getByRole('heading', { name: 'Hi, Chan Ka Ming!' })).toBeVisible();
    });
  });
}

test.describe('on a phone', () => {
  test.use({ system: 'android' });

  test('the keyboard covers nothing of the way in', async ({ page }) => {
    await page.setViewportSize({ width: 320, height: 568 });
    await page.goto('/');
    await acceptTerms(page);
    await page.getByRole('button', { name: 'Login with Mobile No.' }).click();
    const button = page.getByRole('button', { name: 'Get Passcode' });
    const bottom = async () => {
      const box = await button.boundingBox();
      return box ? box.y + box.height : 0;
    };
    await page.getByLabel('Contact No.').click();
    await page.evaluate(() => window.phone.keyboard(250));
    await expect.poll(bottom).toBeLessThan(568 - 250);

    // An Android that squeezes the page has made the room itself.
    const end = () =>
      page
        .locator('app-mobile-no ion-content')
        .evaluate(
          (content) => content.shadowRoot?.querySelector('[part=scroll]')?.getBoundingClientRect().bottom,
        );
    await expect.poll(end).toBe(568 - 250);
    await page.setViewportSize({ width: 320, height: 568 - 250 });
    await expect.poll(end).toBe(568 - 250);
  });
});
