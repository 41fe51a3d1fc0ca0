import type { Page } from '@playwright/test';
import { touchTag } from './checkpoints.ts';
import { expect, openMenu, test } from './fixtures.ts';
import { confirmStart, openStartPage, stop } from './patrol-steps.ts';

const monday = '2027-01-04T';
const at = (time: string) => Date.parse(`${monday}${time}+08:00`);

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const leavePatrol = (page: Page) => page.locator('on-patrol').getByRole('button', { name: 'Close' }).click();
/** It is read aloud as well, and that text outlasts a short notice. */
const notice = (page: Page, text: string) => page.getByText(text).first();

test.use({ system: 'android' });

test.beforeEach(async ({ page, control, signIn }) => {
  await control.reset(at('08:40:00'));
  await page.clock.install({ time: at('08:40:00') });
  await signIn('officer');
  await openStartPage(page);
});

async function start(page: Page, route: string): Promise<void> {
  await page.getByRole('tab', { name: 'Scheduled' }).click();
  await page.getByRole('button', { name: route }).first().click();
  await confirmStart(page, route);
}

test('a tag counts wherever the guard is in the app, with its own time, and the same one again is a repetition', async ({
  page,
  control,
}) => {
  await start(page, 'Tower 1 lobbies and stairs');
  await expect(stop(page, 'T1 G/F Lift lobby')).toContainText('START');

  await page.goto('/admin/communication');
  await expect(page.getByText('IN PROGRESS PATROL')).toBeVisible();
  await openMenu(page);
  await page.clock.setFixedTime(at('08:52:07'));
  await touchTag(page, control, 'T1 G/F Lift lobby');
  await expect(stop(page, 'T1 G/F Lift lobby')).toContainText(/COMPL\..*08:52:07/s);
  await expect(page.getByRole('navigation')).toBeHidden();
  await expect(stop(page, 'T1 2/F Back staircase')).toContainText('NEXT STOP');

  await button(page, 'Defect (0)').click();
  await expect(page.getByText('No Defect')).toBeVisible();
  await page.clock.setFixedTime(at('08:55:31'));
  await touchTag(page, control, 'T1 2/F Back staircase');
  await expect(stop(page, 'T1 2/F Back staircase')).toContainText(/COMPL\..*08:55:31/s);

  await leavePatrol(page);
  await expect(page.getByRole('heading', { name: 'Start Patrol' })).toBeVisible();
  await touchTag(page, control, 'T1 2/F Back staircase');
  await expect(notice(page, 'Repeat Checkin')).toBeVisible();
  await expect(stop(page, 'T1 2/F Back staircase')).toHaveCount(1);
});

test('a tag counts that is touched while the app still starts, because the phone had ended it', async ({
  page,
  control,
}) => {
  await start(page, 'Tower 1 lobbies and stairs');
  await expect(stop(page, 'T1 G/F Lift lobby')).toContainText('START');
  for (const [address, checkpoint] of [
    ['/', 'T1 G/F Lift lobby'],
    ['/admin/startPatrol/onPatrol', 'T1 2/F Back staircase'],
  ]) {
    await control.holdNext({ path: 'user/operation' });
    const asked = (await control.requests({ path: 'user/operation' })).length;
    await page.goto(address);
    await expect.poll(() => control.requests({ path: 'user/operation' })).toHaveLength(asked + 1);
    await touchTag(page, control, checkpoint);
    await control.release();
    await expect(stop(page, checkpoint)).toContainText('COMPL.');
  }
});

test('without a patrol, a tag touched on the home page leads to the routes through its checkpoint', async ({
  page,
  control,
}) => {
  await page.goto('/admin/communication');
  await expect(page.getByRole('heading', { name: 'Hi, Joyce Tam!' })).toBeVisible();
  await touchTag(page, control, 'CP G/F Back staircase');
  await confirmStart(page, 'Car park before closing time');
  await expect(stop(page, 'CP G/F Back staircase')).toContainText('COMPL.');
});

test('a checklist is deaf for tags; an unknown tag, or any on a patrol by codes, opens the patrol and no more', async ({
  page,
  control,
}) => {
  await start(page, 'Tower 1 to Tower 2, with fire safety check');
  await expect(stop(page, 'T1 G/F Lift lobby')).toContainText('START');
  await touchTag(page, control, 'T2 7/F Back staircase');
  await expect(page.getByLabel('Yes')).toBeVisible();
  await touchTag(page, control, 'T1 G/F Lift lobby');
  await page.getByLabel('Yes').check();
  await button(page, 'Submit').click();
  await button(page, 'Cancel').click();
  await expect(stop(page, 'T1 G/F Lift lobby')).toHaveText(/absent/);

  await leavePatrol(page);
  await expect(page.getByRole('heading', { name: 'Start Patrol' })).toBeVisible();
  await page.evaluate(() => window.phone.tag('04a1b2c3'));
  await expect(notice(page, 'NFC not associated to a route')).toBeVisible();
  await button(page, 'End').click();
  await button(page, 'End Patrol').click();
  await page.locator('app-patrol-detail').getByRole('button', { name: 'Close' }).click();

  await start(page, 'Tower 1 floors by QR code');
  await page.locator('button.tqui-qrcode-scanner-modal__header-button').click();
  await touchTag(page, control, 'T1 2/F Lift lobby');
  await expect(page.getByText('Scan QR codes to checkin locations')).toBeVisible();
  await expect(stop(page, 'T1 2/F Lift lobby')).not.toContainText('COMPL.');
});

test('without a server the app opens with the running patrol, and maintenance takes it from nobody', async ({
  page,
  control,
}) => {
  await start(page, 'Tower 1 lobbies and stairs');
  await expect(stop(page, 'T1 G/F Lift lobby')).toContainText('START');
  await page.evaluate(() => window.phone.network(false));
  await page.goto('/');
  await expect(stop(page, 'T1 G/F Lift lobby')).toContainText('START');
  await page.evaluate(() => window.phone.network(true));
  await control.failNext({ times: 999, status: 503, body: { code: '50004' } });
  for (const loginType of ['mobile', 'ad']) {
    await page.evaluate((type) => localStorage.setItem('loginType', type), loginType);
    await page.goto('/');
    await expect(stop(page, 'T1 G/F Lift lobby')).toContainText('START');
  }
  await touchTag(page, control, 'T1 G/F Lift lobby');
  await expect(stop(page, 'T1 G/F Lift lobby')).toContainText('COMPL.');
  await page.reload();
  await expect(stop(page, 'T1 2/F Back staircase')).toContainText('NEXT STOP');

  await page.goto('/admin/communication');
  await expect(page.getByText("Sorry, we're down for maintenance")).toBeVisible();
});
