import type { Page } from '@playwright/test';
import { acceptTerms, expect, signInByCompany, signOut, test } from './fixtures.ts';
import { nextNoticeLeavesFree } from './next-notice.ts';

test.use({ system: 'android' });

const hub = '/admin/selfServices/eDocument';
const viewer = (page: Page) => page.locator('tqui-attachment-preview-modal');
const files = (page: Page) => page.evaluate(() => window.phone.files());
const dots = (page: Page) => page.getByRole('img', { name: 'UNREAD' });

async function askForPasscode(page: Page): Promise<void> {
  await page.getByLabel('Staff No.').fill('201001');
  await page.getByLabel('Contact No.').fill('91230001');
  await page.getByRole('button', { name: 'Get Passcode' }).click();
}

async function enterPasscode(page: Page, code = '123456'): Promise<void> {
  await page.getByLabel('Please enter your OTP').fill(code);
  await page.getByRole('button', { name: 'Submit' }).click();
}

test('a payslip whose notification finds the session expired opens after sign-in and passcode, and goes with its user', async ({
  page,
  control,
}) => {
  await page.goto('/');
  await acceptTerms(page);
  await signInByCompany(page, 'Chan Ka Ming');
  await expect(page.getByText('Hi, Chan Ka Ming!')).toBeVisible();
  const payslip = (await control.records('eDocuments')).find(({ kind }) => kind === 'e-payslip')!;

  // The server has forgotten all sessions.
  await control.reset();
  await page.evaluate((targetId) => window.phone.push({ type: 'NEW_E_PAYSLIP', targetId }), payslip.id);
  await expect(page.getByText('Your session has been expired')).toBeVisible();
  await page.getByRole('button', { name: 'Got It' }).click();
  await expect(page).toHaveURL(/\/login$/);
  await signInByCompany(page, 'Chan Ka Ming');

  await askForPasscode(page);
  await enterPasscode(page, '111111');
  await expect(page.getByText('passcode is incorrect')).toBeVisible();
  await enterPasscode(page);
  await expect(viewer(page).getByText('.pdf')).toHaveText(/^\d{4}-\d\d\.pdf$/);
  await expect(viewer(page).locator('canvas')).toBeVisible();

  const isZoomFree = nextNoticeLeavesFree(page, '.tqui-attachment-preview-modal-pdf-preview__zoom');
  await page.getByRole('button', { name: 'Download' }).click();
  await expect(page.locator('tqui-snackbar')).toHaveText('File saved');
  expect(await isZoomFree).toBe(true);
  const [{ options }] = await page.evaluate(() => window.phone.calls('FileOpener.open'));
  const handedOver = await files(page);
  expect(handedOver).toEqual([expect.stringMatching(/^handed-over\/[\da-f-]{36}\/\d{4}-\d\d\.pdf$/)]);
  expect(options).toEqual({ filePath: `file:///cache/${handedOver[0]}`, contentType: 'application/pdf' });

  await page.evaluate(() => window.phone.back());
  await expect(viewer(page)).toHaveCount(0);
  await expect(page.locator('app-passcode-otp')).toHaveCount(0);
  await signOut(page);
  await expect(page).toHaveURL(/\/login$/);
  await expect.poll(() => files(page)).toEqual([]);
});

test('a letter loses its dot everywhere once it was read; Back leaves document, search and page one by one', async ({
  page,
  control,
  signIn,
}) => {
  await signIn('technician');
  await page.goto(hub);
  const letter = page.getByRole('button', { name: 'Annual leave balance' });
  await expect(dots(page)).toHaveCount(3);
  await letter.click();
  await askForPasscode(page);
  await control.holdNext({ path: 'file' });
  await enterPasscode(page);
  const dialog = page.locator('app-passcode-otp');
  await expect(dialog.getByText('Downloading file')).toBeVisible();
  await expect(dialog.getByRole('button')).toHaveAccessibleName('Close');
  // Whoever doesn't wait for it needs no other passcode later.
  await dialog.getByRole('button').click();
  await expect(dialog).toHaveCount(0);
  await letter.click();
  await expect(viewer(page).locator('canvas')).toBeVisible();
  await page.evaluate(() => window.phone.back());
  await expect(viewer(page)).toHaveCount(0);
  await expect(dots(page)).toHaveCount(2);

  await page.getByRole('button', { name: 'View All' }).last().click();
  await page.getByRole('button', { name: 'Search' }).click();
  await page.getByRole('searchbox').fill('uniform');
  await page.keyboard.press('Enter');
  await expect(page.locator('app-reminder-card:visible')).toHaveText([/uniform/, /uniform/]);
  await page.evaluate(() => window.phone.back());
  await expect(page.getByText('You can view your eLetter here.')).toBeVisible();
  await expect(letter.first()).toBeVisible();
  await page.evaluate(() => window.phone.back());
  await expect(page).toHaveURL(hub);
});

test('payslips: the newest above all others, one year, and what failed is there after another try', async ({
  page,
  control,
  signIn,
}) => {
  await control.replace(
    'eDocuments',
    Array.from({ length: 14 }, (_, index) => ({
      id: index + 1,
      userId: 1001,
      kind: 'e-payslip' as const,
      issuedAt: '2026-01-01T00:00:00Z',
      year: index < 2 ? 2026 : 2025,
      month: index < 2 ? 2 - index : 14 - index,
      readDate: null,
    })),
  );
  await control.failNext({ path: 'e-document/e-payslip' });
  await signIn('technician');
  await page.goto('/admin/selfServices/ePayslip');
  await page.getByRole('button', { name: 'Retry' }).click();

  const earlier = page.locator('app-previous-document');
  await expect(page.locator('app-latest-document')).toContainText('FEB 2026');
  // They come page by page.
  await expect(earlier.first()).toHaveText(/JAN 2026/);
  await page.getByText('MAR 2025').scrollIntoViewIfNeeded();
  await page.getByText('JAN 2025').scrollIntoViewIfNeeded();

  await page.getByRole('button', { name: 'All Years' }).click();
  await page.getByRole('button', { name: '2026', exact: true }).click();
  await expect(earlier).toHaveText([/JAN 2026/]);
  await expect(page.locator('app-latest-document')).toContainText('FEB 2026');

  // What the app moves on to doesn't stay hidden behind the passcode: a notification's page, or an error page.
  await page.getByRole('button', { name: 'View Now' }).click();
  await expect(page.getByLabel('Staff No.')).toBeVisible();
  await page.evaluate(() => window.phone.push({ type: 'NEW_MEMO' }));
  await expect(page).toHaveURL(/\/circularMemo\?/);
  await expect(page.locator('app-passcode-otp')).toHaveCount(0);
  await page.goBack();
  await page.getByRole('button', { name: 'View Now' }).click();
  await control.failNext({ path: 'e-document/otp/generate', status: 503, body: { code: '50004' } });
  await askForPasscode(page);
  await expect(page).toHaveURL(/\/generalError\/maintenance$/);
  await expect(page.locator('app-passcode-otp')).toHaveCount(0);
});
