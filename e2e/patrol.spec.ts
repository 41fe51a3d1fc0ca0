import type { Page } from '@playwright/test';
import type { OnPatrol, PatroledRoute } from '../src/app/epatrol/patrol-data';
import { showCode, touchTag } from './checkpoints.ts';
import { expect, passTimeUntil, test } from './fixtures.ts';
import { nextNoticeLeavesFree } from './next-notice.ts';
import { confirmStart, openStartPage, stop } from './patrol-steps.ts';
import { refuseNextValue, store, storedRecords } from './stored-records.ts';

async function getReady(page: Page): Promise<void> {
  await openStartPage(page);
  await page.evaluate(() => window.phone.network(false));
}

async function startFromList(page: Page, route: string): Promise<void> {
  await page.getByRole('tab', { name: 'Scheduled' }).click();
  await page.getByRole('button', { name: route }).first().click();
  await confirmStart(page, route);
}

const openScanner = (page: Page) => page.getByRole('button', { name: 'Tap to open the QR scanner' }).click();

/** It is read aloud as well, and that text outlasts a short notice. */
const notice = (page: Page, text: string) => page.getByText(text).first();

/** The page before it is there a moment longer. */
const summary = (page: Page) => page.locator('app-patrol-detail');

test.describe('on an Android phone without a network', () => {
  test.use({ system: 'android' });

  test('a tag begins a patrol, and others go on with it to its summary', async ({
    page,
    control,
    signIn,
  }) => {
    await signIn('officer');
    await getReady(page);

    await touchTag(page, control, 'T1 2/F Back staircase');
    const runs = page.getByRole('dialog').getByRole('button', { name: 'Tower 1 lobbies and stairs' });
    await runs.last().click();
    await page.getByRole('dialog', { name: 'Start Patrol' }).getByRole('button', { name: 'Cancel' }).click();
    await runs.first().click();
    await confirmStart(page, 'Tower 1 lobbies and stairs');
    await expect(stop(page, 'T1 2/F Back staircase')).toContainText('COMPL.');
    await expect(stop(page, 'T1 G/F Lift lobby')).toContainText('absent');

    await touchTag(page, control, 'T2 G/F Lift lobby');
    await expect(stop(page, 'T2 G/F Lift lobby')).toContainText('adhoc');

    await refuseNextValue(page, 'ePatrol:onPatrol');
    await touchTag(page, control, 'T1 4/F Lift lobby');
    await expect(notice(page, 'Sorry, system error occurred.')).toBeVisible();
    await expect(stop(page, 'T1 4/F Lift lobby')).toContainText('NEXT STOP');
    await touchTag(page, control, 'T1 4/F Lift lobby');
    await expect(stop(page, 'T1 4/F Lift lobby')).toContainText('COMPL.');

    const reason = page.getByLabel('Reason', { exact: true });
    const addReason = stop(page, 'T1 G/F Lift lobby').getByRole('button', { name: 'Add Reason' });
    await addReason.click();
    await reason.fill('Closed for cleaning');
    await page.evaluate(() => window.phone.push({ type: 'NEW_MEMO', targetId: 2 }));
    await expect(page.getByRole('heading', { name: 'Circular & Memo Details' })).toBeVisible();
    await page.evaluate(() => window.phone.back());
    await addReason.click();
    await expect(reason).toHaveValue('Closed for cleaning');
    const isFree = nextNoticeLeavesFree(page, 'startPatrol-addphoto');
    await page.getByRole('button', { name: 'Submit' }).click();
    await expect(notice(page, 'Reason added')).toBeVisible();
    expect(await isFree).toBe(true);

    await touchTag(page, control, 'T1 5/F Back staircase');
    await expect(page.getByText('There are 2 locations in an error state')).toBeVisible();
    await page.getByRole('button', { name: 'End Patrol' }).click();

    await expect(page.getByText('Completed /w err.')).toBeVisible();
    await expect(summary(page).getByRole('listitem')).toContainText([
      /absent.*T1 G\/F Lift lobby/,
      /COMPL.*T1 2\/F Back staircase/,
      /adhoc.*T2 G\/F Lift lobby/,
      /COMPL.*T1 4\/F Lift lobby/,
      /COMPL.*T1 5\/F Back staircase/,
    ]);
    await summary(page).getByRole('button', { name: 'Error Reason' }).first().click();
    await expect(page.getByText('Closed for cleaning')).toBeVisible();
  });

  test('a checklist takes the place of photos that are being looked through, and forgets answers that never counted', async ({
    page,
    control,
    signIn,
  }) => {
    await signIn('officer');
    await getReady(page);
    await startFromList(page, 'Tower 1 to Tower 2, with fire safety check');
    await page.evaluate(() => window.phone.photo(document.createElement('canvas').toDataURL()));
    await page.getByRole('button', { name: 'Add Report Defect Photo' }).click();
    await page.getByRole('button', { name: 'Take a Photo' }).click();
    await expect(page.getByRole('heading', { name: 'Images' })).toBeVisible();

    // As if the app had been ended between Submit and the check-in.
    const [patrol] = Object.values(await storedRecords(page, 'ePatrol:onPatrol')) as OnPatrol[];
    const patrolLocationVo = patrol.patrolLocationVo.map((stop) => ({
      ...stop,
      checklistCompleted: true,
      patrolCheckTasks: stop.patrolCheckTasks?.map((task) => ({ ...task, patrolCheckTaskOptions: [] })),
    }));
    await store(page, { 'ePatrol:onPatrol': { ...patrol, patrolLocationVo } });
    await touchTag(page, control, 'T2 7/F Back staircase');
    await expect(page.getByRole('heading', { name: 'Images' })).toBeHidden();
    await page.getByLabel('Yes').check();
    await page.getByRole('button', { name: 'Submit' }).click();
    await expect(stop(page, 'T2 7/F Back staircase')).toContainText('COMPL.');
  });

  const title = 'QR codes lead through a patrol with a checklist and photos, also after a restart';
  test(title, { tag: '@front-camera' }, async ({ page, context, control, signIn }) => {
    await context.grantPermissions(['camera']);
    const sites = await control.records('sites');
    for (const building of sites.flatMap(({ buildings }) => buildings)) building.frontPhotos = true;
    await control.replace('sites', sites);
    await signIn('officer');
    await getReady(page);

    await startFromList(page, 'Tower 1 floors by QR code');
    await expect(page.getByText('Scan QR codes to checkin locations')).toBeVisible();
    await showCode(page, control, 'T1 1/F Lift lobby');
    await page.getByLabel('Abnormal').check();

    await page.reload();
    await openScanner(page);
    await showCode(page, control, 'T1 1/F Lift lobby');
    await expect(page.getByLabel('Abnormal')).not.toBeChecked();
    await page.getByLabel('Normal', { exact: true }).check();
    await page.getByLabel('Nothing').check();
    await page.getByLabel('Numeric Input').fill('13');
    await page.getByLabel('Text Input').fill('The concierge');
    await expect(page.getByRole('button', { name: 'Submit' })).toBeDisabled();
    await page.getByLabel('Numeric Input').fill('12');
    await page.getByRole('button', { name: 'Submit' }).click();
    await expect(stop(page, 'T1 1/F Lift lobby')).toContainText('COMPL.');

    await page.reload();
    await expect(stop(page, 'T1 1/F Lift lobby')).toContainText('COMPL.');
    await openScanner(page);
    await showCode(page, control, 'T1 2/F Lift lobby');
    await expect(stop(page, 'T1 2/F Lift lobby')).toContainText('COMPL.');
    await openScanner(page);
    await showCode(page, control, 'T1 3/F Lift lobby');
    await expect(page.getByText('Route patrol complete, end patrol?')).toBeVisible();
    await page.getByRole('button', { name: 'End Patrol' }).click();

    await expect(page.getByText('Completed', { exact: true })).toBeVisible();
    const [patrol] = Object.values(await storedRecords(page, 'ePatrol:patroledRouteList')).flat();
    const photos = await storedRecords(page, 'photo:');
    expect(
      (patrol as PatroledRoute).patrolRecords
        .slice(1)
        .map(({ attachmentList }) => photos[attachmentList?.[0].filedata ?? '']),
    ).toEqual([
      expect.stringMatching('^data:image/png;base64,'),
      expect.stringMatching('^data:image/png;base64,'),
    ]);
    await summary(page).getByRole('button', { name: '5 Checklist' }).click();
    await expect(page.getByText('The concierge')).toBeVisible();
  });

  test('the QR scanner comes back by itself, but never over another page', async ({ page, signIn }) => {
    const scanner = page.getByText('Scan QR Code', { exact: true });
    await page.clock.install();
    await signIn('officer');
    await getReady(page);
    await startFromList(page, 'Tower 1 floors by QR code');
    await expect(scanner).toBeVisible();
    await page.getByRole('button', { name: '5 Checklist' }).click();
    await expect(page.getByText('Preview Checklist')).toBeVisible();
    await page.clock.runFor(60_000);
    await expect(scanner).toBeHidden();
    await page.getByRole('dialog').getByRole('button', { name: 'Close' }).click();
    await expect(scanner).toBeVisible();

    await page.locator('button.tqui-qrcode-scanner-modal__header-button').click();
    await page.getByRole('button', { name: 'Defect (0)' }).click();
    await expect(page.getByText('No Defect')).toBeVisible();
    await page.clock.runFor(60_000);
    await expect(scanner).toBeHidden();
    await page.getByRole('button', { name: 'Close' }).last().click();
    await expect(page.getByRole('heading', { name: 'On Patrol' })).toBeVisible();
    await passTimeUntil(page.clock, async () => expect(await scanner.isVisible()).toBe(true));
  });
});

