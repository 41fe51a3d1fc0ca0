import type { Page } from '@playwright/test';
import { Clock } from '../server/clock.ts';
import { makeStockTake } from '../server/stock-takes/stock-takes.ts';
import { scrollTo } from './finger.ts';
import { expect, leaveApp, setNetwork, test } from './fixtures.ts';
import { nextNoticeLeavesFree } from './next-notice.ts';
import { slowUploads } from './slow-uploads.ts';
import { storedRecords } from './stored-records.ts';

test.use({ system: 'android' });

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const heading = (page: Page, name: string) => page.getByRole('heading', { name, exact: true });
const take = (page: Page, name: string) => page.getByRole('listitem').filter({ hasText: name });
/** The phone's own button. */
const back = (page: Page) => page.evaluate(() => window.phone.back());

interface Download {
  content: { stItemID: number; stockTakeID: number }[];
}

async function openTake(page: Page, name: string) {
  await take(page, name).getByRole('button').click();
  await expect(heading(page, name)).toBeVisible();
}

test('two stock takes come side by side, one goes on after a refused page: each has its own lines once', async ({
  page,
  control,
  signIn,
}) => {
  const clock = new Clock();
  const lines = 'estock/stockTake/item/list';
  await control.replace('stockTakes', [
    makeStockTake(clock, { stockTakeID: 1, size: 1100 }),
    makeStockTake(clock, { stockTakeID: 2, size: 1200 }),
  ]);
  await signIn('technician');
  await page.goto('/admin/stockTake');

  await control.holdNext({ path: lines });
  await openTake(page, 'ST2701');
  await button(page, 'Download to Take Stock').last().click();
  await expect(page.getByText('Download in progress')).toBeVisible();
  await back(page);
  await expect(take(page, 'ST2701')).toContainText('DOWNLOADING');

  // The first page comes, the second doesn't.
  await control.delayNext({ path: lines, wait: 0 });
  await control.failNext({ path: lines });
  await openTake(page, 'ST2702');
  await button(page, 'Download to Take Stock').last().click();
  await expect(page.getByRole('dialog')).toContainText('ST2702 downloaded failed');
  await button(page, 'Retry').click();
  await expect(page.getByRole('dialog')).toContainText('ST2702 downloaded successfully');
  await button(page, 'View Stock Take').click();
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await back(page);
  await expect(take(page, 'ST2702')).toContainText('IN PROGRESS');
  await expect(take(page, 'ST2701')).toContainText('DOWNLOADING');
  await control.release();
  await expect(take(page, 'ST2701')).toContainText('IN PROGRESS');

  // A weak signal hides neither.
  await leaveApp(page);
  await control.failNext({ path: 'estock/stockTake/list', status: 0 });
  await page.goto('/admin/stockTake');
  await expect(page.getByText('IN PROGRESS')).toHaveCount(2);

  const asked = await control.requests({ path: lines });
  const pagesOf = (id: string) =>
    asked
      .map(({ query }) => query as Record<string, string>)
      .filter(({ stockTakeID }) => stockTakeID === id)
      .map((query) => query['page']);
  expect([pagesOf('1'), pagesOf('2')]).toEqual([
    ['0', '1', '2'],
    ['0', '1', '1', '2'],
  ]);
  const stored = await storedRecords(page, 'stokeTake-');
  for (const [id, count] of [
    [1, 1100],
    [2, 1200],
  ]) {
    const { content } = stored[`stokeTake-${id}`] as Download;
    expect(new Set(content.map(({ stItemID }) => stItemID)).size).toBe(count);
    expect(content.filter(({ stockTakeID }) => stockTakeID === id)).toHaveLength(count);
  }

  // Its stock moves again: what was counted of it would be refused.
  const [first, second] = await control.records('stockTakes');
  await control.replace('stockTakes', [{ ...first, freezeStatus: 'U' }, second]);
  await page.reload();
  await expect(page.getByText('IN PROGRESS')).toHaveCount(1);
  await expect
    .poll(async () => Object.keys(await storedRecords(page, 'stokeTake-')))
    .toEqual(['stokeTake-2', 'stokeTake-info-2']);
});

