/*
 * Steps back through the history and checks after each press which layer has gone and which one is
 * there again. The first tests do so for signed-in users, over a viewer, a choice, a menu and a
 * screen that is still being fetched. The later ones open the public report form without signing
 * in, where a press may bring up a question before anything is lost. The last one runs as Android
 * and presses the phone's own back button through window.phone.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { expect, openMenu, test } from './fixtures.ts';

/**
 * Starts from the folder of this file, so it doesn't matter where the tests are started. The build
 * must be there before fileOf runs, because readdirSync throws on a missing folder.
 */
const build = join(import.meta.dirname, '../dist/local/browser');

/** The file of the build that holds a component. */
const fileOf = (selector: string) =>
  readdirSync(build)
    .filter((name) => name.endsWith('.js'))
    .find((name) => readFileSync(join(build, name), 'utf8').includes(`selectors:[[\`${selector}\``));

test('the back button of a browser closes what is open before it leaves the page', async ({
  page,
  signIn,
}) => {
  await signIn('supervisor');
  await page.goto('/admin/communication');
  await page.getByRole('button', { name: 'UNREAD' }).first().click();
  // Without exact this would also match the heading of the details, which begins with the same
  // words.
  const list = page.getByRole('heading', { name: 'Circular & Memo', exact: true });
  const detail = page.getByRole('heading', { name: 'Circular & Memo Details' });
  await page.locator('app-document-card', { hasText: 'New duty roster for January' }).first().click();
  await expect(detail).toBeVisible();
  await page.getByRole('button', { name: 'Open Arrangements.pdf' }).click();
  const viewer = page.getByRole('dialog');
  await expect(viewer).toBeVisible();

  await page.goBack();
  await expect(viewer).toBeHidden();
  await expect(detail).toBeVisible();
  await page.goBack();
  await expect(list).toBeVisible();
  await page.goBack();
  await expect(page.getByRole('heading', { name: 'Hi, Winnie Lau!' })).toBeVisible();
});

test('the back button of a browser closes an open choice, then the menu beneath it, then leaves the page', async ({
  page,
  signIn,
}) => {
  await signIn('supervisor');
  await page.goto('/admin/settings');
  await openMenu(page);
  const menu = page.getByRole('navigation');
  await page.getByRole('button', { name: 'Language' }).click();
  const choice = page.getByRole('dialog');
  await expect(choice).toBeVisible();

  // The choice was opened last, so it goes first. Each press may close one layer: if the first one
  // took the menu along, the check on the menu fails.
  await page.goBack();
  await expect(choice).toBeHidden();
  await expect(menu).toBeVisible();
  await page.goBack();
  await expect(menu).toBeHidden();
  await expect(page.getByRole('heading', { name: 'Settings' })).toBeVisible();
  await page.goBack();
  await expect(page.getByRole('heading', { name: 'Hi, Winnie Lau!' })).toBeVisible();
});

test('an order whose screen the browser still fetches says so, and can be left', async ({ page, signIn }) => {
  await signIn('technician');
  // Stays pending until the test resolves it, and the route below holds the screen's script for as
  // long.
  const fetched = Promise.withResolvers<void>();
  // The route has to be in place before the order is tapped, or the script could arrive
  // unhindered. If no file of the build held the selector, the pattern would end in undefined,
  // match nothing, and the wait for the opening text would fail.
  await page.route(`**/${fileOf('app-workorder-detail')}`, async (route) => {
    await fetched.promise;
    await route.continue();
  });
  await page.goto('/admin/workOrderTabs/workorder/home');
  const order = page.getByRole('listitem').first();
  const details = page.getByRole('heading', { name: 'Work Order Details' });
  await order.click();
  await expect(details).toBeVisible();
  await expect(page.getByText('Opening…')).toBeVisible();
  await page.goBack();
  await expect(details).toBeHidden();
  // The script is still held here, so this opens the same order a second time while the first
  // fetch is pending. Having left once must not keep the screen from appearing when the script
  // comes.
  await order.click();
  await expect(details).toBeVisible();
  fetched.resolve();
  await expect(page.getByText('Opening…')).toBeHidden();
  // The name has to match as a whole, since Order Details is also part of Work Order Details, the
  // heading shown while the screen was fetched.
  await expect(page.getByRole('heading', { name: 'Order Details', exact: true })).toBeVisible();
});

