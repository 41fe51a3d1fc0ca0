import type { Page } from '@playwright/test';
import { makeDocument } from '../server/documents/documents.ts';
import { touchTag } from './checkpoints.ts';
import { expect, openMenu, test } from './fixtures.ts';
import { holdBlackPhoto, markPhoto, yellowOf } from './marked-photo.ts';

const day = 86_400_000;
const from = (days: number) => new Date(Date.now() + days * day).toISOString();
const circular = (id: number, fields = {}) =>
  makeDocument({
    id,
    engTitle: `Circular no. ${id}.${id % 3 ? '' : ' Its title takes two lines in the card of a list.'}`,
    publishDateTime: from(-id),
    expiryDateTime: from(60),
    requireAck: true,
    ackDeadline: from(10 + id),
    ...fields,
  });

const cards = (page: Page) => page.locator('app-document-card:visible');
const card = (page: Page, title: string) => cards(page).filter({ hasText: title });
/** Cards that cover the one before, or stand away from it. */
const misplaced = (page: Page) =>
  cards(page).evaluateAll((cards) => {
    const boxes = cards.map((card) => card.getBoundingClientRect()).sort((one, other) => one.top - other.top);
    return boxes.slice(1).filter(({ top }, index) => Math.round(top - boxes[index].bottom) !== 0).length;
  });
const message = (page: Page) => page.locator('.tqui-snackbar__message');

test.use({ system: 'android' });

test('each document to do shows once while some are acknowledged and another is published', async ({
  page,
  control,
  signIn,
}) => {
  const documents = Array.from({ length: 34 }, (_, index) => circular(index + 1));
  await control.replace('documents', documents);
  await signIn('technician');
  await page.goto('/admin/circularMemo?tabIndex=1');
  await expect(page.getByRole('tab', { name: 'To-Do 34' })).toBeVisible();

  for (const id of [2, 5]) {
    // The cards of the other tab may still be there.
    await expect(card(page, `no. ${id}.`)).toHaveCount(1);
    await card(page, `no. ${id}.`).click();
    await page.getByRole('button', { name: 'Acknowledge', exact: true }).click();
    await page.getByRole('button', { name: 'Confirm' }).click();
    await expect(message(page)).toHaveText('Circular acknowledged.');
    await expect(page.getByRole('button', { name: 'Acknowledged' })).toBeDisabled();
    await page.getByRole('button', { name: 'Back' }).click();
    await expect(card(page, `no. ${id}.`)).toHaveCount(0);
    await expect.poll(() => misplaced(page)).toBe(0);
  }
  await expect(page.getByRole('tab', { name: 'To-Do 32' })).toBeVisible();
  const stored = await control.records('documents');
  await control.replace('documents', [...stored, circular(99, { ackDeadline: from(1) })]);

  const open = documents.map(({ id }) => id).filter((id) => id !== 2 && id !== 5);
  for (const id of open) {
    await card(page, `no. ${id}.`).scrollIntoViewIfNeeded();
    await expect(card(page, `no. ${id}.`)).toHaveCount(1);
  }
  // Tapped while the list comes to rest, it is still there afterwards.
  await card(page, 'no. 27.').click();
  await page.getByRole('button', { name: 'Back' }).dblclick();
  await expect(card(page, 'no. 27.')).toBeInViewport();

  await page.getByRole('tab', { name: 'All' }).click();
  await expect(card(page, 'no. 2.')).not.toContainText('Acknowledge before');
  await expect(card(page, 'no. 1.')).toContainText('Acknowledge before');
});

