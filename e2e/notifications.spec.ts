/*
 * Follows notifications from the server's records to the screens they open, and checks how their
 * list loads, pages and is marked as read. The tests replace the records through control before
 * signing in, with dates reckoned from the present moment. Rows are then found by a part of their
 * text, opened, and left again with the phone's back button. Failures are caused either on the
 * server, for the next request, or in the browser by aborting requests for one page.
 */
import type { Page } from '@playwright/test';
import { makeDefect } from '../server/defects/make-defects.ts';
import { makeDocument } from '../server/documents/documents.ts';
import { makeNotification } from '../server/notifications/notifications.ts';
import { expect, test } from './fixtures.ts';

/**
 * Negative numbers lie in the past: from(-3) is three days ago, which the screen later shows as
 * "3d ago".
 */
const from = (days: number) => new Date(Date.now() + days * 86_400_000).toISOString();
/**
 * A list that is in the page but hidden isn't searched. Texts like "no. 1." need their last dot,
 * as "no. 1" would also match "no. 10." to "no. 19.".
 */
const row = (page: Page, title: string) =>
  page.locator('app-notification-list:visible').getByRole('button', { name: title });

test.use({ system: 'android' });

test('each type of notification opens its screen, and has been read then', async ({
  page,
  control,
  signIn,
}) => {
  const published = { publishDateTime: from(-1), expiryDateTime: from(9) };
  await control.replace('documents', [
    makeDocument({ id: 1, engDesc: 'About the typhoon', ...published }),
    makeDocument({ id: 2, documentType: 'instruction', engDesc: 'About the drains', ...published }),
  ]);
  await control.replace('defects', [
    makeDefect({
      id: 3,
      urgent: true,
      defectType: 'DEFECT_TYPE_SAFETY.WE',
      defectDesc: 'Loose panel',
      reportTime: from(-3),
    }),
  ]);
  const orders = await control.records('workOrders');
  const order = orders.find(({ ovkstatus, siteCode }) => ovkstatus === 'UNASSIGNED' && siteCode === 'HVC')!;
  // Whoever has entered a passcode may open e-documents for a while.
  await control.replace('eDocumentPasscodes', [{ userId: 1001, session: '', openUntil: from(1) }]);
  // The letter has to belong to the user whose passcode is entered above.
  const letter = (await control.records('eDocuments')).find(({ userId }) => userId === 1001)!;
  // The defect above is urgent and three days old, so it is past these two days.
  const queryParam = { siteCode: 'HVC', unit: 'DAY', value: 2, isUrgentDefect: true };
  // Title and shown aren't sent to the server: they are what the app has to make of type and
  // target. No document has the id 99, which stands for one that is gone.
  const cases = [
    { type: 'NEW_CIRCULAR', targetId: 1, title: 'New Circular', shown: 'About the typhoon' },
    { type: 'NEW_INSTRUCTION', targetId: 2, title: 'New Instruction', shown: 'About the drains' },
    { type: 'NEW_MEMO', targetId: 99, title: 'New Memo', shown: 'Content Not Available' },
    {
      type: 'NEW_UNASSIGNED_WORK_ORDER',
      targetId: order.workOrderId,
      title: 'New Unassigned Work Order',
      shown: order.description,
    },
    { type: 'WORK_ORDER_IN_PROGRESS', targetId: 1, title: 'Work Order In Progress', shown: 'Me' },
    { type: 'NEW_DEFECT', targetId: 3, title: 'New Near-miss Report', shown: 'Loose panel' },
    { type: 'NEW_E_LETTER', targetId: letter.id, title: 'New eLetter', shown: `${letter.description}.pdf` },
    { type: 'DEFECT_OUTSTANDING', targetId: 3, queryParam, title: 'Outstanding', shown: 'Reported 3d ago' },
  ];
  const records = cases.map(({ type, targetId, queryParam }, index) =>
    makeNotification({ id: index + 1, type, targetId, queryParam, createdDate: from(0) }),
  );
  await control.replace('notifications', records);
  await signIn('technician');
  await page.goto('/admin/communication');
  await page.getByRole('button', { name: 'Notifications', exact: true }).click();

  for (const { title, shown } of cases) {
    await expect(row(page, title).locator('.dot')).toBeVisible();
    await row(page, title).click();
    // Other screens may hold the same text while hidden, so the first visible match counts.
    await expect(page.getByText(shown, { exact: true }).locator('visible=true').first()).toBeVisible();
    await page.evaluate(() => window.phone.back());
    await expect(row(page, title)).toBeVisible();
    await expect(row(page, title).locator('.dot')).toHaveCount(0);
  }
  // Opening the rows one by one has left nothing unread.
  await expect(page.getByRole('button', { name: 'Mark all read' })).toBeDisabled();
});

