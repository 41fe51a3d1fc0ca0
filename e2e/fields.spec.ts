import type { Page } from '@playwright/test';
import { expect, test } from './fixtures.ts';

const open = (page: Page, section: string) => page.goto(`/gallery/${section}`);

test('a rewrite waits for the end of a composition', async ({ page }) => {
  await open(page, 'text-fields');
  const field = page.locator('.rewriting input');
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

test('the counter shows the page’s number after each commit, and a tap counts from what was typed', async ({
  page,
}) => {
  await open(page, 'search');
  const counter = page.locator('[data-state=empty] tqui-counter');
  const field = counter.locator('input');
  await field.fill('12.7');
  await field.press('Enter');
  await expect(field).toHaveValue('12');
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
  const opening = await page
    .getByRole('combobox')
    .first()
    .evaluate(async (select) => {
      const start = performance.now();
      select.querySelector<HTMLElement>('.mat-mdc-select-trigger')?.click();
      while (!document.querySelector('.cdk-overlay-container mat-option')) {
        await new Promise(requestAnimationFrame);
      }
      return performance.now() - start;
    });
  expect(opening).toBeLessThan(1000);
  await expect(page.getByRole('option')).toHaveCount(200);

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