test('a circular stays open behind a notification; a next page that fails is told and asked for again', async ({
  page,
  control,
  signIn,
}) => {
  await control.replace('documents', [
    circular(1, { ackDeadline: null }),
    ...Array.from({ length: 11 }, (_, index) => circular(index + 2)),
    circular(20, { documentType: 'instruction', engTitle: 'Clear the drains' }),
  ]);
  await signIn('technician');
  await control.failNext({ path: 'communication/document/user', times: 2 });
  await page.goto('/admin/circularMemo');
  await page.getByRole('button', { name: 'Retry' }).click();
  await expect(card(page, 'no. 1.')).toBeVisible();
  const nextPages = /document\/user\?.*page=1/;
  await page.route(nextPages, (request) => request.abort());
  const scrollOver = async (ids: number[]) => {
    for (const id of ids) await card(page, `no. ${id}.`).scrollIntoViewIfNeeded();
  };
  await scrollOver([7, 10]);
  await expect(page.getByText('More could not be loaded')).toBeVisible();
  await page.unroute(nextPages);
  await scrollOver([4, 7, 10, 12, 8, 5, 1]);

  await card(page, 'no. 1.').click();
  const title = page.getByRole('heading', { name: 'Circular no. 1.' });
  await expect(title).toBeVisible();
  await page.evaluate(() => window.phone.pushArrives({ type: 'NEW_INSTRUCTION', targetId: 20 }, 'New'));
  await expect
    .poll(() => page.evaluate(() => window.phone.calls('LocalNotifications.schedule')))
    .toHaveLength(1);
  await page.evaluate(() => window.phone.tapNotification());
  const instruction = page.getByRole('heading', { name: 'Clear the drains' });
  await expect(instruction).toBeVisible();
  await page.evaluate(() => window.phone.back());
  await expect(instruction).toBeHidden();
  await expect(title).toBeVisible();

  // The server has the acknowledgement, but its answer gets lost.
  await control.failNext({ method: 'PUT', path: 'ack', status: 0, handled: true });
  await page.getByRole('button', { name: 'Acknowledge', exact: true }).click();
  await page.getByRole('button', { name: 'Confirm' }).click();
  await page.getByRole('button', { name: 'Got It' }).click();
  await expect(page.getByRole('button', { name: 'Acknowledged' })).toBeDisabled();
  await page.evaluate(() => window.phone.back());
  await expect(page.getByRole('tab', { name: 'To-Do 11' })).toBeVisible();
});

test('only the way back leads to a circular that a notification has interrupted', async ({
  page,
  control,
  signIn,
}) => {
  await control.replace('documents', [circular(1), circular(2)]);
  await signIn('supervisor');
  await page.goto('/admin/circularMemo');
  await card(page, 'no. 1.').click();
  const title = page.getByRole('heading', { name: 'Circular no. 1.' });
  const orders = page.getByText('Draft', { exact: true });
  const interrupt = async () => {
    await expect(title).toBeVisible();
    await page.evaluate(() => window.phone.push({ type: 'UNASSIGNED_WORK_ORDER' }));
    await expect(orders).toBeVisible();
    await expect(title).toBeHidden();
  };
  await interrupt();
  await page.evaluate(() => window.phone.back());
  await interrupt();
  await openMenu(page);
  await page.getByRole('link', { name: 'Home' }).click();
  await page.getByText('REQ. ACK.').first().click();
  await expect(page.getByRole('tab', { name: 'To-Do 2' })).toHaveAttribute('aria-selected', 'true');
  await expect(cards(page)).toHaveCount(2);
});

test('a PDF is as it was left when a tag has led to the patrols, and Back to it', async ({
  page,
  control,
  signIn,
}) => {
  await signIn('officer');
  await page.goto('/admin/circularMemo?id=1');
  await page.getByRole('button', { name: 'Open Arrangements.pdf' }).click();
  const pdf = page.getByRole('document', { name: 'Arrangements.pdf' });
  const place = () => pdf.evaluate(({ scrollLeft, scrollTop }) => [scrollLeft, scrollTop]);
  await page.getByRole('button', { name: 'Zoom in' }).click();
  await page.getByRole('button', { name: 'Zoom in' }).click();
  await pdf.evaluate((element) => element.scrollTo(90, 30));
  await expect.poll(place).toEqual([90, 30]);

  await touchTag(page, control, 'T1 2/F Back staircase');
  const runs = page.getByRole('dialog', { name: 'T1 2/F Back staircase' });
  await expect(runs).toBeVisible();
  await expect(pdf).toBeHidden();
  await page.evaluate(() => window.phone.back());
  await expect(runs).toBeHidden();
  await page.evaluate(() => window.phone.back());
  await expect(pdf).toBeVisible();
  await expect.poll(place).toEqual([90, 30]);
});

