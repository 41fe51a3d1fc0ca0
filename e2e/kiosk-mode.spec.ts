import { expect, test } from './fixtures.ts';

test('a device is shared by the guards of a site until somebody knows its new password', async ({
  page,
  signIn,
}) => {
  const button = (name: string) => page.getByRole('button', { name, exact: true });
  const password = page.getByLabel('Kiosk Password');
  await signIn('officer');
  await page.goto('/admin/startPatrol/startKioskMode');
  await button('Harbour View Centre').click();
  await password.fill('harbour-27');
  await page.getByLabel('Confirm Password').fill('harbour-72');
  await button('Start Kiosk Mode').click();
  await expect(page.getByText('The entered passwords are inconsistent')).toBeVisible();
  await page.getByLabel('Confirm Password').fill('harbour-27');
  await button('Start Kiosk Mode').click();
  await expect(page.locator('tqui-snackbar').getByText('Kiosk Mode has started')).toBeVisible();

  await page.goto('/admin/unsyncedContent');
  await expect(button('Back')).toBeVisible();

  await page.goto('/admin/startPatrol/kioskModePassword');
  await password.fill('harbour-72');
  await button('End Kiosk Mode').click();
  await expect(page.getByText('Incorrect password. Please try again.')).toBeVisible();
  await password.fill('harbour-27');
  await button('End Kiosk Mode').click();
  await expect(page).toHaveURL('/admin/startPatrol');
  await page.goto('/admin/unsyncedContent');
  await expect(button('Menu')).toBeVisible();
});
