import type { Locator, Page } from '@playwright/test';
import { effortOf } from './effort.ts';
import { expect, test } from './fixtures.ts';

interface Pixel {
  x: number;
  y: number;
}

/** The colours of an image's own pixels, as "r,g,b" rounded to steps of 51. */
const colorsAt = (image: Locator, points: Pixel[]) =>
  image.evaluate(async (element, points) => {
    const picture = element as HTMLImageElement;
    await picture.decode();
    const canvas = document.createElement('canvas');
    canvas.width = picture.naturalWidth;
    canvas.height = picture.naturalHeight;
    const context = canvas.getContext('2d')!;
    context.drawImage(picture, 0, 0);
    return points.map(({ x, y }) =>
      [...context.getImageData(x, y, 1, 1).data.slice(0, 3)].map((c) => Math.round(c / 51) * 51).join(),
    );
  }, points);

const inkOf = (page: Page) =>
  page.locator('tqui-signature-pad canvas').evaluate((element) => {
    const canvas = element as HTMLCanvasElement;
    const { data } = canvas.getContext('2d')!.getImageData(0, 0, canvas.width, canvas.height);
    return data.filter((value, i) => i % 4 === 3 && value > 128).length;
  });

async function drag(page: Page, from: Pixel, to: Pixel) {
  await page.mouse.move(from.x, from.y);
  await page.mouse.down();
  await page.mouse.move(to.x, to.y, { steps: 10 });
  await page.mouse.up();
}

/** The editor has its photo, at its final size. */
const photoIsReady = (page: Page) => expect(page.getByRole('button', { name: 'Add text' })).toBeEnabled();

test('a stroke on a large photo is exported where it was drawn, also after a turn', async ({ page }) => {
  await page.goto('/gallery/image-editor');
  await page.getByRole('button', { name: '4000 × 3000' }).click();
  await page.getByRole('button', { name: 'Red', exact: true }).click();

  await photoIsReady(page);
  // The photo fills the width; a quarter of the way from its left edge, along its middle
  const canvas = (await page.locator('.tqui-image-editor-canvas__base').boundingBox())!;
  const middle = canvas.y + 58 + (canvas.height - 58) / 2;
  await drag(page, { x: canvas.width / 4, y: middle - 40 }, { x: canvas.width / 4, y: middle + 40 });
  await page.getByRole('button', { name: 'Rotate' }).click();
  await page.getByRole('button', { name: 'Done' }).click();

  const result = page.getByAltText('Annotated photo');
  expect(await result.evaluate((img: HTMLImageElement) => [img.naturalWidth, img.naturalHeight])).toEqual([
    3000, 4000,
  ]);
  // Left has become bottom, and 6 px on the screen are 61 px of the photo
  const [onStroke, nearItsEdge, beside, where] = await colorsAt(result, [
    { x: 1500, y: 3000 },
    { x: 1500, y: 3024 },
    { x: 1500, y: 3045 },
    { x: 1500, y: 1000 },
  ]);
  expect([onStroke, nearItsEdge]).toEqual(['255,0,0', '255,0,0']);
  expect([beside, where]).not.toContain('255,0,0');
});

test('a text can be moved, thrown away and brought back', async ({ page }) => {
  await page.goto('/gallery/image-editor');
  await page.getByRole('button', { name: '200 × 300' }).click();
  await page.getByRole('button', { name: 'Red', exact: true }).click();
  const canvas = page.locator('.tqui-image-editor-canvas__base');
  await photoIsReady(page);
  const box = (await canvas.boundingBox())!;
  const center = { x: box.x + box.width / 2, y: box.y + 58 + (box.height - 58) / 2 };
  const isRedAt = ({ x, y }: Pixel) =>
    canvas.evaluate(
      (element: HTMLCanvasElement, [x, y]) =>
        element
          .getContext('2d')!
          .getImageData(x * devicePixelRatio, y * devicePixelRatio, 1, 1)
          .data.join() === '255,0,0,255',
      [x - box.x, y - box.y],
    );

  await page.getByRole('button', { name: 'Add text' }).click();
  const text = page.getByRole('textbox');
  await text.fill('█');
  await text.blur();
  await expect(page.getByRole('button', { name: 'Undo' })).toBeEnabled();
  expect(await isRedAt(center)).toBe(true);

  const moved = { x: center.x + 50, y: center.y + 80 };
  await drag(page, center, moved);
  expect([await isRedAt(center), await isRedAt(moved)]).toEqual([false, true]);

  await drag(page, moved, { x: box.x + 37, y: box.y + 26 });
  expect(await isRedAt(moved)).toBe(false);
  await page.getByRole('button', { name: 'Undo' }).click();
  expect(await isRedAt(moved)).toBe(true);
});

test('a photo of 12 megapixels opens without freezing the page', async ({ page }) => {
  await page.goto('/gallery/image-editor');
  const open = page.getByRole('button', { name: '4000 × 3000' });
  await open.click();
  await photoIsReady(page);
  await page.getByRole('button', { name: 'Cancel' }).click();
  // The photo has been taken by now; what follows is the editor's own work
  const opening = await effortOf(page, async () => {
    await open.click();
    await photoIsReady(page);
    await page.getByRole('button', { name: 'Rotate' }).click();
    await expect(page.getByRole('button', { name: 'Undo' })).toBeEnabled();
  });
  // Pictures need memory, which other tests use as well: the figure lies between 3 and 5.
  expect(opening).toBeLessThan(6);
});