test('a download that fails behind the list says so there, and a refusal is never taken for lines', async ({
  page,
  control,
  signIn,
}) => {
  const lines = 'estock/stockTake/item/list';
  await signIn('technician');
  await page.goto('/admin/stockTake');
  await openTake(page, 'ST2702');
  await control.holdNext({ path: lines, status: 500 });
  await button(page, 'Download to Take Stock').last().click();
  await expect(page.getByText('Download in progress')).toBeVisible();
  await back(page);
  await expect(take(page, 'ST2702')).toContainText('DOWNLOADING');
  await expect.poll(() => control.requests({ path: lines })).toHaveLength(1);
  await control.release();
  await expect(take(page, 'ST2702')).toContainText('DOWNLOAD FAILED');

  await take(page, 'ST2702').getByRole('button').click();
  const refusal = { code: '10010', content: [], totalElements: 0, totalPages: 0 };
  await control.failNext({ path: lines, status: 200, body: refusal });
  await button(page, 'Retry').click();
  await expect(page.getByRole('dialog')).toContainText('ST2702 is currently inactive');
  await button(page, 'Got It').click();
  await expect(button(page, 'Download to Take Stock').last()).toBeEnabled();
  expect(await storedRecords(page, 'stokeTake-')).toEqual({});
  await back(page);
  await expect(take(page, 'ST2702')).not.toContainText('DOWNLOAD');
});

async function count(page: Page, line: string, presses: number, reason?: string) {
  await button(page, `Count ${line}`).click();
  for (let i = 0; i < presses; i++) await button(page, 'Increase').click();
  if (reason) await page.getByLabel('Reason (optional)').fill(reason);
  await button(page, 'Confirm').click();
  await expect(page.getByRole('dialog')).toHaveCount(0);
}

async function addPhoto(page: Page) {
  await page.evaluate(() => {
    const photo = document.createElement('canvas');
    photo.getContext('2d')!.fillRect(0, 0, 200, 100);
    window.phone.photo(photo.toDataURL('image/jpeg'));
  });
  await button(page, 'Add Image').click();
  await button(page, 'UPLOAD PHOTO').click();
  await page.evaluate(() => window.phone.refuse('camera'));
  await button(page, 'Take a Photo').click();
  const advice = page.getByText('To start the items, please allow Camera Access in Settings');
  await expect(advice).toBeVisible();
  await back(page);
  await expect(advice).toBeHidden();

  await page.evaluate(() => window.phone.refuse('camera', false));
  await button(page, 'UPLOAD PHOTO').click();
  await button(page, 'Take a Photo').click();
  await page.getByRole('dialog').getByRole('button', { name: 'Upload', exact: true }).click();
  await page.getByLabel('Remark (optional)').fill('Shelf A001');
  await button(page, 'Submit').click();
  await expect(page.getByRole('dialog')).toHaveCount(0);
}

