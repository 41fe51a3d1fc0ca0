/*
 * Checks the list of work orders: how its cards come and go as the user scrolls, filters, searches
 * and assigns, and what is shown when the server is slow, silent or out of reach. Server and page
 * begin at the same morning, and the tests then replace records or hold and fail requests ahead of
 * the step concerned. Cards and dialogs are read from the screen, while the logged queries of
 * `workorder/allForCard` tell how often the list was loaded and with which filters. Several tests
 * open the page twice, because the first visit keeps the cards on which the second falls back.
 */
import type { Page } from '@playwright/test';
import { changeWorkOrder } from '../server/work-orders/door.ts';
import { makeWorkOrder } from '../server/work-orders/work-orders.ts';
import { expect, test } from './fixtures.ts';

const HOME = '/admin/workOrderTabs/workorder/home';
const morning = Date.parse('2027-01-04T10:00:00+08:00');
const reportTime = '2027-01-04T01:00:00.000Z';

/** The column of a status, by its title. */
const column = (page: Page, title: string) =>
  page.locator('app-work-order-slide').filter({ has: page.getByRole('heading', { name: title }) });

test.beforeEach(async ({ page, control }) => {
  // Signing in is left to the tests, because some of them have to set a failure or a hold before
  // the app makes its first requests.
  await control.reset(morning);
  await page.clock.install({ time: morning });
});

test('twenty-five orders of one minute, scrolled to the end, are twenty-five cards', async ({
  page,
  control,
  signIn,
}) => {
  const ids = Array.from({ length: 25 }, (_, index) => index + 1);
  await control.replace(
    'workOrders',
    ids.map((workOrderId) => makeWorkOrder({ workOrderId, reportTime })),
  );
  await signIn('technician');
  await page.goto(HOME);
  const numbers = column(page, 'Unassigned').locator('app-card .number');
  // Newest first, so the numbers run downwards from 2700025 to 2700001. Cards come into being as
  // the list is scrolled, which is why they are visited one after another and not counted at the
  // end.
  for (const id of ids.toReversed()) await numbers.getByText(String(2_700_000 + id)).scrollIntoViewIfNeeded();
  // A first page of ten, then two further requests for ten and five orders. As the orders share
  // one report time, pages could overlap or leave gaps if time alone decided their sequence.
  expect(await control.requests({ path: 'workorder/allAndDeltaChange' })).toHaveLength(2);
});

test('a supervisor reaches the last of thirty teammates', async ({ page, control, signIn }) => {
  const [colleague] = await control.records('colleagues');
  // Copies of one colleague with a name and numbers of their own: index 0 gets 202001 and AAM2001,
  // index 29 gets 202030 and AAM2030. Trade and site are the same for the whole team.
  const people = Array.from({ length: 30 }, (_, index) => ({
    ...colleague,
    displayName: `Teammate ${index + 1}`,
    staffNo: String(202001 + index),
    aamId: `AAM${2001 + index}`,
    tradeCode: 'H',
    siteCodes: ['HVC'],
  }));
  await control.replace('colleagues', people);
  await signIn('supervisor');
  await page.goto(HOME);
  await page.getByRole('button', { name: 'All', exact: true }).click();
  const sheet = page.getByRole('dialog');
  const teammate = (index: number) => sheet.getByText(`Teammate ${index}`, { exact: true });
  // Scrolling to the ninth, nineteenth and twenty-ninth has to bring the next one into the
  // document: 10, 20 and finally 30.
  for (const last of [9, 19, 29]) {
    await teammate(last).scrollIntoViewIfNeeded();
    await expect(teammate(last + 1)).toBeAttached();
  }
});

