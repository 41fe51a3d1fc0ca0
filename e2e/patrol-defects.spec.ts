import type { Page } from '@playwright/test';
import { touchTag } from './checkpoints.ts';
import { expect, test } from './fixtures.ts';
import { confirmStart, openStartPage, stop } from './patrol-steps.ts';
import { refuseNextValue, store, storedRecords } from './stored-records.ts';

const monday = Date.parse('2027-01-04T08:40:00+08:00');

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const description = (page: Page) => page.getByRole('textbox', { name: 'Defect Description' });

test.use({ system: 'android' });

/** A patrol runs, and its guard has checked in once. */
test.beforeEach(async ({ page, control, signIn }) => {
  await control.reset(monday);
  await page.clock.install({ time: monday });
  await signIn('officer');
  await openStartPage(page);
  await touchTag(page, control, 'CP G/F Back staircase');
  await confirmStart(page, 'Car park before closing time');
  await expect(stop(page, 'CP G/F Back staircase')).toContainText('COMPL.');
});

async function addPhoto(page: Page): Promise<void> {
  await page.evaluate(() => {
    const photo = document.createElement('canvas');
    photo.getContext('2d')!.fillRect(0, 0, 200, 100);
    window.phone.photo(photo.toDataURL('image/jpeg'));
  });
  await button(page, 'Upload').click();
  await button(page, 'Take a Photo').click();
  await page.getByRole('dialog').getByRole('button', { name: 'Submit' }).click();
  await expect(page.getByRole('heading', { name: 'Images 1/3' })).toBeVisible();
}

async function chooseType(page: Page, type: string): Promise<void> {
  await page.getByRole('button', { name: 'Defect Type' }).click();
  await button(page, type).click();
  await button(page, 'Confirm').click();
  await expect(page.getByRole('dialog')).toBeHidden();
  await expect(button(page, `Defect Type ${type}`)).toBeVisible();
}

test('a guard photographs a defect without a signal and changes the report; the office gets it once, as changed', async ({
  page,
  control,
}) => {
  await store(page, { 'ePatrol:staffInfo': { staffName: 'Lo Wai Man', staffNumb: 'S-77' } });
  await page.evaluate(() => window.phone.network(false));
  await page.goto('/admin/startPatrol/reportDefect/new');
  await expect(button(page, 'Location CP G/F Back staircase,Car Park,Kestrel Trade Plaza')).toBeVisible();
  await addPhoto(page);
  await chooseType(page, 'Lighting');
  await description(page).fill('The lamp flickers.');
  await button(page, 'Next').click();
  await expect(page.locator('defect-submit')).toContainText('Lo Wai Man');
  await button(page, 'Submit').click();

  await button(page, 'Defect (1)').click();
  await page.getByRole('link', { name: 'The lamp flickers.' }).click();
  await button(page, 'Edit').click();
  await expect(description(page)).toHaveValue('The lamp flickers.');
  await description(page).fill('The lamp is out.');
  // A tag in passing would open the patrol. When the guard stays, it is forgotten.
  await touchTag(page, control, 'CP 1/F Lift lobby');
  await expect(page.getByText('discard this new report?')).toBeVisible();
  await button(page, 'Cancel').click();
  await button(page, 'Save').click();
  await button(page, 'Submit').click();
  await expect(button(page, 'Defect (1)')).toBeVisible();
  await expect(stop(page, 'CP 1/F Lift lobby')).toContainText('NEXT STOP');
  expect(Object.keys(await storedRecords(page, 'photo:'))).toHaveLength(1);

  await page.evaluate(() => window.phone.network(true));
  await touchTag(page, control, 'CP 1/F Lift lobby');
  await button(page, 'End Patrol').click();
  const reported = async () =>
    (await control.records('defects')).filter(({ defectDesc }) => defectDesc.startsWith('The lamp'));
  await expect.poll(reported).toMatchObject([
    {
      defectDesc: 'The lamp is out.',
      defectType: 'DEFECT_TYPE_NON_SAFETY.LI',
      staffName: 'Lo Wai Man',
      reportTime: expect.stringMatching(/^2027-01-04T00:4\d:00.000Z$/),
      defectAttachments: [{ displaySeq: 0 }],
    },
  ]);
  await expect.poll(() => storedRecords(page, 'photo:')).toEqual({});
});

