import type { Page } from '@playwright/test';
import type { Control } from '../server/control-client.ts';
import { fingerOn, tapOn } from './finger.ts';
import { expect, test } from './fixtures.ts';
import { blackPicture, holdBlackPhoto, holdHeavyPhoto, markPhoto, yellowOf } from './marked-photo.ts';
import { slowUploads } from './slow-uploads.ts';

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name });
const heading = (page: Page, name: string) => page.getByRole('heading', { name, exact: true });

/** Chooses from the list that a field opens. */
async function choose(page: Page, field: string, option: string): Promise<void> {
  await button(page, new RegExp(`^${field}`))
    .last()
    .click();
  await page.getByText(option, { exact: true }).last().click();
  await expect(button(page, new RegExp(`^${field} ${option}`))).toBeVisible();
}

/** Adds a photo to the form, with a yellow stroke across it. */
async function addPhoto(page: Page, hold = holdBlackPhoto): Promise<void> {
  await hold(page);
  await button(page, 'Upload').click();
  await button(page, 'Take a Photo').click();
  await markPhoto(page);
}

/** Fills in the second step of a general defect; the reporter's own site is there already. */
async function tellWhat(page: Page, building: string, type: string, description: string): Promise<void> {
  await button(page, /^Location Select/).click();
  await choose(page, 'Building', building);
  await choose(page, 'Floor', '1/F');
  await button(page, 'Confirm').click();
  await button(page, /^Defect Type/).click();
  await button(page, type).click();
  await button(page, 'Confirm').click();
  await page.getByLabel('Defect Description').fill(description);
}

/** Slides the piece to its place, or beside it. */
async function solvePuzzle(page: Page, control: Control, beside = 0): Promise<void> {
  const slider = page.getByRole('slider');
  await expect(slider).toBeEnabled();
  const { left } = (await control.records('puzzles')).at(-1)!;
  await slider.fill(String(left + beside));
}