test.describe('on a phone', () => {
  test.use({ system: 'android' });

  const pending = (workOrderId: number) =>
    makeWorkOrder({
      workOrderId,
      reportTime,
      ovkstatus: 'PENDING',
      followUpBy: 'HVC-201001',
      followUpByName: 'Chan Ka Ming',
    });
  // The number is put together as text, so this works for ids of one digit: 2 becomes 2700002.
  const card = (page: Page, title: string, workOrderId: number) =>
    column(page, title)
      .locator('app-card')
      .filter({ hasText: `270000${workOrderId}` });
  const unsynced = (page: Page) => page.getByRole('img', { name: 'unsynced changes' });

  test('an arrival without a signal moves the card at once, and the office’s changes join it later', async ({
    page,
    control,
    signIn,
  }) => {
    await control.replace('workOrders', [1, 2, 3].map(pending));
    await signIn('technician');
    await page.goto(`${HOME}?selectMenu=Pending`);
    await card(page, 'Pending', 2).click();
    await expect(page.getByRole('heading', { name: 'Order Details', exact: true })).toBeVisible();
    await page.evaluate(() => window.phone.network(false));
    await page.getByRole('button', { name: 'Arrive', exact: true }).click();
    await page.getByRole('button', { name: 'Confirm' }).click();
    await page.getByRole('button', { name: 'Back', exact: true }).click();

    await expect(column(page, 'Pending').locator('header').first()).toHaveText(/Pending\s*2/);
    await expect(
      card(page, 'In Progress', 2).and(page.locator(':has([aria-label="unsynced changes"])')),
    ).toHaveCount(1);
    // The app starts again, still without a signal
    await page.reload();
    await expect(card(page, 'In Progress', 2)).toHaveCount(1);
    await expect(unsynced(page)).toHaveCount(1);

    await page.evaluate(() => window.phone.network(true));
    await page.clock.fastForward(20_000);
    await expect(unsynced(page)).toHaveCount(0);
    // Changed on the server after the phone's own arrival has gone out. Resuming the app has to
    // fetch this change without a reload and leave order 3 where it is.
    await changeWorkOrder(control, 1, { ovkstatus: 'IN_PROGRESS', arrivalTime: reportTime });
    await page.evaluate(() => window.phone.resume());
    await expect(card(page, 'In Progress', 1)).toHaveCount(1);
    await expect(card(page, 'Pending', 1)).toHaveCount(0);
    await expect(card(page, 'Pending', 3)).toHaveCount(1);
  });

  test('a failure is told on its page, and not on the one that a notification opens', async ({
    page,
    control,
    signIn,
  }) => {
    const retry = page.getByRole('button', { name: 'Retry' });
    await control.failNext({ path: 'workorder/allForCard' });
    await signIn('technician');
    await page.goto(HOME);
    await expect(retry).toBeVisible();
    await page.evaluate(() => window.phone.push({ type: 'NEW_MEMO', targetId: 7 }));
    await expect(page).toHaveURL(/circularMemo/);
    await expect(retry).toHaveCount(0);
  });

  test('what a notification opens is covered neither by a sheet nor by a question', async ({
    page,
    signIn,
  }) => {
    const dialog = page.getByRole('dialog');
    await signIn('technician');
    await page.goto(HOME);
    await page.getByText('All', { exact: true }).click();
    await expect(dialog).toContainText('All Work Orders');
    // The sheet is still open when the notification comes. A dialog left over would lie above the
    // order and catch the next tap.
    await page.evaluate(() => window.phone.push({ type: 'NEW_ASSIGNED_WORK_ORDER', targetId: 7 }));
    await expect(page.getByRole('heading', { name: 'Order Details', exact: true })).toBeVisible();
    await expect(dialog).toHaveCount(0);

    await page.getByRole('button', { name: 'Back', exact: true }).click();
    await page.getByRole('button', { name: 'Assign to' }).first().click();
    await expect(dialog).toContainText('Confirm to assign yourself');
    await page.evaluate(() => window.phone.push({ type: 'NEW_MEMO', targetId: 7 }));
    await expect(page).toHaveURL(/circularMemo/);
    await expect(dialog).toHaveCount(0);
  });
});

