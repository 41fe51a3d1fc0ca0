import type { Locator, Page } from '@playwright/test';
import { makeDefect } from '../server/defects/make-defects.ts';
import { expect, test } from './fixtures.ts';
import { fingerOn, scrollTo, tapOn } from './finger.ts';
import { holdBlackPhoto } from './marked-photo.ts';

const button = (page: Page | Locator, name: string) => page.getByRole('button', { name, exact: true });
const sheet = (page: Page, title: string) => page.getByRole('dialog').filter({ hasText: title });

/** The second tap comes when the first has done its work, as on a slow phone. */
async function doubleTap(page: Page, target: Locator, whenDone: () => Promise<void>): Promise<void> {
  const tap = await fingerOn(page, target);
  await tap(0);
  await whenDone();
  await tap(200);
}

test.use({ system: 'android' });

test.describe('the pencil of a stock take', () => {
  let pencil: Locator;
  let confirm: Locator;
  let close: Locator;

  test.beforeEach(async ({ page, signIn }) => {
    await signIn('technician');
    await page.goto('/admin/stockTake');
    await page.getByRole('listitem').filter({ hasText: 'ST2702' }).getByRole('button').click();
    await button(page, 'Download to Take Stock').last().click();
    await button(page, 'View Stock Take').click();
    await page.getByRole('button').filter({ hasText: 'A001' }).click();

    pencil = button(page, 'Count SP-10005 LQ-STORE');
    confirm = button(page, 'Confirm');
    close = button(page.getByRole('dialog'), 'Close');
    await pencil.click();
    const { y } = (await confirm.boundingBox())!;
    await close.click();
    await button(page, 'Leave').click();
    await expect(page.getByRole('dialog')).toHaveCount(0);
    // To where "Confirm" comes.
    await scrollTo(pencil, y);
  });

  test('opens its sheet, and counts nothing', async ({ page }) => {
    await doubleTap(page, pencil, () => expect(confirm).toBeVisible());
    // A sheet that is still open asks first.
    await close.click();
    await expect(button(page, 'Leave')).toBeVisible();
    const line = page.getByRole('listitem', { includeHidden: true }).filter({ hasText: 'SP-10005' });
    await expect(line).toContainText('Incompleted');
  });

  test('opens it again for a finger that taps on after the Confirm', async ({ page }) => {
    const tap = await fingerOn(page, pencil);
    await tap(0);
    await confirm.click({ trial: true });
    await tap(1000);
    await expect(page.getByRole('dialog')).toHaveCount(0);
    await tapOn(tap, 1300, 2200);
    await expect(confirm).toBeVisible();
  });
});

test.describe('while a report is approved', () => {
  test.beforeEach(async ({ page, control, signIn }) => {
    await control.replace('defects', [makeDefect({ id: 1, reportTime: '2027-01-04T01:00:00.000Z' })]);
    await signIn('supervisor');
    await page.goto('/admin/defectReport/features/report-detail?id=1');
    await page.locator('app-action-button').getByRole('button', { name: 'Approve' }).click();
    await button(page, 'Yes').click();
    await expect(button(page, 'Electrical')).toHaveAttribute('aria-pressed', 'true');
  });

  test('an approval opens no completion', async ({ page }) => {
    await doubleTap(page, button(page, 'Confirm'), () => expect(button(page, 'Complete')).toBeVisible());
    await button(page, 'Complete').click();
    await expect(sheet(page, 'Complete Defect')).toHaveCount(1);
  });

  test('a slow approval opens no completion for a finger that taps on', async ({ page, control }) => {
    await control.holdNext({ path: 'approve' });
    const tap = await fingerOn(page, button(page, 'Confirm'));
    await tapOn(tap, 0, 1500);
    await control.release();
    await expect(button(page, 'Complete')).toBeVisible();
    await tapOn(tap, 1800, 3300);
    await button(page, 'Complete').click();
    await expect(sheet(page, 'Complete Defect')).toHaveCount(1);
  });
});

