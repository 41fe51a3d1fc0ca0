/*
 * Acts on a single report on an Android phone and checks what becomes of the input when the back
 * end refuses, delays or loses an answer. Each test first sets the records of the back end, then
 * opens the report, so that the app holds a known state. Replacing the records afterwards with a
 * higher version plays the part of somebody else who changes the report meanwhile. Other tests
 * measure where elements lie, so that notices and keyboard cover nothing the user needs. What was
 * really sent or stored is read back through control.
 */
import type { Locator, Page } from '@playwright/test';
import type { Defect } from '../server/defects/defects.ts';
import { logEntry } from '../server/defects/log.ts';
import { makeDefect } from '../server/defects/make-defects.ts';
import { expect, test } from './fixtures.ts';
import { nextNoticeLeavesFree } from './next-notice.ts';

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const sheet = (page: Page, title: string) => page.getByRole('dialog').filter({ hasText: title });
/** The screen reader's copy of it is no sign on screen. */
const snackbar = (page: Page, text: string) => page.locator('tqui-snackbar').getByText(text);
/**
 * Spread into failNext beside a path, it makes the next request there fail as a conflict.
 */
const refusal = { status: 409, body: { code: '30010', description: 'Changed meanwhile' } };

/** How far down an element begins, or reaches with 1. */
async function edge(element: Locator, end: 0 | 1): Promise<number> {
  // The box is null while the element isn't visible. NaN then makes each comparison false, so a
  // poll goes on until there is something to measure. An element at 500 with a height of 48 gives
  // 500 for 0 and 548 for 1.
  const box = await element.boundingBox();
  return box ? box.y + end * box.height : NaN;
}

/** Opens the one report there is, or one of several. */
async function open(page: Page, id = 1): Promise<void> {
  // Waits for a heading of the loaded report, so that the steps of the tests don't start on an
  // empty screen.
  await page.goto(`/admin/defectReport/features/report-detail?id=${id}`);
  await expect(page.getByRole('heading', { name: 'Reported by' })).toBeVisible();
}

test.use({ system: 'android' });

test.beforeEach(async ({ signIn }) => signIn('supervisor'));

const reportTime = '2027-01-04T01:00:00.000Z';
/**
 * The ids count from 1 in the order of the arguments. The given fields come last and win over id
 * and time, so the same call with another version describes the same report after a change.
 */
const reported = (...reports: Partial<Defect>[]) =>
  reports.map((fields, index) => makeDefect({ id: index + 1, reportTime, ...fields }));

test('a pass refused for somebody else’s change gives note and photo back, and can be sent again', async ({
  page,
  control,
}) => {
  await control.replace('defects', reported({ status: 'I' }));
  await open(page);
  await button(page, 'Pass to').click();
  const passing = sheet(page, 'Pass to');
  await passing.getByRole('button', { name: 'HVC Safety Team' }).click();
  await passing.getByRole('textbox', { name: 'Note' }).fill('Water near the socket');
  await page.evaluate(() => {
    const photo = document.createElement('canvas');
    photo.getContext('2d')!.fillRect(0, 0, 200, 100);
    window.phone.photo(photo.toDataURL('image/jpeg'));
  });
  await passing.getByRole('button', { name: 'Upload' }).click();
  await button(page, 'Take a Photo').click();
  // Then the photo is there.
  await expect(button(page, 'Rotate')).toBeEnabled();
  await sheet(page, 'Clear All').getByRole('button', { name: 'Upload' }).click();
  await expect(sheet(page, 'Clear All')).toHaveCount(0);

  // The app still has the report as it was opened, while the back end now holds version 1. That is
  // why the first Confirm is refused.
  await control.replace('defects', reported({ status: 'I', version: 1 }));
  await passing.getByRole('button', { name: 'Confirm' }).click();
  await expect(page.getByText('Somebody else changed it meanwhile')).toBeVisible();
  await button(page, 'Got It').click();
  await expect(passing.getByRole('textbox', { name: 'Note' })).toHaveValue('Water near the socket');
  // Nothing is typed or photographed again. The photo found in the details below shows that it was
  // kept together with the note.
  await passing.getByRole('button', { name: 'Confirm' }).click();

  await expect(snackbar(page, 'Passed to HVC Safety Team')).toBeVisible();
  // It covers none of the buttons, which come back with the report.
  await expect(button(page, 'Complete')).toBeVisible();
  // Measured after the button is back, since the footer has no position before. The lower edge of
  // the snackbar is polled, as it may still be moving.
  const footer = await edge(button(page, 'Complete'), 0);
  await expect.poll(() => edge(page.locator('tqui-snackbar'), 1)).toBeLessThan(footer);
  const details = page.getByRole('tabpanel', { name: 'Details' });
  await expect(details.getByText('Water near the socket')).toBeVisible();
  await expect(details.getByRole('button', { name: 'Photo 1' })).toBeVisible();
});