test('every way to the list loads it once, with the filters of the last visit', async ({
  page,
  control,
  signIn,
}) => {
  // The queries in the order of loading. An empty object is a load without a filter.
  const loads = async () =>
    (await control.requests({ path: 'workorder/allForCard' })).map(({ query }) => query);
  await signIn('technician');
  // Without a trade table there is no trade to begin with; the list doesn't wait for it.
  await control.failNext({ path: 'param/pms/codeDescription/all' });
  await page.goto(HOME);
  await expect(page.locator('app-card').first()).toBeVisible();
  await page.getByRole('button', { name: 'Hazard Defect' }).click();
  await expect(page.locator('app-card').first()).toContainText('Hazard');
  expect(await loads()).toEqual([{}, { isNearMiss: 'true' }]);
  await page.getByRole('button', { name: 'Schedule', exact: true }).click();
  await page.getByRole('button', { name: 'Work Order', exact: true }).click();
  await expect.poll(loads).toHaveLength(3);
  await expect(page.locator('app-card').first()).toContainText('Hazard');

  // An address that names a column and a trade shows the list at that column, and its id opens no
  // order. With the id alone, a few lines on, the order does open.
  await page.goto(`${HOME}?selectMenu=Progress&tradeCode=H&id=7`);
  await expect(page.getByRole('heading', { name: 'In Progress' })).toBeInViewport({ ratio: 1 });
  await expect(page.locator('app-card').first()).toBeAttached();
  await expect(page.getByRole('heading', { name: 'Order Details', exact: true })).toHaveCount(0);
  await page.goto(`${HOME}?id=7`);
  await expect(page.getByRole('heading', { name: 'Order Details', exact: true })).toBeVisible();
  await expect.poll(loads).toHaveLength(5);
  // The first load had no filter. Of the four after it the set keeps one text, so they were
  // identical, and the trade code H from the address has not slipped into a query.
  expect(new Set((await loads()).slice(1).map((query) => JSON.stringify(query)))).toEqual(
    new Set(['{"isNearMiss":"true"}']),
  );
});

// Both filters need something from the staff record: the user's trade, or the user's two staff
// numbers.
for (const [whose, address, query] of [
  ['a trade', HOME, { trade: 'E' }],
  ['the user', `${HOME}?selectMenu=Pending&myWorkOrder=true`, { followUpBy: ['HVC-201001', 'KTP-201001'] }],
] as const) {
  test(`the orders of ${whose} wait for a late staff record, and no others are asked for`, async ({
    page,
    control,
    signIn,
  }) => {
    const record = { path: 'workorder/staff/me' };
    await signIn('technician');
    await control.holdNext(record);
    await page.goto(address);
    await expect.poll(() => control.requests(record)).toHaveLength(1);
    // Five seconds of silence must not tempt the list into loading without the filter; one request
    // that carries it is expected in the end.
    await page.clock.fastForward(5000);
    await expect(page.getByRole('button', { name: 'Trade' })).toBeVisible();
    await control.release();
    await expect(page.locator('app-card').first()).toBeVisible();
    const loads = await control.requests({ path: 'workorder/allForCard' });
    expect(loads.map(({ query }) => query)).toEqual([expect.objectContaining(query)]);
    expect(await control.requests(record)).toHaveLength(1);
  });
}

test('a list that waits behind an order for the user’s trade asks for no other one', async ({
  page,
  control,
  signIn,
}) => {
  const record = { path: 'workorder/staff/me' };
  await signIn('technician');
  await control.holdNext(record);
  await page.goto(`${HOME}?id=7`);
  await expect(page.getByRole('heading', { name: 'Order Details', exact: true })).toBeVisible();
  await page.getByRole('button', { name: 'Back' }).click();
  await expect(page.getByRole('button', { name: 'Trade' })).toBeVisible();
  // Taken up again, the app asks for what has changed since the cards came
  await page.evaluate(() => window.phone.resume());
  await control.release();
  await expect(page.locator('app-card').first()).toBeVisible();
  const loads = await control.requests({ path: 'workorder/allForCard' });
  // Compared in full: one load, with the trade and nothing else. A load set off by resuming,
  // before the trade was known, would appear here as well.
  expect(loads.map(({ query }) => query)).toEqual([{ trade: 'E' }]);
});