test('a recall ends with the list, also when a notification had named the instruction that was read', async ({
  page,
  control,
  signIn,
}) => {
  const instructions = [1, 2].map((id) => circular(id, { documentType: 'instruction' }));
  await control.replace('documents', instructions);
  await signIn('manager');
  await page.goto('/admin/instruction');
  await card(page, 'no. 1.').click();
  await expect(page.getByRole('heading', { name: 'Circular no. 1.' })).toBeVisible();
  await page.evaluate(() => window.phone.push({ type: 'NEW_INSTRUCTION', targetId: 1 }));
  await expect(page).toHaveURL(/isNotificationEnter/);
  await page.getByRole('button', { name: 'Recall' }).click();
  await page.getByRole('button', { name: 'Confirm' }).click();
  await expect(message(page)).toHaveText('Recalled Instruction');
  await expect(cards(page)).toHaveCount(1);
  await expect(card(page, 'no. 2.')).toBeVisible();
});

test('an acknowledgement that was given elsewhere, or comes too late, ends with the document as it now is', async ({
  page,
  control,
  signIn,
}) => {
  await control.replace('documents', [circular(1), circular(2)]);
  await signIn('technician');
  await page.goto('/admin/circularMemo');
  const acknowledge = async (title: string, meanwhile: Partial<ReturnType<typeof circular>>) => {
    await card(page, title).click();
    const button = page.getByRole('button', { name: 'Acknowledge', exact: true });
    await expect(button).toBeEnabled();
    const documents = await control.records('documents');
    await control.replace(
      'documents',
      documents.map((document) =>
        document.engTitle.startsWith(title) ? { ...document, ...meanwhile } : document,
      ),
    );
    await button.click();
    await page.getByRole('button', { name: 'Confirm' }).click();
  };

  await acknowledge('Circular no. 1.', { acknowledged: { 1001: from(0) } });
  await expect(message(page)).toHaveText('Circular acknowledged.');
  await expect(page.getByRole('button', { name: 'Acknowledged' })).toBeDisabled();
  await page.goBack();

  await acknowledge('Circular no. 2.', { ackDeadline: from(-1) });
  await expect(message(page)).toHaveText('Acknowledgement expired');
  await expect(page.getByText('Ack. expired')).toBeVisible();
});

