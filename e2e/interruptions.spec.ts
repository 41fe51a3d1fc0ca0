import type { Page } from '@playwright/test';
import { makeDefect } from '../server/defects/make-defects.ts';
import { Clock } from '../server/clock.ts';
import { makeStockTake } from '../server/stock-takes/stock-takes.ts';
import { makeWorkOrder } from '../server/work-orders/work-orders.ts';
import { expect, test } from './fixtures.ts';
import { holdBlackPhoto, markPhoto } from './marked-photo.ts';

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const heading = (page: Page, name: string) => page.getByRole('heading', { name, exact: true });
const tapNotification = (page: Page, type: string, targetId: number) =>
  page.evaluate((payload) => window.phone.push(payload), { type, targetId });
const back = (page: Page) => page.evaluate(() => window.phone.back());

test.use({ system: 'android' });

test('a notification interrupts the writing of an instruction, and its photo, but takes nothing away', async ({
  page,
  signIn,
}) => {
  await signIn('manager');
  await page.goto('/admin/instruction/add');
  const title = page.getByLabel('English Title');
  await title.fill('Check the pump room');
  await holdBlackPhoto(page);
  await button(page, 'Upload').click();
  await button(page, 'Take Photo').click();
  const editor = page.getByRole('dialog', { name: 'Photo editor' });
  await expect(button(page, 'Rotate')).toBeEnabled();
  await tapNotification(page, 'NEW_MEMO', 2);
  await expect(heading(page, 'Circular & Memo Details')).toBeVisible();
  await expect(editor).toBeHidden();
  await back(page);
  await editor.getByRole('button', { name: 'Upload' }).click();
  await expect(button(page, 'View 1 Files')).toBeVisible();
  await expect(title).toHaveValue('Check the pump room');
});

test('a notification interrupts the approval of a report, which goes on with note and photo', async ({
  page,
  control,
  signIn,
}) => {
  await control.replace('defects', [makeDefect({ id: 1, reportTime: '2027-01-04T01:00:00.000Z' })]);
  await signIn('supervisor');
  await page.goto('/admin/defectReport/features/report-detail?id=1');
  const approval = page.getByRole('dialog', { name: 'Approve Defect' });
  await button(page, 'Approve').click();
  await approval.getByRole('button', { name: 'Yes' }).click();
  await approval.getByRole('textbox').fill('Before the weekend');
  await control.holdNext({ method: 'PUT', path: '*' });
  await holdBlackPhoto(page);
  await approval.getByRole('button', { name: 'Upload' }).click();
  await button(page, 'Take a Photo').click();
  await markPhoto(page);
  await tapNotification(page, 'NEW_MEMO', 2);
  await expect(heading(page, 'Circular & Memo Details')).toBeVisible();
  await control.release();
  await back(page);
  await button(page, 'Approve').click();
  await expect(approval.getByRole('textbox')).toHaveValue('Before the weekend');
  await expect(approval.locator('app-image-upload img')).toBeVisible();
  // Whoever closes it has given it up.
  await approval.getByRole('button', { name: 'Close' }).click();
  await expect(approval).toBeHidden();
  await button(page, 'Approve').click();
  await approval.getByRole('button', { name: 'Yes' }).click();
  await expect(approval.getByRole('textbox')).toHaveValue('');
  await expect(approval.getByRole('button', { name: 'Upload' })).toBeVisible();
  await expect(approval.locator('app-image-upload img')).toHaveCount(0);
});

/** What stands in place of its page, and where something is written about it. */
for (const [record, address, type, number, opener] of [
  ['order', 'workOrderTabs/workorder/home', 'PENDING_WORK_ORDER', 'CM 270000', 'Add Remark'],
  ['report', 'defectReport/features/report-detail', 'DEFECT_UPDATE', 'Defect HVC27000', 'Add Note'],
])
  test(`a notification of the same ${record}, or of another, leaves what was being written about it`, async ({
    page,
    control,
    signIn,
  }) => {
    const reportTime = '2027-01-04T01:00:00.000Z';
    await control.replace(
      'workOrders',
      [1, 2].map((workOrderId) => makeWorkOrder({ workOrderId, reportTime })),
    );
    await control.replace(
      'defects',
      [1, 2].map((id) => makeDefect({ id, reportTime, status: 'I' })),
    );
    await signIn('supervisor');
    await page.goto(`/admin/${address}?id=1`);
    const text = page.getByRole('dialog').getByRole('textbox');
    await button(page, opener).first().click();
    await text.fill('Half of it');

    await tapNotification(page, type, 1);
    await expect(text).toBeHidden();
    await button(page, opener).first().click();
    await expect(text).toHaveValue('Half of it');

    await tapNotification(page, type, 2);
    await expect(heading(page, `${number}2`)).toBeVisible();
    await button(page, opener).first().click();
    await expect(text).toHaveValue('');
    await page.getByRole('dialog').getByRole('button', { name: 'Close' }).click();
    await expect(text).toBeHidden();
    await back(page);
    await expect(heading(page, `${number}1`)).toBeVisible();
    await button(page, opener).first().click();
    await expect(text).toHaveValue('Half of it');
  });

