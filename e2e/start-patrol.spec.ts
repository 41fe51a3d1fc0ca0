import type { Page } from '@playwright/test';
import type { Control } from '../server/control-client.ts';
import { showCode, touchTag } from './checkpoints.ts';
import { expect, test } from './fixtures.ts';
import { makePatrolLists, stored } from './patrol-data.ts';
import { confirmStart, openStartPage, stop } from './patrol-steps.ts';
import { refuseNextValue, store } from './stored-records.ts';

const monday = Date.parse('2027-01-04T12:30:00+08:00');

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name });
const tab = (page: Page, name: string) => page.getByRole('tab', { name });
const run = (page: Page, time: string) => button(page, new RegExp(`^${time}`));
const onPatrol = (page: Page) => page.getByRole('heading', { name: 'On Patrol' });

/** The last request of an update. */
const lastPart = { path: 'patrol/master/download/patrol-route' };

/** The phone learns of it at its next update. */
async function renameCarPark(control: Control, name: string): Promise<void> {
  const routes = await control.records('routes');
  routes.find(({ routeName }) => routeName.startsWith('Car park'))!.routeName = name;
  await control.replace('routes', routes);
}

/** The guard takes the phone up again. */
async function resume(page: Page): Promise<void> {
  await page.evaluate(() => window.phone.pause());
  await page.evaluate(() => window.phone.resume());
}

test.beforeEach(async ({ page, control, signIn }) => {
  await control.reset(monday);
  await page.clock.install({ time: monday });
  await signIn('officer');
});