test('a note whose answer got lost is there once, as it was sent last', async ({ page, control }) => {
  await control.replace('defects', reported({ status: 'I' }));
  await open(page);
  await button(page, 'Add Note').first().click();
  const editor = sheet(page, 'Add Note');
  await editor.getByRole('textbox').fill('Spare part ordered');
  // The back end stores this first note although the app hears of no success, so the second Submit
  // arrives where a note already exists.
  await control.failNext({ path: 'defect/defectLog', status: 0, handled: true });
  await editor.getByRole('button', { name: 'Submit' }).click();
  await button(page, 'Got It').click();
  await editor.getByRole('textbox').fill('Spare part ordered, arrives on Thursday');
  await editor.getByRole('button', { name: 'Submit' }).click();
  await expect(snackbar(page, 'Note added')).toBeVisible();
  const [{ defectLogs }] = await control.records('defects');
  // The later text must replace the first one. A list with both would mean the note was entered
  // twice.
  expect(defectLogs.map(({ content }) => content)).toEqual(['Spare part ordered, arrives on Thursday']);
});

test('while a report is on its way to or from the server it stays in its place, and offers nothing', async ({
  page,
  control,
}) => {
  await control.replace('defects', reported({ status: 'I' }));
  // On such a small screen the report has to be scrolled, which is what makes a lost place show.
  await page.setViewportSize({ width: 320, height: 568 });
  await open(page);
  const passTo = button(page, 'Pass to');
  // The call of all takes the buttons that are there at this moment and doesn't wait, so it relies
  // on open having waited for the report.
  const offered = [passTo, button(page, 'Convert'), ...(await button(page, 'Add Note').all())];
  await passTo.scrollIntoViewIfNeeded();
  await button(page, 'Add Note').last().click();
  const editor = sheet(page, 'Add Note');
  await editor.getByRole('textbox').fill('Spare part ordered');
  // Holds the reload that follows the note, not the note itself. The snackbar can therefore appear
  // while the report is still on its way from the server.
  await control.holdNext({ method: 'GET', path: 'defect/1' });
  await editor.getByRole('button', { name: 'Submit' }).click();
  await expect(snackbar(page, 'Note added')).toBeVisible();
  await expect(editor).toHaveCount(0);
  await expect(passTo).toBeInViewport();
  for (const offer of offered) await expect(offer).toBeDisabled();
  await control.release();
  // The reloaded report contains the note, and it lies in view without any scrolling by the test.
  await expect(page.getByText('Spare part ordered')).toBeInViewport();
  for (const offer of offered) await expect(offer).toBeEnabled();

  await button(page, 'Complete').click();
  await page.getByText('Repaired').click();
  // Now the step itself is held, the way to the server. The same buttons must be disabled here
  // too.
  await control.holdNext({ path: 'defect/1/complete' });
  await button(page, 'Confirm').click();
  for (const offer of offered) await expect(offer).toBeDisabled();
  await control.release();
  await expect(page.getByText('Completed', { exact: true }).first()).toBeVisible();
});

test('a trade that is still on its way is waited for, unless the user selects one', async ({
  page,
  control,
}) => {
  // Lists the trade of each request that was sent to the path, so its length also tells how often
  // something was sent.
  const sentTrades = async (path: string) =>
    (await control.requests({ method: 'POST', path })).map(
      ({ body }) => (body as { tradeCode: string }).tradeCode,
    );
  const trade = { path: 'getDefectTypeTradeCodeBySiteCode' };
  await control.replace('defects', reported({}, { status: 'I' }));
  await open(page);
  await control.holdNext(trade);
  await button(page, 'Approve').click();
  await button(page, 'Yes').click();
  // Confirmed while no trade is known yet. The app waits for it instead of complaining that none
  // was selected.
  await button(page, 'Confirm').click();
  await expect(button(page, 'Confirm')).toBeDisabled();
  await expect(page.getByText('Please select a trade.')).toHaveCount(0);
  await button(page, 'Plumbing').click();
  // It may have been the wrong one.
  await expect(button(page, 'Confirm')).toBeEnabled();
  await control.release();
  // The choice took the place of the waiting approval, so it needs its own Confirm. The trade that
  // was released a moment ago must neither replace P nor send an approval by itself.
  await button(page, 'Confirm').click();
  await expect(snackbar(page, 'Defect report approved')).toBeVisible();
  expect(await sentTrades('defect/1/approve')).toEqual(['P']);

  await open(page, 2);
  await control.holdNext(trade);
  await button(page, 'Convert').click();
  // Without a choice this one tap is enough: the conversion goes out by itself as soon as the
  // trade has come, here with E.
  await button(page, 'Confirm').click();
  await expect(button(page, 'Confirm')).toBeDisabled();
  await control.release();
  await expect(snackbar(page, 'Converted to CM')).toBeVisible();
  expect(await sentTrades('defect/2/*')).toEqual(['E']);
});

