/*
 * Works through a technician's orders on an emulated Android phone: arrival, start, photos,
 * remarks and the signed completion, largely while the phone has no signal. Before a test the
 * server and the page are set to the same morning and given one order, number 7, which some tests
 * replace. Steps go through the screen, `window.phone` plays the device with its network, camera,
 * keyboard, notifications and back button, and `control` holds or fails requests and shows what
 * reached the server. The page's clock is moved in jumps, so the times that are sent can be
 * compared with the minute of the tap.
 */
import type { Locator, Page } from '@playwright/test';
import { makeWorkOrder } from '../server/work-orders/work-orders.ts';
import { expect, passTimeUntil, test } from './fixtures.ts';

const morning = Date.parse('2027-01-04T10:00:00+08:00');
const order = makeWorkOrder({
  workOrderId: 7,
  reportTime: '2027-01-04T01:00:00.000Z',
  ovkstatus: 'PENDING',
  followUpBy: 'HVC-201001',
  followUpByName: 'Chan Ka Ming',
  tenantName: 'Harbour Trading Ltd.',
  contactName: 'Ms Wong',
});

test.use({ system: 'android' });

test.beforeEach(async ({ page, control, signIn }) => {
  // Server and page get the same moment, and the page's clock is installed before sign-in, so that
  // the app's timers and times run on it from the start.
  await control.reset(morning);
  await control.replace('workOrders', [order]);
  await page.clock.install({ time: morning });
  await signIn('technician');
});

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const step = (page: Page, name: string) => page.getByRole('button', { name });
const openOrder = async (page: Page) => {
  // A full page load, which the tests also use as a restart of the app.
  await page.goto('/admin/workOrderTabs/workorder/home?id=7');
  await expect(page.getByRole('heading', { name: 'Order Details', exact: true })).toBeVisible();
};

async function sign(page: Page) {
  const pad = page.locator('tqui-signature-pad canvas');
  await expect(pad).toBeInViewport();
  // boundingBox counts from the edge of the viewport, as the mouse does, so the pad has to be in
  // view first. The ten steps of the move give the pad points in between.
  const { x, y } = (await pad.boundingBox())!;
  await page.mouse.move(x + 30, y + 30);
  await page.mouse.down();
  await page.mouse.move(x + 200, y + 80, { steps: 10 });
  await page.mouse.up();
}

async function takePhoto(page: Page) {
  // The picture is handed to the phone before the camera is opened. The double clicks play an
  // impatient user: a photo taken in twice would make the last check find 2 files instead of 1.
  await page.evaluate(() => {
    const photo = document.createElement('canvas');
    photo.getContext('2d')!.fillRect(0, 0, 200, 100);
    window.phone.photo(photo.toDataURL('image/jpeg'));
  });
  await button(page, 'Add Photo').dblclick();
  await button(page, 'Take a Photo').click();
  await page.getByRole('dialog').getByRole('button', { name: 'Upload' }).dblclick();
  await expect(button(page, 'View 1 Files')).toBeVisible();
}

/** How many pixels of a picture on the page are dark. */
const inkOf = (page: Page, alt: string) =>
  page.getByAltText(alt).evaluate(async (element: HTMLImageElement) => {
    // Until the picture is decoded its natural size may still be 0, and the canvas would be empty.
    await element.decode();
    const canvas = document.createElement('canvas');
    canvas.width = element.naturalWidth;
    canvas.height = element.naturalHeight;
    const context = canvas.getContext('2d')!;
    context.drawImage(element, 0, 0);
    const { data } = context.getImageData(0, 0, canvas.width, canvas.height);
    // A pixel has four bytes, red, green, blue and alpha, and index % 4 === 3 picks the alpha. A
    // pixel therefore counts by being more than half opaque, whatever its colour: of two pixels
    // with alpha 255 and 0, one counts. Clear ground around a signature adds nothing, while a
    // JPEG, which has no transparency, counts in full.
    return data.filter((value, index) => index % 4 === 3 && value > 128).length;
  });

