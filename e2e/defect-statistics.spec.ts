import type { Page } from '@playwright/test';
import { type Defect, placeOf } from '../server/defects/defects.ts';
import { makeDefect } from '../server/defects/make-defects.ts';
import { makeSites } from '../server/sites/sites.ts';
import { expect, test } from './fixtures.ts';

const HOME = '/admin/defectReport/statTab';
/** A Wednesday. */
const now = Date.parse('2027-01-13T10:00:00+08:00');

/** Floors in Block A and Block B of a site on the mainland. */
const [blockA, blockB] = [40100, 40200].map((floor) => placeOf(floor, makeSites())!);
const doorHinge = { defectType: 'DEFECT_TYPE_NON_SAFETY.PRC.DH', ...blockA };
const lighting = { defectType: 'DEFECT_TYPE_NON_SAFETY.PRC.LI', ...blockB };

let lastId = 0;
const reported = (date: string, fields: Partial<Defect>) =>
  makeDefect({ id: ++lastId, reportTime: new Date(`${date}T09:00:00+08:00`).toISOString(), ...fields });

const ring = (page: Page) => page.locator('app-doughnut-chart');
const bars = (page: Page) => page.locator('app-statistics-bar').getByRole('button');
const expectSeries = (page: Page, counts: Record<number, number>) =>
  expect(page.locator('tqui-line-graph')).toHaveAttribute(
    'aria-label',
    Array.from({ length: 31 }, (_, index) => counts[index + 1] ?? 0).join(', '),
  );

test.beforeEach(async ({ page, control, signIn }) => {
  await control.reset(now);
  await page.clock.setFixedTime(now);
  await control.replace('defects', [
    reported('2027-01-04', { ...doorHinge, defectDesc: 'Hinge of the fire door is loose' }),
    reported('2027-01-12', { ...doorHinge, defectDesc: 'Door scrapes over the floor', status: 'I' }),
    reported('2027-01-12', lighting),
    reported('2026-12-30', { ...lighting, status: 'CL', closedTime: '2027-01-01T01:00:00.000Z' }),
    reported('2027-01-13', {}),
    reported('2027-01-13', { urgent: true, defectType: 'DEFECT_TYPE_SAFETY.LS' }),
  ]);
  await signIn('manager');
});

test('a manager goes from a mainland category to the defects behind a bar', async ({ page }) => {
  await page.goto(HOME);
  await expectSeries(page, { 13: 1 });
  await page.getByRole('button', { name: 'Near Miss' }).click();
  await page.getByRole('button', { name: 'ALL CM General Defects' }).click();

  await expect(ring(page)).toContainText('New2');
  await expect(ring(page)).toContainText('In Progress1');
  await expectSeries(page, { 4: 1, 12: 2 });
  await expect(page.getByText('Reported Defects (3)')).toBeVisible();
  await expect(page.getByText('2d 0h 0m')).toBeVisible();
  await expect(bars(page)).toHaveText([/Door Hinge\s*2/, /Lighting\s*1/]);

  await page.getByRole('button', { name: 'All Buildings' }).click();
  await page.getByRole('button', { name: 'Pearl Bank Centre Guangzhou' }).click();
  await page.getByRole('checkbox', { name: 'Block A' }).check();
  await page.getByRole('button', { name: 'Apply' }).click();
  await expect(page.getByRole('button', { name: 'Building: 1' })).toBeVisible();
  await expectSeries(page, { 4: 1, 12: 1 });
  await expect(bars(page)).toHaveCount(1);

  await bars(page).click();
  await expect(page.locator('app-defect-card')).toHaveText([/Door scrapes/, /Hinge of the fire door/]);
});

test('one type of defects on a single day, after the sites could not be loaded', async ({
  page,
  control,
}) => {
  await control.failNext({ path: 'param/location/defect/site' });
  await page.goto(HOME);
  await page.getByRole('button', { name: 'Retry' }).click();
  await expectSeries(page, { 13: 1 });

  await page.getByRole('button', { name: 'Near Miss' }).click();
  const search = page.getByPlaceholder('Defect Types');
  await search.fill('HINGE ');
  await search.press('Enter');
  await expect(page.getByText('All Near Miss Defects')).toBeHidden();
  await page.getByRole('button', { name: 'Door Hinge' }).click();
  await expectSeries(page, { 4: 1, 12: 1 });
  await expect(page.locator('.category')).toContainText('GENERAL');
  await expect(bars(page)).toHaveCount(0);

  await page.getByRole('button', { name: 'Month' }).click();
  await page.getByRole('button', { name: 'Day' }).click();
  await expect(page.locator('app-key-figures').first()).toContainText('Reported Defect0');
  await page.getByRole('button', { name: '13 Jan 2027' }).click();
  await page.getByRole('button', { name: 'January 12, 2027' }).click();
  await page.getByRole('button', { name: 'Done' }).click();
  await expect(page.locator('app-key-figures').first()).toContainText('Reported Defect1');
  await expect(page.locator('tqui-line-graph')).toHaveCount(0);
});
