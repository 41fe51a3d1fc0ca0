import { expect, openMenu, test } from './fixtures.ts';
import { store } from './stored-records.ts';

const home = '/admin/communication';

test('the side menu offers what the user may open', async ({ page, signIn }) => {
  const entries = page.locator('app-side-menu').locator('a, button');
  await signIn('assistant');
  await page.goto(home);
  await openMenu(page);
  const forAssistant = ['Home', 'Circular & Memo', 'Unsynced Content', 'Settings'];
  await expect(entries).toContainText(forAssistant);
  await expect(entries).toHaveCount(forAssistant.length);

  await signIn('guard');
  await page.goto(home);
  await openMenu(page);
  await page.getByRole('button', { name: 'ePatrol' }).click();
  await expect(entries).toContainText([
    'Home',
    'Circular & Memo',
    'eDocument',
    'Defect Report',
    'ePatrol',
    'Start Patrol',
    'Overview & History',
    'NFC Tools',
    'Unsynced Content',
    'Settings',
  ]);
  await page.getByRole('link', { name: 'Overview & History' }).click();
  await expect(page).toHaveURL(/\/admin\/patrolRecordView\/index$/);
  await expect(page.getByRole('navigation', { name: 'Menu' })).toBeHidden();
});

test('the menu closes over a page that was chosen while it still slid in', async ({ page, signIn }) => {
  await signIn('technician');
  await page.goto(home);
  await page.getByRole('button', { name: 'Menu' }).click();
  const settings = page.getByRole('link', { name: 'Settings', includeHidden: true });
  await settings.dispatchEvent('click');
  await expect(page.getByRole('heading', { name: 'Settings', exact: true })).toBeVisible();
  await expect(page.locator('ion-menu.show-menu')).toHaveCount(0);
});

test('Tab goes round the open side menu', async ({ page, signIn }) => {
  await signIn('assistant');
  await page.goto(home);
  await openMenu(page);
  await page.getByRole('button', { name: 'Logout' }).focus();
  const passed: (string | null)[] = [];
  // The end of the window and the menu itself may be stops on the way to its first entries
  for (let step = 0; step < 5; step++) {
    await page.keyboard.press('Tab');
    passed.push(await page.evaluate(() => document.activeElement!.getAttribute('href')));
  }
  expect(passed).toContain(home);
});

test('what the menu keeps from the user no address opens', async ({ page, signIn }) => {
  await signIn('technician');
  for (const address of ['/admin/startPatrol', '/admin/startPatrol/onPatrol']) {
    await page.goto(address);
    await expect(page.getByRole('heading', { name: 'Restricted Access' })).toBeVisible();
  }
});

test('a page that waits for its answer is announced at once', async ({ page, control, signIn }) => {
  await signIn('technician');
  // The home page asks for it, too
  await control.holdNext({ path: 'workorder/staff/me' });
  await page.goto(home);
  await openMenu(page);
  await page.getByRole('navigation').getByText('Work Order', { exact: true }).click();
  await expect(page.getByText('Opening…')).toBeVisible();
  await control.release();
  await expect(page.getByText('Unassigned').first()).toBeVisible();
  await expect(page.getByText('Opening…')).toHaveCount(0);
});

test('a chosen language stays when the user leaves the shell and comes back', async ({
  page,
  control,
  signIn,
}) => {
  await signIn('technician');
  await page.goto(home);
  await openMenu(page);
  await page.getByRole('button', { name: 'Language' }).click();
  await page.getByRole('button', { name: '繁體中文' }).click();
  await expect.poll(() => control.requests({ path: 'user/langPreferenceUpdate' })).toHaveLength(1);

  await control.failNext({ path: 'workorder/allForCard', status: 403, body: { code: '10001' } });
  await page.getByRole('link', { name: '工單' }).click();
  await expect(page).toHaveURL(/\/generalError\/10001$/);
  // While it still closes, the menu takes the press for itself
  await expect(page.locator('ion-menu.show-menu')).toHaveCount(0);
  await page.goBack();
  await expect(page.getByRole('heading', { name: '未分派' })).toBeVisible();
});

test('a queue that has stopped is told of, with the way to it', async ({ page, signIn }) => {
  const warning = page.getByText('This device is failed to sync contents to the server.');
  await signIn('technician');
  await page.goto(home);
  await store(page, { 'workorder:unsyncContent': [{ retryCount: 6 }] });
  await page.reload();
  await expect(warning).toBeVisible();
  await page.getByRole('button', { name: 'View Unsyned List' }).click();
  await expect(page).toHaveURL(/\/admin\/unsyncedContent\?index=1$/);
  await expect(warning).toBeHidden();
  await openMenu(page);
  await expect(page.getByRole('link', { name: 'Unsynced Content' })).toContainText('error');
});

test('requests that all find the session expired lead to one dialog', async ({ page, control, signIn }) => {
  const refused = { status: 401, body: { code: '10003' } };
  await control.holdNext({ path: 'param', times: 2, ...refused });
  for (const path of ['upsertUserLastLoginTime/APP', 'user/langPreferenceUpdate', 'workorder/staff/me'])
    await control.holdNext({ path, ...refused });
  await signIn('technician');
  await page.goto(home);
  await openMenu(page);
  await page.getByRole('button', { name: 'Language' }).click();
  await page.getByRole('button', { name: 'English' }).click();
  await page.getByRole('link', { name: 'Work Order' }).click();
  const waiting = async () => (await control.requests()).filter(({ status }) => status === null).length;
  await expect.poll(waiting).toBe(5);
  await control.release();

  await expect(page.getByText('Your session has been expired')).toHaveCount(1);
  await page.getByRole('button', { name: 'Got It' }).click();
  await expect(page.getByRole('button', { name: 'Login with Company Email' })).toBeVisible();
  await expect(page.getByText('Your session has been expired')).toBeHidden();
  expect(await control.requests({ path: 'cognito/revoke' })).toHaveLength(1);
});

test.describe('on a phone', () => {
  test.use({ system: 'android' });

  test('a tag opens the patrol for those who patrol, unless a dialog is open', async ({ page, signIn }) => {
    await signIn('guard');
    await page.goto(home);
    await openMenu(page);
    await page.getByRole('button', { name: 'Logout' }).click();
    const cancel = page.getByRole('button', { name: 'Cancel' });
    await expect(cancel).toBeVisible();
    await page.evaluate(() => window.phone.tag('04a1b2c3'));
    await cancel.click();
    await expect(page).toHaveURL(/communication$/);
    await page.evaluate(() => window.phone.tag('04a1b2c3'));
    await expect(page).toHaveURL(/\/admin\/startPatrol$/);
    await page.evaluate(() => window.phone.tag('04a1b2c3', { blank: true }));
    await expect(page.locator('tqui-snackbar', { hasText: 'NFC tag is not available' })).toBeVisible();
  });
});
