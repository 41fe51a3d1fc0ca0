import { expect, test } from './fixtures.ts';

test.use({ system: 'android' });

test('the phone is registered after the sign-in; what arrives meanwhile can be tapped', async ({
  page,
  control,
}) => {
  await page.addInitScript(() => localStorage.setItem('isAgree', 'true'));
  await page.goto('/');
  await page.getByText('Company Email').click();
  await page.frameLocator('iframe[title="In-app browser"]').getByText('Winnie Lau').click();
  await expect(page).toHaveURL(/\/admin\/communication$/);

  await expect.poll(() => control.requests({ path: 'param/device/syncDevice' })).toHaveLength(1);
  const [{ body }] = await control.requests({ path: 'param/device/syncDevice' });
  expect(body).toMatchObject({
    platform: 'ANDROID',
    pushTokenProvider: 'FIREBASE',
    pushToken: 'simulated-push-token',
  });

  await page.evaluate(() => window.phone.pushArrives({ type: 'NEW_DEFECT', targetId: 'D7' }, 'New defect'));
  const shown = () => page.evaluate(() => window.phone.calls('LocalNotifications.schedule'));
  await expect.poll(shown).toHaveLength(1);
  await page.evaluate(() => window.phone.tapNotification());
  await expect(page).toHaveURL(
    /\/admin\/defectReport\/features\/report-detail\?id=D7&isNotificationEnter=true$/,
  );
});

test('a payslip opens from its notification, in another app too, and goes with its user', async ({
  page,
  signIn,
}) => {
  const text = 'BT /F1 28 Tf 72 720 Td (Net pay) Tj ET';
  const content = Buffer.from(
    `%PDF-1.4
1 0 obj << /Type /Catalog /Pages 2 0 R >> endobj
2 0 obj << /Type /Pages /Count 1 /Kids [3 0 R] >> endobj
3 0 obj << /Type /Page /Parent 2 0 R /MediaBox [0 0 595 842] /Contents 4 0 R /Resources << /Font << /F1 5 0 R >> >> >> endobj
4 0 obj << /Length ${text.length} >> stream
${text}
endstream endobj
5 0 obj << /Type /Font /Subtype /Type1 /BaseFont /Helvetica >> endobj
trailer << /Root 1 0 R >>`,
  ).toString('base64');
  await page.route('**/e-document/e-payslip/P7/file', (route) =>
    route.fulfill({ json: { data: { content, period: '2026-12' } } }),
  );
  const read = page.waitForRequest('**/e-document/e-payslip/read/P7');
  await signIn('technician');
  // Left by the last run of the app
  await page.evaluate(() =>
    sessionStorage.setItem('brellin-simulated-phone:files', '["handed-over/left.pdf"]'),
  );
  await page.goto('/admin/communication');
  await expect(page.getByText('Hi, Chan Ka Ming')).toBeVisible();

  await page.evaluate(() => window.phone.push({ type: 'NEW_E_PAYSLIP', targetId: 'P7' }));
  await expect(page.getByText('2026-12.pdf')).toBeVisible();
  await expect(page.locator('tqui-attachment-preview-modal canvas')).toBeVisible();
  await read;

  await page.getByRole('button', { name: 'Download' }).click();
  await expect(page.locator('tqui-snackbar')).toHaveText('File saved');
  const [{ options }] = await page.evaluate(() => window.phone.calls('FileOpener.open'));
  const [file, ...others] = await page.evaluate(() => window.phone.files());
  expect(file).toMatch(/^handed-over\/[\da-f-]{36}\.pdf$/);
  expect(others).toEqual([]);
  expect(options).toEqual({ filePath: `file:///cache/${file}`, contentType: 'application/pdf' });

  await page.evaluate(() => localStorage.clear());
  await page.evaluate(() => window.dispatchEvent(new StorageEvent('storage', { key: null })));
  await expect(page).toHaveURL(/\/login$/);
  await expect(page.getByText('2026-12.pdf')).toHaveCount(0);
  await expect.poll(() => page.evaluate(() => window.phone.files())).toEqual([]);
});