test.describe('staff', () => {
  test.use({ system: 'android' });

  test.beforeEach(async ({ page, signIn }) => {
    await signIn('technician');
    await page.goto('/admin/defectReport/features/report-defect?type=general');
    await expect(page.getByLabel('Staff Name')).toHaveValue('Chan Ka Ming');
  });

  async function tellWhoAndWhere(page: Page): Promise<void> {
    await page.getByLabel('Staff No.').fill('201001');
    await choose(page, 'MO', 'Harbour View Centre');
    await button(page, 'Next').click();
    await tellWhat(page, 'Tower 2', 'Door Lock', 'The staircase door does not lock');
  }

  test('add a photo of 24 megapixels, more than the canvas of an older iPhone takes', async ({ page }) => {
    test.slow();
    await tellWhoAndWhere(page);
    await page.evaluate((photo) => window.phone.photo(photo), blackPicture(5712, 4284));
    await button(page, 'Upload').click();
    await button(page, 'Take a Photo').click();
    await markPhoto(page);
    const photo = page.locator('app-image-upload img');
    await expect(photo).toBeVisible();
    const { width, height, marked } = await photo.evaluate(async (picture: HTMLImageElement) => {
      await picture.decode();
      const { naturalWidth, naturalHeight } = picture;
      const canvas = Object.assign(document.createElement('canvas'), { width: 100, height: 75 });
      const context = canvas.getContext('2d')!;
      context.drawImage(picture, 0, 0, 100, 75);
      // The yellow stroke goes from a fifth of the width to four fifths; the time is stamped in white, which has blue.
      const marked = [10, 50, 90].map((x) => {
        const { data } = context.getImageData(x, 0, 1, 75);
        return data.some((red, at) => at % 4 === 0 && red - data[at + 2] > 80);
      });
      return { width: naturalWidth, height: naturalHeight, marked };
    });
    expect([width, height]).toEqual([4729, 3547]);
    expect(width * height).toBeLessThanOrEqual(4096 ** 2);
    expect(marked).toEqual([false, true, false]);
  });

  test('write on a photo above the keyboard of a small phone', async ({ page }) => {
    await page.setViewportSize({ width: 320, height: 568 });
    await tellWhoAndWhere(page);
    await holdBlackPhoto(page);
    await button(page, 'Upload').click();
    await button(page, 'Take a Photo').click();
    await button(page, 'Add text').click();
    const text = page.getByRole('textbox', { name: 'Add text' });
    await text.fill('Leak');
    await page.evaluate(() => window.phone.keyboard(300));
    const yellow = button(page, 'Yellow').last();
    for (const part of [text, yellow])
      await expect
        .poll(async () => {
          const { y, height } = (await part.boundingBox())!;
          return y + height;
        })
        .toBeLessThanOrEqual(568 - 300);
    await page.evaluate(() => window.phone.keyboard(0));
    await page.evaluate(() => window.phone.back());
    await page.getByRole('dialog', { name: 'Photo editor' }).getByRole('button', { name: 'Upload' }).click();
    await expect(page.locator('app-image-upload img')).toBeVisible();
    expect(await yellowOf(page, 'app-image-upload img')).toBeGreaterThan(50);
  });

  test('submit nothing while they tap on after "Next"', async ({ page, control }) => {
    await tellWhoAndWhere(page);
    const tap = await fingerOn(page, button(page, 'Next'));
    await tap(0);
    await button(page, 'Submit').click({ trial: true });
    await tapOn(tap, 300, 2100);
    // What has been submitted can't be gone back to.
    await button(page, 'Back').last().click();
    await expect(page.getByLabel('Defect Description')).toBeVisible();
    expect(await control.requests({ method: 'POST', path: 'defect' })).toHaveLength(0);
  });

  test('report a defect with a photo they have drawn on', async ({ page, control }) => {
    await tellWhoAndWhere(page);
    await page.evaluate(() => window.phone.push({ type: 'NEW_MEMO', targetId: 2 }));
    await expect(heading(page, 'Circular & Memo Details')).toBeVisible();
    // Else it could be this change that is held.
    const read = { method: 'PUT', path: 'communication/document/*/read' };
    await expect.poll(() => control.requests(read)).toHaveLength(1);
    await page.evaluate(() => window.phone.back());

    // A photo that is removed while it uploads doesn't come back.
    await control.holdNext({ method: 'PUT', path: '*' });
    await addPhoto(page);
    await expect(page.getByText('1/3')).toBeVisible();
    await button(page, 'Next').click();
    await expect(page.locator('tqui-snackbar')).toHaveText('Please click next after file uploading');
    await button(page, /^Delete/).click();
    await button(page, 'Confirm').click();
    await expect(page.getByText('0/3')).toBeVisible();
    await control.release();

    await addPhoto(page);
    await expect(page.locator('app-image-upload img')).toBeVisible();
    await button(page, 'Next').click();
    await expect(heading(page, 'Confirmation')).toBeVisible();
    await expect(button(page, '2 Defect Details')).toBeVisible();
    expect(await yellowOf(page, 'app-confirmation img')).toBeGreaterThan(200);

    // The server has the report, but its answer gets lost: trying again makes no second one.
    await control.failNext({ method: 'POST', path: 'defect', status: 0, handled: true });
    await button(page, 'Submit').click();
    await button(page, 'Got It').click();
    await button(page, 'Submit').click();
    await expect(page.getByText('General Report ID: HVC270091')).toBeVisible();
    const report = (await control.records('defects')).at(-1)!;
    expect(report).toMatchObject({
      urgent: false,
      defectType: 'DEFECT_TYPE_NON_SAFETY.DL',
      defectDesc: 'The staircase door does not lock',
      staffNo: '201001',
      siteId: 1,
      buildingFloor: { description: '1/F', building: { name: 'Tower 2' } },
    });
    expect(report.defectAttachments).toHaveLength(1);
  });

  test('find at their office no place that general defects can’t have', async ({ page, signIn }) => {
    await signIn('supervisor');
    await page.goto('/admin/defectReport/features/report-defect?type=general');
    await page.getByLabel('Staff No.').fill('201002');
    await choose(page, 'MO', 'Lychee Court');
    await button(page, 'Next').click();
    await button(page, /^Location Select/).click();
    await button(page, /^Site Select/).click();
    await expect(page.getByText('Kestrel Trade Plaza', { exact: true })).toBeVisible();
    await expect(page.getByText('Lychee Court', { exact: true })).toBeHidden();
  });

  test('open the places of a defect at once, with grey bars until the sites are there', async ({
    page,
    control,
  }) => {
    const site = page.getByText('Kestrel Trade Plaza', { exact: true });
    await page.getByLabel('Staff No.').fill('201001');
    await choose(page, 'MO', 'Harbour View Centre');
    await button(page, 'Next').click();
    await control.holdNext({ path: 'AllSitesByACL' });
    await button(page, /^Location Select/).click();
    await button(page, /^Site Select/).click();
    await expect(page.locator('tqui-option-skeleton')).toBeVisible();
    await control.release();
    await site.click();
    await expect(button(page, /^Site Kestrel Trade Plaza/)).toBeVisible();
  });

  test('whoever goes back while a report is sent corrects it, and sends it beside the one that had arrived', async ({
    page,
    control,
  }) => {
    const told = async () => (await control.records('defects')).slice(-2).map(({ defectDesc }) => defectDesc);
    await tellWhoAndWhere(page);
    await button(page, 'Next').click();
    await control.holdNext({ method: 'POST', path: 'defect' });
    await button(page, 'Submit').click();
    await expect.poll(() => control.requests({ method: 'POST', path: 'defect' })).toHaveLength(1);
    await button(page, 'Back').click();
    await control.release();
    await expect.poll(async () => (await told())[1]).toBe('The staircase door does not lock');

    await page.getByLabel('Defect Description').fill('The staircase door does not close');
    await button(page, 'Next').click();
    await button(page, 'Submit').click();
    await expect(page.getByRole('dialog')).toContainText('Your first try has arrived');
    await button(page, 'Send Corrected One').click();
    await expect(page.getByText('General Report ID: HVC270092')).toBeVisible();
    expect(await told()).toEqual(['The staircase door does not lock', 'The staircase door does not close']);
  });

  test('leave a report while its photo uploads, and find the next one empty', async ({ page, control }) => {
    await tellWhoAndWhere(page);
    await control.holdNext({ method: 'PUT', path: '*' });
    await addPhoto(page);
    await button(page, 'Close').click();
    await button(page, 'Leave').click();
    await button(page, 'Report Hazard').click();
    await button(page, 'General Defect').click();
    // Who reports stays the same.
    await expect(page.getByLabel('Staff No.')).toHaveValue('201001');
    await expect(button(page, /^MO Harbour View Centre/)).toBeVisible();
    await button(page, 'Next').click();
    await expect(page.getByText('0/3')).toBeVisible();
    await expect(button(page, /^Location Select/)).toBeVisible();
    await expect(page.getByLabel('Defect Description')).toHaveValue('');
    // It waits for nothing that was left behind.
    await addPhoto(page);
    await expect(page.locator('app-image-upload img')).toHaveCount(1);
  });

  test('add three photos at a weak signal, which needs longer for one than anybody waits in silence', async ({
    page,
    control,
  }) => {
    await page.clock.install();
    await page.getByLabel('Staff No.').fill('201001');
    await choose(page, 'MO', 'Harbour View Centre');
    await button(page, 'Next').click();
    await control.holdNext({ method: 'PUT', path: '*' });
    for (let photo = 0; photo < 3; photo++) await addPhoto(page, holdHeavyPhoto);
    await expect(page.locator('app-image-upload').getByText('Waiting')).toHaveCount(2);

    const waits = await slowUploads(page, 25_000);
    await control.release();
    await expect(page.locator('app-image-upload img')).toHaveCount(3);
    expect(waits()).toBeGreaterThanOrEqual(3 * 4);
    // Each goes up beside its thumbnail.
    const sent = await control.requests({ method: 'PUT', path: '*' });
    const photos = sent.map(({ path }) => /.{36}\.jpeg$/.exec(path)?.[0]);
    expect(photos).toEqual([...new Set(photos)].flatMap((photo) => [photo, photo]));
  });
});

