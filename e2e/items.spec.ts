import type { Page } from '@playwright/test';
import { makeItem } from '../server/items/items.ts';
import { expect, test } from './fixtures.ts';

const HOME = '/admin/inventory';
const valve = makeItem({
  itemID: 7,
  itemCode: 'PL-7',
  description: 'Gate valve, brass 25 mm',
  filename: 'valve.jpg',
  documents: [{ documentId: 'item-7-manual', file: 'Manual.pdf', remark: 'Installation', kbSize: 2 }],
  storerooms: [
    {
      storeroomCode: 'LQ-STORE',
      bins: [
        { binCode: 'B02-01', qty: 3 },
        { binCode: 'B02-02', qty: 0 },
      ],
    },
  ],
  purchaseOrders: Array.from({ length: 25 }, (_, index) => ({
    poNo: `PO-${index + 1}`,
    status: index ? 'C' : 'R',
    description: 'Gate valve',
    quantity: 10,
    outstandingQuantity: 0,
    createdDate: '04-01-2027',
  })),
});
const others = (count: number) =>
  Array.from({ length: count }, (_, index) =>
    makeItem({ itemID: 100 + index, itemCode: `EL-${100 + index}`, description: 'LED tube', itemCatID: 2 }),
  );

const cards = (page: Page) => page.locator('app-item-results .item');
const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true });

test.use({ system: 'android' });

test('an item is found by bin and category, read, and its orders and papers opened', async ({
  page,
  control,
  signIn,
}) => {
  await control.replace('items', [valve, ...others(12)]);
  await signIn('technician');
  await page.goto(HOME);

  // Ticks survive a search in the sheet that hides them, and go unless they are applied.
  await page.getByText('All Bins').click();
  const bins = page.getByRole('dialog');
  await bins.getByRole('checkbox', { name: 'B02-01' }).click();
  await bins.getByRole('button', { name: 'Close' }).click();
  await expect(page.getByText('All Bins')).toBeVisible();
  await page.getByText('All Bins').click();
  await bins.getByRole('checkbox', { name: 'B02-01' }).click();
  await bins.getByPlaceholder('Search').fill('A01');
  await bins.getByPlaceholder('Search').press('Enter');
  await expect(bins.getByRole('checkbox', { name: 'B02-01' })).toBeHidden();
  await bins.getByRole('checkbox', { name: 'A01-01' }).click();
  await bins.getByRole('button', { name: 'Apply' }).click();
  await expect(page.getByText('B02-01, A01-01')).toBeVisible();
  await button(page, 'Search').click();
  await expect(cards(page)).not.toHaveCount(0);
  await expect(page.getByRole('button', { name: 'Bins:2' })).toHaveAttribute('aria-pressed', 'true');

  await button(page, 'Category').click();
  await page.getByRole('dialog').getByRole('button', { name: 'Plumbing' }).click();
  await expect(cards(page)).toHaveCount(1);
  await cards(page).click();

  await expect(page.getByText('SPECIFICATION')).toBeVisible();
  await page.getByRole('button', { name: /LQ-STORE/ }).click();
  await expect(page.getByText('B02-01')).toBeVisible();
  await expect(page.getByText('B02-02')).toBeHidden();
  await button(page, 'View 1 Files').click();
  await expect(page.locator('canvas').first()).toBeVisible();
  await button(page, 'Download').click();
  await expect(page.locator('.tqui-snackbar__message')).toHaveText('File saved');
  await page.evaluate(() => window.phone.back());

  await page.getByRole('tab', { name: 'PO' }).click();
  await expect(page.getByText('PO-10', { exact: true })).toBeVisible();
  await expect(page.getByText('PO-11', { exact: true })).toBeHidden();
  await page.getByText('PO-8', { exact: true }).scrollIntoViewIfNeeded();
  await button(page, 'Latest 10 records').click();
  await page.getByText('Latest 30 records').click();
  await expect(page.getByText('PO-8', { exact: true })).toBeInViewport();
  await expect(page.getByText('PO-25', { exact: true })).toBeAttached();

  // The phone's back button closes the item, not the page with the results.
  await page.evaluate(() => window.phone.back());
  await expect(cards(page)).toHaveCount(1);
  await expect(page.getByRole('tab', { name: 'PO' })).toBeHidden();
});

test('in Chinese a Word file has its own sign, and its long remark unfolds', async ({
  page,
  control,
  signIn,
}) => {
  const remark = '安裝前請先關閉總水閥，並確認管內沒有剩餘壓力。'.repeat(12);
  const documents = [{ documentId: 'item-7-steps', file: '安裝步驟.docx', remark, kbSize: 2 }];
  await control.replace('items', [makeItem({ ...valve, documents })]);
  await signIn('technician');
  await page.evaluate(() => localStorage.setItem('cLan', 'tc'));
  await page.goto(HOME);
  await button(page, '搜尋').click();
  await cards(page).click();
  await button(page, '查看 1 文件').click();
  const viewer = page.getByRole('dialog');
  await expect(viewer.locator('[tqui-svg-icon--attachment-doc]')).toBeVisible();
  await viewer.getByText('查看更多').click();
  await expect(viewer.getByText('查看更多')).toBeHidden();
});

