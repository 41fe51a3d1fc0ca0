import { expect, test } from './fixtures.ts';

/** A page that is loaded anew, what is seen on it, and on each page that Back leads to before the home page. */
const ways: readonly (readonly [address: string, ...seen: string[]])[] = [
  ['circularMemo', 'Circular & Memo'],
  ['notifications/outstanding', 'Outstanding Defect Reports (0)', 'Notifications'],
  ['instruction/add', 'Add Instruction', 'Instruction'],
  ['settings/notificationSettings/workOrder', 'Work Order Notification', 'Notification Settings', 'Settings'],
  ['selfServices/ePayslip', 'ePayslip', 'eDocument'],
  ['selfServices/eLetter', 'eLetter', 'eDocument'],
  ['selfServices/eTax', 'eTax', 'eDocument'],
  ['defectReport/features/report-success?id=1', 'Reported Successfully', 'Reported Defect'],
  ['defectReport/features/report-detail?id=1', 'Defect LCG270001', 'Reported Defect'],
  ['workOrderTabs/workorder/search', 'Unassigned', 'Cards'],
  ['inventory/details', 'Search Item'],
  ['stockTake/byBinEdit', 'Stock Take'],
  ['patrolRecordView/patrolRecords', 'Patrol Records'],
  ['startPatrol/defectReportTab/1/defectReportList', 'Defect Details', 'Defect Report', 'Start Patrol'],
  ['generalError/10005', 'Content Not Available'],
];
for (const [address, first, ...above] of ways)
  test(`Back leads up from ${address}, loaded anew, to the home page`, async ({ page, signIn }) => {
    const see = (text: string) =>
      expect(page.getByText(text).filter({ visible: true }).first()).toBeVisible();
    await page.addLocatorHandler(page.getByRole('button', { name: 'Got It' }), (button) => button.click());
    await signIn('manager');
    await page.goto(`/admin/${address}`);
    await see(first);
    // The app's history begins with the first click. The browser hears of it a moment after the page.
    const browser = await page.context().newCDPSession(page);
    const place = async () => (await browser.send('Page.getNavigationHistory')).currentIndex;
    const before = await place();
    await page.mouse.click(195, 2);
    await expect.poll(place).toBeGreaterThan(before);
    for (const text of [...above, 'Hi, Michael Ho!']) {
      await page.goBack();
      await see(text);
    }
  });

test.describe('on Android', () => {
  test.use({ system: 'android' });

  test('Back leads home from where kiosk mode starts', async ({ page, signIn }) => {
    const heading = (name: string) => page.getByRole('heading', { name, exact: true });
    const press = () => page.evaluate(() => window.phone.back());
    await signIn('officer');
    await page.goto('/admin/startPatrol/startKioskMode');
    await page.getByRole('button', { name: 'Harbour View Centre' }).click();
    await expect(heading('End Kiosk Mode')).toBeVisible();
    for (const name of ['Start Kiosk Mode', 'Start Patrol', 'Hi, Joyce Tam!']) {
      await press();
      await expect(heading(name)).toBeVisible();
    }
  });
});