test('a report of 3 May arrives with that day, also after a look at the calendar', async ({
  page,
  control,
  signIn,
}) => {
  const time = Date.parse('2027-05-03T10:15:00+08:00');
  await control.reset(time);
  await page.clock.install({ time });
  await signIn('technician');
  await page.goto('/admin/defectReport/features/report-defect?type=general');
  await expect(page.getByLabel('Staff Name')).toHaveValue('Chan Ka Ming');
  await page.getByLabel('Staff No.').fill('201001');
  await choose(page, 'MO', 'Harbour View Centre');
  await button(page, 'Next').click();
  await button(page, /^Report Time 03-05-2027 10:1/).click();
  await button(page, 'Done').click();
  await tellWhat(page, 'Tower 2', 'Door Lock', 'The staircase door does not lock');
  await button(page, 'Next').click();
  await button(page, 'Submit').click();
  await expect(page.getByText('General Report ID')).toBeVisible();
  expect((await control.records('defects')).at(-1)!.reportTime).toMatch(/^2027-05-03T02:1/);
});

test('of two reports on one kiosk the second opens empty', async ({ page, control, signIn }) => {
  await signIn('officer');
  await page.goto('/external/defectReport/features/report-defect?type=general&kioskMode=kios');
  const fields = ['Staff Name', 'Staff No.', 'Contact No.', 'Department'].map((name) =>
    page.getByLabel(name),
  );
  for (const field of fields) {
    await expect(field).toHaveValue('');
    await field.fill('12345');
  }
  await choose(page, 'MO', 'Kestrel Trade Plaza');
  await button(page, 'Next').click();
  await tellWhat(page, 'Car Park', 'Lighting', 'The lamp flickers');
  await button(page, 'Next').click();
  await button(page, 'Submit').click();
  await solvePuzzle(page, control);
  await button(page, 'Report Another').click();
  await expect(button(page, /^MO Select/)).toBeVisible();
  for (const field of fields) await expect(field).toHaveValue('');
});