test('the session ends while a defect is being written: the guard hears of it once the report is stored', async ({
  page,
  control,
}) => {
  const expired = page.getByText('Your session has been expired');
  await control.holdNext({ path: 'patrol/save', status: 401, body: { code: '10003' } });
  await page.clock.fastForward(30_000);
  await touchTag(page, control, 'CP G/F Back staircase');
  await expect(stop(page, 'CP G/F Back staircase').last()).toContainText('w.Seq');
  await page.evaluate(() => window.phone.photo(document.createElement('canvas').toDataURL('image/jpeg')));
  await button(page, 'Add Report Defect Photo').click();
  await button(page, 'Take a Photo').click();
  await page.getByRole('dialog').getByRole('button', { name: 'Submit' }).click();
  await expect(page.getByRole('button', { name: 'Location CP G/F Back staircase' })).toBeVisible();

  const sent = async () => (await control.requests({ path: 'patrol/save' })).at(-1)?.status;
  await expect.poll(sent).toBeNull();
  await control.release();
  await expect.poll(sent).toBe(401);
  await chooseType(page, 'Lighting');
  await description(page).fill('The lamp is out.');
  await button(page, 'Next').click();
  await expect(page.getByRole('heading', { name: 'Your Information' })).toBeVisible();
  await expect(expired).toBeHidden();
  await button(page, 'Submit').click();
  await expect(expired).toBeVisible();
  await expect(page.getByText('Defect (1)')).toBeVisible();
  await button(page, 'Got It').click();
  await expect(button(page, 'Login with Company Email')).toBeVisible();
  expect(Object.values(await storedRecords(page, 'ePatrol:defectList')).flat()).toMatchObject([
    { textarea: 'The lamp is out.', userName: 'Joyce Tam' },
  ]);
});

test('a report stays with its guard until it is stored or given up', async ({ page }) => {
  await page.goto('/admin/startPatrol/reportDefect/new');
  await expect(page.getByRole('button', { name: 'Location CP G/F Back staircase' })).toBeVisible();
  await chooseType(page, 'Door Lock');
  await description(page).focus();
  await page.evaluate(() => window.phone.keyboard(300));
  await expect(description(page)).toBeInViewport({ ratio: 0.9 });
  await page.evaluate(() => window.phone.keyboard(0));
  await description(page).fill('The lock turns, but does not hold.');
  await button(page, 'Close').click();
  await expect(page.getByText('discard this new report?')).toBeVisible();
  await button(page, 'Cancel').click();

  await button(page, 'Next').click();
  await expect(page.getByRole('heading', { name: 'Your Information' })).toBeVisible();
  await page.evaluate(() => window.phone.back());
  await refuseNextValue(page, 'ePatrol:defectList');
  await button(page, 'Submit').click();
  await expect(page.locator('tqui-snackbar').getByText('system error')).toBeVisible();
  await button(page, 'Back').click();
  await expect(description(page)).toHaveValue('The lock turns, but does not hold.');
  await button(page, 'Next').click();
  await button(page, 'Submit').click();
  await expect(button(page, 'Defect (1)')).toBeVisible();

  await page.goto('/admin/startPatrol/reportDefect/new');
  await description(page).fill('Never mind.');
  await button(page, 'Close').click();
  await button(page, 'Leave').click();
  await expect(button(page, 'Defect (1)')).toBeVisible();
});

test('whoever takes over a patrol can report what they find on it', async ({ page, signIn }) => {
  await signIn('guard');
  await page.goto('/admin/startPatrol/reportDefect/new');
  await expect(button(page, 'Location CP G/F Back staircase,Car Park,Kestrel Trade Plaza')).toBeVisible();
});