test('a photo for a note leaves the note unsent', async ({ page, control, signIn }) => {
  await control.replace('defects', [
    makeDefect({ id: 1, reportTime: '2027-01-04T01:00:00.000Z', status: 'I' }),
  ]);
  await signIn('supervisor');
  await page.goto('/admin/defectReport/features/report-detail?id=1');
  await button(page, 'Add Note').first().click();
  const note = sheet(page, 'Add Note');
  await note.getByRole('textbox').fill('Spare part');
  await holdBlackPhoto(page);
  await button(note, 'Upload').click();
  await button(page, 'Take a Photo').click();
  const editor = page.getByRole('dialog', { name: 'Photo editor' });
  await expect(button(editor, 'Rotate')).toBeEnabled();
  await doubleTap(page, button(editor, 'Upload'), async () => {
    await expect(editor).toHaveCount(0);
    await expect(button(note, 'Submit')).toBeEnabled();
  });
  await button(note, 'Submit').click();
  const details = page.getByRole('tabpanel', { name: 'Details' });
  await expect(details.getByText('Spare part')).toHaveCount(1);
  await expect(details.getByRole('button', { name: 'Photo 1' })).toBeVisible();
});

test('the Close of a patrol opens no menu behind it', async ({ page, signIn }) => {
  await signIn('officer');
  await page.goto('/admin/patrolRecordView/patrolRecords');
  const card = page.locator('app-Card button').first();
  await card.click();
  const record = page.locator('app-patrol-detail-online');
  const tap = await fingerOn(page, button(record, 'Close'));
  await tap(0);
  await expect(record).toHaveCount(0);
  // The menu button was hidden behind the record: it waits until the finger has rested.
  await tapOn(tap, 200, 2000);
  // An open menu would be in the way.
  await card.click();
  await expect(record).toBeVisible();
});

test('a tap beside an open list closes it; the card there opens for a finger that taps on', async ({
  page,
  signIn,
}) => {
  await signIn('officer');
  await page.goto('/admin/patrolRecordView/patrolRecords');
  const period = button(page, 'Today');
  const list = page.getByRole('dialog');
  const record = page.locator('app-patrol-detail-online');
  await expect(page.locator('app-Card button').first()).toBeVisible();
  await period.click();
  const tap = await fingerOn(page, page.locator('.cdk-overlay-backdrop'));
  await tap(0);
  await expect(list).toHaveCount(0);
  await tap(300);
  // An open record would be in the way.
  await period.click();
  await expect(list).toBeVisible();
  await tap(2000);
  await expect(list).toHaveCount(0);
  await tapOn(tap, 2300, 3200);
  await expect(record).toBeVisible();
});

test('one day of a calendar, tapped twice, is a period', async ({ page, signIn }) => {
  await signIn('officer');
  await page.goto('/admin/patrolRecordView/patrolRecords');
  await button(page, 'Today').click();
  await button(page, 'Custom Date Range').click();
  const today = page.locator('[aria-current=date]');
  await doubleTap(page, today, () => expect(today).toHaveAttribute('aria-pressed', 'true'));
  await button(page, 'Apply').click();
  await expect(page.getByRole('button', { name: /^(\d\d-\d\d-\d{4}) - \1/ })).toBeVisible();
});

test('a double tap across two lines of a PDF enlarges it', async ({ page }) => {
  await page.goto('/gallery/attachments');
  await page.getByText('Maintenance contract 2027.pdf').first().click();
  const line = page.locator('.textLayer span').first();
  const tap = await fingerOn(page, line);
  const { width } = (await line.boundingBox())!;
  await tap(0);
  await tap(200, 20);
  await expect.poll(async () => (await line.boundingBox())!.width).toBeCloseTo(2 * width, -1);
});

test('a group opens and closes for a quick finger, wherever in its line it taps', async ({
  page,
  signIn,
}) => {
  await signIn('supervisor');
  await page.goto('/admin/settings/notificationSettings/workOrder');
  const group = page.locator('details').first();
  const tap = await fingerOn(page, group.getByText('expand_more'));
  await tap(0);
  await expect(group).toHaveAttribute('open');
  // Below the arrow is nothing but the line itself.
  await tap(200, 17);
  await expect(group).not.toHaveAttribute('open');
});
