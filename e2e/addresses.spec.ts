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
])
  test(`${address} shows: ${shown}`, async ({ page, signIn }) => {
    await signIn('guard');
    await page.goto(address);
    await expect(page.getByRole('heading', { name: shown }).first()).toBeVisible();
  });