test('an approval whose sheet is closed in the moment its trade comes goes nowhere', async ({
  page,
  control,
}) => {
  const approvals = () => control.requests({ path: 'defect/1/approve' });
  const approval = sheet(page, 'Trade of work order');
  // Installed before the report is opened, so that the page's timers and animations can be stopped
  // later.
  await page.clock.install();
  await control.replace('defects', reported({}));
  await open(page);
  await control.holdNext({ path: 'getDefectTypeTradeCodeBySiteCode' });
  await button(page, 'Approve').click();
  await button(page, 'Yes').click();
  // Leaves an approval waiting for its trade. Closing the sheet has to call it off, even if the
  // trade arrives before the sheet has gone.
  await button(page, 'Confirm').click();
  await expect(button(page, 'Confirm')).toBeDisabled();
  // The sheet goes on closing for as long as the clock stands still.
  await page.clock.pauseAt(await page.evaluate(() => Date.now() + 1000));
  await approval.getByRole('button', { name: 'Close' }).click();
  // Listens before the release, as the response could otherwise be over before anybody waits for
  // it.
  const trade = page.waitForResponse(/getDefectTypeTradeCodeBySiteCode/);
  await control.release();
  // Waits for the whole body, so the trade has reached the page while the clock still stands.
  await (await trade).finished();
  await page.clock.resume();
  await expect(approval).toHaveCount(0);
  await button(page, 'Approve').click();
  await button(page, 'Yes').click();
  await button(page, 'Plumbing').click();
  await button(page, 'Confirm').click();
  await expect(snackbar(page, 'Defect report approved')).toBeVisible();
  // The array has to match in length as well. One approval with P means that the first, abandoned
  // one was never sent.
  expect(await approvals()).toMatchObject([{ body: { tradeCode: 'P' } }]);
});

test('a refused type puts the card back; an accepted one is told with who chose it', async ({
  page,
  control,
}) => {
  await control.replace('defects', reported({}));
  await open(page);
  const choose = async (type: string) => {
    await button(page, 'Edit').click();
    await button(page, type).click();
    await button(page, 'Confirm').click();
  };
  // Fails the first choice; the one of Door Lock further down reaches the back end.
  await control.failNext({ path: 'defectType', ...refusal });
  await choose('Painting');
  await button(page, 'Got It').click();
  // This is the type the report had before, so the card no longer shows the refused one.
  await expect(page.getByText('Lighting', { exact: true })).toBeVisible();

  await choose('Door Lock');
  await expect(snackbar(page, 'Updated defect details')).toBeVisible();
  await button(page, 'view edit hitory').click();
  const history = sheet(page, 'Hazard Type Edit history');
  await expect(history.getByText('Door Lock')).toBeVisible();
  await expect(history.getByText('Winnie Lau')).toBeVisible();
});

test('a near miss that moves to another site is cancelled here and reported there', async ({
  page,
  control,
}) => {
  const nearMiss = { urgent: true, defectType: 'DEFECT_TYPE_SAFETY.LS' };
  await control.replace('defects', reported(nearMiss));
  await open(page);
  await button(page, 'Edit').last().click();
  // The field is found by a part of its name, because the name also contains the present value, as
  // in Floor 3/F. The place has to match exactly.
  const pick = async (field: string, place: string) => {
    await page.getByRole('button', { name: field }).click();
    await button(page, place).click();
  };
  // Waits until the present place is filled in before another site is picked.
  await expect(page.getByRole('button', { name: 'Floor 3/F' })).toBeVisible();
  await pick('Site', 'Kestrel Trade Plaza');
  await button(page, 'Save').click();
  // Picking another site empties building and floor, as they belong to the old one. Both are then
  // asked for.
  await expect(page.getByText('Field required')).toHaveCount(2);
  await pick('Building', 'Main Block');
  await pick('Floor', '1/F');
  await button(page, 'Save').click();
  await sheet(page, 'a new report will be generated').getByRole('button', { name: 'Confirm' }).click();

  await expect(snackbar(page, 'Hazard report cancelled')).toBeVisible();
  // The back end holds two reports afterwards: the old one with status CA and a new one with
  // status N at the other site.
  const [old, moved] = await control.records('defects');
  expect([old.status, moved.status, moved.siteName]).toEqual(['CA', 'N', 'Kestrel Trade Plaza']);
});

