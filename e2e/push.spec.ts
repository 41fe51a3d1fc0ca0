import { expect, test } from './fixtures.ts';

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