/**
 * The displayName of the query is what a test below expects in the field Staff Name after the form
 * was emptied.
 */
const publicLink = '/external/defectReport/features/report-defect?mo=KTP&displayName=Fong';

test('a report by the public link goes back step by step, keeps what was written, and asks before it goes', async ({
  page,
}) => {
  await page.goto(publicLink);
  await page.getByLabel('Staff No.').fill('C-17');
  await page.getByLabel('Contact No.').fill('91230017');
  await page.getByLabel('Department').fill('Security');
  await page.getByRole('button', { name: 'Next' }).click();
  await page.getByRole('button', { name: 'Fire Safety' }).click();
  await page.getByRole('button', { name: 'Next' }).click();
  await expect(page.getByLabel('Hazard Description')).toBeVisible();

  // Two presses lead from the third step over the second to the first. There the next press asks
  // instead of leaving, and after Cancel the press that follows has to ask again.
  await page.goBack();
  await expect(page.getByRole('button', { name: 'Fire Safety' })).toBeVisible();
  await page.goBack();
  await expect(page.getByLabel('Staff No.')).toHaveValue('C-17');
  await page.goBack();
  await page.getByRole('button', { name: 'Cancel' }).click();
  await expect(page.getByLabel('Staff No.')).toHaveValue('C-17');
  await page.goBack();
  await page.getByRole('button', { name: 'Leave' }).click();
  // A new page of Playwright starts at about:blank, so this is the entry before the form.
  await expect(page).toHaveURL('about:blank');
});

test('a report in a tab that a QR code has opened is empty each time it was left', async ({
  page,
  baseURL,
}) => {
  // Waits for the popup before the window is opened; otherwise the event could pass unseen.
  const opened = page.waitForEvent('popup');
  // With void the evaluation returns nothing, as a window can't be handed back to the test. The
  // address must be complete because the opening page has no address of the site to resolve it
  // against.
  await page.evaluate((address) => void window.open(address), baseURL + publicLink);
  const tab = await opened;
  // The index comes from the DevTools protocol, so this test needs a Chromium browser. Index 0 is
  // the first entry of the tab, with nothing before it to go back to.
  const browser = await tab.context().newCDPSession(tab);
  const place = async () => (await browser.send('Page.getNavigationHistory')).currentIndex;
  const staffNo = tab.getByLabel('Staff No.');
  // The second round shows that the emptied form guards its new input just as the first one did.
  for (const text of ['C-17', 'C-18']) {
    await staffNo.click();
    await staffNo.fill(text);
    // The browser hears of the app's own entries a moment after the page.
    await expect.poll(place).toBeGreaterThan(0);
    await tab.goBack();
    await tab.getByRole('button', { name: 'Leave' }).click();
    await expect(staffNo).toHaveValue('');
    await expect(tab.getByLabel('Staff Name')).toHaveValue('Fong');
    // From here the next press closes the tab.
    await expect.poll(place).toBe(0);
  }
});

test.describe('on Android', () => {
  test.use({ system: 'android' });

  test('a report by the public link asks before the app goes into the background', async ({ page }) => {
    await page.goto(publicLink);
    const staffNo = page.getByLabel('Staff No.');
    await staffNo.fill('C-17');
    await page.evaluate(() => window.phone.back());
    await page.getByRole('button', { name: 'Leave' }).click();
    await expect(staffNo).toHaveValue('');
    // The calls are read again until minimizeApp is among them, as it may come after the form was
    // emptied.
    const calls = () => page.evaluate(() => window.phone.calls().map(({ method }) => method));
    await expect.poll(calls).toContain('App.minimizeApp');
  });
});
