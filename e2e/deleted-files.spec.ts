import type { Page } from '@playwright/test';
import { makeDocument } from '../server/documents/documents.ts';
import { makeItem } from '../server/items/items.ts';
import { makeWorkOrder } from '../server/work-orders/work-orders.ts';
import { expect, test } from './fixtures.ts';

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const deleted = (page: Page) => page.getByText('This content may have been deleted or expired.');
const DAY = 86_400_000;
const gone = { status: 404, body: { code: '10005' } };

test('an order with deleted files shows the others, and who has accepted the work', async ({
  page,
  control,
  signIn,
}) => {
  const acceptance = {
    acceptedContactName: 'Ms Wong',
    satisfaction: 4,
    acceptedDate: '2027-01-04T02:30:00Z',
  };
  await control.replace('workOrders', [
    makeWorkOrder({
      ...acceptance,
      workOrderId: 7,
      reportTime: '2027-01-04T01:00:00Z',
      ovkstatus: 'COMPLETED',
      tenantName: 'Harbour Trading Ltd.',
      documents: [
        { documentId: 'deleted', isSignature: false },
        { documentId: 'demo-1-kept', isSignature: false },
        { documentId: 'deleted-signature', isSignature: true },
      ],
    }),
  ]);
  await signIn('technician');
  await page.goto('/admin/workOrderTabs/workorder/home?id=7');
  await button(page, 'View 2 Files').click();
  await expect(deleted(page)).toBeVisible();
  await button(page, 'Next').click();
  await expect(page.getByAltText('image')).toBeInViewport();
  await button(page, 'Close').click();

  await button(page, 'Acceptance Details').click();
  const sheet = page.getByRole('dialog');
  await expect(sheet).toContainText(/Ms Wong.*Excellent.*deleted or expired.*04-01-2027 10:30/s);
  await button(page, 'Close').click();
  await expect(page.getByRole('heading', { name: 'Order Details', exact: true })).toBeVisible();
});

test('a circular and an item stay open without their deleted files', async ({ page, control, signIn }) => {
  const attachment = { id: 1, displayName: 'Roster.pdf', s3Id: 'roster', size: '2048' };
  await control.replace('documents', [
    makeDocument({
      id: 3,
      engTitle: 'New roster',
      publishDateTime: new Date(Date.now() - DAY).toISOString(),
      expiryDateTime: new Date(Date.now() + DAY).toISOString(),
      documentAttachments: [{ id: 1, documentId: 3, displaySeq: 1, deleted: false, attachment }],
    }),
  ]);
  const papers = [{ documentId: 'manual', file: 'Manual.pdf', remark: '', kbSize: 2 }];
  await control.replace('items', [
    makeItem({ itemID: 7, description: 'Gate valve', filename: 'valve.jpg', documents: papers }),
  ]);
  for (const path of ['communication/document/file', 'estock/document/*']) {
    await control.failNext({ ...gone, path, times: 2 });
  }
  await signIn('technician');

  await page.goto('/admin/circularMemo');
  await page.getByText('New roster').click();
  await page.getByText('Roster.pdf').click();
  await expect(deleted(page)).toBeVisible();
  await button(page, 'Close').click();
  await expect(page.getByRole('heading', { name: 'Circular & Memo Details' })).toBeVisible();

  await page.goto('/admin/inventory');
  await page.getByLabel('Item Code / Description').fill('valve');
  await button(page, 'Search').click();
  await page.getByRole('button', { name: /View 1 File/ }).click();
  await expect(deleted(page)).toBeVisible();
  await button(page, 'Close').click();
  await expect(page.getByRole('heading', { name: 'Specification' })).toBeVisible();
});
