import type { Page } from '@playwright/test';
import { effortOf } from './effort.ts';
import { expect, test } from './fixtures.ts';

const open = (page: Page, section: string) => page.goto(`/gallery/${section}`);

test('a rewrite waits for the end of a composition', async ({ page }) => {
  await open(page, 'text-fields');
  // Ionic puts a disabled double beside a field while the page scrolls.
  const field = page.locator('.rewriting input:enabled');
  const reported = page.locator('output');
  await field.pressSequentially('ab');
  await expect(reported).toHaveText('A | AB');

  const keyboard = await page.context().newCDPSession(page);
  const compose = (text: string) =>
    keyboard.send('Input.imeSetComposition', {
      text,
      selectionStart: text.length,
      selectionEnd: text.length,
    });
  await compose('ni');
  // A blank would be refused outside of a composition.
  await compose('ni hao');
  await expect(field).toHaveValue('ABni hao');
  await keyboard.send('Input.insertText', { text: '你好' });
  await expect(field).toHaveValue('AB你好');
  await expect(reported).toHaveText(/^A \| AB \| ABni \| ABni hao .*AB你好$/);

  await compose('x y');
  await keyboard.send('Input.insertText', { text: 'x y' });
  await expect(field).toHaveValue('AB你好');
  await expect(reported).toHaveText(/AB你好x y \| AB你好$/);

  await field.press('Home');
  await field.pressSequentially('cd');
  await expect(field).toHaveValue('CDAB你好');
});

test('a password can be corrected later', async ({ page }) => {
  await open(page, 'text-fields');
  const field = page.locator('.password input').first();
  await field.fill('lift-8');
  await field.blur();
  await field.press('End');
  await field.press('Backspace');
  await expect(field).toHaveValue('lift-');
});

test('the counter shows the page’s number after each commit, and a tap counts from what was typed', async ({
  page,
}) => {
  await open(page, 'search');
  const counter = page.locator('[data-state=empty] tqui-counter');
  const field = counter.locator('input');
  await field.fill('12.7');
  await counter.getByRole('button', { name: 'Increase' }).tap();
  await expect(field).toHaveValue('12.7');
  await field.fill('15');
  await counter.getByRole('button', { name: 'Increase' }).tap();
  await expect(field).toHaveValue('16');
  await field.fill('');
  await field.blur();
  await expect(field).toHaveValue('0');
  await expect(counter.getByRole('button', { name: 'Decrease' })).toBeDisabled();
});

test('clearing a search keeps the keyboard up', async ({ page }) => {
  await open(page, 'search');
  const bar = page.locator('tqui-search-bar').first();
  const scan = bar.locator('[tquiSuffix]');
  await bar.locator('input').fill('lift');
  await expect(scan).toBeHidden();
  await bar.getByRole('button', { name: 'Clear' }).tap();
  await expect(bar.locator('input')).toHaveValue('');
  await expect(bar.locator('input')).toBeFocused();
  await expect(scan).toBeVisible();
});

test('a dropdown of 200 options opens at once and finds one by its second line', async ({ page }) => {
  await open(page, 'dropdown');
  const select = page.getByRole('combobox').first();
  await expect(select).toBeVisible();
  const opening = await effortOf(page, async () => {
    await select.click();
    await expect(page.getByRole('option')).toHaveCount(200);
  });
  expect(opening).toBeLessThan(4);

  const search = page.getByPlaceholder('Search');
  await search.fill('LIFTS');
  await expect(page.getByRole('option').first()).toHaveText('Car park B2 3Lifts');
  // The highlighted option is out of sight now: it must not be taken.
  await search.press('Enter');
  await expect(page.locator('output')).toBeEmpty();
  await page.getByRole('option').first().tap();
  await expect(page.locator('output')).toHaveText('Car park B2 3');
  await expect(page.getByRole('combobox').first()).toContainText('Car park B2 3');
});

test('a range picked backwards is put in order', async ({ page }) => {
  await open(page, 'dates');
  const range = page.locator('tqui-date-range-picker');
  const tap = (day: string) => range.getByRole('button', { name: day }).tap();
  const chosen = page.locator('output');
  await tap('March 10, 2027');
  await expect(chosen).toHaveText('Wed Mar 10 2027 to');
  await tap('March 5, 2027');
  await expect(chosen).toHaveText('Fri Mar 05 2027 to Wed Mar 10 2027');
  await tap('March 20, 2027');
  await tap('March 20, 2027');
  await expect(chosen).toHaveText('Sat Mar 20 2027 to Sat Mar 20 2027');
  await tap('March 20, 2027');
  await expect(chosen).toHaveText('Sat Mar 20 2027 to');
});

test('a time is typed over the one that stood there', async ({ page }) => {
  await open(page, 'dates');
  const [hour, minute] = ['Hour', 'Minute'].map((name) => page.getByRole('spinbutton', { name }));
  for (const [time, text] of [
    [hour, '14'],
    [minute, '05'],
    [hour, '13'],
    [minute, '45'],
  ] as const) {
    await time.tap();
    await page.keyboard.type(text);
    await expect(time).toHaveValue(String(Number(text)));
  }
  await expect(hour).toHaveValue('13');
});

