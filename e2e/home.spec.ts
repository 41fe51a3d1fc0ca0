import type { Page } from '@playwright/test';
import { makeDefect } from '../server/defects/make-defects.ts';
import { makeDocument } from '../server/documents/documents.ts';
import { expect, signOut, test, wechat } from './fixtures.ts';
import { nextNoticeLeavesFree } from './next-notice.ts';

const home = '/admin/communication';
const from = (days: number) => new Date(Date.now() + days * 86_400_000).toISOString();

const widget = (page: Page, name: string) =>
  page.locator('tqui-home-widget:visible').filter({ hasText: name });
const figure = (page: Page, label: string) =>
  page.locator('tqui-home-widget-count-item:visible').filter({ hasText: label });
const banner = (page: Page) => page.locator('app-work-order-banner');

test.use({ system: 'android' });

test('documents and defects: each figure is that of the list it opens', async ({ page, control, signIn }) => {
  const reportTime = from(-1);
  await control.replace(
    'documents',
    [
      { requireAck: true, ackDeadline: from(1) },
      { documentType: 'memo' as const },
      { documentType: 'memo' as const, readBy: [1001] },
      { documentType: 'instruction' as const, readBy: [1001] },
    ].map((fields, index) =>
      makeDocument({ id: index + 1, publishDateTime: from(-index), expiryDateTime: from(9), ...fields }),
    ),
  );
  await control.replace('defects', [
    makeDefect({ id: 1, reportTime, urgent: true, defectType: 'DEFECT_TYPE_SAFETY.WE' }),
    makeDefect({ id: 2, reportTime, urgent: true, defectType: 'DEFECT_TYPE_SAFETY.WE', status: 'CP' }),
    makeDefect({ id: 3, reportTime, urgent: true, defectType: 'DEFECT_TYPE_SAFETY.WE', status: 'CL' }),
    makeDefect({ id: 4, reportTime }),
  ]);
  await signIn('technician');
  await page.goto(home);

  await expect(figure(page, 'UNREAD')).toHaveText([/^2/, /^0/]);
  await figure(page, 'UNREAD').first().click();
  await expect(page.locator('app-document-card:visible .unread')).toHaveCount(2);
  await page.goBack();
  await expect(figure(page, 'REQ. ACK.')).toHaveText([/^1/, /^0/]);
  await figure(page, 'REQ. ACK.').first().click();
  await expect(page.getByRole('tab', { name: 'To-Do 1', selected: true })).toBeVisible();
  await expect(page.locator('app-document-card:visible')).toHaveCount(1);
  await page.goBack();

  await expect(figure(page, 'NEAR MISS')).toHaveText(/^2/);
  await figure(page, 'NEAR MISS').click();
  await expect(page.locator('app-defect-card:visible')).toHaveCount(2);
  await page.goBack();
  await expect(figure(page, 'General Defect')).toHaveText(/^1/);
  await figure(page, 'General Defect').click();
  await expect(page.locator('app-defect-card:visible')).toHaveCount(1);
});

const column = (page: Page, title: string) =>
  page.locator('app-work-order-slide:visible header').filter({ hasText: title }).first();

for (const role of ['supervisor', 'manager'] as const) {
  test(`work orders: each figure of a ${role} is that of the list it opens`, async ({ page, signIn }) => {
    await signIn(role);
    await page.goto(home);
    for (const [label, title] of [
      ['UNASSIGNED', 'Unassigned'],
      ['IN PROGRESS', 'In Progress'],
    ]) {
      const count = parseInt(await figure(page, label).innerText());
      expect(count).toBeGreaterThan(0);
      await figure(page, label).click();
      await expect(column(page, title)).toHaveText(new RegExp(`${title}\\s*${count}$`));
      await page.goBack();
    }
  });
}

test('the own pending work orders, and an item by its barcode, are one tap away', async ({
  page,
  control,
  signIn,
}) => {
  await signIn('technician');
  await page.goto(home);
  const pending = page.getByRole('button', { name: /\d+ PENDING/ });
  const count = parseInt(await pending.innerText());
  await pending.click();
  await expect(column(page, 'Pending')).toHaveText(new RegExp(`Pending\\s*${count}$`));
  await page.goBack();

  await page.getByRole('button', { name: 'QUICK SCAN' }).click();
  await expect(page.getByText('Focus on the barcode')).toBeVisible();
  const [{ itemCode, description }] = await control.records('items');
  await page.evaluate((code) => window.phone.scan(code), itemCode);
  await expect(page).toHaveURL('/admin/inventory/details');
  await expect(page.getByText(description)).toBeVisible();
});