test('the public link opens with a name that can’t be read, and as a kiosk’s that nobody has signed in at', async ({
  page,
}) => {
  const address = '/external/defectReport/features/report-defect';
  await page.goto(`${address}?displayName=%C0%EE&staffNo=C-17&mo=KTP&kioskMode=kios`);
  await expect(page.getByLabel('Staff No.')).toHaveValue('C-17');
  await expect(page.getByLabel('Staff Name')).toHaveValue('');
  await expect(button(page, /^MO Kestrel Trade Plaza/)).toBeVisible();
});

test.describe('by the public link, while a report is sent,', () => {
  const sending = { method: 'POST', path: 'external/defect' };

  /** Sends a report whose answer is held, and goes a step back. */
  async function goBackFromSending(page: Page, control: Control): Promise<void> {
    await page.goto('/external/defectReport/features/report-defect?type=general&mo=KTP&displayName=Fong');
    await page.getByLabel('Staff No.').fill('C-17');
    await page.getByLabel('Contact No.').fill('91230017');
    await page.getByLabel('Department').fill('Security');
    await expect(button(page, /^MO Kestrel Trade Plaza/)).toBeVisible();
    await button(page, 'Next').click();
    await tellWhat(page, 'Main Block', 'Lighting', 'The lamp flickers');
    await button(page, 'Next').click();
    await button(page, 'Submit').click();
    await solvePuzzle(page, control);
    await expect.poll(() => control.requests(sending)).toHaveLength(1);
    await expect(page.getByRole('dialog')).toBeHidden();
    await button(page, 'Back').click();
    await expect(page.getByText('Sending…')).toBeVisible();
  }

  /** Tries again with another text, once the answer has come. */
  async function correct(page: Page, control: Control): Promise<void> {
    await page.getByLabel('Defect Description').fill('The lamp is out');
    await control.release();
    await expect(page.getByText('Sending…')).toBeHidden();
    await button(page, 'Next').click();
    await button(page, 'Submit').click();
  }

  test('a look back sends no second one, and its number is told', async ({ page, control }) => {
    await control.holdNext(sending);
    await goBackFromSending(page, control);
    await button(page, 'Next').click();
    await expect(button(page, 'Submit')).toBeDisabled();
    await button(page, 'Back').click();
    await control.release();
    await expect(page.getByText('General Report ID: KTP270091')).toBeVisible();
    expect(await control.requests(sending)).toHaveLength(1);
  });

  test('a correction is asked about, and goes out with a puzzle of its own', async ({ page, control }) => {
    await control.holdNext(sending);
    await goBackFromSending(page, control);
    await correct(page, control);
    await button(page, 'Send Corrected One').click();
    // Unsolved, it changes nothing.
    await page.getByRole('dialog').getByRole('button', { name: 'Close' }).click();
    await expect(page.getByRole('dialog')).toBeHidden();
    await button(page, 'Submit').click();
    await button(page, 'Send Corrected One').click();
    await solvePuzzle(page, control);
    await expect(page.getByText('General Report ID: KTP270092')).toBeVisible();
    const reports = (await control.records('defects')).slice(-2);
    expect(reports.map(({ defectDesc }) => defectDesc)).toEqual(['The lamp flickers', 'The lamp is out']);
  });

  test('whoever gives up a correction gets the number of the first one', async ({ page, control }) => {
    await control.holdNext(sending);
    await goBackFromSending(page, control);
    await correct(page, control);
    await button(page, 'View It').click();
    await expect(page.getByText('General Report ID: KTP270091')).toBeVisible();
    expect(await control.requests(sending)).toHaveLength(1);
  });

  test('a tap beside the fields changes nothing: its number is told at once', async ({ page, control }) => {
    await control.holdNext(sending);
    await goBackFromSending(page, control);
    await heading(page, 'Defect Details').click();
    await control.release();
    await expect(page.getByText('General Report ID: KTP270091')).toBeVisible();
  });

  for (const step of ['Back', 'Next'])
    test(`whoever only looks at a field gets its number with "${step}"`, async ({ page, control }) => {
      await control.holdNext(sending);
      await goBackFromSending(page, control);
      await page.getByLabel('Defect Description').click();
      await control.release();
      await expect(page.locator('tqui-snackbar').getByText('Your first try has arrived')).toBeVisible();
      await button(page, step).click();
      await expect(page.getByText('General Report ID: KTP270091')).toBeVisible();
    });

  test('whoever leaves a correction gets the number of the first one', async ({ page, control }) => {
    await control.holdNext(sending);
    await goBackFromSending(page, control);
    await page.getByLabel('Defect Description').fill('The lamp is out');
    await control.release();
    await expect(page.locator('tqui-snackbar').getByText('Your first try has arrived')).toBeVisible();
    await button(page, 'Back').click();
    await expect(page.getByLabel('Staff No.')).toBeVisible();
    await page.goBack();
    await button(page, 'Leave').click();
    await expect(page.getByText('General Report ID: KTP270091')).toBeVisible();
  });

  test('whoever leaves a correction that has failed gets it, too', async ({ page, control }) => {
    await control.holdNext(sending);
    await goBackFromSending(page, control);
    await correct(page, control);
    await button(page, 'Send Corrected One').click();
    await control.failNext({ ...sending, status: 500 });
    await solvePuzzle(page, control);
    await button(page, 'Got It').click();
    await button(page, 'Back').click();
    await expect(page.getByLabel('Defect Description')).toBeVisible();
    await button(page, 'Back').click();
    await expect(page.getByLabel('Staff No.')).toBeVisible();
    await page.goBack();
    await button(page, 'Leave').click();
    await expect(page.getByText('General Report ID: KTP270091')).toBeVisible();
  });

  test('one that fails is told at once, and can be sent again', async ({ page, control }) => {
    await control.holdNext({ ...sending, status: 500 });
    await goBackFromSending(page, control);
    await control.release();
    await button(page, 'Got It').click();
    await button(page, 'Next').click();
    await button(page, 'Submit').click();
    await solvePuzzle(page, control);
    await expect(page.getByText('General Report ID: KTP270091')).toBeVisible();
  });
});