test('a day in the basement: 10,000 lines, counts and a photo survive a restart and a broken upload', async ({
  page,
  control,
  signIn,
}) => {
  await signIn('technician');
  await page.goto('/admin/stockTake');
  await openTake(page, 'ST2702');
  await button(page, 'Download to Take Stock').last().click();
  await button(page, 'View Stock Take').click();
  await setNetwork(page, false);

  const bin = page.getByRole('button').filter({ hasText: 'A001' });
  await expect(bin).toContainText('0 / 8');
  await bin.click();
  const isPhotoButtonFree = nextNoticeLeavesFree(page, 'app-by-bin-edit .photo');
  await count(page, 'SP-10000 LQ-STORE', 0);
  expect(await isPhotoButtonFree).toBe(true);
  await button(page, 'Count SP-10001 LQ-STORE').click();
  const number = page.getByRole('spinbutton', { name: 'SP-10001' });
  await expect(number).toHaveValue('7');
  for (const [typed, shown] of [
    ['2.5', '2.5'],
    ['1e3', '1e3'],
    ['12345678901234567890', '12345678901234567890'],
    ['', '0'],
    // The browser keeps to itself what is no number at all.
    ['1e', ''],
  ]) {
    await number.fill('');
    await number.pressSequentially(typed);
    // A hurried finger taps twice.
    await button(page, 'Confirm').evaluate((confirm: HTMLElement) => [confirm.click(), confirm.click()]);
    await expect(page.getByText('Please enter an integer between 0 and 999999')).toBeVisible();
    await expect(number).toHaveValue(shown);
  }
  await number.fill('9');
  // Not every web view takes the focus from a field for a button. Whoever closes the sheet at once isn't asked anything.
  await button(page, 'Confirm').evaluate((confirm: HTMLElement) => {
    confirm.click();
    confirm.closest('[role="dialog"]')!.querySelector<HTMLElement>('[data-way-out]')!.click();
  });
  await expect(page.getByRole('dialog')).toHaveCount(0);
  // One of its two storerooms isn't enough.
  await count(page, 'SP-10003 LQ-STORE', 2, 'Behind the shelf');
  await addPhoto(page);
  await back(page);
  await expect(bin).toContainText('2 / 8');

  await page.reload();
  await page.goto('/admin/stockTake');
  await expect(take(page, 'ST2702')).toContainText('IN PROGRESS');
  await expect(take(page, 'ST2701')).toHaveCount(0);
  await openTake(page, 'ST2702');
  await expect(button(page, 'View 1 Images')).toBeEnabled();
  await button(page, 'By Item').click();
  await button(page, 'All Items').click();
  await page.getByRole('dialog').getByRole('button', { name: 'Discrepancy' }).click();
  const item = page.getByRole('button').filter({ hasText: 'SP-10003' });
  await expect(item).toContainText('0 / 2');
  await item.click();
  await count(page, 'A001 HM-STORE', 0);
  await back(page);
  await expect(item).toContainText('1 / 2');

  await setNetwork(page, true);
  await control.failNext({ path: 'uploadStItems', status: 0 });
  await button(page, 'Upload Stock Take').click();
  await button(page, 'Confirm').click();
  await expect(page.getByRole('dialog')).toContainText('upload failed due to no network connection');
  await control.holdNext({ path: 'uploadStItems' });
  await button(page, 'Retry').click();
  await expect(page.getByText('Upload in progress')).toBeVisible();
  await back(page);
  await expect(take(page, 'ST2702')).toContainText('UPLOADING');
  await openTake(page, 'ST2702');
  await expect(page.getByText('Upload in progress')).toBeVisible();
  await control.release();
  await expect(button(page, 'Download to Take Stock').last()).toBeEnabled();
  await expect(button(page, 'View 1 Images')).toBeEnabled();

  const { lines = [], documentList } = (await control.records('stockTakes'))[1];
  expect(lines).toHaveLength(10_000);
  expect(
    lines
      .filter(({ stockTakeFlag }) => stockTakeFlag)
      .map(({ itemCode, storeroomCode, freezeQty, phyCount, reason, lastUpdatedBy }) => [
        ...[itemCode, storeroomCode, phyCount! - freezeQty, reason, lastUpdatedBy],
      ]),
  ).toEqual([
    ['SP-10000', 'LQ-STORE', 0, '', 'AAM1001'],
    ['SP-10001', 'LQ-STORE', 2, '', 'AAM1001'],
    ['SP-10003', 'LQ-STORE', 2, 'Behind the shelf', 'AAM1001'],
    ['SP-10003', 'HM-STORE', 0, '', 'AAM1001'],
  ]);
  expect(documentList).toMatchObject([{ remark: 'Shelf A001' }]);
  expect(await control.requests({ path: 'uploadAttachFiles' })).toHaveLength(1);
  expect(await storedRecords(page, 'stokeTake-')).toEqual({});
  expect(await storedRecords(page, 'photo:')).toEqual({});
});

test('a pencil opens although a notice lies on it', async ({ page, signIn }) => {
  await signIn('technician');
  await page.goto('/admin/stockTake');
  await openTake(page, 'ST2702');
  await button(page, 'Download to Take Stock').last().click();
  await button(page, 'View Stock Take').click();
  await page.getByRole('button').filter({ hasText: 'A001' }).click();
  await button(page, 'Count SP-10000 LQ-STORE').click();
  // A slow machine taps before the notice goes, too.
  await page.evaluate(() => {
    const { setTimeout } = window;
    Object.assign(window, {
      setTimeout: (act: () => void, delay = 0) => (delay < 1000 ? setTimeout(act, delay) : 0),
    });
  });
  await button(page, 'Confirm').click();
  await expect(page.getByRole('dialog')).toHaveCount(0);
  const { y } = (await page.locator('tqui-snackbar').boundingBox())!;
  const pencil = button(page, 'Count SP-10005 LQ-STORE');
  await scrollTo(pencil, y);
  await pencil.tap({ force: true });
  await expect(page.getByRole('dialog')).toContainText('SP-10005');
});