test('a text that finds one item opens it; all items come page by page', async ({
  page,
  control,
  signIn,
}) => {
  await control.replace('items', [valve, ...others(24)]);
  await signIn('technician');
  await page.goto(HOME);
  await page.getByLabel('Item Code / Description').fill('valve');
  // As much as a small phone shows above its keyboard: the fields end under the button.
  await page.setViewportSize({ width: 320, height: 308 });
  const { x, y } = (await button(page, 'Search').boundingBox())!;
  await page.mouse.dblclick(x + 80, y + 4);
  await expect(page.getByRole('heading', { name: 'PL-7' })).toBeVisible();
  expect(await control.requests({ path: 'estock/getItemsByCondition' })).toHaveLength(1);
  expect(new URL(page.url()).pathname).toBe('/admin/inventory/details');
  // The one beside the results isn't found beneath the item.
  await button(page, 'Back').click();

  await page.getByLabel('Item Code / Description').fill('');
  await button(page, 'Search').click();
  await expect(cards(page).first()).toBeVisible();
  for (const { itemCode } of others(24)) await cards(page).getByText(itemCode).scrollIntoViewIfNeeded();
});

test('a barcode that nobody knows, then one that opens its item', async ({ page, control, signIn }) => {
  await control.replace('items', [valve]);
  await signIn('technician');
  await page.goto(HOME);
  await page.getByRole('button', { name: 'Scan barcode' }).click();
  await expect(page.getByText('Focus on the barcode')).toBeVisible();
  await page.evaluate(() => window.phone.network(false));
  await page.evaluate(() => window.phone.scan('PL-7'));
  await expect(page.getByRole('dialog')).toContainText('No Network Connection');
  await button(page, 'Got It').click();
  await page.evaluate(() => window.phone.network(true));
  await page.getByRole('button', { name: 'Scan barcode' }).click();
  await page.evaluate(() => window.phone.scan('unknown'));
  await expect(page.getByText('Invalid barcode')).toBeVisible();
  await button(page, 'OK').click();
  await page.evaluate(() => window.phone.scan('PL-7'));
  await expect(page.getByRole('heading', { name: 'PL-7' })).toBeVisible();
  await expect(page.getByText('Focus on the barcode')).toBeHidden();
});

for (const [way, path, ask] of [
  [
    'searches',
    'estock/getItemsByCondition',
    async (page: Page) => {
      await page.getByLabel('Item Code / Description').fill('valve');
      await button(page, 'Search').click();
    },
  ],
  [
    'scans',
    'estock/getItemDetailByCode',
    async (page: Page) => {
      await page.getByRole('button', { name: 'Scan barcode' }).click();
      await expect(page.getByText('Focus on the barcode')).toBeVisible();
      await page.evaluate(() => window.phone.scan('PL-7'));
    },
  ],
] as const)
  test(`whoever ${way} when the session has ended is told that, and nothing of items`, async ({
    page,
    control,
    signIn,
  }) => {
    await signIn('technician');
    await page.goto(HOME);
    await control.failNext({ path, status: 401, body: { code: '20010' } });
    await ask(page);
    await expect(page.getByRole('dialog')).toContainText('Session Expired');
    await button(page, 'Got It').click();
    await expect(button(page, 'Login with Company Email')).toBeVisible();
  });

test('the network goes and comes back on the way', async ({ page, control, signIn }) => {
  await control.replace('items', [valve, ...others(1)]);
  await control.failNext({ path: 'estock/binCode/list', status: 0 });
  await signIn('technician');
  await page.goto(HOME);
  await expect(button(page, 'Search')).toBeVisible();
  await page.evaluate(() => window.phone.network(false));
  await page.getByText('All Bins').click();
  const bins = page.getByRole('dialog');
  await expect(bins).toContainText('No Network Connection');
  await page.evaluate(() => window.phone.network(true));
  await expect(bins.getByRole('checkbox', { name: 'B02-01' })).toBeVisible();
  await bins.getByRole('button', { name: 'Close' }).click();
  await expect(bins).toBeHidden();

  await page.evaluate(() => window.phone.network(false));
  await button(page, 'Search').click();
  await expect(page.getByText('No Network Connection')).toBeVisible();
  await page.evaluate(() => window.phone.network(true));
  await expect(cards(page)).toHaveCount(2);

  await control.failNext({ path: 'estock/getItemDetail' });
  await cards(page).first().click();
  await button(page, 'Retry').click();
  await expect(page.getByText('SPECIFICATION').or(page.getByText('ITEM DETAIL')).first()).toBeVisible();
  await page.evaluate(() => window.phone.network(false));
  await page.getByRole('tab', { name: 'WO' }).click();
  await expect(page.getByText('No Network Connection')).toBeVisible();
  await page.evaluate(() => window.phone.network(true));
  await expect(page.getByText('No related work orders')).toBeVisible();
});
