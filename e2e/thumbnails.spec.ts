import { makeDefect } from '../server/defects/make-defects.ts';
import { expect, test } from './fixtures.ts';

const reportTime = '2027-01-04T01:00:00.000Z';
const ids = Array.from({ length: 10 }, (_, index) => index + 1);
/** A picture of a megabyte, most of which nobody sees. */
const picture = `<svg xmlns="http://www.w3.org/2000/svg" width="9" height="9"><!--${' '.repeat(1e6)}--></svg>`;

test('over a slow line a report opens while ten photos load; they come when the user is back', async ({
  page,
  control,
  signIn,
  baseURL,
}) => {
  const { access_token } = await control.signIn('supervisor');
  const store = async () => {
    const place = await fetch(`${baseURL}/brellin-workplace-app-api/storage/file/uploadUrl`, {
      headers: { Authorization: `Bearer ${access_token}` },
    });
    const { uploadUrl, key } = await place.json();
    await fetch(uploadUrl, { method: 'PUT', body: picture, headers: { 'content-type': 'image/svg+xml' } });
    return key as string;
  };
  const keys = await Promise.all(ids.map(store));

  await control.replace(
    'defects',
    ids.map((id) => makeDefect({ id, reportTime })),
  );
  await signIn('supervisor');
  await page.goto('/admin/defectReport/defectReportsTab/defect-list');
  const card = page.locator('app-defect-card');
  const report = page.locator('app-defect-detail').getByText('Two lamps out');
  await card.first().click();
  await expect(report).toBeVisible();
  await page.getByRole('button', { name: 'Back' }).click();

  const line = await page.context().newCDPSession(page);
  const conditions = { offline: false, latency: 600, downloadThroughput: 50_000, uploadThroughput: 20_000 };
  await line.send('Network.emulateNetworkConditions', conditions);
  await control.replace(
    'defects',
    ids.map((id) => {
      const attachment = { id, displayName: '1.jpeg', s3Id: keys[id - 1], s3ThumbnailId: keys[id - 1] };
      return makeDefect({ id, reportTime, defectAttachments: [{ displaySeq: 0, attachment }] });
    }),
  );
  await page.getByRole('button', { name: 'Search' }).click();
  await page.getByPlaceholder('Search').fill('lamps');
  await page.keyboard.press('Enter');
  await expect.poll(async () => (await control.requests({ path: 'defect/file' })).length).toBe(3);

  await card.nth(1).click();
  await expect(report).toBeVisible();
  await page.getByRole('button', { name: 'Back' }).click();
  await line.send('Network.emulateNetworkConditions', { ...conditions, latency: 0, downloadThroughput: -1 });
  await expect(page.locator('app-defect-photo img').first()).toBeVisible();
});

test('a photo whose viewer is closed before it has come is cancelled, and comes when it is opened again', async ({
  page,
  control,
  signIn,
}) => {
  const attachment = { id: 1, displayName: '1.jpeg', s3Id: 'demo-1-defect', s3ThumbnailId: 'demo-2-defect' };
  const defectAttachments = [{ displaySeq: 0, attachment }];
  await control.replace('defects', [makeDefect({ reportTime, defectAttachments })]);
  await signIn('supervisor');
  await page.goto('/admin/defectReport/features/report-detail?id=1');
  await expect(page.locator('app-defect-photo img')).toBeVisible();

  await control.holdNext({ path: 'defect/file' });
  const photo = page.getByRole('button', { name: 'Photo 1' });
  await photo.click();
  await expect.poll(async () => (await control.requests({ path: 'defect/file' })).length).toBe(2);
  const cancelled = page.waitForEvent('requestfailed');
  await page.getByRole('button', { name: 'Close' }).click();
  expect((await cancelled).url()).toContain('demo-1-defect');
  await photo.click();
  await expect(page.getByRole('dialog').getByRole('img', { name: 'image' })).toBeVisible();
});

test('behind a photo that was opened no further thumbnail is asked for before it has come', async ({
  page,
  control,
  signIn,
}) => {
  const defectAttachments = ids.slice(0, 5).map((id) => {
    const keys = { s3Id: `demo-1-photo-${id}`, s3ThumbnailId: `demo-2-thumbnail-${id}` };
    return { displaySeq: id, attachment: { id, displayName: '1.jpeg', ...keys } };
  });
  await control.replace('defects', [makeDefect({ reportTime, defectAttachments })]);
  await signIn('supervisor');
  let sendOn = (): void => undefined;
  const mayGoOn = new Promise<void>((resolve) => (sendOn = resolve));
  await page.route('**/defect/file?key=demo-1-photo-1', async (route) => {
    await mayGoOn;
    await route.continue();
  });
  const asked = () => control.requests({ path: 'defect/file' });
  await control.holdNext({ path: 'defect/file', times: 3 });
  await page.goto('/admin/defectReport/features/report-detail?id=1');
  await expect.poll(async () => (await asked()).length).toBe(3);

  const opened = page.waitForRequest(/demo-1-photo-1/);
  await page.getByRole('button', { name: 'Photo 1' }).click();
  await opened;
  await control.release();
  const thumbnails = page.locator('app-defect-photo img');
  await expect(thumbnails).toHaveCount(3);
  sendOn();
  await expect(page.getByRole('dialog').getByRole('img', { name: 'image' })).toBeVisible();
  await expect(thumbnails).toHaveCount(5);
  expect((await asked())[3].query).toEqual({ key: 'demo-1-photo-1' });
});
