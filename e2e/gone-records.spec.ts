import type { Page } from '@playwright/test';
import { makeDefect } from '../server/defects/make-defects.ts';
import { expect, test } from './fixtures.ts';

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const notice = (page: Page) => page.getByRole('heading', { name: 'Content Not Available' });

test('a report that is gone leads back to its list, as it was searched, and its card goes', async ({
  page,
  control,
  signIn,
}) => {
  const reportTime = '2027-01-04T01:00:00.000Z';
  const defects = [1, 2, 3].map((id) => makeDefect({ id, reportTime }));
  await control.replace('defects', defects);
  await signIn('supervisor');
  await page.goto('/admin/defectReport/defectReportsTab/defect-list');
  await page.getByRole('tab', { name: 'General' }).click();
  await expect(button(page, 'HVC270002')).toBeVisible();
  await control.replace('defects', [defects[0], defects[2]]);
  await button(page, 'HVC270002').click();
  await expect(notice(page)).toBeVisible();
  const asked = await control.requests({ path: 'defect/defectListForApp' });

  await button(page, 'Go Back').click();
  await expect(button(page, 'HVC270001')).toBeVisible();
  await expect(button(page, 'HVC270002')).toHaveCount(0);
  await expect(page.getByRole('tab', { name: 'General' })).toHaveAttribute('aria-selected', 'true');
  expect(await control.requests({ path: 'defect/defectListForApp' })).toHaveLength(asked.length);
});

test('a circular that is recalled while it is read says so at its acknowledgement, and goes', async ({
  page,
  control,
  signIn,
}) => {
  await signIn('technician');
  await page.goto('/admin/circularMemo?tabIndex=1');
  // Those of the other tab may come first, while it slides away.
  const cards = page.getByRole('tabpanel', { name: 'To-Do' }).locator('app-document-card');
  const title = await cards.first().locator('.title').innerText();
  await cards.first().click();
  await expect(button(page, 'Acknowledge')).toBeVisible();
  await expect
    .poll(() => control.requests({ method: 'PUT', path: 'communication/document/*/read' }))
    .toHaveLength(1);
  await control.replace('documents', []);
  await button(page, 'Acknowledge').click();
  await button(page, 'Confirm').click();
  await expect(notice(page)).toBeVisible();
  await button(page, 'Go Back').click();
  await expect(cards.first()).toBeVisible();
  await expect(cards.filter({ hasText: title })).toHaveCount(0);
});

test('an order that is deleted while somebody assigns it says so in its place, and its card goes', async ({
  page,
  control,
  signIn,
}) => {
  await signIn('supervisor');
  await page.goto('/admin/workOrderTabs/workorder/home');
  await page.getByRole('button', { name: 'List', exact: true }).click();
  const cards = page.locator('app-card:visible');
  await expect(cards.first()).toContainText(/27\d{5}/);
  const [number] = (await cards.first().innerText()).match(/27\d{5}/)!;
  await cards.first().click();
  await button(page, 'Assign').last().click();
  const colleague = page.getByRole('dialog').getByRole('button', { name: 'Chan Ka Ming' });
  await expect(colleague).toBeVisible();
  const orders = await control.records('workOrders');
  await control.replace(
    'workOrders',
    orders.filter(({ workOrderNo }) => workOrderNo !== number),
  );
  await colleague.click();
  await expect(notice(page)).toBeVisible();
  await button(page, 'Go Back').click();
  await expect(cards.first()).toBeVisible();
  await expect(cards.filter({ hasText: number })).toHaveCount(0);
});