test('a list that fails behind an order is there when the user comes back to it', async ({
  page,
  control,
  signIn,
}) => {
  const back = page.getByRole('button', { name: 'Back', exact: true });
  const openWhileListFails = async (id: number) => {
    await control.failNext({ path: 'workorder/allForCard' });
    // The wait begins before the page is opened, as an answer that comes quickly would be missed
    // otherwise. finished() then makes sure the failed answer has arrived in full before the user
    // goes back.
    const failed = page.waitForResponse('**/workorder/allForCard*');
    await page.goto(`${HOME}?id=${id}`);
    await (await failed).finished();
  };
  await signIn('technician');
  await openWhileListFails(7);
  await expect(page.getByRole('heading', { name: 'Order Details', exact: true })).toBeVisible();
  await back.click();
  await expect(page.locator('app-card').first()).toBeVisible();

  // An order that never came
  await control.holdNext({ path: 'workorder/8' });
  await openWhileListFails(8);
  await back.click();
  await expect(page.locator('app-card').first()).toBeVisible();
});

test('a list that ends where the network was lost goes on when it returns', async ({
  page,
  control,
  signIn,
}) => {
  // Fifteen orders and pages of ten: the first page runs from 15 down to 6, so card 5 is the first
  // one that needs the next page.
  const orders = Array.from({ length: 15 }, (_, index) =>
    makeWorkOrder({ workOrderId: index + 1, reportTime }),
  );
  await control.replace('workOrders', orders);
  await signIn('technician');
  // Tall enough for the last card to exist.
  await page.setViewportSize({ width: 390, height: 1150 });
  const card = (number: number) => page.getByText(`CM ${2_700_000 + number}`);
  const network = (online: boolean) => page.evaluate((online) => window.phone.network(online), online);
  // The columns and the plain list ask for further orders by different paths; the pattern stops
  // both but lets the first page through.
  const nextPages = /workorder\/(allAndDeltaChange|all\?.*page=1)/;
  await page.route(nextPages, (request) => request.abort());
  /** Newest first; of one minute, the last one made. */
  const endsAndGoesOn = async () => {
    await card(6).scrollIntoViewIfNeeded();
    await expect(page.getByText('More could not be loaded')).toBeVisible();
    await expect(card(5)).toHaveCount(0);
    await network(false);
    // Lifted while the phone is offline, so that the load set off by the returning network can get
    // through. The user does nothing for it.
    await page.unroute(nextPages);
    await network(true);
    await expect(card(5)).toBeAttached();
  };
  await page.goto(HOME);
  await endsAndGoesOn();

  const showAsList = async () => {
    await expect(card(15)).toBeVisible();
    await page.getByRole('button', { name: 'List', exact: true }).click();
    await expect(page.locator('app-work-order-slide')).toHaveCount(0);
    await expect(card(15)).toBeVisible();
  };
  await page.route(nextPages, (request) => request.abort());
  await showAsList();
  // Started again offline, the list has to live on what was kept, and its end is reached in the
  // same way. The network is already off when the shared steps switch it off.
  await network(false);
  await page.reload();
  await showAsList();
  await endsAndGoesOn();
});

