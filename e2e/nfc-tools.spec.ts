/*
 * Writes and reads the NFC tags of patrol checkpoints with a phone whose touches, network and back
 * button the tests play through window.phone. The server's records are prepared through control,
 * mostly before signing in, so that the app meets a renamed route, a checkpoint without a tag or a
 * request that fails. On Android a tag is written in two attempts and then used in a patrol
 * without network, while on the iPhone tags are read. Both systems look for the same staircase,
 * and the helpers walk through the steps that the tests have in common.
 */
import type { Page } from '@playwright/test';
import type { Control } from '../server/control-client.ts';
import { touchTag } from './checkpoints.ts';
import { expect, test } from './fixtures.ts';

const stairs = 'T1 2/F Back staircase';
/** People name things as they like. */
const route = 'Lobbies <i>& stairs</i>';
/**
 * The same uid at a later touch means the same tag, which is how a second attempt meets what the
 * first one left.
 */
const uid = '04c0ffee112233';

/**
 * A string matches any part of a name, whatever its case. Where a label has to begin with the
 * words, the callers pass an anchored expression.
 */
const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name });
/** It is read aloud as well. */
const notice = (page: Page, text: string) => page.getByText(text).first();

/** The first route, which passes the staircase, under that name. */
async function renameRoute(control: Control): Promise<void> {
  const [first, ...others] = await control.records('routes');
  // The whole list is handed over, so the other routes have to go back with the changed one.
  await control.replace('routes', [{ ...first, routeName: route }, ...others]);
}

/**
 * The checkpoint itself stays and loses just its tags, so the app still lists it, as "Not
 * Registered". An unknown location fails here at once.
 */
async function takeTagOff(control: Control, checkpoint: string): Promise<void> {
  const { id } = (await control.records('checkpoints')).find(({ location }) => location === checkpoint)!;
  const tags = await control.records('nfcTags');
  await control.replace(
    'nfcTags',
    tags.filter(({ patrolLocationId }) => patrolLocationId !== id),
  );
}

/**
 * The order matters: buildings are chosen after the MO and routes after the building. It ends
 * behind "Confirm", where the checkpoints of the route are listed.
 */
async function chooseRoute(page: Page): Promise<void> {
  await page.goto('/admin/nfcTools');
  await button(page, /^MO/).click();
  await page.getByText('Harbour View Centre').click();
  await button(page, /^Building/).click();
  await button(page, 'Tower 1').click();
  await button(page, /^Patrol Route/).click();
  await button(page, route).click();
  await button(page, 'Write NFC Tag').click();
  // The name has to appear letter by letter. Were its markup taken as HTML, the page would read
  // "Lobbies & stairs" and this would fail.
  await expect(page.getByText(`writing NFC tags for ${route}`)).toBeVisible();
  await button(page, 'Confirm').click();
}