test.describe('on an Android phone', () => {
  test.use({ system: 'android' });

  test("today's list opens at the run that is due; started, it leaves the list and holds back others", async ({
    page,
  }) => {
    await openStartPage(page);
    await tab(page, 'Scheduled').click();
    await expect(run(page, '12:00')).toBeInViewport();
    await expect(run(page, '00:00')).not.toBeInViewport();
    await run(page, '12:00').click();
    await confirmStart(page, 'Tower 1 to Tower 2, with fire safety check');
    await expect(onPatrol(page)).toBeVisible();
    await expect(stop(page, 'T1 G/F Lift lobby')).toContainText('START');

    await button(page, 'Close').click();
    await expect(page.getByText('IN PROGRESS PATROL')).toBeVisible();
    await tab(page, 'Scheduled').click();
    await expect(run(page, '11:30')).toBeInViewport();
    await expect(run(page, '12:00')).toHaveCount(0);
    await run(page, '11:30').click();
    await expect(
      page.getByText("Can't start a new patrol until the patrol of Tower 1 to Tower 2"),
    ).toBeVisible();
    await button(page, 'Continue').click();
    await expect(onPatrol(page)).toBeVisible();
  });

  test('without a network a tag starts the only route through its checkpoint and counts as checked in', async ({
    page,
    control,
  }) => {
    await openStartPage(page);
    await page.evaluate(() => window.phone.network(false));
    await expect(button(page, 'Offine Mode')).toBeVisible();
    await button(page, 'cloud download').click();
    await expect(page.getByText('No Network Connection')).toBeVisible();
    await touchTag(page, control, 'CP G/F Back staircase');
    await refuseNextValue(page, 'ePatrol:onPatrol');
    await confirmStart(page, 'Car park before closing time');
    await expect(page.locator('tqui-snackbar')).toContainText('Sorry, system error occurred');
    await confirmStart(page, 'Car park before closing time');
    await expect(stop(page, 'CP G/F Back staircase')).toContainText('COMPL.');
    await expect(stop(page, 'CP 1/F Lift lobby')).toContainText('NEXT STOP');
  });

  test('an update leaves the question for a start open, and is stored after it', async ({
    page,
    control,
  }) => {
    await openStartPage(page);
    await renameCarPark(control, 'Car park after dark');
    await control.holdNext({ path: 'patrol/master/check/patrol-master' });
    await resume(page);
    await expect.poll(() => control.requests({ path: 'patrol/master/check/patrol-master' })).toHaveLength(2);
    await touchTag(page, control, 'CP G/F Back staircase');
    const question = page.getByRole('dialog', { name: 'Start Patrol' });
    await expect(question).toContainText('Confirm to start patrol "Car park before closing time"?');
    await control.release();
    await expect.poll(() => control.requests(lastPart)).toHaveLength(2);
    await question.getByRole('button', { name: 'Cancel' }).click();
    await expect(page.getByText('Patrol Data Update Completed')).toBeVisible();
    await button(page, 'Got It').click();
    await touchTag(page, control, 'CP G/F Back staircase');
    await confirmStart(page, 'Car park after dark');
    await expect(stop(page, 'CP G/F Back staircase')).toContainText('COMPL.');
  });

  test('a patrol starts during an update that nobody has asked for; what has come of it is not fetched again', async ({
    page,
    control,
  }) => {
    await openStartPage(page);
    await renameCarPark(control, 'Car park after dark');
    await control.holdNext(lastPart);
    await resume(page);
    await expect.poll(() => control.requests(lastPart)).toHaveLength(2);
    await expect(page.getByText('Updating Patrol Data')).toBeVisible();
    await expect(page.getByText('This device cannot start patrol')).toBeHidden();
    await tab(page, 'Scheduled').click();
    await run(page, '12:00').click();
    await confirmStart(page, 'Tower 1 to Tower 2, with fire safety check');
    await expect(onPatrol(page)).toBeVisible();

    const late = page.waitForResponse(/patrol-route/);
    await control.release();
    await (await late).finished();
    await page.locator('on-patrol').getByRole('button', { name: 'End', exact: true }).click();
    await button(page, 'End Patrol').click();
    await page.locator('app-patrol-detail').getByRole('button', { name: 'Close' }).click();
    await button(page, 'Update patrol data').click();
    await button(page, /^Update$/).click();
    await expect(page.getByText('Patrol Data Update Completed')).toBeVisible();
    expect(await control.requests(lastPart)).toHaveLength(2);
    await button(page, 'Got It').click();
    await tab(page, 'Scheduled').click();
    await expect(button(page, 'Car park after dark').first()).toBeAttached();
  });

  test('an update that hangs comes to an end, whether the phone knows why or not', async ({
    page,
    control,
  }) => {
    await openStartPage(page);
    await renameCarPark(control, 'Car park after dark');
    const updating = page.locator('app-progress-bar');
    for (const [asked, wait] of [
      // Step by step: a leap would look as if the phone had slept.
      [2, () => page.clock.runFor(31_000)],
      [3, () => page.evaluate(() => window.phone.network(false))],
    ] as const) {
      await control.holdNext(lastPart);
      await resume(page);
      await expect.poll(() => control.requests(lastPart)).toHaveLength(asked);
      await expect(updating).toBeVisible();
      await wait();
      // Nobody has asked for it, so nobody has to hear that it has failed.
      await expect(updating).toBeHidden();
    }
    await touchTag(page, control, 'CP G/F Back staircase');
    await button(page, 'Start Anyway').click();
    await expect(stop(page, 'CP G/F Back staircase')).toContainText('COMPL.');
  });

  test('whoever signs in next is offered nothing before their own data are there', async ({
    page,
    control,
    signIn,
  }) => {
    await openStartPage(page);
    await tab(page, 'Scheduled').click();
    await expect(run(page, '12:00')).toBeVisible();
    await signIn('guard');
    await control.holdNext({ path: 'patrol/master/download/patrol-route' });
    await page.goto('/admin/startPatrol');
    await tab(page, 'Scheduled').click();
    await expect(page.getByText('No results match')).toBeVisible();
    await expect(page.getByText('Patrol data updated on')).toBeHidden();
    await control.release();
    await expect(page.getByText('Patrol Data Update Completed')).toBeVisible();
    await button(page, 'Got It').click();
    await expect(run(page, '13:00')).toBeVisible();
  });

  test('a code lets the guard choose among the runs through its checkpoint, and again after the wrong one', async ({
    page,
    control,
  }) => {
    await openStartPage(page);
    await button(page, 'Scan QR Code').click();
    await showCode(page, control, 'T1 1/F Lift lobby');
    await expect(page.getByRole('heading', { name: 'T1 1/F Lift lobby' })).toBeVisible();
    await run(page, '07:00').last().click();
    await page.getByRole('dialog', { name: 'Start Patrol' }).getByRole('button', { name: 'Cancel' }).click();
    await run(page, '14:00').last().click();
    await confirmStart(page, 'Tower 1 floors by QR code');
    // Its stop has a checklist, which comes first.
    await expect(page.locator('app-checkpoint-name')).toContainText('T1 1/F Lift lobby');
  });

  test('a route by codes from the list of all routes begins with the scanner, which shows its checklists', async ({
    page,
    control,
  }) => {
    await openStartPage(page);
    await tab(page, 'All Routes').click();
    await button(page, 'Tower 1').click();
    await button(page, 'Tower 1 lobbies and stairs').click();
    await confirmStart(page, 'Tower 1 lobbies and stairs');
    await button(page, 'End').click();
    await button(page, 'End Patrol').click();
    await page.locator('app-patrol-detail').getByRole('button', { name: 'Close' }).click();

    // The list is still open.
    await button(page, 'Tower 1 floors by QR code').click();
    await confirmStart(page, 'Tower 1 floors by QR code');
    await button(page, '5 Checklist').click();
    await expect(page.getByText('Preview Checklist')).toBeVisible();
    await page.getByRole('dialog').getByRole('button', { name: 'Close' }).click();

    const scanner = page.locator('tqui-qrcode-scanner-modal');
    await expect(scanner).toContainText('T1 2/F Lift lobby');
    await page.evaluate(() => window.phone.scan('a code of something else'));
    await expect(scanner).toContainText('QR code not associated to a location');
    await showCode(page, control, 'T1 2/F Lift lobby');
    await expect(stop(page, 'T1 2/F Lift lobby')).toContainText('COMPL.');
  });

  test('on a shared device the guard gives a name; a tag from a start that was given up is forgotten', async ({
    page,
    control,
  }) => {
    await page.addInitScript(() => localStorage.setItem('ePatrol:kioskMode', 'true'));
    await openStartPage(page);
    await touchTag(page, control, 'CP G/F Back staircase');
    await expect(page.getByText('Please fill out the info below')).toBeVisible();
    await button(page, 'Cancel').click();

    await tab(page, 'Scheduled').click();
    await run(page, '21:30').click();
    await page.getByLabel('Staff Name').fill('Ho Siu Fong');
    await button(page, 'Start Patrol').click();
    await expect(page.getByText('Field required')).toBeVisible();
    await page.getByLabel('Staff No.').fill('G17');
    await button(page, 'Start Patrol').click();
    await confirmStart(page, 'Car park before closing time');
    await expect(stop(page, 'CP G/F Back staircase')).toContainText('START');
  });

  test('a shared tablet whose screen stays on has the data of each day, and its start page after a patrol', async ({
    page,
    control,
    signIn,
  }) => {
    await control.tokenLifetime(3 * 24 * 3600);
    await signIn('officer');
    await page.addInitScript(() => localStorage.setItem('ePatrol:kioskMode', 'true'));
    await openStartPage(page);
    await tab(page, 'All Routes').click();
    await button(page, 'Tower 1').click();
    await button(page, 'Tower 1 lobbies and stairs').click();
    await page.getByLabel('Staff Name').fill('Ho Siu Fong');
    await page.getByLabel('Staff No.').fill('G17');
    await button(page, 'Start Patrol').click();
    await confirmStart(page, 'Tower 1 lobbies and stairs');
    await page.locator('on-patrol').getByRole('button', { name: 'End', exact: true }).click();
    await button(page, 'End Patrol').click();
    await page.locator('app-patrol-detail').getByRole('button', { name: 'Close' }).click();
    await expect(button(page, 'Report Defect')).toBeVisible();

    // As with every tag: what the phone reports next is no return of the user.
    await touchTag(page, control, 'CP G/F Back staircase');
    await button(page, 'Cancel').click();
    for (const day of ['05', '06']) {
      await renameCarPark(control, `Car park on the ${day}`);
      await page.clock.fastForward('24:00:00');
      // The notice stays: nobody is there to read it.
      await expect(page.getByText(`Patrol data updated on ${day}-01-2027`)).toBeAttached();
    }
    await button(page, 'Got It').click();
    await tab(page, 'Scheduled').click();
    await expect(button(page, 'Car park on the 06').first()).toBeAttached();
  });

  test('too many patrols that wait for the server allow no new one', async ({ page }) => {
    await openStartPage(page);
    await page.evaluate(() => window.phone.network(false));
    await store(page, { ...stored(makePatrolLists()), 'ePatrol:PendingUploadRecordThreshold': 1 });
    await tab(page, 'Scheduled').click();
    await run(page, '12:00').click();
    await expect(page.getByText('There are more than 1 unsynchronized records')).toBeVisible();
    await button(page, 'View Unsynced Contents').click();
    await expect(page.getByRole('listitem').filter({ hasText: 'Podium and car park' })).not.toHaveCount(0);
    await expect(page.getByRole('heading', { name: 'Start Patrol' })).toBeHidden();
  });
});

test.describe('on an iPhone', () => {
  test.use({ system: 'ios' });

  test('a tag is read when the guard asks for it', async ({ page, control }) => {
    await openStartPage(page);
    await touchTag(page, control, 'CP G/F Back staircase');
    await button(page, 'Tap a location NFC tag').click();
    await touchTag(page, control, 'CP 1/F Lift lobby');
    await confirmStart(page, 'Car park before closing time');
    // It is the last of two stops: the end is offered at once, with the one that was missed.
    await expect(page.getByRole('dialog', { name: 'End Patrol' })).toContainText('1 locations');
  });
});