test('a notification interrupts the tenant who accepts the work, and who goes on afterwards', async ({
  page,
  control,
  signIn,
}) => {
  const time = '2027-01-04T01:00:00.000Z';
  const times = { reportTime: time, arrivalTime: time, actualStartTime: time };
  await control.replace('workOrders', [
    makeWorkOrder({ workOrderId: 1, ovkstatus: 'IN_PROGRESS', tenantName: 'Harbour Trading Ltd.', ...times }),
  ]);
  await signIn('supervisor');
  await page.goto('/admin/workOrderTabs/workorder/home?id=1');
  const accept = page.getByRole('checkbox', { name: 'I/We accept' });
  await button(page, 'Complete').click();
  await accept.check();
  await tapNotification(page, 'NEW_MEMO', 2);
  await expect(heading(page, 'Circular & Memo Details')).toBeVisible();
  const turns = () => page.evaluate(() => window.phone.calls('ScreenOrientation.lock'));
  await expect.poll(async () => (await turns()).at(-1)?.options).toEqual({ orientation: 'portrait' });
  await back(page);
  await button(page, 'Complete').click();
  await expect(accept).toBeChecked();
});

test('a notification interrupts a count, which goes on with number and reason', async ({
  page,
  control,
  signIn,
}) => {
  await control.replace('stockTakes', [makeStockTake(new Clock(), { stockTakeID: 1, size: 8 })]);
  await signIn('technician');
  await page.goto('/admin/stockTake');
  await page.getByRole('listitem').getByRole('button').click();
  await button(page, 'Download to Take Stock').last().click();
  await button(page, 'View Stock Take').click();
  await page.getByRole('button').filter({ hasText: 'A001' }).click();
  const line = page.getByRole('button', { name: /^Count / }).first();
  const number = page.getByRole('spinbutton');
  const reason = page.getByLabel('Reason (optional)');
  await line.click();
  await number.fill('77');
  await number.blur();
  await reason.fill('Behind the shelf');
  await tapNotification(page, 'NEW_MEMO', 2);
  await expect(heading(page, 'Circular & Memo Details')).toBeVisible();
  await back(page);
  await line.click();
  await expect(number).toHaveValue('77');
  await expect(reason).toHaveValue('Behind the shelf');
});

test('a notification interrupts what is chosen for others, and what is read', async ({ page, signIn }) => {
  await signIn('supervisor');
  await page.goto('/admin/settings/notificationSettings/workOrder');
  await page.getByText('Trades Notification').click();
  const box = page.getByLabel('Plumbing');
  const before = await box.isChecked();
  await box.click();
  await expect(box).toBeChecked({ checked: !before });
  await tapNotification(page, 'NEW_MEMO', 2);
  await expect(heading(page, 'Circular & Memo Details')).toBeVisible();
  const read = await page.locator('app-document-detail').innerText();

  await tapNotification(page, 'NEW_MEMO', 1);
  await expect(page.locator('app-document-detail')).not.toHaveText(read, { useInnerText: true });
  await back(page);
  await expect(page.locator('app-document-detail')).toHaveText(read, { useInnerText: true });
  await back(page);
  await expect(box).toBeChecked({ checked: !before });
});

/** What covers the screen, how it is opened, and what shows that it is open. */
for (const [cover, address, opener, sign] of [
  ['the side menu', '/admin/communication', 'Menu', 'Logout'],
  ['the scanner', '/admin/communication', 'QUICK SCAN', 'Focus on the barcode'],
  ["the choice of a photo's source", '/admin/instruction/add', 'Upload', 'Take Photo'],
])
  test(`${cover} makes way for a notification, and doesn't come back`, async ({ page, signIn }) => {
    await signIn('manager');
    await page.goto(address);
    await button(page, opener).click();
    await expect(page.getByText(sign)).toBeVisible();
    await tapNotification(page, 'NEW_MEMO', 2);
    await expect(heading(page, 'Circular & Memo Details')).toBeVisible();
    await expect(page.getByText(sign)).toBeHidden();
    // Nothing lies on top of it, seen or unseen.
    await button(page, 'Back').click();
    await button(page, opener).click();
    await expect(page.getByText(sign)).toBeVisible();
  });

test('a photo makes way for the notification of another report, and is there again with its own', async ({
  page,
  control,
  signIn,
}) => {
  const attachment = {
    id: 1,
    displayName: '1.jpeg',
    s3Id: 'demo-1-photo',
    s3ThumbnailId: 'demo-2-thumbnail',
  };
  const report = {
    reportTime: '2027-01-04T01:00:00.000Z',
    defectAttachments: [{ displaySeq: 0, attachment }],
  };
  await control.replace(
    'defects',
    [1, 2].map((id) => makeDefect({ ...report, id })),
  );
  await signIn('supervisor');
  await page.goto('/admin/defectReport/features/report-detail?id=1');
  const photo = page.getByRole('dialog').getByRole('img', { name: 'image' });
  const thumbnail = page.locator('app-defect-photo img').filter({ visible: true });
  await expect(thumbnail).toBeVisible();
  await control.holdNext({ path: 'defect/file' });
  await button(page, 'Photo 1').click();
  await expect(page.getByRole('dialog')).toBeVisible();

  await tapNotification(page, 'DEFECT_UPDATE', 2);
  await expect(heading(page, 'Defect HVC270002')).toBeVisible();
  await expect(page.getByRole('dialog')).toBeHidden();
  // It waits for no photo that nobody sees.
  await expect(thumbnail).toBeVisible();
  await back(page);
  await expect(photo).toBeVisible();
  await back(page);
  await expect(photo).toBeHidden();
  await expect(heading(page, 'Defect HVC270001')).toBeVisible();
});