test('a list that failed can be had again, grows page by page, and is marked as read at once', async ({
  page,
  control,
  signIn,
}) => {
  const records = Array.from({ length: 25 }, (_, index) =>
    makeNotification({ id: index + 1, descEn: `Notice no. ${index + 1}.`, createdDate: from(-index) }),
  );
  await control.replace('notifications', records);
  await control.failNext({ path: 'notification/paging/all' });
  await signIn('technician');
  await page.goto('/admin/notifications');
  await page.getByRole('button', { name: 'Retry' }).click();
  // Scrolling to a row near the end makes the list load more. The count of one shows that no page
  // was added twice.
  for (const { descEn } of records) {
    await row(page, descEn).scrollIntoViewIfNeeded();
    await expect(row(page, descEn)).toHaveCount(1);
  }
  // The failed request and three that brought notices, as 25 of them need in pages of ten: 10, 10
  // and 5.
  expect(await control.requests({ path: 'notification/paging/all' })).toHaveLength(4);

  // This row is far down, so the list has to come back at the place where it was left.
  await row(page, 'no. 24.').click();
  await expect(page.locator('app-notification-list')).toBeHidden();
  await page.evaluate(() => window.phone.back());
  await expect(row(page, 'no. 24.')).toBeInViewport();

  await page.getByRole('button', { name: 'Mark all read' }).click();
  await expect(page.getByRole('button', { name: 'Mark all read' })).toBeDisabled();
  // Rows have to be there first, since an empty list has no dots either.
  await expect(row(page, 'no. 1.')).toBeVisible();
  await expect(page.locator('app-notification-list .dot')).toHaveCount(0);
});

test('notifications whose next page has failed can all be reached, also when new ones come on top', async ({
  page,
  control,
  signIn,
}) => {
  // Counts down from first to last, and higher numbers are newer: 25 was created 75 days ago, 1
  // was created 99 days ago.
  const notices = (first: number, last: number) =>
    Array.from({ length: first - last + 1 }, (_, index) =>
      makeNotification({
        id: first - index,
        descEn: `Notice no. ${first - index}.`,
        createdDate: from(first - index - 100),
      }),
    );
  const old = notices(25, 1);
  await control.replace('notifications', old);
  const nextPages = '**/notification/paging/all?page=1*';
  await page.route(nextPages, (request) => request.abort());
  await signIn('technician');
  await page.goto('/admin/notifications');
  await row(page, 'no. 16.').scrollIntoViewIfNeeded();
  await page.getByText('More could not be loaded').scrollIntoViewIfNeeded();

  await page.unroute(nextPages);
  // Twelve new notices push the old ones down. Places 11 to 20 now hold numbers 27 to 18, of which
  // 25 to 18 are on the screen already, so simply adding that page would show them twice.
  await control.replace('notifications', [...notices(37, 26), ...old]);
  await page.getByRole('button', { name: 'Retry' }).click();
  for (const { descEn } of old) {
    await row(page, descEn).scrollIntoViewIfNeeded();
    await expect(row(page, descEn)).toHaveCount(1);
  }
});