test('where the signal is too weak for an answer, the cards of the last visit are shown', async ({
  page,
  signIn,
}) => {
  await signIn('technician');
  await page.goto(HOME);
  const first = page.locator('app-card .number').first();
  await expect(first).toBeVisible();
  const number = await first.innerText();
  // The phone still believes it has a network; just the loads of orders break off. The kept cards
  // have to step in, recognised by the same first number.
  await page.route('**/workorder/all*', (route) => route.abort());
  await page.reload();
  await expect(first).toHaveText(number);

  // Nothing was kept of the list
  await page.getByRole('button', { name: 'List', exact: true }).click();
  await expect(page.getByRole('button', { name: 'Retry' })).toBeVisible();
  await page.unroute('**/workorder/all*');
  await page.getByRole('button', { name: 'Retry' }).click();
  await expect(first).toBeVisible();
});

test('filters taken back without a network count for the next load', async ({ page, control, signIn }) => {
  // Held requests are logged, too, so this tells what was asked for even before the answer has
  // come.
  const lastLoad = async () => (await control.requests({ path: 'workorder/allForCard' })).at(-1)?.query;
  const hazard = page.getByRole('button', { name: 'Hazard Defect' });
  const resetOffline = async () => {
    await page.evaluate(() => window.phone.network(false));
    await page.getByRole('button', { name: 'Reset All' }).click();
    await expect(page.getByRole('button', { name: 'Reset All' })).toHaveCount(0);
    await expect(page.locator('app-card').first()).toBeVisible();
    // The filters were taken back while offline. Going to the schedule and back with the network
    // on brings a new load, whose empty query shows that the reset was kept, trade included.
    await page.evaluate(() => window.phone.network(true));
    await page.getByRole('button', { name: 'Schedule', exact: true }).click();
    await page.getByRole('button', { name: 'Work Order', exact: true }).click();
    await expect.poll(lastLoad).toEqual({});
  };
  await signIn('technician');
  await page.goto(HOME);
  await expect(page.locator('app-card').first()).toBeVisible();

  // The signal goes before the answer has come
  await control.holdNext({ path: 'workorder/allForCard' });
  await hazard.click();
  await expect.poll(lastLoad).toEqual({ trade: 'E', isNearMiss: 'true' });
  await resetOffline();

  await hazard.click();
  await expect(page.locator('app-card').first()).toContainText('Hazard');
  await resetOffline();
});

test('a search waits for its own answer, however late, and says when none has come', async ({
  page,
  control,
  signIn,
}) => {
  await signIn('technician');
  await page.goto(HOME);
  const cards = page.locator('app-card');
  await expect(cards.first()).toBeVisible();
  await control.holdNext({ path: 'workorder/allForCard' });
  await page.getByRole('button', { name: 'Search' }).click();
  await page.getByRole('searchbox').fill('2700007');
  await page.getByRole('searchbox').press('Enter');
  // Cards from before the search would pass for results, so the list must be empty while the
  // answer is out.
  await expect(cards).toHaveCount(0);
  // 31 seconds in two jumps. fastForward fires a due timer at most once, so a timer started during
  // the first jump gets its turn in the second.
  await page.clock.fastForward(9000);
  await page.clock.fastForward(22_000);
  await expect(page.getByRole('heading', { name: 'No Network Connection' })).toBeVisible();
  await expect(cards).toHaveCount(0);
  await page.getByRole('button', { name: 'Retry' }).click();
  await expect(cards).toHaveCount(1);
  await expect(cards).toContainText('2700007');
  await expect(page.getByRole('searchbox')).toHaveValue('2700007');

  // Taken back, the search doesn't return with the card that was kept for it
  await control.failNext({ path: 'workorder/allForCard', status: 0 });
  await page.getByRole('button', { name: 'Cancel' }).click();
  await expect(page.getByRole('heading', { name: 'No Network Connection' })).toBeVisible();
  await page.getByRole('button', { name: 'Retry' }).click();
  await expect(cards.nth(1)).toBeVisible();
  await expect(page.getByRole('searchbox')).toHaveCount(0);
});

