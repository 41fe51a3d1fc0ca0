import type {} from '@ionic/core';
import type { Locator, Page } from '@playwright/test';
import { makeDefect } from '../server/defects/make-defects.ts';
import { expect, test } from './fixtures.ts';
import { holdBlackPhoto } from './marked-photo.ts';

const button = (page: Page | Locator, name: string) => page.getByRole('button', { name, exact: true });
const sheet = (page: Page, title: string) => page.getByRole('dialog').filter({ hasText: title });

/**
 * A finger taps twice, a fifth of a second apart by the events' own time. The second tap comes when the first has done
 * its work, as on a slow phone.
 */
async function doubleTap(page: Page, target: Locator, whenDone: () => Promise<void>): Promise<void> {
  await target.click({ trial: true });
  const { x, y, width, height } = (await target.boundingBox())!;
  const touchPoints = [{ x: x + width / 2, y: y + height / 2 }];
  const browser = await page.context().newCDPSession(page);
  const first = Date.now() / 1000;
  const tap = async (timestamp: number) => {
    await browser.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints, timestamp });
    await browser.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [], timestamp });
  };
  await tap(first);
  await whenDone();
  await tap(first + 0.2);
}

test.use({ system: 'android' });

test('the pencil of a stock take opens its sheet, and counts nothing', async ({ page, signIn }) => {
  await signIn('technician');
  await page.goto('/admin/stockTake');
  await page.getByRole('listitem').filter({ hasText: 'ST2702' }).getByRole('button').click();
  await button(page, 'Download to Take Stock').last().click();
  await button(page, 'View Stock Take').click();
  await page.getByRole('button').filter({ hasText: 'A001' }).click();

  const pencil = button(page, 'Count SP-10005 LQ-STORE');
  const confirm = button(page, 'Confirm');
  const close = button(page.getByRole('dialog'), 'Close');
  await pencil.click();
  const { y } = (await confirm.boundingBox())!;
  await close.click();
  await button(page, 'Leave').click();
  await expect(page.getByRole('dialog')).toHaveCount(0);
  // To where "Confirm" comes.
  await pencil.evaluate(async (element, y) => {
    const content = element.closest<HTMLIonContentElement>('ion-content')!;
    const list = await content.getScrollElement();
    list.scrollTop += element.getBoundingClientRect().top - y;
  }, y);
  await doubleTap(page, pencil, () => expect(confirm).toBeVisible());
  // A sheet that is still open asks first.
  await close.click();
  await expect(button(page, 'Leave')).toBeVisible();
  const line = page.getByRole('listitem', { includeHidden: true }).filter({ hasText: 'SP-10005' });
  await expect(line).toContainText('Incompleted');
});

test('an approval opens no completion', async ({ page, control, signIn }) => {
  await control.replace('defects', [makeDefect({ id: 1, reportTime: '2027-01-04T01:00:00.000Z' })]);
  await signIn('supervisor');
  await page.goto('/admin/defectReport/features/report-detail?id=1');
  await page.locator('app-action-button').getByRole('button', { name: 'Approve' }).click();
  await button(page, 'Yes').click();
  await expect(button(page, 'Electrical')).toHaveAttribute('aria-pressed', 'true');
  await doubleTap(page, button(page, 'Confirm'), () => expect(button(page, 'Complete')).toBeVisible());
  await button(page, 'Complete').click();
  await expect(sheet(page, 'Complete Defect')).toHaveCount(1);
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
  await doubleTap(page, button(record, 'Close'), () => expect(record).toHaveCount(0));
  // An open menu would be in the way.
  await card.click();
  await expect(record).toBeVisible();
});