test('a stock take that goes up more slowly than anybody waits in silence arrives', async ({
  page,
  control,
  signIn,
}) => {
  await control.replace('stockTakes', [makeStockTake(new Clock(), { size: 1100 })]);
  await signIn('technician');
  await page.clock.install();
  await page.goto('/admin/stockTake');
  await openTake(page, 'ST2701');
  await button(page, 'Download to Take Stock').last().click();
  await button(page, 'View Stock Take').click();
  await page.getByRole('button').filter({ hasText: 'A001' }).click();
  await count(page, 'SP-10000 LQ-STORE', 0);
  await back(page);

  const waits = await slowUploads(page, 25_000);
  await button(page, 'Upload Stock Take').click();
  await button(page, 'Confirm').click();
  // They leave the device once the server has them.
  await expect.poll(() => storedRecords(page, 'stokeTake-')).toEqual({});
  // Its size lets it wait for a minute and a half.
  expect(waits() * 25_000).toBeGreaterThan(120_000);
  const uploads = await control.requests({ path: 'uploadStItems' });
  expect(uploads.map(({ status }) => status)).toEqual([200]);
});

test('on the smallest phone, in larger text, a line is counted in sight of its original quantity', async ({
  page,
  signIn,
}) => {
  await page.setViewportSize({ width: 320, height: 568 });
  await signIn('technician');
  await page.goto('/admin/stockTake');
  await openTake(page, 'ST2701');
  await button(page, 'Download to Take Stock').last().click();
  await button(page, 'View Stock Take').click();
  await page.getByRole('button').filter({ hasText: 'A01-01' }).click();
  await page.evaluate(() => window.phone.textSize(1.5));
  await button(page, 'Count EL-1022 PODIUM-B2').click();
  const sheet = page.getByRole('dialog');
  await sheet.getByRole('spinbutton').tap();
  await page.evaluate(() => window.phone.keyboard(260));
  await expect
    .poll(async () => {
      const { y, height } = (await button(page, 'Confirm').boundingBox())!;
      return y + height;
    })
    .toBeLessThan(568 - 260);
  for (const part of [sheet.getByText('EL-1022'), sheet.getByRole('spinbutton'), sheet.getByText('Original')])
    await expect(part).toBeInViewport({ ratio: 0.95 });
});

test('an address that tells no stock take leads to the list', async ({ page, signIn }) => {
  await signIn('technician');
  for (const address of [
    'stockTakeDetails',
    'editOnline;stockTakeID=1;sourceUrlParams=%7B',
    'byBinEdit;stockTakeID=1;type=binCode;binCode=A01-01',
  ]) {
    await page.goto(`/admin/stockTake/${address}`);
    await expect(heading(page, 'Stock Take')).toBeVisible();
    await expect(take(page, 'ST2701')).toBeVisible();
  }
});

test("the browser's own way back leads through the pages, whose addresses tell no stock take", async ({
  page,
  signIn,
}) => {
  await signIn('technician');
  await page.goto('/admin/stockTake');
  await openTake(page, 'ST2703');
  await page.getByRole('button').filter({ hasText: 'A001' }).click();
  await expect(heading(page, 'A001')).toBeVisible();
  await page.reload();
  await expect(heading(page, 'A001')).toBeVisible();
  await page.goBack();
  await expect(heading(page, 'ST2703')).toBeVisible();
  await expect(page).toHaveURL(/stockTakeDetails$/);
  await page.goBack();
  await expect(take(page, 'ST2703')).toBeVisible();
});

test('what was counted last quarter: an item by its barcode, why its count differs, and the photos', async ({
  page,
  signIn,
}) => {
  const scan = (code: string) => page.evaluate((code) => window.phone.scan(code), code);
  await signIn('technician');
  await page.goto('/admin/stockTake');
  await openTake(page, 'ST2705');
  await button(page, 'By Item').click();
  await button(page, 'Scan barcode').click();
  await scan('SP 10010');
  await expect(page.getByText('Invalid barcode')).toBeVisible();
  await button(page, 'OK').click();
  await scan('SP-10010');
  const items = page.getByRole('listitem');
  await expect(items).toHaveCount(1);
  await items.getByRole('button').click();

  await button(page, 'Update Reason').click();
  await expect(page.getByRole('dialog')).toContainText('Two more found behind the shelf');
  await page.getByRole('dialog').getByRole('button', { name: 'Close' }).click();
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await back(page);
  await expect(items).toHaveCount(1);

  await button(page, 'View 11 Images').click();
  await button(page, 'Open').nth(1).click();
  await page.getByRole('dialog').getByRole('button', { name: 'Download' }).click();
  await expect.poll(() => page.evaluate(() => window.phone.calls('Media.savePhoto').length)).toBe(1);
});