test('the user’s own orders, kept by another filter, don’t stand in for all of them', async ({
  page,
  control,
  signIn,
}) => {
  const own = {
    reportTime,
    ovkstatus: 'PENDING',
    followUpBy: 'HVC-201001',
    followUpByName: 'Chan Ka Ming',
  } as const;
  await control.replace('workOrders', [
    makeWorkOrder({ ...own, workOrderId: 1 }),
    makeWorkOrder({ ...own, workOrderId: 2, sourceType: 'NEARMISS' }),
  ]);
  await signIn('technician');
  await page.goto(HOME);
  const cards = page.locator('app-card');
  const hazards = page.getByRole('button', { name: 'Hazard Defect' });
  // The button is named after the present choice, so from is All or Me, and to is the entry in the
  // sheet.
  const choose = async (from: string, to: string) => {
    await page.getByRole('button', { name: from, exact: true }).click();
    await page.getByRole('dialog').getByText(to).click();
  };
  await choose('All', 'My Work Orders');
  await expect(column(page, 'Unassigned')).toHaveCount(0);
  await expect(cards).toHaveCount(2);
  // Of the two orders, number 2 is the hazard. The column of unassigned orders is left out while
  // the user's own are shown and must return, though empty, with the choice of all orders.
  await hazards.click();
  await expect(cards).toHaveCount(1);
  await choose('Me', 'All Work Orders');
  await expect(column(page, 'Unassigned')).toContainText('No unassigned work order');
  await hazards.click();
  await expect(cards).toHaveCount(2);

  // Filters set in an earlier visit
  await page.goto(HOME);
  await expect(cards).toHaveCount(2);
  // Both kept cards do belong to the user, but they were kept for all orders. After the failed
  // load the page says there is no network instead of passing them off as the answer to the
  // narrower choice.
  await control.failNext({ path: 'workorder/allForCard', status: 0 });
  await choose('All', 'My Work Orders');
  await expect(page.getByRole('heading', { name: 'No Network Connection' })).toBeVisible();
  await page.getByRole('button', { name: 'Retry' }).click();
  await expect(cards).toHaveCount(2);
});

test('an order finds somebody while the one before it is still on its way to a colleague', async ({
  page,
  control,
  signIn,
}) => {
  await control.replace(
    'workOrders',
    [1, 2].map((workOrderId) => makeWorkOrder({ workOrderId, reportTime, actualTradeCode: 'H' })),
  );
  await signIn('supervisor');
  await page.goto(HOME);
  const card = (id: number) =>
    column(page, 'Unassigned')
      .locator('app-card')
      .filter({ hasText: String(2_700_000 + id) });
  const assign = async (id: number) => {
    await card(id).getByRole('button', { name: 'Assign to' }).click();
    const sheet = page.getByRole('dialog', { name: 'Assign to' });
    await sheet.getByRole('button', { name: 'Chan Ka Ming' }).click();
    await sheet.getByRole('button', { name: 'Confirm' }).click();
    await expect(sheet).toHaveCount(0);
  };
  // Both assignments are held, so the second is made while the first is unanswered. The sheet has
  // to close without waiting for the server, or the second couldn't begin.
  await control.holdNext({ path: 'assignedTo', times: 2 });
  await assign(1);
  await expect(card(1).getByRole('button', { name: 'Assign to' })).toBeDisabled();
  await assign(2);
  await expect(page.getByText('Sending…')).toBeVisible();
  await control.release();
  await expect(column(page, 'Pending').locator('app-card')).toHaveCount(2);
  await expect(column(page, 'Unassigned').locator('app-card')).toHaveCount(0);
  const orders = await control.records('workOrders');
  expect(orders.map(({ followUpByName }) => followUpByName)).toEqual(['Chan Ka Ming', 'Chan Ka Ming']);
});