test('a report is cancelled as a duplicate; a refusal leaves the choice as it was', async ({
  page,
  control,
}) => {
  await control.replace('defects', reported({}, { status: 'I' }));
  await open(page);
  await page.locator('app-action-button').getByRole('button', { name: 'Cancel' }).click();
  const cancellation = sheet(page, 'Cancel Defect HVC270001');
  await cancellation.getByRole('button', { name: 'Duplicated with report' }).click();
  await button(page, 'HVC270002').click();
  await control.failNext({ path: 'cancel', ...refusal });
  await button(page, 'Confirm Cancellation').click();
  await button(page, 'Got It').click();
  await expect(cancellation.getByText('HVC270002')).toBeVisible();
  await button(page, 'Confirm Cancellation').click();
  await expect(snackbar(page, 'Defect report cancelled')).toBeVisible();
  // Skips the first request, the refused one, and looks at the second. Its duplicatedId is the id
  // 2 of the record, not the number HVC270002 that the user tapped.
  const [, { body }] = await control.requests({ path: 'cancel' });
  expect(body).toMatchObject({ cancellationCode: 'D', duplicatedId: 2 });
});

test('a refusal that comes when the user has gone on waits at its report, with what was entered', async ({
  page,
  control,
  signIn,
}) => {
  const patrols = await control.records('patrols');
  // Separates the id from the other fields, because a report carries patrolId and the patrol
  // itself side by side. It must be a patrol of HVC, the site of the report.
  const { id: patrolId, ...patrol } = patrols.find(({ siteCode }) => siteCode === 'HVC')!;
  const onPatrol = { patrolId, patrol };
  await control.replace('defects', reported({ ...onPatrol, status: 'I' }));
  await signIn('manager');
  await open(page);
  await button(page, 'Pass to').click();
  const passing = sheet(page, 'Pass to');
  await passing.getByRole('button', { name: 'HVC Safety Team' }).click();
  await passing.getByRole('textbox', { name: 'Note' }).fill('Water near the socket');
  // Holds the pass before the back end judges it. The change made further down is thus already in
  // place when it is released, and the pass is refused.
  await control.holdNext({ path: 'passTo' });
  await passing.getByRole('button', { name: 'Confirm' }).click();
  await page.getByRole('button', { name: 'From Patrol' }).click();
  await expect(page.getByRole('heading', { name: 'Reported by' })).toBeHidden();

  // Somebody else has changed the report meanwhile.
  await control.replace('defects', reported({ ...onPatrol, status: 'I', version: 1 }));
  await control.release();
  // The notice appears although the report is no longer on screen. The sheet with the input must
  // not open over the patrol; it waits for the return to the report.
  await button(page, 'Got It').click();
  await expect(page.getByRole('dialog')).toHaveCount(0);
  const loads = () => control.requests({ path: 'defect/1' });
  // One load came from opening the report, the second follows the refusal. Waiting for it keeps
  // the failure arranged next for the load on the way back.
  await expect.poll(loads).toHaveLength(2);
  await control.failNext({ path: 'defect/1' });
  await page.goBack();
  await expect(button(page, 'Retry')).toBeVisible();
  // The sheet is there with its note although the report beneath it failed to load and offers
  // Retry.
  await expect(passing.getByRole('textbox', { name: 'Note' })).toHaveValue('Water near the socket');
  await passing.getByRole('button', { name: 'Confirm' }).click();
  await expect(snackbar(page, 'Passed to HVC Safety Team')).toBeVisible();
});

