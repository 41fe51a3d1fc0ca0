import { acceptTerms, expect, leaveApp, openMenu, setNetwork, test } from './fixtures.ts';

test('a first start without a network waits for the terms and loses nothing that was typed', async ({
  page,
}) => {
  const noNetwork = page.getByText('No Network Connection');
  const agree = page.getByRole('checkbox', { name: 'I agree' });
  const gotIt = page.getByRole('button', { name: 'Got It' });
  const company = page.getByRole('button', { name: 'Login with Company Email' });
  const getPasscode = page.getByRole('button', { name: 'Get Passcode' });

  await page.goto('/');
  await setNetwork(page, false);
  await page.reload();
  await expect(noNetwork).toBeVisible();
  await expect(agree).toBeDisabled();
  await setNetwork(page, true);
  await expect(page.getByRole('heading', { name: 'Terms & Conditions' })).toBeVisible();
  await acceptTerms(page);

  await setNetwork(page, false);
  await company.click();
  await expect(noNetwork).toBeVisible();
  await gotIt.click();
  await expect(company).toBeVisible();

  await page.getByRole('button', { name: 'Login with Mobile No.' }).click();
  await page.getByLabel('Contact No.').fill('91230001');
  await getPasscode.click();
  await expect(noNetwork).toBeVisible();
  await gotIt.click();
  await expect(page.getByLabel('Contact No.')).toHaveValue('91230001');
  await setNetwork(page, true);
  await getPasscode.click();
  await expect(page.getByText('+852 912*****:')).toBeVisible();
});

test('from WeChat, a passcode that could not be sent can be asked for at once', async ({ page }) => {
  const gotIt = page.getByRole('button', { name: 'Got It' });
  const resend = page.getByRole('button', { name: 'Resend Passcode' });
  await page.goto('/');
  await setNetwork(page, false);
  await page.goto('/?from=wechat&regionCode=%2B852&no=91230002&lang=en-us');
  await gotIt.click();
  await resend.click();
  await gotIt.click();
  await setNetwork(page, true);
  await resend.click();
  await expect(resend).toBeDisabled();
  await expect(resend).toContainText(/\(\d+s\)/);
});

test('a language chosen without a network outlives a restart and reaches the server', async ({
  page,
  control,
  signIn,
}) => {
  const greeting = page.getByRole('heading', { name: '你好，Chan Ka Ming！' });
  await signIn('technician');
  await page.goto('/admin/communication');
  await openMenu(page);
  await setNetwork(page, false);
  await page.getByRole('button', { name: 'Language' }).click();
  await page.getByRole('button', { name: '繁體中文' }).click();
  await page.reload();
  await expect(greeting).toBeVisible();

  await setNetwork(page, true);
  const sent = () => control.requests({ path: 'user/langPreferenceUpdate' });
  await expect.poll(sent).toMatchObject([{ body: { langPreference: 'tc' }, status: 200 }]);
  // Until the app has the answer, it would send the choice again.
  await expect.poll(() => page.evaluate(() => localStorage.getItem('unsentLanguage'))).toBeNull();
  await page.reload();
  await expect(greeting).toBeVisible();
  expect(await sent()).toHaveLength(1);
});

for (const [loginType, way] of [
  ['mobile', 'Login with Mobile No.'],
  ['ad', 'Login with Company Email'],
]) {
  test(`a session that ran out overnight, and nobody answers: "${way}" opens what the device has kept`, async ({
    page,
    control,
    signIn,
  }) => {
    const greeting = page.getByRole('heading', { name: 'Hi, Chan Ka Ming!' });
    const figures = page.getByRole('heading', { name: 'Circular/Memo' });
    await signIn('technician');
    await page.goto('/');
    await expect(greeting).toBeVisible();
    await expect(figures).toBeVisible();
    // Whatever the home page still asks for would be refused, and end the session.
    await leaveApp(page);
    await page.evaluate((loginType) => {
      localStorage.setItem('expires_at', String(Date.now() - 1000));
      localStorage.setItem('loginType', loginType);
      localStorage.setItem('currentLoginType', loginType);
    }, loginType);
    await control.expireTokens();
    await control.holdNext({ path: 'brellin-workplace-app-api/*', times: 1000 });
    await control.holdNext({ path: 'cognito/*', times: 1000 });
    await page.goto('/');
    await page.getByRole('button', { name: way }).click();
    if (loginType === 'ad') {
      await expect(page.getByText('Go on as Chan Ka Ming?')).toBeVisible();
      await page.getByRole('button', { name: 'Go On' }).click();
    }
    await expect(greeting).toBeVisible();
    // They are on their way; the notice that nothing can be had would stand in their place.
    await expect(page.locator('app-home-part .skeleton').first()).toBeVisible();

    // The late answers renew the session, and nobody has to sign in.
    await control.release();
    await expect(figures).toBeVisible();
  });
}