test('the banner tells what the user has chosen to hear, and stays closed until it is asked for', async ({
  page,
  control,
  signIn,
}) => {
  await control.replace('workOrderConfigs', [
    { userId: 1001, tradeCodes: ['E', 'H'], pmsBuildingIds: [101, 201, 202] },
  ]);
  await signIn('technician');
  await page.goto(home);
  await expect(banner(page)).toContainText('Electrical, HVAC');
  await expect(banner(page)).toContainText('Harbour View Centre Tower 1, All KTP building');
  const isBannerFree = nextNoticeLeavesFree(page, 'app-work-order-banner');
  await page.evaluate(() => window.phone.tag('04badbad', { blank: true }));
  expect(await isBannerFree).toBe(true);
  await banner(page).getByRole('button', { name: 'Close' }).click();
  await expect(banner(page)).toHaveCount(0);
  await page.reload();
  await expect(widget(page, 'Technical Services')).toBeVisible();
  await expect(banner(page)).toHaveCount(0);

  await page.getByRole('button', { name: 'Work Order Notification' }).click();
  await banner(page).getByRole('button', { name: 'Settings' }).click();
  await expect(page).toHaveURL(/\/notificationSettings\/workOrder\?isHomePage=true$/);
  expect(await control.records('workOrderConfigs')).toHaveLength(1);
});

test('whoever comes back finds the page where it was left', async ({ page, signIn }) => {
  await signIn('technician');
  await page.goto(home);
  const search = page.getByRole('link', { name: 'SEARCH ITEM' });
  await expect(search).toBeVisible();
  // What comes above it later takes more room than its grey bars.
  await expect(page.locator('app-home-part .skeleton')).toHaveCount(0);
  // It takes its room from the page.
  await expect(banner(page)).toBeVisible();
  await search.click();
  await expect(page).toHaveURL('/admin/inventory');
  await page.evaluate(() => window.phone.back());
  await expect(search).toBeInViewport();
});

test('whoever signs out is greeted by name until the page has gone', async ({ page, signIn }) => {
  await signIn('technician');
  await page.goto(home);
  const greeting = 'Hi, Chan Ka Ming!';
  await expect(page.getByRole('heading', { name: greeting })).toBeVisible();
  const seen = await page.locator('app-communication').evaluateHandle((page) => {
    const title = page.querySelector('h1')!;
    const seen = new Set([title.textContent]);
    const note = () => seen.add(title.textContent);
    new MutationObserver(note).observe(title, { characterData: true, childList: true, subtree: true });
    return seen;
  });
  await signOut(page);
  await expect(page.getByRole('button', { name: 'Login with Mobile No.' })).toBeVisible();
  expect(await seen.evaluate((seen) => [...seen])).toEqual([greeting]);
});

test('without a network the page says so, and loads as soon as there is one', async ({ page, signIn }) => {
  await signIn('guard');
  await page.goto(home);
  await expect(widget(page, 'Property Management')).toBeVisible();
  await page.evaluate(() => window.phone.network(false));
  await page.reload();
  await expect(page.getByText('No Network Connection')).toBeVisible();
  await page.evaluate(() => window.phone.network(true));
  await expect(widget(page, 'Property Management')).toBeVisible();
});

test('a phone that was left here in the evening shows what the new day brings', async ({ page, signIn }) => {
  await page.clock.install({ time: '2027-01-04T18:00:00+08:00' });
  await signIn('guard');
  await page.goto(home);
  await expect(page.getByText('Mon, 4 Jan')).toBeVisible();
  await page.evaluate(() => window.phone.pause());
  await page.clock.setSystemTime('2027-01-05T08:00:00+08:00');
  await page.evaluate(() => window.phone.resume());
  await expect(page.getByText('Tue, 5 Jan')).toBeVisible();
  await expect(widget(page, 'Property Management')).toBeVisible();
});