test('a general defect of a site without patrols goes to a group; what is typed stays in sight above the keyboard', async ({
  page,
  control,
}) => {
  // Floor and building are linked by the id 301. The site has pmsSite set to false, and the report
  // is approved by assigning it to a group instead of choosing a trade.
  const building = { id: 301, name: 'Shopping Arcade', siteCode: 'LCG' };
  const buildingFloor = { id: 30101, buildingId: 301, description: '1/F', building };
  await control.replace('defects', reported({ siteName: 'Lychee Court', buildingFloor, pmsSite: false }));
  await page.setViewportSize({ width: 320, height: 568 });
  await open(page);
  await button(page, 'Approve').click();
  await button(page, 'Assign a staff').click();
  await page.getByRole('button', { name: 'LCG Technical Team' }).click();

  const note = page.getByRole('textbox', { name: 'Note' });
  await note.focus();
  // The keyboard takes 300 of the 568 pixels in height. Confirm must therefore end above 268, and
  // is polled until the layout has followed.
  await page.evaluate(() => window.phone.keyboard(300));
  const confirm = button(page, 'Confirm');
  await expect.poll(() => edge(confirm, 1)).toBeLessThan(568 - 300);
  await note.fill('Fence it off first:\nthe tiles\nare loose');
  // The line breaks count as characters: 19 + 1 + 9 + 1 + 9 make 39.
  const counter = page.getByText('39/120 characters');
  // The space between the lower edge of the counter and the upper edge of Confirm. Below 0 they
  // would overlap; it is polled because the three lines of the note may still move things.
  await expect
    .poll(async () => (await edge(confirm, 0)) - (await edge(counter, 1)))
    .toBeGreaterThanOrEqual(0);
  expect(await edge(counter, 0)).toBeGreaterThanOrEqual(await edge(note, 1));

  await confirm.click();
  await expect(snackbar(page, 'Defect report approved')).toBeVisible();
  await expect(page.getByText('LCG Technical Team').first()).toBeVisible();
});

test('a report that was rejected and completed again leads to its second completion note, also past a notice', async ({
  page,
  control,
}) => {
  const by = { userId: 1001, displayName: 'Chan Ka Ming' };
  // Makes 13 entries with two completions. The ten notes in between lengthen the log, so that the
  // last completion can be in view without the first.
  const notes = [
    ['COMPLETED', 'New tubes'],
    ['REJECTED', 'Still dark'],
    ...Array.from({ length: 10 }, () => ['NEW', 'Waits for a spare part']),
    ['COMPLETED', 'New lamps'],
  ] as [Defect['defectLogs'][number]['actionType'], string][];
  // The index serves as id and as minute: entry 0 is from 01:10 and entry 12 from 01:22, so the
  // times rise in the order of the list.
  const defectLogs = notes.map(([actionType, content], id) =>
    logEntry(id, actionType, by, `2027-01-04T01:${10 + id}:00.000Z`, { content }),
  );
  await control.replace('defects', reported({ status: 'CP', defectLogs }));
  await open(page);
  await button(page, 'View Completion Note').click();
  await expect(page.getByText('New lamps')).toBeInViewport();
  await expect(page.getByText('New tubes')).not.toBeInViewport();

  // Started without await, before the note that brings up the notice. Its result is taken at the
  // end, once the notice has been shown.
  const isLinkFree = nextNoticeLeavesFree(page, '.note-link');
  await button(page, 'Add Note').first().click();
  const editor = sheet(page, 'Add Note');
  await editor.getByRole('textbox').fill('All lamps checked');
  await editor.getByRole('button', { name: 'Submit' }).click();
  await expect(snackbar(page, 'Note added')).toBeVisible();
  expect(await isLinkFree).toBe(true);
});

test('the screen on which a report moves goes once somebody has approved it', async ({ page, control }) => {
  const nearMiss = { urgent: true, defectType: 'DEFECT_TYPE_SAFETY.LS' };
  await control.replace('defects', reported(nearMiss));
  await page.setViewportSize({ width: 320, height: 568 });
  await open(page);
  await button(page, 'Edit').last().click();
  await expect(page.getByRole('button', { name: 'Floor 3/F' })).toBeVisible();
  const description = page.getByRole('textbox', { name: 'Location Description' });
  await description.focus();
  await page.evaluate(() => window.phone.keyboard(260));
  // With 260 of 568 pixels under the keyboard, the field has to end above 308 to stay in sight.
  await expect.poll(() => edge(description, 1)).toBeLessThan(568 - 260);
  await control.replace('defects', reported({ ...nearMiss, status: 'I', version: 1 }));
  await button(page, 'Save').click();
  await button(page, 'Got It').click();
  // A report with this status can't be moved in this way any more, so the screen doesn't stay open
  // for another attempt, unlike the sheet after a refused pass. The report beneath shows its new
  // state with Complete.
  await expect(button(page, 'Save')).toHaveCount(0);
  await expect(button(page, 'Complete')).toBeVisible();
});