test('a day’s work without a signal reaches the office once, in order, with its own times', async ({
  page,
  control,
}) => {
  test.slow();
  await openOrder(page);
  await page.evaluate(() => window.phone.network(false));

  // '05:00' is five minutes. With the jumps of 10 and 15 minutes further down, the arrival falls
  // at 10:05, the start at 10:15 and the completion at 10:30, which is 02:05, 02:15 and 02:30 in
  // UTC.
  await page.clock.fastForward('05:00');
  await button(page, 'Arrive').click();
  await button(page, 'Confirm').dblclick();
  await page.clock.fastForward('10:00');
  await button(page, 'Actual Start').last().click();
  await button(page, 'Confirm').dblclick();

  await button(page, 'Add Remark').first().click();
  await page.getByRole('textbox', { name: 'Remark' }).fill('Ballast replaced');
  await button(page, 'Submit').dblclick();
  await expect(page.getByRole('tabpanel').getByText('Ballast replaced')).toBeVisible();

  await takePhoto(page);

  await page.clock.fastForward('15:00');
  const accept = page.getByRole('checkbox', { name: 'I/We accept' });
  await button(page, 'Complete').click();
  await expect(accept).toBeVisible();
  // The smallest phone, on its side; it is still so when the screen is closed and opened again
  await page.setViewportSize({ width: 568, height: 320 });
  await button(page, 'Close').click();
  await expect(accept).toHaveCount(0);
  await button(page, 'Complete').click();
  await accept.check();
  await button(page, 'Next').click();
  await button(page, '4 / 4').click();
  await step(page, 'Signature').click();
  await sign(page);
  await expect(button(page, 'Submit')).toBeInViewport({ ratio: 1 });
  // The phone is turned, and a second thought: the signature is still there afterwards
  await page.setViewportSize({ width: 390, height: 844 });
  await step(page, 'Acknowledgement').click();
  await step(page, 'Signature').click();
  await button(page, 'Submit').dblclick();
  await expect(button(page, 'Acceptance Details')).toBeVisible();
  const turns = () =>
    page.evaluate(() =>
      window.phone
        .calls('ScreenOrientation.lock')
        .map(({ options }) => (options as { orientation: string }).orientation),
    );
  // The completion screen is opened, closed, opened again and submitted: two turns to landscape,
  // each followed by one back to portrait. Changing the viewport in between adds no call.
  await expect.poll(turns).toEqual(['portrait', 'landscape', 'portrait', 'landscape', 'portrait']);

  // The app is started again, still without a signal
  await openOrder(page);
  const detail = page.locator('app-workorder-detail');
  await expect(detail.getByText('Completed', { exact: true })).toBeVisible();
  await expect(detail.getByText('10:30')).toBeVisible();
  await button(page, 'Acceptance Details').click();
  await expect(page.getByRole('dialog')).toContainText(/Ms Wong.*Excellent.*04-01-2027 10:30.*Chan Ka Ming/s);
  expect(await inkOf(page, 'signature image')).toBeGreaterThan(200);
  await button(page, 'Close').click();
  await button(page, 'View 1 Files').click();
  await expect(page.getByAltText('image')).toBeVisible();
  expect(await inkOf(page, 'image')).toBeGreaterThan(1000);
  await button(page, 'Close').click();

  const sent = async () =>
    (await control.requests({ method: 'POST', path: 'workorder/*' })).map(({ path, status, body }) => ({
      path: path.replace(/.*workorder\//, ''),
      status,
      body: body as Record<string, unknown>,
    }));
  // Set before the signal returns, so that the first request to leave the phone is the one that
  // fails, and the rest must wait behind it.
  await control.failNext({ path: 'workorder/7', method: 'POST' });
  await page.evaluate(() => window.phone.network(true));
  const unsynced = page.getByRole('button', { name: 'unsynced changes' });
  await passTimeUntil(page.clock, () => expect(unsynced).toHaveCount(0, { timeout: 500 }));

  const log = await sent();
  // Six requests: the arrival that failed, the same one again, the start, the remark, the photo
  // and the completion. The start doesn't overtake the failed arrival, and the double clicks have
  // left no duplicates.
  expect(log.map(({ path, status }) => `${path} ${status}`)).toEqual([
    '7 500',
    '7 200',
    '7 200',
    'remark 200',
    'uploadAttachment/7 200',
    '7/complete 200',
  ]);
  // The repeated arrival still carries the minute of the tap, not that of sending. Matching stops
  // at the minute because an installed clock keeps running between the jumps.
  expect(log[1].body).toMatchObject({
    arrivalTime: expect.stringContaining('2027-01-04T02:05'),
    createdBy: 'PMS',
  });
  expect(log[2].body).toMatchObject({ actualStartTime: expect.stringContaining('2027-01-04T02:15') });
  expect(JSON.parse(log[5].body['request'] as string)).toMatchObject({
    actualCompletionTime: expect.stringContaining('2027-01-04T02:30'),
    acceptedDate: expect.stringContaining('2027-01-04T02:30'),
    acceptedContactName: 'Ms Wong',
    satisfaction: 4,
  });

  await openOrder(page);
  await button(page, 'Acceptance Details').click();
  expect(await inkOf(page, 'signature image')).toBeGreaterThan(200);
});

test('who takes an order has it, however late it is known who they are', async ({ page, control }) => {
  await control.replace('workOrders', [
    { ...order, ovkstatus: 'UNASSIGNED', followUpBy: '', followUpByName: '' },
    { ...order, workOrderId: 8, workOrderNo: '2700008' },
  ]);
  const selfAssign = button(page, 'Self-Assign');
  const record = { path: 'workorder/staff/me' };
  // While this answer is held, the app lacks the user's staff record. Waiting until the request is
  // on its way makes sure that the five seconds pass during the hold and not before it.
  await control.holdNext(record);
  await page.goto('/admin/workOrderTabs/workorder/home?id=8');
  await expect.poll(() => control.requests(record)).toHaveLength(1);
  await page.clock.fastForward(5000);
  // Their own, though nobody can tell yet
  await expect(page.getByText('Chan Ka Ming')).toBeVisible();
  await expect(selfAssign).toHaveCount(0);

  await page.evaluate(() => window.phone.push({ type: 'NEW_ASSIGNED_WORK_ORDER', targetId: 7 }));
  await selfAssign.last().click();
  await button(page, 'Confirm').click();
  // The order is taken while the staff record is still outstanding. Until it comes, the button is
  // disabled against a second tap, and the request that is sent in the end has to name the right
  // person.
  await expect(page.getByText('Sending')).toBeVisible();
  await expect(selfAssign.last()).toBeDisabled();
  await control.release();
  await expect(button(page, 'Arrive')).toBeVisible();
  const [{ body }] = await control.requests({ path: 'selfAssigned' });
  expect(body).toMatchObject({ followUpBy: 'HVC-201001', ovkstatus: 'PENDING' });
});

test('an order that fails to load can be left, and loads with Retry', async ({ page, control }) => {
  // The two failures go to the direct opening and to the opening from the list; Retry makes the
  // third request, which gets through.
  await control.failNext({ path: 'workorder/7', times: 2 });
  await page.goto('/admin/workOrderTabs/workorder/home?id=7');
  await expect(button(page, 'Retry')).toBeVisible();
  await button(page, 'Back').click();
  await page.getByText('Harbour Trading Ltd.').click();
  await button(page, 'Retry').click();
  await expect(page.getByRole('heading', { name: 'Order Details', exact: true })).toBeVisible();

  await page.evaluate(() => window.phone.network(false));
  await page.getByRole('tab', { name: 'Log' }).click();
  await expect(page.getByRole('heading', { name: 'No Network Connection' })).toBeVisible();
  // Nobody taps here: the return of the network alone has to load the log.
  await page.evaluate(() => window.phone.network(true));
  await expect(page.getByText('No records for this work order')).toBeVisible();
});

test('on the smallest phone neither calendar nor keyboard hides what matters', async ({ page, control }) => {
  /** How far down an element reaches. */
  const endOf = async (element: Locator) => {
    const box = await element.boundingBox();
    // An element that isn't there reaches down to Infinity, so the comparison fails and is tried
    // again instead of passing by accident.
    return box ? box.y + box.height : Infinity;
  };
  const keyboard = (height: number) => page.evaluate((height) => window.phone.keyboard(height), height);
  await page.setViewportSize({ width: 320, height: 568 });
  await openOrder(page);
  await button(page, 'Arrive').click();
  await expect(page.getByRole('checkbox', { name: 'Actual Start Now' })).toBeInViewport({ ratio: 1 });
  await button(page, 'Close').click();
  await button(page, 'Add Remark').first().click();
  await keyboard(260);
  // The keyboard covers the lowest 260 pixels, which leaves 568 - 260 = 308 for the remark and its
  // counter. In landscape, further down, 320 - 170 = 150 are left.
  await expect.poll(() => endOf(page.getByText('0/120 characters'))).toBeLessThan(568 - 260);
  await keyboard(0);

  const { reportTime: time } = order;
  await control.replace('workOrders', [
    { ...order, ovkstatus: 'IN_PROGRESS', arrivalTime: time, actualStartTime: time },
  ]);
  await openOrder(page);
  await button(page, 'Complete').click();
  await page.setViewportSize({ width: 568, height: 320 });
  await keyboard(170);
  await expect.poll(() => endOf(page.getByRole('textbox', { name: 'Accepted by' }))).toBeLessThan(320 - 170);
});

test('on New Year’s Eve an order opened at 23:50 takes the arrival at 00:05', async ({ page, control }) => {
  const evening = Date.parse('2026-12-31T23:50:00+08:00');
  // Moves both clocks from the common morning back to the last evening of 2026. With one left
  // behind, server and app would disagree on the day.
  await control.clock(evening);
  await page.clock.setSystemTime(evening);
  await openOrder(page);
  const today = page.locator('tqui-date-time-picker').getByRole('button', { pressed: true });
  await button(page, 'Arrive').click();
  await expect(today).toHaveAccessibleName('December 31, 2026');
  await button(page, 'Close').click();

  // From 23:50 to 00:05 with the order still open. The day offered must be worked out when the
  // dialog opens, and not kept from the loading of the page. The day after it can't be chosen.
  await page.clock.fastForward('15:00');
  await button(page, 'Arrive').click();
  await expect(today).toHaveAccessibleName('January 1, 2027');
  await expect(button(page, 'January 2, 2027')).toBeDisabled();
  await button(page, 'Confirm').click();
  await expect(page.getByRole('tabpanel')).toContainText(/Arrival.*01-01-2027.*00:05/s);
});

test('the phone’s back button leaves the order, but takes away nothing that was typed', async ({ page }) => {
  await openOrder(page);
  await button(page, 'Add Remark').first().click();
  const remark = page.getByRole('textbox', { name: 'Remark' });
  await remark.fill('Half a remark');
  await page.evaluate(() => window.phone.back());
  await button(page, 'Cancel').click();
  await expect(button(page, 'Leave')).toHaveCount(0);
  await expect(remark).toHaveValue('Half a remark');

  // A notification leads away without a question, so the draft has to be kept: the dialog is
  // closed on return but opens with the old text. Leave, further down, is what throws it away.
  await page.evaluate(() => window.phone.push({ type: 'NEW_MEMO', targetId: 2 }));
  await expect(page.getByRole('heading', { name: 'Circular & Memo Details' })).toBeVisible();
  await page.evaluate(() => window.phone.back());
  await button(page, 'Add Remark').first().click();
  await expect(remark).toHaveValue('Half a remark');
  await page.evaluate(() => window.phone.back());
  await button(page, 'Leave').click();
  await expect(remark).toHaveCount(0);
  await page.evaluate(() => window.phone.back());
  await expect(page.getByRole('heading', { name: 'Order Details', exact: true })).toHaveCount(0);
  await expect(page).toHaveURL(/workorder\/home/);
});

test('Back in the moment after Submit asks nothing about the remark, which is stored', async ({ page }) => {
  await openOrder(page);
  await button(page, 'Add Remark').first().click();
  const remark = page.getByRole('textbox', { name: 'Remark' });
  await remark.fill('Ballast replaced');
  await expect(button(page, 'Submit')).toBeEnabled();
  // Both calls are made in one go inside the page, which leaves no pause between the tap and the
  // back button. A click made this way doesn't wait for the button as Playwright's own does, hence
  // the check for enabled before it.
  await button(page, 'Submit').evaluate((submit: HTMLElement) => {
    submit.click();
    return window.phone.back();
  });
  await expect(page.getByRole('tabpanel').getByText('Ballast replaced')).toBeVisible();
  await expect(remark).toHaveCount(0);
  await expect(button(page, 'Leave')).toHaveCount(0);
});

test('a photo goes to the order that a notification has opened, not to one still open on another tab', async ({
  page,
  control,
}) => {
  const today = new Date(morning).toISOString();
  const planned = { scheduled: true, targetStartTime: today, targetCompletionTime: today };
  await control.replace('workOrders', [
    order,
    { ...order, workOrderId: 8, workOrderNo: '2700008', ...planned },
  ]);
  await page.goto('/admin/workOrderTabs/schedule/home');
  await page.getByText('Harbour Trading Ltd.').click();
  const title = page.locator('app-workorder-detail app-navbar');
  await expect(title).toContainText('CM 2700008');

  await page.evaluate(() => window.phone.push({ type: 'NEW_ASSIGNED_WORK_ORDER', targetId: 7 }));
  await expect(title.filter({ hasText: 'CM 2700007' })).toBeVisible();
  // Both order pages are in the document now. The photo has to go to the newer one, and without a
  // network it stays among the unsynced changes, where its order can be read.
  await expect(title).toHaveCount(2);
  await page.evaluate(() => window.phone.network(false));
  await takePhoto(page);

  await button(page, 'unsynced changes').click();
  await expect(page).toHaveURL(/unsyncedContent/);
  await expect(page.getByText('Uploaded image.')).toHaveCount(1);
  await expect(page.getByText('CM 2700007').last()).toBeVisible();
});

test('two open orders keep their facts apart', async ({ page, control }) => {
  const today = new Date(morning).toISOString();
  // Order 7 is in progress and order 8 isn't; if facts leaked from one to the other, the check for
  // Pending beside 2700008 further down would fail.
  await control.replace('workOrders', [
    { ...order, ovkstatus: 'IN_PROGRESS', arrivalTime: today },
    {
      ...order,
      workOrderId: 8,
      workOrderNo: '2700008',
      scheduled: true,
      targetStartTime: today,
      targetCompletionTime: today,
    },
  ]);
  const title = page.locator('app-workorder-detail app-navbar');
  const tabs = page.getByRole('navigation').getByRole('button', { name: 'Schedule', exact: true });
  await page.goto('/admin/workOrderTabs/schedule/home');
  await expect(tabs).toBeVisible();
  await page.getByText('Harbour Trading Ltd.').click();
  await expect(title).toContainText('CM 2700008');

  const remark = async (text: string) => {
    await button(page, 'Add Remark').first().click();
    await page.getByRole('textbox', { name: 'Remark' }).fill(text);
    await button(page, 'Submit').click();
    await expect(page.getByRole('tabpanel').getByText(text)).toBeVisible();
    await expect(page.getByRole('textbox', { name: 'Remark' })).toHaveCount(0);
  };

  await page.evaluate(() => window.phone.push({ type: 'NEW_ASSIGNED_WORK_ORDER', targetId: 7 }));
  await expect(title.filter({ hasText: 'CM 2700007' })).toBeVisible();
  await page.evaluate(() => window.phone.network(false));
  await remark('Lamp replaced');
  await page.evaluate(() => window.phone.back());
  await expect(title.filter({ hasText: 'CM 2700007' })).toBeHidden();
  await expect(title.filter({ hasText: 'CM 2700008' })).toBeVisible();
  await expect(tabs).toHaveCount(0);

  await remark('Key at the desk');
  await expect(page.getByText('Lamp replaced')).toBeHidden();
  await page.evaluate(() => window.phone.back());
  await expect(tabs).toBeVisible();
  await expect(page.getByRole('tabpanel', { name: 'Start Today' })).toContainText(/Pending.*CM 2700008/);

  await page.evaluate(() => window.phone.network(true));
  const remarks = async () =>
    (await control.records('workOrders')).map((each) => each.remarks.map(({ remarks }) => remarks));
  await passTimeUntil(page.clock, async () =>
    expect(await remarks()).toEqual([['Lamp replaced'], ['Key at the desk']]),
  );
});

test('a photo that can’t be opened says so; one whose upload is called off is not added', async ({
  page,
}) => {
  await openOrder(page);
  await page.evaluate(() => window.phone.photo('data:image/heic;base64,AAAA'));
  await button(page, 'Add Photo').click();
  await button(page, 'Take a Photo').click();
  await expect(page.locator('tqui-snackbar')).toHaveText("This photo can't be opened");
  const editor = page.getByRole('dialog', { name: 'Photo editor' });
  await expect(editor).toHaveCount(0);

  // Large enough for a second tap while it is encoded.
  await page.evaluate(() => {
    const photo = Object.assign(document.createElement('canvas'), { width: 4000, height: 3000 });
    photo.getContext('2d')!.fillRect(0, 0, 4000, 3000);
    window.phone.photo(photo.toDataURL('image/jpeg'));
  });
  await button(page, 'Add Photo').click();
  await button(page, 'Take a Photo').click();
  await expect(editor.getByRole('button', { name: 'Rotate' })).toBeEnabled();
  // Upload and Cancel are pressed within one call in the page, so the second comes while the photo
  // is still being encoded. The editor must then ask, and Leave has to drop the photo although its
  // upload had begun.
  await editor.evaluate((element) => {
    for (const name of ['Upload', 'Cancel'])
      [...element.querySelectorAll('button')].find(({ textContent }) => textContent.trim() === name)?.click();
  });
  await expect(editor.getByRole('button', { name: 'Rotate' })).toBeEnabled();
  await button(page, 'Leave').click();
  await expect(editor).toHaveCount(0);
  // The next one is the first.
  await takePhoto(page);
});
