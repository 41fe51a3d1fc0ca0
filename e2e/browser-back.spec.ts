import { expect, openMenu, test } from './fixtures.ts';

test('the back button of a browser closes what is open before it leaves the page', async ({
  page,
  signIn,
}) => {
  await signIn('supervisor');
  await page.goto('/admin/communication');
  await page.getByRole('button', { name: 'UNREAD' }).first().click();
  const list = page.getByRole('heading', { name: 'Circular & Memo', exact: true });
  const detail = page.getByRole('heading', { name: 'Circular & Memo Details' });
  await page.locator('app-document-card', { hasText: 'New duty roster for January' }).first().click();
  await expect(detail).toBeVisible();
  await page.getByRole('button', { name: 'Open Arrangements.pdf' }).click();
  const viewer = page.getByRole('dialog');
  await expect(viewer).toBeVisible();

  await page.goBack();
  await expect(viewer).toBeHidden();
  await expect(detail).toBeVisible();
  await page.goBack();
  await expect(list).toBeVisible();
  await page.goBack();
  await expect(page.getByRole('heading', { name: 'Hi, Winnie Lau!' })).toBeVisible();
});

test('the back button of a browser closes an open choice, then the menu beneath it, then leaves the page', async ({
  page,
  signIn,
}) => {
  await signIn('supervisor');
  await page.goto('/admin/settings');
  await openMenu(page);
  const menu = page.getByRole('navigation');
  await page.getByRole('button', { name: 'Language' }).click();
  const choice = page.getByRole('dialog');
  await expect(choice).toBeVisible();

  await page.goBack();
  await expect(choice).toBeHidden();
  await expect(menu).toBeVisible();
  await page.goBack();
  await expect(menu).toBeHidden();
  await expect(page.getByRole('heading', { name: 'Settings' })).toBeVisible();
  await page.goBack();
  await expect(page.getByRole('heading', { name: 'Hi, Winnie Lau!' })).toBeVisible();
});

test('a report by the public link goes back step by step, and keeps what was written', async ({ page }) => {
  await page.goto('/external/defectReport/features/report-defect?mo=KTP&displayName=Fong');
  await page.getByLabel('Staff No.').fill('C-17');
  await page.getByLabel('Contact No.').fill('91230017');
  await page.getByLabel('Department').fill('Security');
  await page.getByRole('button', { name: 'Next' }).click();
  await page.getByRole('button', { name: 'Fire Safety' }).click();
  await page.getByRole('button', { name: 'Next' }).click();
  await expect(page.getByLabel('Hazard Description')).toBeVisible();

  await page.goBack();
  await expect(page.getByRole('button', { name: 'Fire Safety' })).toBeVisible();
  await page.goBack();
  await expect(page.getByLabel('Staff No.')).toHaveValue('C-17');
  await page.goBack();
  await expect(page).toHaveURL('about:blank');
});
