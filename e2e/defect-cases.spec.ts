/*
 * Follows defect reports from the list into the report and back, with a back end whose records the
 * tests set and read through control. Failed, held and lost answers are arranged just before the
 * tap that causes the request, so that they hit that one. After it the tests look at the screen,
 * and where it matters also at the requests that were sent. The tests on a phone share two
 * reports, which are put back before each of them.
 */
import type { Page } from '@playwright/test';
import { makeDefect } from '../server/defects/make-defects.ts';
import { changeWorkOrder } from '../server/work-orders/door.ts';
import { expect, leaveApp, test } from './fixtures.ts';

const LIST = '/admin/defectReport/defectReportsTab/defect-list';

/**
 * The whole name has to match, so that Confirm doesn't also find a longer name that contains it.
 */
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
/**
 * Finds an open dialog by any text in it, not just its title. The photo sheet, for example, is
 * told from the one beneath it by its button Clear All.
 */
const sheet = (page: Page, title: string) => page.getByRole('dialog').filter({ hasText: title });
/** A button of the report's footer. */
const step = (page: Page, name: string) => page.locator('app-action-button').getByRole('button', { name });
/** Beside the report's number. */
const status = (page: Page, text: string) =>
  page.locator('app-defect-detail').getByText(text, { exact: true }).first();

test('reports of one second across the end of a page, scrolled to the end, are there once each', async ({
  page,
  control,
  signIn,
}) => {
  // Reports 1 to 3 fall in second 0, 4 to 18 in second 1 and 19 to 24 in second 2. With the newest
  // first, the long run of second 1 can't be told apart by time alone, so a page that went on from
  // a time could repeat or skip some.
  const ids = Array.from({ length: 24 }, (_, index) => index + 1);
  // The first page ends in the second in which the next one begins, and ends as well.
  const second = (id: number) => (id > 18 ? 2 : id > 3 ? 1 : 0);
  await control.replace(
    'defects',
    ids.map((id) => makeDefect({ id, reportTime: `2027-01-04T01:00:0${second(id)}.000Z` })),
  );
  await signIn('supervisor');
  await page.goto(LIST);
  const cards = page.getByRole('listitem');
  // Goes from the highest id down, the order of the list, so that scrolling brings the next cards.
  // The step fails if two cards with the same number are there, because Playwright then finds more
  // than one element.
  for (const id of ids.toReversed()) await cards.getByText(`HVC${270_000 + id}`).scrollIntoViewIfNeeded();
  // The index counts from 0, so 23 is the 24th card. A repeated report would raise it and a
  // skipped one would lower it.
  await expect(cards.last()).toHaveAttribute('data-index', '23');
  expect(await control.requests({ path: 'defect/defectListForApp' })).toHaveLength(3);
});

test('a photo that couldn’t be fetched says so in list and report, and comes at a tap', async ({
  page,
  control,
  signIn,
}) => {
  const key = 'demo-1-defect';
  const attachment = { id: 1, displayName: '1.jpg', s3Id: key, s3ThumbnailId: key };
  const defectAttachments = [{ displaySeq: 0, attachment }];
  await control.replace('defects', [
    makeDefect({ id: 1, reportTime: '2027-01-04T01:00:00.000Z', defectAttachments }),
  ]);
  await signIn('supervisor');
  // Two failures are used up by the first load and the first tap on Retry; the second tap brings
  // the photo.
  await control.failNext({ path: 'defect/file', times: 2, status: 0 });
  await page.goto(LIST);
  await button(page, 'Retry').click();
  await button(page, 'Retry').click();
  const photo = page.locator('app-defect-photo img');
  await expect(photo).toBeVisible();

  // Without times one request fails, so here a single tap is enough.
  await control.failNext({ path: 'defect/file', status: 0 });
  await page.goto('/admin/defectReport/features/report-detail?id=1');
  await button(page, 'Retry').click();
  await expect(photo).toBeVisible();
  await button(page, 'Photo 1').click();
  await expect(page.getByRole('dialog')).toBeVisible();

  // One that has been deleted can't come at any tap.
  await leaveApp(page);
  // This refusal is final, unlike the failures above: the placeholder is shown and no Retry is
  // offered.
  await control.failNext({ path: 'defect/file', status: 400, body: { code: '10005' } });
  await page.goto(LIST);
  await expect(page.getByRole('img', { name: 'deleted or expired' })).toBeVisible();
  await expect(button(page, 'Retry')).toHaveCount(0);
});