test('an instruction with a marked photo reaches a technician, who acknowledges it; then it is recalled', async ({
  page,
  control,
  signIn,
}) => {
  const now = Date.parse('2027-01-04T09:00:00+08:00');
  await control.reset(now);
  await page.clock.setFixedTime(now);
  await control.replace('documents', []);
  await signIn('manager');
  await page.goto('/admin/instruction');
  await control.failNext({ path: 'rbac/accessControl' });
  await page.getByRole('link', { name: 'Add Instruction' }).click();
  await page.getByLabel('Chinese Title').fill('檢查水泵房');
  await page.getByLabel('Chinese Description').fill('每兩小時巡查一次');
  await holdBlackPhoto(page);
  await page.getByRole('button', { name: 'Upload' }).click();
  await page.getByRole('button', { name: 'Take Photo' }).click();
  await markPhoto(page);
  await expect(page.getByRole('button', { name: 'View 1 Files' })).toBeVisible();
  await page.getByRole('button', { name: 'Safety' }).click();
  await page.getByText('Required Acknowledgement').click();
  await page.getByText('Ack. Deadline').click();
  await page.getByRole('dialog').getByText('6', { exact: true }).click();
  await page.getByRole('button', { name: 'Done' }).click();
  // The categories are asked for again, and come into the open list.
  await page.getByText('Select Category').click();
  await expect(page.getByText('Bright Shore Plaza Shanghai')).toBeInViewport();
  await page.getByText('Harbour View Centre').click();
  await page.getByText('Buildings').click();
  await page.getByRole('button', { name: 'Select All' }).click();
  await page.getByRole('button', { name: 'Apply' }).click();
  await page.getByRole('button', { name: 'Publish Now' }).click();
  await expect(page.getByText('Please select priority')).toBeInViewport();
  await page.getByRole('button', { name: 'High' }).click();
  // It is out, but the answer gets lost: trying again publishes no second one.
  await control.failNext({ method: 'POST', path: 'communication/document', status: 0, handled: true });
  await page.getByRole('button', { name: 'Publish Now' }).click();
  await page.getByRole('button', { name: 'Got It' }).click();
  await page.getByRole('button', { name: 'Publish Now' }).click();
  await expect(message(page)).toHaveText('Instruction published');
  await expect(page.getByRole('heading', { name: '檢查水泵房' })).toBeVisible();
  await page.evaluate(() => window.phone.back());
  await expect(cards(page)).toHaveCount(1);

  await signIn('technician');
  await page.evaluate(() => localStorage.setItem('cLan', 'tc'));
  await page.goto('/admin/instruction');
  await card(page, '檢查水泵房').click();
  await page.getByText('.jpeg').click();
  expect(await yellowOf(page, 'tqui-attachment-preview-modal img')).toBeGreaterThan(200);
  await page.evaluate(() => window.phone.back());
  await page.getByRole('button', { name: '確認' }).click();
  await page.getByRole('dialog').getByRole('button', { name: '確認' }).click();
  await expect(page.getByRole('button', { name: '已確認' })).toBeDisabled();
  await page.evaluate(() => window.phone.back());

  const [instruction] = await control.records('documents');
  expect(Object.keys(instruction.acknowledged)).toHaveLength(1);
  await control.replace('documents', [{ ...instruction, recalled: true }]);
  await card(page, '檢查水泵房').click();
  await expect(page.getByText('內容無法顯示')).toBeVisible();
  await page.evaluate(() => window.phone.back());
  await expect(page.getByRole('heading', { name: '指示' })).toBeVisible();

  await control.replace('documents', [instruction]);
  await signIn('manager');
  await page.evaluate(() => localStorage.setItem('cLan', 'en'));
  await page.goto('/admin/instruction');
  await card(page, '檢查水泵房').click();
  await page.getByRole('button', { name: 'Recall' }).click();
  await page.getByRole('button', { name: 'Confirm' }).click();
  await expect(message(page)).toHaveText('Recalled Instruction');
  await expect(page.getByText('No circular / memo').first()).toBeVisible();
  expect(await control.records('documents')).toMatchObject([{ recalled: true }]);
});

test('what "Publish Now" says of files goes as soon as they have arrived', async ({
  page,
  control,
  signIn,
}) => {
  const upload = { method: 'PUT', path: '*' };
  const awaited = page.getByText('Please save after file uploading');
  const failed = page.getByText('1 files failed');
  const goingUp = page.getByRole('status').filter({ hasText: 'Uploading' });
  await signIn('manager');
  await page.goto('/admin/instruction/add');
  await holdBlackPhoto(page);
  await control.holdNext({ ...upload, status: 500 });
  await page.getByRole('button', { name: 'Upload' }).click();
  await page.getByRole('button', { name: 'Take Photo' }).click();
  await markPhoto(page);
  await expect(goingUp).toBeVisible();
  await page.getByRole('button', { name: 'Publish Now' }).click();
  await expect(awaited).toBeVisible();
  await expect.poll(() => control.requests(upload)).toHaveLength(1);
  await control.release();
  await expect(awaited).toBeHidden();
  await expect(goingUp).toBeHidden();
  await expect(failed).toBeVisible();

  await page.getByRole('button', { name: 'View 1 Files' }).click();
  await page.getByRole('button', { name: 'Retry' }).click();
  await expect(page.getByRole('dialog').getByRole('img').first()).toBeVisible();
  await page.evaluate(() => window.phone.back());
  await expect(page.getByRole('dialog')).toBeHidden();
  await expect(failed).toBeHidden();
});

