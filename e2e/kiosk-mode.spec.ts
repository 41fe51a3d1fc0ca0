import type { Page } from '@playwright/test';
import type { Control } from '../server/control-client.ts';
import { touchTag } from './checkpoints.ts';
import { expect, test } from './fixtures.ts';
import { confirmStart, openStartPage, stop } from './patrol-steps.ts';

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

/** The page before may still be sliding out. */
const patrolPage = (page: Page) => page.locator('on-patrol').last();

test.describe('on a tablet that guards share', () => {
  const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
  const confirmation = (page: Page) =>
    page.getByRole('dialog', { name: 'Start Patrol' }).filter({ hasText: 'Confirm' });
  const monday = Date.parse('2027-01-04T20:30:00+08:00');

  test.use({ system: 'android' });

  test.beforeEach(async ({ page, control, signIn }) => {
    await control.reset(monday);
    await page.clock.install({ time: monday });
    await page.addInitScript(() => localStorage.setItem('ePatrol:kioskMode', 'true'));
    await signIn('officer');
  });

  /** By the tag of the first checkpoint. */
  async function start(page: Page, control: Control, staff: string, number: string): Promise<void> {
    await touchTag(page, control, 'CP G/F Back staircase');
    await page.getByLabel('Staff Name').fill(staff);
    await page.getByLabel('Staff No.').fill(number);
    await button(page, 'Start Patrol').click();
    await confirmStart(page, 'Car park before closing time');
    await expect(stop(page, 'CP G/F Back staircase')).toContainText('COMPL.');
  }

  /** What the server has of it, by its guards. */
  const walked = async (control: Control) =>
    (await control.records('patrols'))
      .filter(({ staffNo }) => staffNo)
      .map(({ staffName, status, patrolRecords }) => [
        staffName,
        status,
        ...patrolRecords.map((record) => record.status),
      ]);

  async function end(page: Page): Promise<void> {
    await button(page, 'End').click();
    await button(page, 'End Patrol').click();
    await page.locator('app-patrol-detail').getByRole('button', { name: 'Close' }).click();
  }

  test('two guards patrol under their own names, though the first forgets to end his patrol', async ({
    page,
    control,
  }) => {
    await openStartPage(page);
    await start(page, control, 'Lo Wai Man', 'S-77');
    await expect(patrolPage(page)).toContainText('Lo Wai Man');
    await patrolPage(page).getByRole('button', { name: 'Close' }).click();
    await expect(button(page, 'End Kiosk Mode')).toBeVisible();
    await expect(page.locator('app-in-progress-patrol')).toContainText('Lo Wai Man');

    await touchTag(page, control, 'CP 1/F Lift lobby');
    await expect(patrolPage(page)).toContainText('Lo Wai Man');
    await expect(stop(page, 'CP 1/F Lift lobby')).toContainText('NEXT STOP');
    await end(page);
    await start(page, control, 'Ho Siu Fong', 'G17');
    await expect(patrolPage(page)).toContainText('Ho Siu Fong');
    await end(page);

    await expect
      .poll(() => walked(control))
      .toEqual([
        ['Lo Wai Man', 'A', 'C', 'AB'],
        ['Ho Siu Fong', 'A', 'C', 'AB'],
      ]);
  });

  test('a guard who thinks twice gives a name once, and everything from the patrol is theirs', async ({
    page,
    control,
  }) => {
    await openStartPage(page);
    await page.evaluate(() => window.phone.network(false));
    const question = confirmation(page);
    const isFilledIn = async () => {
      await expect(question).toBeHidden();
      await expect(page.getByLabel('Staff Name')).toHaveValue('Lo Wai Man');
      await expect(page.getByLabel('Staff No.')).toHaveValue('S-77');
    };
    await touchTag(page, control, 'T1 5/F Lift lobby');
    await page.getByLabel('Staff Name').fill('Ho Siu Fong');
    await button(page, 'Start Patrol').click();
    await expect(page.getByText('Field required')).toBeVisible();

    await touchTag(page, control, 'CP 1/F Lift lobby');
    await expect(page.getByLabel('Staff Name')).toHaveValue('');
    await expect(page.getByText('Field required')).toBeHidden();
    await page.getByLabel('Staff Name').fill('Lo Wai Man');
    await page.getByLabel('Staff No.').fill('S-77');
    await button(page, 'Start Patrol').click();
    await question.getByRole('button', { name: 'Cancel' }).click();
    await isFilledIn();
    await button(page, 'Start Patrol').click();
    await expect(question).toBeVisible();
    await touchTag(page, control, 'CP 1/F Lift lobby');
    await isFilledIn();
    await button(page, 'Start Patrol').click();
    await confirmStart(page, 'Car park before closing time');
    await page.getByRole('dialog', { name: 'End Patrol' }).getByRole('button', { name: 'Cancel' }).click();
    await expect(stop(page, 'CP 1/F Lift lobby')).toContainText('COMPL.');

    await stop(page, 'CP G/F Back staircase').getByRole('button', { name: 'Add Reason' }).click();
    await page.getByLabel('Reason', { exact: true }).fill('Closed for cleaning');
    await button(page, 'Submit').click();
    await expect(page.getByRole('dialog')).toBeHidden();
    await page.goto('/admin/startPatrol/reportDefect/new');
    await page.getByRole('button', { name: 'Defect Type' }).click();
    await button(page, 'Lighting').click();
    await button(page, 'Confirm').click();
    await page.getByRole('textbox', { name: 'Defect Description' }).fill('The lamp is out.');
    await button(page, 'Next').click();
    await button(page, 'Submit').click();
    await button(page, 'Defect (1)').click();
    await page.getByRole('link', { name: 'The lamp is out.' }).click();
    await expect(page.locator('defect-report-tab')).toContainText('Lo Wai Man');

    await page.goto('/admin/unsyncedContent');
    await expect(page.getByRole('listitem')).toHaveText(Array(4).fill(/Lo Wai Man/));
  });

  test('the next guard finds no name of the last one', async ({ page, control }) => {
    const name = page.getByLabel('Staff Name');
    const isLeft = async () => {
      await name.fill('Lo Wai Man');
      await page.getByLabel('Staff No.').fill('S-77');
      await button(page, 'Start Patrol').click();
      await confirmation(page).getByRole('button', { name: 'Cancel' }).click();
      await expect(name).toHaveValue('Lo Wai Man');
    };
    // Without the database the device answers before the page is drawn again.
    await page.addInitScript(() => Object.defineProperty(window, 'indexedDB', { value: undefined }));
    await openStartPage(page);
    await touchTag(page, control, 'CP G/F Back staircase');
    await isLeft();
    await page.clock.fastForward('00:30');
    await touchTag(page, control, 'CP G/F Back staircase');
    await expect(name).toHaveValue('');
    await isLeft();
    await touchTag(page, control, 'CP 1/F Lift lobby');
    await expect(name).toHaveValue('');
    await expect(page.getByLabel('Staff No.')).toHaveValue('');
  });

  test('a tag of several routes, read twice, takes neither the name nor the other routes away', async ({
    page,
    control,
  }) => {
    const name = page.getByLabel('Staff Name');
    const choose = async (route: string) => {
      await page.getByRole('button', { name: route }).last().click();
      await name.fill('Lo Wai Man');
      await page.getByLabel('Staff No.').fill('S-77');
      await button(page, 'Start Patrol').click();
      await expect(confirmation(page)).toBeVisible();
      await touchTag(page, control, 'T1 G/F Lift lobby');
      await expect(confirmation(page)).toBeHidden();
    };
    await openStartPage(page);
    await touchTag(page, control, 'T1 G/F Lift lobby');
    await choose('Tower 1 lobby, there and back');
    await button(page, 'Cancel').click();
    await expect(name).toBeHidden();
    await choose('Tower 1 lobbies and stairs');
    await button(page, 'Start Patrol').click();
    await confirmStart(page, 'Tower 1 lobbies and stairs');
    await expect(stop(page, 'T1 G/F Lift lobby')).toContainText('COMPL.');
    await expect(patrolPage(page)).toContainText('Lo Wai Man');
  });

  test('the next day begins without the runs that a guard has left open', async ({ page, control }) => {
    const routes = await control.records('routes');
    const onMondays = routes.map((route) => ({
      ...route,
      schedules: route.schedules.map((schedule) => ({ ...schedule, days: [1] })),
    }));
    await control.replace('routes', onMondays);
    const runs = page.getByRole('dialog', { name: 'T1 2/F Back staircase' });
    const name = page.getByLabel('Staff Name');
    await openStartPage(page);
    await touchTag(page, control, 'T1 2/F Back staircase');
    await runs.getByRole('button', { name: 'Tower 1 lobbies and stairs' }).last().click();
    await name.fill('Lo Wai Man');

    await control.clock(monday + 4 * 3600_000);
    await page.clock.fastForward('04:00:00');
    await touchTag(page, control, 'T1 2/F Back staircase');
    await expect(name).toHaveValue('');
    await expect(runs).toHaveCount(0);
  });

  test.describe('whose session can no longer be renewed', () => {
    const expired = (page: Page) => page.getByRole('dialog').filter({ hasText: 'Session Expired' });

    async function endSession(page: Page, control: Control): Promise<void> {
      await control.expireTokens();
      await control.failNext({ path: 'token', times: 99, status: 400, body: { error: 'invalid_grant' } });
      await page.evaluate(() => localStorage.setItem('expires_at', '0'));
    }

    test('guards go on, and what they leave is sent once somebody has signed in', async ({
      page,
      control,
      signIn,
    }) => {
      await openStartPage(page);
      await endSession(page, control);
      await page.goto('/');
      await expect(expired(page)).toContainText('somebody has to log in again');
      await button(page, 'Got It').click();
      await start(page, control, 'Lo Wai Man', 'S-77');
      await end(page);
      await expect(expired(page)).toBeVisible();

      await signIn('officer');
      await page.goto('/');
      await expect(button(page, 'End Kiosk Mode')).toBeVisible();
      await expect.poll(() => walked(control)).toEqual([['Lo Wai Man', 'A', 'C', 'AB']]);
    });

    test('an address that guards can’t open leads to their page, and only the end of kiosk mode to the login page', async ({
      page,
      control,
    }) => {
      const endKioskMode = button(page, 'End Kiosk Mode').last();
      await page.goto('/admin/unsyncedContent');
      await expect(button(page, 'Back')).toBeVisible();
      await endSession(page, control);
      await page.goto('/admin/circularMemo');
      await expect(page).toHaveURL('/admin/startPatrol');
      await page.goto('/admin/startPatrol/kioskModePassword');
      await page.getByRole('textbox', { name: 'Kiosk Password' }).fill('harbour-27');
      await endKioskMode.click();
      await expect(expired(page)).toContainText('nobody can patrol with this device');
      await button(page, 'Cancel').click();
      await expect(expired(page)).toBeHidden();
      await endKioskMode.click();
      await button(page, 'Login').click();
      await expect(button(page, 'Login with Company Email')).toBeVisible();
      await page.goto('/');
      await expect(button(page, 'Login with Company Email')).toBeVisible();
    });
  });
});
