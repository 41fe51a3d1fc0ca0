import type { Locator, Page } from '@playwright/test';
import { expect, test } from './fixtures.ts';

/**
 * A finger's stroke over the element, to the left with a negative distance. It takes 0.2 s and rests before it lifts,
 * whatever the machine's pace: the browser goes by the times that the events bear.
 */
async function swipe(page: Page, element: Locator, distance: number) {
  const box = (await element.boundingBox())!;
  const y = box.y + box.height / 2;
  const start = box.x + box.width / 2 - distance / 2;
  const browser = await page.context().newCDPSession(page);
  const lifted = Date.now() / 1000;
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', secondsBefore: number, x?: number) =>
    browser.send('Input.dispatchTouchEvent', {
      type,
      timestamp: lifted - secondsBefore,
      touchPoints: x === undefined ? [] : [{ x, y }],
    });
  // All at once: where the page takes its time to answer the first one, the finger would seem to press long
  await Promise.all([
    touch('touchStart', 0.4, start),
    ...Array.from({ length: 10 }, (_, i) =>
      touch('touchMove', 0.38 - i * 0.02, start + (distance * (i + 1)) / 10),
    ),
    touch('touchMove', 0.05, start + distance),
    touch('touchEnd', 0),
  ]);
}

test('slides follow the finger one at a time, and the page from anywhere', async ({ page }) => {
  await page.goto('/gallery/slides');
  const row = page.locator('.tqui-slides__slides');
  const slides = page.locator('.tqui-slides__slide');
  const turns = page.getByRole('status');
  const middleOf = async (slide: Locator) => {
    const box = (await slide.boundingBox())!;
    return Math.round(box.x + box.width / 2);
  };
  await expect.poll(() => middleOf(slides.first())).toBe(195);
  await swipe(page, row, -250);
  await expect(turns).toHaveText('1');
  await expect.poll(() => middleOf(slides.nth(1))).toBe(195);

  // What passes under a finger that catches the row on its way isn't the finger's choice
  await row.evaluate((row) =>
    row.addEventListener('scroll', () => row.dispatchEvent(new Event('touchstart')), { once: true }),
  );
  await page.getByRole('button', { name: 'Show the third' }).click();
  await expect.poll(() => middleOf(slides.nth(2))).toBe(195);
  await row.dispatchEvent('touchend');
  await swipe(page, row, -250);
  await expect(turns).toHaveText('1, 2, 3');

  // A tablet that is turned has room for all of them, and back again shows the same one
  await page.setViewportSize({ width: 900, height: 600 });
  await expect(page.locator('.tqui-slides__bullets')).toHaveCount(0);
  await expect(slides.first()).toHaveCSS('width', '320px');
  await page.setViewportSize({ width: 639, height: 844 });
  await expect(page.locator('.tqui-slides__bullets')).toBeVisible();
  await expect.poll(() => middleOf(slides.nth(3))).toBe(320);
  await expect(turns).toHaveText('1, 2, 3');
});

test('tabs report what the user chooses and never stay on a disabled one', async ({ page }) => {
  await page.goto('/gallery/tabs');
  const turns = page.getByRole('status');
  await expect(page.getByText('Twelve photos')).toBeInViewport();
  await expect(page.getByText('Exhaust fan')).toBeHidden();
  await page.getByRole('tab', { name: 'Details' }).click();
  await expect(page.getByText('Exhaust fan')).toBeInViewport({ ratio: 1 });
  await expect(page.getByText('Twelve photos')).toBeHidden();
  await expect(turns).toHaveText('0');

  await page.getByRole('button', { name: 'Show the last' }).click();
  await expect(page.getByText('Part 1', { exact: true })).toBeInViewport({ ratio: 1 });
  await expect(page.getByRole('tab', { name: 'Action' })).toHaveAttribute('aria-selected', 'true');
  await expect(turns).toHaveText('0');

  await page.getByRole('tab', { name: 'Images' }).click();
  await page.getByRole('button', { name: 'Swiping' }).click();
  const pages = page.locator('.tqui-tab-group__slides');
  await expect(page.getByText('Twelve photos')).toBeInViewport({ ratio: 1 });
  await swipe(page, pages, -250);
  await expect(page.getByText('Twelve photos')).toBeInViewport({ ratio: 1 });
  await swipe(page, pages, 250);
  await expect(turns).toHaveText('0, 1, 0');
  await expect(page.getByText('Exhaust fan')).toBeInViewport({ ratio: 1 });
});

