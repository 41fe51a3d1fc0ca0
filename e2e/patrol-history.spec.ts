import type { Page } from '@playwright/test';
import { expect, openMenu, test } from './fixtures.ts';
import { makePatrolLists, stored } from './patrol-data.ts';
import { store } from './stored-records.ts';

const monday = Date.parse('2027-01-04T18:40:00+08:00');

/** Sends what a patrol of this morning has left on the device. */
async function upload(page: Page): Promise<void> {
  await page.goto('/admin/unsyncedContent?index=2');
  const synced = page.getByText('All contents are synced.');
  await expect(synced).toBeVisible();
  await page.evaluate(() => window.phone.network(false));
  await store(page, stored(makePatrolLists()));
  await page.reload();
  await expect(page.getByText('End Patrol')).toBeVisible();
  await page.evaluate(() => window.phone.network(true));
  await expect(synced).toBeVisible();
}

const column = (page: Page, name: string) =>
  page.locator('.patrol-records__column').filter({ has: page.getByRole('heading', { name }) });

test.beforeEach(async ({ control, page, signIn }) => {
  await control.reset(monday);
  await page.clock.install({ time: monday });
  await signIn('officer');
});

test.describe('on an Android phone', () => {
  test.use({ system: 'android' });

  test('an uploaded patrol is found by column and by list, and opened with its defect', async ({ page }) => {
    await upload(page);
    await openMenu(page);
    await page.getByRole('button', { name: 'ePatrol' }).click();
    await page.getByText('Overview & History').click();
    await page.getByRole('button', { name: 'Patrol Records' }).click();

    const patrol = page.getByRole('button', { name: 'Podium and car park' });
    await expect(column(page, 'Completed /w err.').getByText('Podium and car park')).toBeAttached();
    await page.getByRole('button', { name: 'List', exact: true }).click();
    await page.getByRole('button', { name: 'All Status' }).click();
    await page.getByText('Abort', { exact: true }).last().click();
    await expect(page.getByRole('button', { name: 'Completed /w err.' })).toHaveCount(0);
    await expect(patrol).toBeHidden();
    await page.getByRole('button', { name: 'Search' }).click();
    await page.getByRole('searchbox').fill('podium');
    await page.getByRole('searchbox').press('Enter');
    await expect(page.getByText('No results match')).toBeVisible();
    await page.getByRole('button', { name: 'Abort' }).click();
    await page.getByText('Show All').click();
    await expect(patrol).toContainText('ABSENT (1)');
    await patrol.click();

    const detail = page.locator('app-patrol-detail-online');
    await expect(detail.getByRole('listitem')).toContainText([/COMPL.*Main entrance/, /absent.*Car park B2/]);
    await detail.getByRole('button', { name: 'Error Reason' }).click();
    await expect(page.getByText('Door locked, key with the contractor until noon')).toBeVisible();
    await page.evaluate(() => window.phone.back());
    await expect(page.getByRole('dialog')).toBeHidden();

    await detail.getByRole('tab', { name: 'Defect (1)' }).click();
    const defect = 'The lock of the side door turns, but does not hold.';
    await detail.getByText(defect).click();
    await expect(page.locator('app-defect-detail').getByText(defect)).toBeVisible();
    await page.evaluate(() => window.phone.back());
    await expect(page.locator('app-defect-detail')).toBeHidden();
    await expect(detail.getByRole('tab', { name: 'Defect (1)' })).toHaveAttribute('aria-selected', 'true');

    // Back where the search was left
    await page.evaluate(() => window.phone.back());
    await expect(page.getByRole('searchbox')).toHaveValue('podium');
    await expect(patrol).toBeVisible();
    await expect(detail).toBeHidden();

    await page.evaluate(() => window.phone.back());
    await expect(page.getByRole('heading', { name: 'Patrol Records' })).toBeVisible();
  });
});

test('the figures of a day can be asked for again, and the new day after midnight', async ({
  page,
  control,
}) => {
  await control.failNext({ path: 'patrol/patrols/summary' });
  await page.goto('/admin/patrolRecordView/index');
  await page.getByRole('button', { name: 'Retry' }).click();
  const started = page.getByText('Total Actual Started Patrol');
  await expect(started).toBeVisible();
  const [{ body }] = await control.requests({ path: 'patrol/patrols/summary' });
  expect(body).toMatchObject({ buildingCode: null, patrolStartDate: '04-01-2027 00:00:00' });

  await page.clock.setSystemTime(monday + 6 * 3_600_000);
  await page.getByRole('button', { name: '04-01-2027' }).click();
  await page.getByRole('gridcell').getByText('5', { exact: true }).click();
  await page.getByRole('button', { name: 'Apply' }).click();
  await expect(page.getByRole('button', { name: '05-01-2027' })).toBeVisible();
  await expect(started).toContainText('0 (0.0%)');
});