test('a photo that fails to load replaces nothing, and leaving the page closes the editor', async ({
  page,
}) => {
  await page.goto('/gallery');
  await page.getByRole('link', { name: 'Photo editor' }).click();
  await page.getByRole('button', { name: 'Missing' }).last().click();
  await expect(page.getByRole('button', { name: 'Add text' })).toBeDisabled();
  await page.getByRole('button', { name: 'Done' }).click();
  await expect(page.getByAltText('Annotated photo')).toHaveCount(0);

  await page.getByRole('button', { name: 'Missing' }).last().click();
  await expect(page.locator('tqui-image-editor-modal')).toBeVisible();
  await page.goBack();
  await expect(page.locator('tqui-image-editor-modal')).toHaveCount(0);
});

test('a review of photos adds, marks, removes and submits', async ({ page }) => {
  await page.goto('/gallery/capture-image-preview');
  await page.getByRole('button', { name: 'Review two photos' }).click();
  const thumbnails = page.locator('.tqui-capture-image-preview-modal-footer__thumbnail');
  const sources = () =>
    thumbnails.locator('img').evaluateAll((images) => images.map((i) => (i as HTMLImageElement).src));
  const add = page.getByRole('button', { name: 'Add a photo' });
  await add.click();
  await add.click();
  await expect(thumbnails).toHaveCount(4);
  await expect(add).toHaveCount(0);
  await expect(thumbnails.nth(3)).toHaveAttribute('aria-current', 'true');

  const before = await sources();
  await thumbnails.nth(1).click();
  await page.getByRole('button', { name: 'Edit' }).click();
  await photoIsReady(page);
  await drag(page, { x: 150, y: 400 }, { x: 250, y: 400 });
  await page.getByRole('button', { name: 'Done' }).click();
  await expect(page.locator('tqui-image-editor-modal')).toHaveCount(0);
  const after = await sources();
  expect(after.map((source, i) => source !== before[i])).toEqual([false, true, false, false]);

  await page.getByRole('button', { name: 'Delete' }).click();
  await expect(thumbnails.first()).toHaveAttribute('aria-current', 'true');
  expect(await sources()).toEqual([before[0], before[2], before[3]]);
  await page.getByRole('button', { name: 'Submit' }).click();
  await expect(page.getByText('submitted 3')).toBeVisible();
});

test('ten attachments can be paged through and zoomed, a long PDF and a broken one among them', async ({
  page,
}) => {
  await page.goto('/gallery/attachments');
  await page.getByText('Maintenance contract 2027.pdf').first().click();
  const viewer = page.locator('tqui-attachment-preview-modal');
  const firstPage = viewer.locator('.page').first();
  await expect(viewer.locator('.page')).toHaveCount(50);
  await expect(viewer.getByText('Page 1 of 50')).toBeAttached();
  await page.getByRole('button', { name: 'Zoom in' }).click();
  await expect.poll(async () => (await firstPage.boundingBox())!.width).toBeCloseTo(390 * 1.25, -1);
  // A zoomed page moves under the finger; the pager doesn't
  await drag(page, { x: 300, y: 300 }, { x: 60, y: 300 });
  await expect(viewer.getByText('1/10')).toBeVisible();

  const next = page.getByRole('button', { name: 'Next' });
  await next.click();
  const photo = viewer.getByAltText('photo-1.jpg');
  await expect(photo).toBeInViewport({ ratio: 1 });
  await drag(page, { x: 300, y: 300 }, { x: 60, y: 300 });
  await expect(viewer.getByText('3/10')).toBeVisible();
  await expect(viewer.getByAltText('photo-2.jpg')).toBeInViewport({ ratio: 0.9 });
  for (const position of [4, 5, 6, 7]) {
    await next.click();
    await expect(viewer.getByText(`${position}/10`)).toBeVisible();
  }
  await expect(viewer.getByRole('button', { name: 'Retry' })).toBeVisible();
  for (let i = 0; i < 3; i++) await next.click();
  await expect(next).toBeDisabled();
  await viewer.getByRole('button', { name: 'Retry' }).click();
  await expect(viewer.getByAltText('lost.jpg')).toBeInViewport();
  await page.getByRole('button', { name: 'Close' }).click();
  await expect(viewer).toHaveCount(0);
});

test('a signature is there again after a hidden box, a turned phone and another step', async ({ page }) => {
  await page.clock.install();
  await page.goto('/gallery/signature-pad');
  const box = (await page.locator('tqui-signature-pad canvas').boundingBox())!;
  await drag(page, { x: box.x + 40, y: box.y + 60 }, { x: box.x + 240, y: box.y + 120 });
  await expect(page.getByText('Signed', { exact: true })).toBeVisible();
  const ink = await inkOf(page);
  expect(ink).toBeGreaterThan(200);

  const hideOrShow = page.getByRole('button', { name: 'Hide or show' });
  await hideOrShow.click();
  await page.setViewportSize({ width: 844, height: 390 });
  await expect(page.locator('tqui-signature-pad')).toBeHidden();
  await page.clock.runFor(1000);
  await hideOrShow.click();
  await page.setViewportSize({ width: 390, height: 844 });
  await expect(page.locator('tqui-signature-pad')).toBeVisible();
  await page.clock.runFor(1000);
  expect(await inkOf(page)).toBeCloseTo(ink, -2);

  for (let i = 0; i < 2; i++) {
    await page.getByRole('button', { name: 'Leave the step' }).click();
    await page.getByRole('button', { name: 'Come back' }).click();
  }
  await expect.poll(() => inkOf(page)).toBeCloseTo(ink, -2);
});