test.describe('on a phone', () => {
  test.use({ system: 'android' });

  test.beforeEach(async ({ control, signIn }) => {
    const reportTime = '2027-01-04T01:00:00.000Z';
    await control.replace('defects', [
      makeDefect({ id: 1, reportTime }),
      makeDefect({ id: 2, reportTime, status: 'I' }),
    ]);
    await signIn('supervisor');
  });

  test('a report goes from new to closed; what was refused is sent again without being entered twice', async ({
    page,
    control,
  }) => {
    await page.goto(LIST);
    await button(page, 'HVC270001').click();
    await step(page, 'Approve').click();
    await button(page, 'Yes').click();
    // The trade is preselected. Waiting for it here makes sure that Confirm sends the approval
    // with it.
    await expect(button(page, 'Electrical')).toHaveAttribute('aria-pressed', 'true');
    await button(page, 'Confirm').click();
    await expect(status(page, 'In Progress')).toBeVisible();

    const completion = sheet(page, 'Complete Defect HVC270001');
    await step(page, 'Complete').click();
    await completion.getByText('Repaired').click();
    // Draws a black picture of 200 by 100 pixels and hands it to the phone as the next photo of
    // the camera.
    await page.evaluate(() => {
      const photo = document.createElement('canvas');
      photo.getContext('2d')!.fillRect(0, 0, 200, 100);
      window.phone.photo(photo.toDataURL('image/jpeg'));
    });
    await completion.getByRole('button', { name: 'Upload' }).click();
    await button(page, 'Take a Photo').click();
    // Both sheets have a button Upload: the one tapped before opened the photo sheet, this one
    // takes the photo over into the completion.
    await sheet(page, 'Clear All').getByRole('button', { name: 'Upload' }).click();
    await expect(sheet(page, 'Clear All')).toHaveCount(0);
    // Refuses the next completion once. The same request sent again gets through to the back end.
    await control.failNext({
      path: 'complete',
      status: 409,
      body: { code: '30010', description: 'Changed meanwhile' },
    });
    const complete = async () => {
      await completion.getByRole('button', { name: 'Confirm' }).click();
      // Its work order is still open.
      await sheet(page, 'Confirm to complete defect').getByRole('button', { name: 'Confirm' }).click();
    };
    await complete();
    await expect(page.getByText('Changed meanwhile')).toBeVisible();
    await button(page, 'Got It').click();
    await complete();
    await expect(status(page, 'Completed')).toBeVisible();
    const sent = (await control.requests({ path: 'complete' })).map(({ body }) => body);
    // Comparing with the first body twice says two things at once: there were exactly two
    // requests, and the second carried the same content as the refused one, photo included.
    expect(sent).toEqual([sent[0], sent[0]]);
    expect(sent[0]).toMatchObject({ completionCode: 'R', defectAttachments: [{ displaySeq: 0 }] });

    const { workOrderId = 0 } = (await control.records('defects'))[0];
    // Changes the work order directly in the back end. From here on the completion below is
    // confirmed once, without the question about an open work order.
    await changeWorkOrder(control, workOrderId, { status: 'P' });
    await step(page, 'Reject').click();
    const rejection = sheet(page, 'Reject Completion of HVC270001');
    await rejection.getByRole('textbox').fill('Still dark');
    await rejection.getByRole('button', { name: 'Confirm' }).click();
    await expect(status(page, 'In Progress')).toBeVisible();

    // The choice is made afresh, since the earlier completion was rejected and this is a new one.
    await step(page, 'Complete').click();
    await completion.getByText('Repaired').click();
    await completion.getByRole('button', { name: 'Confirm' }).click();
    await expect(status(page, 'Completed')).toBeVisible();
    await step(page, 'Close').click();
    await sheet(page, 'Confirm to close Defect HVC270001?').getByRole('button', { name: 'Confirm' }).click();
    await expect(status(page, 'Closed')).toBeVisible();

    await page.evaluate(() => window.phone.back());
    // Has to come before the next check: an element that isn't there counts as hidden, so on a
    // list still loading the closed report would seem gone too early.
    await expect(button(page, 'HVC270002')).toBeVisible();
    await expect(button(page, 'HVC270001')).toBeHidden();
  });

  test('the list shows what has come of a step whose answer the user didn’t wait for', async ({
    page,
    control,
  }) => {
    await page.goto(LIST);
    await button(page, 'HVC270001').click();
    await step(page, 'Approve').click();
    await button(page, 'Yes').click();
    await expect(button(page, 'Electrical')).toHaveAttribute('aria-pressed', 'true');
    // Keeps the answer to the approval back until release, so that the user can be in the list
    // again before it comes.
    await control.holdNext({ path: 'approve' });
    await button(page, 'Confirm').click();
    await expect(page.getByRole('dialog')).toHaveCount(0);
    await page.evaluate(() => window.phone.back());
    const card = page.getByRole('listitem').filter({ hasText: 'HVC270001' });
    await expect(card.getByText('New', { exact: true })).toBeVisible();
    // The list can be read until the new one comes.
    const renewal = page.waitForRequest('**/defectListForApp*');
    await page.route('**/defectListForApp*', async (route) => {
      // Once grey bars would have taken its place
      await page.evaluate(() => new Promise((drawn) => requestAnimationFrame(() => setTimeout(drawn))));
      // isVisible answers at once instead of waiting, so a card that had given way to a
      // placeholder for a moment would be noticed.
      expect(await card.isVisible()).toBe(true);
      await route.continue();
    });
    // The wait for the list request and its route were set up before this, as the answer may set
    // off the request immediately.
    await control.release();
    await renewal;
    await expect(card.getByText('In Progress')).toBeVisible();
  });

  test('a report is cancelled as a duplicate of another one, also when the answer got lost', async ({
    page,
    control,
  }) => {
    await page.goto('/admin/defectReport/features/report-detail?id=1');
    await page.getByRole('button', { name: '1 similar reported defect' }).click();
    await button(page, 'HVC270002').click();
    // The back end carries out the cancellation but its answer is lost. The second attempt
    // therefore meets a report that is already cancelled, and has to end as a success.
    await control.failNext({ path: 'cancel', status: 0, handled: true });
    const question = sheet(page, 'Duplicated with defect HVC270002');
    await button(page, 'Duplicated with this defect').click();
    await question.getByRole('button', { name: 'Confirm' }).click();
    await button(page, 'Got It').click();
    await button(page, 'Duplicated with this defect').click();
    await question.getByRole('button', { name: 'Confirm' }).click();
    await expect(status(page, 'Cancelled')).toBeVisible();
    await expect(page.getByRole('dialog')).toHaveCount(0);
    // Notes and log name it by the number that users know.
    await page.getByRole('tab', { name: 'Log' }).click();
    await page.getByRole('tabpanel', { name: 'Log' }).getByRole('button', { name: 'HVC270002' }).click();
    await expect(page.getByText('Defect HVC270002')).toBeVisible();
  });

  test('a note whose answer never comes can be left, and is there again', async ({ page, control }) => {
    // The clock must be installed before the page loads, so that the timers of the app run on it.
    await page.clock.install();
    await page.goto(LIST);
    const editor = sheet(page, 'Add Note');
    await page.getByText('HVC270002').click();
    await button(page, 'Add Note').first().click();
    await editor.getByRole('textbox').fill('Spare part ordered');
    await control.holdNext({ path: 'defect/defectLog' });
    await editor.getByRole('button', { name: 'Submit' }).click();
    // Makes sure the note is under way before the user goes back; leaving earlier would test an
    // unsent note.
    await expect.poll(() => control.requests({ path: 'defect/defectLog' })).toHaveLength(1);
    await page.evaluate(() => window.phone.back());
    await expect(editor).toBeHidden();
    await expect(page.getByRole('status').getByText('Sending')).toBeVisible();
    await page.evaluate(() => window.phone.back());
    await expect(page.locator('app-defect-detail')).toBeHidden();

    // Moves the page's clock past a minute without waiting for it. The answer is still held, so it
    // is the app that gives up and reports the failure.
    await page.clock.fastForward(61_000);
    await expect(page.getByText('No Network Connection')).toBeVisible();
    await button(page, 'Got It').click();
    await expect(page.getByText('No Network Connection')).toBeHidden();
    await page.getByText('HVC270002').click();
    await button(page, 'Add Note').first().click();
    // The text survived the closed editor, the closed report and the failure. The next Submit goes
    // through because the hold applied to one request.
    await expect(editor.getByRole('textbox')).toHaveValue('Spare part ordered');
    await editor.getByRole('button', { name: 'Submit' }).click();
    await expect(page.locator('tqui-snackbar').getByText('Note added')).toBeVisible();
  });

  test('a completion whose answer got lost counts, and nobody hears of somebody else', async ({
    page,
    control,
  }) => {
    await page.goto(LIST);
    await page.getByText('HVC270002').click();
    await step(page, 'Complete').click();
    const completion = sheet(page, 'Complete Defect');
    // The choice is found by its place, as the second button of the sheet; a button put before it
    // would shift it.
    await completion.getByRole('button').nth(1).click();
    await control.failNext({ path: 'complete', status: 0, handled: true });
    await completion.getByRole('button', { name: 'Confirm' }).click();
    await button(page, 'Got It').click();
    // By now this same user has completed the report, so the repeat must be told as done and not
    // as a change by somebody else.
    await completion.getByRole('button', { name: 'Confirm' }).click();
    await expect(page.locator('tqui-snackbar').getByText('Defect completed')).toBeVisible();
    await expect(status(page, 'Completed')).toBeVisible();
    await expect(page.getByRole('dialog')).toHaveCount(0);
  });
});