test('a multi-select sheet reports the ticks in their order', async ({ page }) => {
  await open(page, 'select-sheets');
  await page.getByRole('button', { name: 'Electrical' }).tap();
  const tick = (name: string) => page.getByRole('checkbox', { name }).tap();
  await tick('Plumbing');
  await tick('Electrical');
  await tick('Plumbing');
  await expect(page.getByRole('checkbox', { checked: true })).toHaveText(['Electrical']);
  await expect(page.locator('output')).toHaveText('Plumbing | Plumbing, Electrical | Electrical');
});

test('a sheet field shows the choice and says when its list ends', async ({ page }) => {
  await open(page, 'select-sheets');
  const field = page.locator('[data-state=empty] tqui-modal-sheet-select-field');
  await field.getByRole('button').tap();
  const sheet = page.getByRole('dialog', { name: 'Building' });
  await sheet.locator('tqui-modal-sheet-content').evaluate((list) => list.scrollTo(0, list.scrollHeight));
  await expect(page.locator('[data-ends]')).not.toHaveAttribute('data-ends', '0');
  await sheet.getByRole('button', { name: 'Harbour Tower 6' }).tap();
  await expect(sheet).toBeHidden();
  await expect(field).toContainText('Harbour Tower 6');
  await page
    .locator('[data-state=disabled] tqui-modal-sheet-select-field')
    .getByRole('button')
    .tap({ force: true });
  await expect(sheet).toBeHidden();
});

test('a finger that taps while a sheet slides in, and taps on, chooses what comes to rest there', async ({
  page,
}) => {
  await open(page, 'select-sheets');
  await page.addStyleTag({ content: ':root { --motion-sheet: 60s }' });
  const slideTo = (part: number) =>
    page.evaluate((part) => {
      for (const animation of document.getAnimations()) {
        if (animation.effect?.getTiming().duration !== 60_000) continue;
        animation.pause();
        animation.currentTime = part * 60_000;
        if (part === 1) animation.finish();
      }
    }, part);
  const field = page.locator('[data-state=empty] tqui-modal-sheet-select-field');
  // The finger meets what lies behind the sheet, or what slides past.
  for (const [part, name] of [
    [0, 'Harbour Tower 2'],
    [0.7, 'Harbour Tower 3'],
  ] as const) {
    await field.getByRole('button').tap();
    await expect(page.locator('.tqui-modal-sheet--opened')).toBeVisible();
    await slideTo(0.9999);
    const { x, y } = (await page.getByRole('button', { name }).boundingBox())!;
    await slideTo(part);
    await page.touchscreen.tap(x + 9, y + 9);
    await slideTo(1);
    await page.touchscreen.tap(x + 9, y + 9);
    await expect(field).toContainText(name);
    await slideTo(1);
    await expect(page.getByRole('dialog')).toHaveCount(0);
  }
});

test.describe('the weekly calendar', () => {
  test.beforeEach(async ({ page }) => {
    await page.clock.setFixedTime('2026-12-16T09:00:00+08:00');
    await open(page, 'weekly-calendar');
  });

  test('steps over a month and a year', async ({ page }) => {
    const title = page.locator('.tqui-weekly-calendar__title');
    const next = page.getByRole('button', { name: 'Next' });
    const weeks = page.locator('output');
    await expect(title).toContainText('November 2026');
    await next.tap();
    // Sunday is still in November.
    await expect(title).toContainText('November 2026');
    await next.tap();
    await expect(title).toContainText('December 2026');
    await expect(weeks).toHaveText('Sun Nov 29 2026 to Sat Dec 05 2026 | Sun Dec 06 2026 to Sat Dec 12 2026');
    for (const sunday of ['Dec 13', 'Dec 20', 'Dec 27', 'Jan 03']) {
      await next.tap();
      await expect(weeks).toContainText(`Sun ${sunday}`);
    }
    await expect(title).toContainText('January 2027');
    await expect(page.locator('.tqui-weekly-calendar__day')).toHaveText(
      ['S03', 'M04', 'T05', 'W06', 'T07', 'F08', 'S09'].map(
        (day) => new RegExp(`${day[0]}\\s*${day.slice(1)}`),
      ),
    );
  });

  test('goes to today and to a day of the month picker in one step each', async ({ page }) => {
    const weeks = page.locator('output');
    const selected = page.locator('.tqui-weekly-calendar-item--selected');
    await page.getByRole('button', { name: 'Today' }).tap();
    await expect(selected).toContainText('16');
    await expect(weeks).toHaveText('Sun Dec 13 2026 to Sat Dec 19 2026');
    await page.locator('.tqui-weekly-calendar__title').tap();
    await page.getByRole('button', { name: 'Next month' }).tap();
    await page.getByRole('button', { name: 'January 5, 2027' }).tap();
    await page.getByRole('button', { name: 'Done' }).tap();
    await expect(selected).toContainText('05');
    await expect(weeks).toHaveText('Sun Dec 13 2026 to Sat Dec 19 2026 | Sun Jan 03 2027 to Sat Jan 09 2027');
  });
});