test('whoever has the public link reports a near miss, in Chinese and on a slow network', async ({
  page,
  control,
}) => {
  // Without the tables that hold the types, the app starts all the same.
  await control.failNext({ path: 'external/param/codeDescription/all' });
  await control.holdNext({ path: 'external/param/location/AllSites' });
  await page.goto('/external/defectReport/features/report-defect?mo=KTP&displayName=何小芳&lang=zh-hk');
  await page.getByLabel('員工姓名').fill('何大方');
  await page.getByLabel('員工編號').fill('C-17');
  await page.getByLabel('聯絡電話').fill('91230017');
  await page.getByLabel('部門').fill('保安部');
  await expect(button(page, /^管理處 請選擇/)).toBeVisible();
  await control.release();
  await expect(button(page, /^管理處 Kestrel Trade Plaza/)).toBeVisible();

  await button(page, '下一步').click();
  await expect(button(page, '下一步')).toBeDisabled();
  await button(page, '鬆脫或墮下物件').click();
  await button(page, '下一步').click();

  // The buildings of the first site come late: they are no choice for the second.
  await control.holdNext({ path: 'buildingsBySiteCode' });
  await button(page, /^位置 請選擇/).click();
  await choose(page, '物業', 'Harbour View Centre');
  await control.release();
  await button(page, /^大廈/).click();
  await expect(page.getByText('Podium')).toBeVisible();
  await expect(page.getByText('Main Block')).toBeHidden();
  await page.getByText('Podium').click();
  await choose(page, '樓層', 'G/F');
  await button(page, '確認').click();
  await page.getByLabel('隱患描述').fill('正門上方外牆瓷磚鬆脫');
  await button(page, '下一步').click();

  await expect(page.getByText('安全事務部')).toBeVisible();
  await expect(button(page, '提交')).toBeDisabled();
  await page.getByRole('checkbox').check();
  await button(page, '提交').click();

  await solvePuzzle(page, control, -30);
  await expect(page.getByText('驗證失敗')).toBeVisible();
  await solvePuzzle(page, control);
  await expect(page.getByText('險失事故報告編號： HVC270091')).toBeVisible();
  await expect(button(page, '再次報告')).toBeVisible();
  expect((await control.records('defects')).at(-1)).toMatchObject({
    urgent: true,
    defectType: 'DEFECT_TYPE_SAFETY.LS',
    staffName: '何大方',
    siteId: 2,
    siteName: 'Harbour View Centre',
  });

  // Others' reports are not for holders of the link.
  await page.goto('/external/defectReport/features/defect-list');
  await expect(page.locator('app-error-page')).toBeVisible();
});
