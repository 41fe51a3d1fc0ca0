import type { Page } from '@playwright/test';
import { expect, test } from './fixtures.ts';

const bottomGap = (element: Element) => window.innerHeight - element.getBoundingClientRect().bottom;

test('a popover opens under its trigger and gives the focus back', async ({ page }) => {
  await page.goto('/gallery/popover');
  const trigger = page.getByRole('button', { name: 'Menu' });
  const card = page.locator('.tqui-popover__popover');

  await trigger.press('Enter');
  await expect(page.getByRole('dialog', { name: 'Menu' })).toBeFocused();
  const [anchor, box] = [await trigger.boundingBox(), await card.boundingBox()];
  expect(box?.x).toBeCloseTo(anchor?.x ?? NaN, 0);
  expect(box?.y).toBeCloseTo((anchor?.y ?? NaN) + (anchor?.height ?? NaN) + 7, 0);

  await page.keyboard.press('Escape');
  await expect(card).toBeHidden();
  await expect(trigger).toBeFocused();

  await page.getByRole('button', { name: 'At the edge' }).click();
  await page.touchscreen.tap(20, 800);
  await expect(card).toBeHidden();
  await expect(page.getByRole('status')).toHaveText('Menu closed 2 times');
});

test('a sheet sits at the bottom of a narrow window and in the middle of a wide one', async ({ page }) => {
  await page.setViewportSize({ width: 639, height: 800 });
  await page.goto('/gallery/sheets');
  await page.getByRole('button', { name: 'Short' }).click();
  const card = page.locator('.tqui-modal-sheet__card');
  await expect.poll(() => card.evaluate(bottomGap)).toBe(0);

  await page.setViewportSize({ width: 640, height: 800 });
  await expect
    .poll(async () => {
      const box = await card.boundingBox();
      return box && [box.width, box.x + box.width / 2, Math.round(box.y + box.height / 2)];
    })
    .toEqual([452, 320, 400]);
});

test('Escape and the backdrop close the topmost sheet and nothing beneath', async ({ page }) => {
  await page.goto('/gallery/sheets');
  const opener = page.getByRole('button', { name: 'From the top' });
  const beneath = page.getByRole('dialog', { name: 'Whose work orders?' });
  const above = page.getByRole('dialog', { name: 'Complete this work order?' });

  for (const leave of [() => page.keyboard.press('Escape'), () => page.touchscreen.tap(200, 830)]) {
    await opener.click();
    await page.getByRole('button', { name: 'Choose' }).click();
    await expect(above).toBeFocused();
    await page.keyboard.press('Escape');
    await expect(above).toBeHidden();
    await expect(page.getByRole('button', { name: 'Choose' })).toBeFocused();
    await expect(beneath).toBeVisible();
    await leave();
    await expect(beneath).toBeHidden();
    await expect(opener).toBeFocused();
  }
});

test('a blocking sheet is closed by the page alone', async ({ page }) => {
  await page.clock.install();
  await page.goto('/gallery/sheets');
  await page.getByRole('button', { name: 'Long and blocking' }).click();
  const sheet = page.getByRole('dialog');
  await expect(sheet).toBeFocused();
  await page.keyboard.press('Escape');
  await page.touchscreen.tap(200, 20);
  await page.clock.runFor(1000);
  await expect(sheet).toBeVisible();
  await page.getByRole('button', { name: 'Close' }).click();
  await expect(sheet).toBeHidden();
});

test('a sheet presented again while it closes stays open', async ({ page }) => {
  await page.clock.install();
  await page.goto('/gallery/sheets');
  await page.getByRole('button', { name: 'Short' }).click();
  await page.getByRole('button', { name: 'Open again' }).click();
  await expect(page.getByRole('status')).toHaveText('present, present');
  await page.clock.runFor(1000);
  await expect(page.getByRole('dialog')).toBeVisible();

  await page.getByRole('button', { name: 'Cancel' }).click();
  await expect(page.getByRole('dialog')).toBeHidden();
  await expect(page.getByRole('status')).toHaveText('present, present, dismiss');
});

test('full-screen screens cover each other and keep Escape from the sheet beneath', async ({ page }) => {
  await page.goto('/gallery/full-screen');
  await page.getByRole('button', { name: 'Open from a sheet' }).click();
  await page.getByRole('button', { name: 'View' }).click();
  await page.getByRole('button', { name: 'Another' }).click();
  await expect(page.locator('.tqui-modal-panel').last()).toHaveCSS('height', '844px');
  await page.keyboard.press('Escape');
  await page.getByRole('button', { name: 'Close' }).last().click();
  await expect(page.getByRole('heading', { name: 'Screen 2' })).toBeHidden();
  await page.getByRole('button', { name: 'Close' }).last().click();
  await expect(page.getByRole('heading', { name: 'Screen 1' })).toBeHidden();
  await expect(page.getByRole('dialog', { name: 'Photos' })).toBeVisible();
});

test.describe('on a phone', () => {
  test.use({ system: 'android' });
  const back = (page: Page) => page.evaluate(() => window.phone.back());

  test('Back closes what covers the page, and only then leaves the page', async ({ page }) => {
    await page.goto('/gallery');
    await page.getByRole('link', { name: 'Sheets', exact: true }).click();
    await page.getByRole('button', { name: 'From the top' }).click();
    const beneath = page.getByRole('dialog', { name: 'Whose work orders?' });
    const above = page.getByRole('dialog', { name: 'Complete this work order?' });
    await beneath.getByRole('button', { name: 'Choose' }).click();
    await expect(above).toBeFocused();
    await back(page);
    await expect(above).toBeHidden();
    await expect(beneath).toBeVisible();
    await back(page);
    await expect(beneath).toBeHidden();

    await page.getByRole('button', { name: 'Long and blocking' }).click();
    const blocking = page.getByRole('dialog');
    await expect(blocking).toBeFocused();
    await back(page);
    await expect(blocking).toBeHidden();
    await expect(page).toHaveURL(/sheets$/);
    await back(page);
    await expect(page).toHaveURL(/gallery$/);
  });

  test('Back closes a viewer, and the photo editor only while nothing is drawn', async ({ page }) => {
    await page.goto('/gallery/attachments');
    await page.getByRole('button', { name: 'Open photo-1.jpg' }).click();
    const viewer = page.getByRole('dialog', { name: 'photo-1.jpg' });
    await expect(viewer).toBeFocused();
    await back(page);
    await expect(viewer).toBeHidden();

    await page.goto('/gallery/image-editor');
    await page.getByRole('button', { name: '200 × 300' }).click();
    const editor = page.getByRole('dialog');
    const undo = editor.getByRole('button', { name: 'Undo' });
    await editor.getByRole('button', { name: 'Rotate' }).click();
    await expect(undo).toBeEnabled();
    await back(page);
    await undo.click();
    await expect(undo).toBeDisabled();
    await back(page);
    await expect(editor).toBeHidden();
  });

  test('the camera-access panel takes the focus, and leaves by Escape or Back what is beneath it', async ({
    page,
  }) => {
    await page.goto('/gallery/app-dialog');
    const opener = page.getByRole('button', { name: 'No camera' });
    const panel = page.getByRole('dialog', { name: 'Camera Access' });
    for (const leave of [() => page.keyboard.press('Escape'), () => back(page)]) {
      await opener.click();
      await expect(panel.getByRole('button', { name: 'Open Settings' })).toBeFocused();
      await leave();
      await expect(panel).toBeHidden();
      await expect(opener).toBeFocused();
    }
  });
});