test.describe('on an Android phone', () => {
  test.use({ system: 'android' });

  test('a tag taken away before its lock is finished at the next touch, and checks in a patrol', async ({
    page,
    control,
    signIn,
  }) => {
    await renameRoute(control);
    await takeTagOff(control, stairs);
    await signIn('officer');
    await chooseRoute(page);
    await expect(button(page, stairs)).toContainText('Not Registered');
    await button(page, stairs).click();
    await expect(page.getByText('Ready to write NFC tag')).toBeVisible();

    // The tag leaves in the middle of the writing, so the app has to report a failure though the
    // tag may no longer be blank.
    await page.evaluate((uid) => window.phone.tag(uid, { blank: true, leavesAfter: 1 }), uid);
    await expect(notice(page, 'Failed to write NFC Tag')).toBeVisible();
    await button(page, 'View All').click();
    await expect(button(page, stairs)).toBeVisible();
    // Nobody can see now whose tag this would become.
    await page.evaluate(() => window.phone.tag('04badbad', { blank: true }));
    await button(page, stairs).click();
    await page.evaluate((uid) => window.phone.tag(uid), uid);
    await expect(page.getByRole('heading', { name: 'NFC Tag successfully written' })).toBeVisible();
    // Page 2 of a Type 2 tag ends with its two lock bytes, and ffff means that all their bits are
    // set.
    expect(await page.evaluate((uid) => window.phone.tagPages(uid)[2], uid)).toMatch(/ffff$/);
    await page.evaluate(() => window.phone.back());
    await expect(button(page, stairs)).toContainText('Registered today');

    await page.goto('/admin/startPatrol');
    await expect(page.getByText('Patrol Data Update Completed')).toBeVisible();
    // The patrol data has been stored by now, so starting the patrol and checking in have to work
    // without the server.
    await page.evaluate(() => window.phone.network(false));
    await button(page, 'Got It').click();
    // The touch comes before a patrol is running, and yet its checkpoint has to count as completed
    // once the route is started.
    await page.evaluate((uid) => window.phone.tag(uid), uid);
    await button(page, route).first().click();
    await page.getByRole('dialog', { name: 'Start Patrol' }).getByRole('button', { name: 'Start' }).click();
    await expect(page.getByRole('listitem').filter({ hasText: stairs })).toContainText('COMPL.');
  });

  test('a list that could not be loaded comes when it is opened again', async ({ page, control, signIn }) => {
    await renameRoute(control);
    await signIn('officer');
    await control.failNext({ path: 'get/mo-building' });
    await page.goto('/admin/nfcTools');
    await button(page, 'Got It').click();
    await button(page, /^MO/).click();
    await page.getByText('Harbour View Centre').click();

    // The buildings can still be chosen without network, but the routes can't be loaded. That is
    // reported twice: after choosing the building and on opening the list.
    await page.evaluate(() => window.phone.network(false));
    await button(page, /^Building/).click();
    await button(page, 'Tower 1').click();
    await button(page, 'Got It').click();
    await button(page, /^Patrol Route/).click();
    await button(page, 'Got It').click();
    await page.evaluate(() => window.phone.network(true));
    // The empty sheet has closed by itself.
    await button(page, /^Patrol Route/).click();
    await button(page, route).click();

    await button(page, 'Write NFC Tag').click();
    await expect(button(page, 'Confirm')).toBeVisible();
    // The back button may close no more than the question, so the address has to stay the same.
    await page.evaluate(() => window.phone.back());
    await expect(button(page, 'Confirm')).toBeHidden();
    await expect(page).toHaveURL(/nfcTools$/);
  });

  test('a blank tag is not taken for the one that was read before', async ({ page, control, signIn }) => {
    await signIn('officer');
    await page.goto('/admin/nfcTools');
    await page.getByRole('tab', { name: 'Read' }).click();
    await touchTag(page, control, stairs);
    await expect(page.locator('app-read-tab')).toContainText(`Registered location ${stairs}`);
    await page.evaluate((uid) => window.phone.tag(uid, { blank: true }), uid);
    await expect(notice(page, 'Empty Card')).toBeVisible();
    await expect(page.getByText(stairs)).toBeHidden();
  });

  test('nobody without the right gets in', async ({ page, signIn }) => {
    await signIn('technician');
    await page.goto('/admin/nfcTools');
    await expect(page).toHaveURL(/noAccessToPages$/);
  });
});

test.describe('on an iPhone', () => {
  test.use({ system: 'ios' });

  test('a tag that is asked for tells its checkpoint, at the second attempt after a failure', async ({
    page,
    control,
    signIn,
  }) => {
    await renameRoute(control);
    await signIn('officer');
    // The first request for the tag fails. "Retry" has to ask again by itself, as the tag isn't
    // touched a second time.
    await control.failNext({ path: 'route/nfc-tag' });
    await page.goto('/admin/nfcTools');
    await button(page, 'Ready to Scan').click();
    await touchTag(page, control, stairs);
    await button(page, 'Retry').click();
    await expect(page.locator('app-read-tab')).toContainText(`Registered location ${stairs}`);
    // A list of one text also demands that there is exactly one list item.
    await expect(page.getByRole('listitem')).toContainText([route]);
    await expect(page.getByRole('tab', { name: 'Write' })).toHaveCount(0);
  });
});