test.describe('on an Android phone', () => {
  test.use({ system: 'android' });

  test('from a listed defect to its patrol and on, each press of Back leads nearer to the start', async ({
    page,
    control,
  }) => {
    const [{ defectNo, patrol }] = (await control.records('defects'))
      .filter(({ siteId, status, patrolId }) => siteId === 1 && status === 'N' && patrolId)
      .sort((one, other) => other.reportTime.localeCompare(one.reportTime));
    const back = () => page.evaluate(() => window.phone.back());
    const defect = page.locator('app-defect-detail');
    const detail = page.locator('app-patrol-detail-online');
    const toPatrol = defect.getByRole('button', { name: patrol!.patrolRouteName }).last();
    await page.goto('/admin/defectReport/defectReportsTab/defect-list');
    await page.locator('app-defect-card').filter({ hasText: defectNo }).click();
    await toPatrol.click();
    await expect(detail.getByRole('tab', { name: 'Defect (1)' })).toHaveAttribute('aria-selected', 'true');

    await detail.getByText(defectNo).click();
    await expect(page).toHaveURL(/report-detail/);
    await toPatrol.click();
    await expect(detail.getByText(defectNo)).toBeVisible();
    await back();
    await expect(page).toHaveURL(/defect-list/);
    // The page with the other copy is there a moment longer.
    await expect(defect).toHaveCount(1);
    await expect(defect.getByText(defectNo)).toBeVisible();
    await back();
    await expect(defect).toHaveCount(0);
    // The app has started with the list.
    await back();
    await expect(page).toHaveURL('/admin/communication');
  });
});

test.describe('on an Android phone', () => {
  test.use({ system: 'android' });

  test('the overview has new figures when the app is taken up again', async ({ page, control }) => {
    await page.goto('/admin/patrolRecordView/index');
    const started = page.getByText('Total Actual Started Patrol');
    await expect(started).toContainText(/ [1-9]\d* \(/);
    await control.replace('patrols', []);
    await page.evaluate(() => window.phone.pause());
    await page.evaluate(() => window.phone.resume());
    await expect(started).toContainText(' 0 (0.0%)');
  });
});

test('the overview follows midnight, but not away from a day that was chosen', async ({
  page,
  control,
  signIn,
}) => {
  const day = (date: string) => page.getByRole('button', { name: date });
  await control.tokenLifetime(7 * 24 * 3600);
  await signIn('officer');
  await page.goto('/admin/patrolRecordView/index');
  await expect(page.getByText('Total Actual Started Patrol')).toBeVisible();
  await page.clock.fastForward('24:00:00');
  await expect(day('05-01-2027')).toBeVisible();
  await expect(page.getByText('Total Actual Started Patrol')).toContainText('0 (0.0%)');

  await day('05-01-2027').click();
  await page.getByRole('gridcell').getByText('4', { exact: true }).click();
  await page.getByRole('button', { name: 'Apply' }).click();
  await expect(day('04-01-2027')).toBeVisible();
  await page.clock.fastForward('24:00:00');
  await page.getByRole('button', { name: 'Patrol Records' }).click();
  await expect(page.getByRole('heading', { name: 'Patrol Records' })).toBeVisible();
  await page.getByRole('button', { name: 'Overview' }).click();
  await expect(day('04-01-2027')).toBeVisible();
});

test('a patrol that fails to load says so and can be tried again', async ({ page, control }) => {
  const running = (await control.records('patrols')).findLast(({ siteCode }) => siteCode === 'HVC')!;
  await control.failNext({ path: `patrol/patrols/${running.id}` });
  await control.failNext({ path: 'defect/defectListForApp' });
  await page.goto(`/admin/patrolRecordView/patrolDetailOnline?patrolId=${running.id}`);
  await page.getByRole('button', { name: 'Retry' }).click();
  await expect(page.getByRole('listitem')).toContainText([
    /COMPL.*T1 G\/F Lift lobby/,
    /NEXT STOP.*T1 3\/F Lift lobby/,
    /T1 G\/F Lift lobby/,
  ]);
  await page.getByRole('tab', { name: 'Defect' }).click();
  await page.getByRole('button', { name: 'Retry' }).click();
  await expect(page.getByText('No Defect')).toBeVisible();
});