test('a stepper proposes steps and keeps what was written in them', async ({ page }) => {
  await page.goto('/gallery/stepper');
  const step = page.getByRole('status');
  const headers = page.locator('.tqui-stepper__header').getByRole('button');
  await page.getByRole('textbox').fill('Chan');
  await page.getByRole('button', { name: 'Last step is done' }).click();
  await expect(headers).toHaveText([/1/, /2/, /^\s*Signature/]);

  await headers.nth(2).click();
  await expect(step).toHaveText('Step 2');
  await expect(headers).toHaveText([/^\s*Acknowledgement/, /^\s*Satisfactory/, /3/]);
  await expect(headers.first()).toHaveAccessibleName('1 Acknowledgement');
  await page.getByRole('button', { name: 'Next' }).click();
  await expect(step).toHaveText('Step 2');
  for (const index of [1, 0, 0]) {
    await page.getByRole('button', { name: 'Back' }).click();
    await expect(step).toHaveText(`Step ${index}`);
  }
  await expect(page.getByRole('textbox')).toHaveValue('Chan');
});

test('a photo strip has room for its maximum, and its remove mark opens nothing', async ({ page }) => {
  await page.goto('/gallery/image-gallery');
  const strip = page.locator('tqui-image-gallery').first();
  const upload = strip.getByRole('button', { name: 'UPLOAD' });
  const last = page.getByRole('status');
  await expect(strip.locator('> *')).toHaveCount(6);
  await strip.getByRole('button', { name: 'Retry' }).click();
  await expect(last).toHaveText('open refused');
  await strip.getByRole('button', { name: 'Delete' }).nth(3).click();
  await expect(last).toHaveText('remove refused');

  for (let i = 0; i < 2; i++) await upload.click();
  await expect(upload).toHaveCount(0);
  await expect(strip.locator('> *')).toHaveCount(6);
  await strip.getByRole('button', { name: 'Open' }).last().click();
  await expect(last).toHaveText('open photo 6');
  for (let i = 0; i < 6; i++) await strip.getByRole('button', { name: 'Delete' }).first().click();
  await expect(upload).toBeInViewport({ ratio: 1 });
  await expect(strip.locator('> *')).toHaveCount(6);
});

for (const [section, text, system] of [
  ['charts', 'Unassigned', 'ios'],
  ['stepper', 'Acknowledgement', 'ios'],
  ['weekly-calendar', 'November 2026', 'ios'],
])
  test(`${section}: larger text neither breaks nor cuts "${text}" on the smallest phone`, async ({
    page,
  }) => {
    await page.setViewportSize({ width: 320, height: 568 });
    await page.goto(`/gallery/${section}?text=${system}`);
    const shown = page.getByText(text).first();
    await expect(shown).toBeVisible();
    const { lines, cut } = await shown.evaluate((element) => {
      const range = document.createRange();
      range.selectNodeContents(element.firstChild!);
      return { lines: range.getClientRects().length, cut: element.scrollWidth - element.clientWidth };
    });
    expect([lines, cut]).toEqual([1, 0]);
  });

test('read aloud in Chinese, a calendar and the photo editor hold no English', async ({ page }) => {
  const english = async (element: Locator) => {
    const names = (await element.ariaSnapshot()).matchAll(/"([^"]+)"/g);
    return [...names].map(([, name]) => name).filter((name) => /[a-z]/i.test(name));
  };
  await page.goto('/gallery/dates?lang=tc');
  const calendar = page.locator('tqui-date-time-picker');
  await expect(calendar.getByRole('button', { name: '下個月' })).toBeVisible();
  expect(await english(calendar)).toEqual([]);

  await page.goto('/gallery/image-editor?lang=tc');
  await page.getByRole('button', { name: '200 × 300' }).click();
  const editor = page.getByRole('dialog', { name: '相片編輯' });
  await expect(editor.getByRole('button', { name: '紅色' })).toBeVisible();
  expect(await english(editor)).toEqual([]);
});

test('on Chinese pages the app’s own letters bring the apostrophe of English words, but no quotation marks', async ({
  page,
}) => {
  await page.goto('/gallery/dates?lang=tc');
  await expect(page.getByRole('button', { name: '下個月' }).first()).toBeVisible();
  for (const family of ['Noto Sans HK', 'Noto Sans SC'])
    for (const [text, files] of [
      ['’', 1],
      ['“”', 0],
    ] as const)
      expect(
        await page.evaluate(
          async ([family, text]) => (await document.fonts.load(`1em '${family}'`, text)).length,
          [family, text],
        ),
      ).toBe(files);
});