test.describe('inside WeChat', () => {
  test.use(wechat);

  test('the home page stands among the tabs, and Back returns to the one that led away', async ({
    page,
    signIn,
  }) => {
    await page.addInitScript(() => Object.assign(window, { __wxjs_environment: 'miniprogram' }));
    await signIn('supervisor');
    await page.goto(home);
    await expect(page).toHaveURL(/\/wechat\/wechatTabs\/home$/);
    await expect(page.getByRole('heading', { name: 'Hi, Winnie Lau!' })).toBeVisible();
    await page.getByRole('button', { name: 'Menu' }).click();
    await page.getByRole('button', { name: 'Settings' }).click();
    await page.getByRole('link', { name: 'Notification Settings' }).click();
    await expect(page.getByRole('heading', { name: 'Notification Settings' })).toBeVisible();
    await page.getByRole('button', { name: 'Back' }).last().click();
    await expect(page.getByRole('heading', { name: 'Settings', exact: true })).toBeVisible();
    await page.getByRole('button', { name: 'Back' }).last().click();
    await expect(page).toHaveURL(/\/wechat\/wechatTabs\/menu$/);

    await page.getByRole('button', { name: 'Notifications' }).click();
    await page.getByText('Outstanding Defect Reports').click();
    await expect(page.getByRole('heading', { name: /^Outstanding/ })).toBeVisible();
    await page.getByRole('button', { name: 'Back' }).last().click();
    await expect(page).toHaveURL(/\/wechat\/wechatTabs\/notification$/);
  });

  test('a page that is long in coming is announced', async ({ page, control, signIn }) => {
    await page.addInitScript(() => Object.assign(window, { __wxjs_environment: 'miniprogram' }));
    await signIn('technician');
    // The home page asks for it, too
    await control.holdNext({ path: 'workorder/staff/me' });
    await page.goto(home);
    await page.getByRole('button', { name: /\d+ PENDING/ }).click();
    await expect(page.getByText('Opening…')).toBeVisible();
    await control.release();
    await expect(page.getByRole('heading', { name: 'Pending' })).toBeVisible();
  });
});

test('with one answer held the other parts show; what was there stays until its own answer comes', async ({
  page,
  control,
  signIn,
}) => {
  await control.holdNext({ path: 'defect/homepage' });
  await control.failNext({ path: 'document/user/summary' });
  await signIn('technician');
  await page.goto(home);
  const documents = widget(page, 'Communication');
  await expect(documents.getByRole('status')).toContainText('Please try again later.');
  await expect(page.getByRole('button', { name: /\d+ PENDING/ })).toBeVisible();
  await expect(figure(page, 'NEAR MISS')).toHaveCount(0);
  await documents.getByRole('button', { name: 'Retry' }).click();
  await expect(figure(page, 'UNREAD').first()).toBeVisible();
  await control.release();
  await expect(figure(page, 'NEAR MISS')).toBeVisible();

  await page.getByText('SEARCH ITEM').click();
  await expect(page).toHaveURL('/admin/inventory');
  await control.holdNext({ path: 'defect/homepage' });
  await page.evaluate(() => window.phone.back());
  await expect(figure(page, 'NEAR MISS')).toBeVisible();
  await control.release();
});

test('what an answer holds as null hides nothing else', async ({ page, control, signIn }) => {
  const answers = {
    'document/user/summary': [
      { documentType: 'circular', unreadCount: 1, requireAckCount: 0 },
      {
        documentType: 'memo',
        unreadCount: 1,
        requireAckCount: 0,
        latestPublishedDocuments: [{ id: 1, engTitle: 'New lift keys', publishDateTime: from(-1) }],
      },
    ].map((summary) => ({ latestPublishedDocuments: null, ackRequiredDocuments: null, ...summary })),
    'e-document/home': { eletter: null, epayslip: [{ id: 1, year: 2026, month: 12 }], etax: null },
    'overview/stockTake/list': [
      {
        stockTakeID: 1,
        description: 'Yearly count',
        expiredFlag: false,
        expiredNum: null,
        expiredScope: null,
      },
    ],
    'estock/stockTake/list': {
      activeList: [
        { stockTakeID: 1, description: 'Yearly count', status: 'D', startDate: null, endDate: null },
      ],
      inactiveList: null,
    },
  };
  for (const [path, body] of Object.entries(answers)) await control.failNext({ path, status: 200, body });
  await signIn('technician');
  await page.goto(home);
  await expect(widget(page, 'Communication')).toContainText('New lift keys');
  await expect(widget(page, 'Self-Services')).toContainText('DEC 2026');
  await expect(widget(page, 'Technical Services')).toContainText('Yearly count');

  await page.goto('/admin/stockTake');
  const take = page.locator('app-take-card');
  await expect(take).toContainText('Yearly count');
  await expect(take).not.toContainText('null');
});
