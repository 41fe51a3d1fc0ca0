/*
 * Registers one test for each pair of address and heading. Each test signs in as a guard, loads
 * the address with goto instead of tapping its way there, and waits for the heading. The headings
 * are therefore those a guard gets: Restricted Access on one row is a correct result, just as
 * Content Not Available is for an unknown page.
 */
import { expect, test } from './fixtures.ts';

/** No address that somebody may open or keep shows a blank page. */
for (const [address, shown] of [
  ['/admin', 'Hi, 张伟!'],
  ['/admin/instruction', 'Restricted Access'],
  ['/admin/workOrderTabs', 'Restricted Access'],
  ['/admin/patrolRecordView', 'Overview'],
  ['/admin/generalError/77777', 'Server Error'],
  ['/generalError/77777', 'Server Error'],
  ['/admin/noSuchPage', 'Content Not Available'],
  ['/admin/defectReport/features/report-success', 'Near-miss Reporting'],
  ['/admin/defectReport/features/defect-list', 'Reported Defect'],
  ['/admin/defectReport/defectReportsTab/report-detail?id=1', 'Content Not Available'],
  ['/admin/defectReport', 'Reported Defect'],
  ['/admin/defectReport/defectReportsTab', 'Reported Defect'],
  ['/admin/defectReport/features', 'Reported Defect'],
  ['/admin/startPatrol/noSuchPage', 'Content Not Available'],
  ['/external/defectReport', 'Near-miss Reporting'],
  ['/otp', 'Hi, 张伟!'],
  ['/wechat', 'Hi, 张伟!'],
])
  test(`${address} shows: ${shown}`, async ({ page, signIn }) => {
    await signIn('guard');
    await page.goto(address);
    await expect(page.getByRole('heading', { name: shown }).first()).toBeVisible();
  });