test.describe('on a phone that guards share', () => {
  test.use({ system: 'android' });

  test('a patrol bears the name of its guard, and the password ends the sharing', async ({
    page,
    control,
    signIn,
  }) => {
    const button = (name: string) => page.getByRole('button', { name, exact: true });
    await signIn('officer');
    await page.goto('/admin/startPatrol');
    await button('Got It').click();
    await button('Start').click();
    await button('Harbour View Centre').click();
    await page.getByLabel('Kiosk Password').fill('harbour-27');
    await page.getByLabel('Confirm Password').fill('harbour-27');
    await button('Start Kiosk Mode').click();
    await expect(notice(page, 'Kiosk Mode has started')).toBeVisible();

    await touchTag(page, control, 'T1 5/F Lift lobby');
    await page.getByLabel('Staff Name').fill('Lee Wai');
    await page.getByLabel('Staff No.').fill('G-17');
    await button('Start Patrol').click();
    await confirmStart(page, 'Holiday round of Tower 1');
    await expect(page.getByText('There are 1 locations in an error state')).toBeVisible();
    await button('End Patrol').click();
    await expect(page.getByText('Completed /w err.')).toBeVisible();

    await expect
      .poll(async () =>
        (await control.records('patrols'))
          .filter(({ staffNo }) => staffNo)
          .map(({ staffName, staffNo }) => [staffName, staffNo]),
      )
      .toEqual([['Lee Wai', 'G-17']]);
    await summary(page).getByRole('button', { name: 'Close' }).click();
    await button('End Kiosk Mode').click();
    await page.getByRole('textbox', { name: 'Kiosk Password' }).fill('harbour-27');
    await button('End Kiosk Mode').last().click();
    await expect(button('Menu')).toBeVisible();
  });
});

test.describe('on an iPhone', () => {
  test.use({ system: 'ios' });

  test('a tag is read when the guard asks for it, and the keyboard hides none of its checklist', async ({
    page,
    control,
    signIn,
  }) => {
    const read = page.getByRole('button', { name: 'Tap a location NFC tag' });
    await signIn('officer');
    await getReady(page);
    await startFromList(page, 'Tower 1 to Tower 2, with fire safety check');
    await read.click();
    await touchTag(page, control, 'T1 G/F Lift lobby');
    await expect(stop(page, 'T1 G/F Lift lobby')).toContainText('COMPL.');
    await read.click();
    await touchTag(page, control, 'T1 1/F Back staircase');

    const field = page.getByLabel('Text Input');
    await field.click();
    await page.evaluate(() => window.phone.keyboard(336));
    await expect
      .poll(async () => {
        const last = (await field.boundingBox())!;
        const submit = (await page.getByRole('button', { name: 'Submit' }).boundingBox())!;
        return last.y + last.height < submit.y && submit.y + submit.height < 844 - 336;
      })
      .toBe(true);
  });
});