test('over an order that has come, nothing is said of the network while the list behind it is awaited', async ({
  page,
  control,
  signIn,
}) => {
  await control.replace('workOrders', [makeWorkOrder({ workOrderId: 1, reportTime })]);
  await signIn('technician');
  await page.goto(HOME);
  await expect(page.locator('app-card')).toHaveCount(1);
  await control.holdNext({ path: 'workorder/allForCard' });
  await page.goto(`${HOME}?id=1&isNotificationEnter=true`);
  await expect(page.getByRole('heading', { name: 'Order Details', exact: true })).toBeVisible();
  // The first visit made one load, this one makes the second. The clock is moved on after that
  // request is out, so the wait for its answer is what passes.
  await expect.poll(() => control.requests({ path: 'workorder/allForCard' })).toHaveLength(2);
  // What the last visit has kept stands in.
  await page.clock.runFor(5000);
  await expect(page.locator('app-work-order-slide header').first()).toContainText('1');
  await page.getByRole('button', { name: 'Add Remark' }).last().click();
  await expect(page.getByRole('dialog').getByRole('textbox')).toBeVisible();
  await expect(page.getByText('No Network Connection')).toHaveCount(0);
});

test('kept cards show that newer ones are coming; only a long silence is called a lost network', async ({
  page,
  control,
  signIn,
}) => {
  const updating = page.getByRole('status').filter({ hasText: 'Updating…' });
  const noNetwork = page.locator('tqui-snackbar', { hasText: 'No Network Connection' });
  await control.replace('workOrders', [makeWorkOrder({ workOrderId: 1, reportTime })]);
  await signIn('technician');
  await page.goto(HOME);
  await expect(page.locator('app-card')).toHaveCount(1);
  await control.holdNext({ path: 'workorder/allForCard' });
  await page.goto(HOME);
  await expect.poll(() => control.requests({ path: 'workorder/allForCard' })).toHaveLength(2);
  // After 5 seconds the kept card is shown with the note that newer ones are coming. The 10
  // further down bring the silence to 15 seconds; then the network is called lost and the note
  // goes.
  await page.clock.fastForward(5000);
  await expect(updating).toBeVisible();
  await expect(page.locator('app-card')).toHaveCount(1);
  await expect(noNetwork).toHaveCount(0);

  // Holds further requests, too, so that no other answer shows the network to be there.
  await control.holdNext({ path: 'brellin-workplace-app-api/*', times: 1000 });
  await page.clock.fastForward(10_000);
  await expect(noNetwork).toBeVisible();
  await expect(updating).toHaveCount(0);

  await changeWorkOrder(control, 1, { description: 'Water in the pit of lift 3' });
  await control.release();
  await expect(page.getByText('Water in the pit of lift 3')).toBeVisible();
  await expect(noNetwork).toHaveCount(0);
});

test('filters open at once, with grey bars until there is something to choose from', async ({
  page,
  control,
  signIn,
}) => {
  const sheet = page.getByRole('dialog');
  const bars = sheet.locator('.skeleton');
  const building = page.getByRole('button', { name: 'Building' });
  // Held before sign-in, because the app may ask for both as soon as it starts. One sheet needs
  // the buildings, the other the staff record.
  await control.holdNext({ path: 'workorder/staff/me' });
  await control.holdNext({ path: 'param/pms/building/me' });
  await signIn('supervisor');
  await page.goto(HOME);
  await building.click();
  await expect(bars).toBeVisible();
  await sheet.getByRole('button', { name: 'Close' }).click();
  await expect(sheet).toHaveCount(0);
  await page.getByRole('button', { name: 'All', exact: true }).click();
  await expect(bars).toBeVisible();
  // The sheet is open while the answers come, so the bars have to give way to the choices without
  // its being opened anew.
  await control.release();
  await sheet.getByText('My Work Orders').click();
  await expect(sheet).toHaveCount(0);
  await building.click();
  await expect(sheet.getByRole('checkbox').first()).toBeVisible();
  await expect(bars).toHaveCount(0);
});