test('the categories of a new instruction open at once; when they can’t be had, the user learns it', async ({
  page,
  control,
  signIn,
}) => {
  const groups = { path: 'rbac/accessControl' };
  const category = page.getByText('Select Category');
  const bars = page.getByRole('dialog').locator('.skeleton');
  await signIn('manager');
  await control.holdNext({ ...groups, status: 0 });
  await page.goto('/admin/instruction/add');
  await category.click();
  await expect(bars).toBeVisible();
  await control.release();
  await expect(page.getByRole('dialog', { name: 'No Network Connection' })).toBeVisible();
  await expect(bars).toHaveCount(0);
  await page.getByRole('button', { name: 'Got It' }).click();
  await control.holdNext(groups);
  await category.click();
  await expect(bars).toBeVisible();
  await control.release();
  await page.getByText('Harbour View Centre').click();
  await expect(page.getByText('Buildings')).toBeVisible();
});

test('an instruction goes out when its form is left; one that could not is still in its form, also after a notification', async ({
  page,
  control,
  signIn,
}) => {
  await control.replace('documents', [circular(1)]);
  await signIn('manager');
  await page.goto('/admin/instruction');
  await page.getByRole('link', { name: 'Add Instruction' }).click();
  const title = page.getByLabel('English Title');
  await title.fill('Check the pump room');
  await page.evaluate(() => window.phone.push({ type: 'NEW_CIRCULAR', targetId: 1 }));
  await expect(page.getByRole('heading', { name: 'Circular no. 1.' })).toBeVisible();
  await page.evaluate(() => window.phone.back());
  await expect(title).toHaveValue('Check the pump room');

  await page.getByLabel('English Description').fill('Every two hours');
  await page.getByRole('button', { name: 'High' }).click();
  await page.getByRole('button', { name: 'Safety' }).click();
  await page.getByText('Select Category').click();
  await page.getByText('Harbour View Centre').click();
  await page.getByText('Buildings').click();
  await page.getByRole('button', { name: 'Select All' }).click();
  await page.getByRole('button', { name: 'Apply' }).click();

  const leaveWhileSending = async () => {
    await page.getByRole('button', { name: 'Publish Now' }).click();
    await expect(page.getByRole('button', { name: 'Publishing…' })).toBeVisible();
    await page.getByRole('button', { name: 'Close' }).click();
    await expect(page.getByRole('link', { name: 'Add Instruction' })).toBeVisible();
    await expect(page.getByRole('dialog')).toHaveCount(0);
    // The form may still be sliding out.
    await expect(title).toHaveCount(0);
  };
  const publishing = { method: 'POST', path: 'communication/document' };
  await control.holdNext({ ...publishing, status: 500 });
  await leaveWhileSending();
  await expect.poll(() => control.requests(publishing)).toHaveLength(1);
  await control.release();
  await expect(page.getByText('Your instruction could not be published.')).toBeVisible();
  await page.getByRole('button', { name: 'Open' }).click();
  await expect(title).toHaveValue('Check the pump room');

  await control.holdNext(publishing);
  await leaveWhileSending();
  await control.release();
  await expect(message(page)).toHaveText('Instruction published');
  await expect(card(page, 'Check the pump room')).toBeVisible();
});
