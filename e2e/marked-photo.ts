import { crc32, deflateSync } from 'node:zlib';
import type { Page } from '@playwright/test';
import { expect } from './fixtures.ts';

/** What the camera sees next. */
export const holdBlackPhoto = (page: Page) =>
  page.evaluate(() => {
    const photo = document.createElement('canvas');
    photo.getContext('2d')!.fillRect(0, 0, 300, 150);
    window.phone.photo(photo.toDataURL('image/jpeg'));
  });

/** A picture of grains, of which a file keeps each: about 180 kB. */
export const holdHeavyPhoto = (page: Page) =>
  page.evaluate(() => {
    const photo = Object.assign(document.createElement('canvas'), { width: 450, height: 450 });
    const context = photo.getContext('2d')!;
    const grains = context.createImageData(450, 450);
    grains.data.forEach((_, at) => (grains.data[at] = at % 4 === 3 ? 255 : (at * at * 31) % 251));
    context.putImageData(grains, 0, 0);
    window.phone.photo(photo.toDataURL('image/jpeg'));
  });

/** A black picture of any size as a data URL: a PNG of one bit a pixel, which is small and soon made. */
export function blackPicture(width: number, height: number): string {
  const number = (value: number) => Buffer.from(value.toString(16).padStart(8, '0'), 'hex');
  const chunk = (type: string, data: Buffer) => {
    const content = Buffer.concat([Buffer.from(type), data]);
    return Buffer.concat([number(data.length), content, number(crc32(content))]);
  };
  const rows = Buffer.alloc((Math.ceil(width / 8) + 1) * height);
  const file = Buffer.concat([
    Buffer.from('\x89PNG\r\n\x1a\n', 'latin1'),
    chunk('IHDR', Buffer.concat([number(width), number(height), Buffer.from([1, 0, 0, 0, 0])])),
    chunk('IDAT', deflateSync(rows)),
    chunk('IEND', Buffer.alloc(0)),
  ]);
  return `data:image/png;base64,${file.toString('base64')}`;
}

/** Many megapixels are read and written for as long as a busy machine needs. */
const patience = { timeout: 60_000 };

/** Draws a yellow stroke across the photo in the editor, and has it taken over. */
export async function markPhoto(page: Page): Promise<void> {
  const editor = page.getByRole('dialog', { name: 'Photo editor' });
  // Waits until the photo is there and the editor has slid into its place.
  await expect(editor.getByRole('button', { name: 'Rotate' })).toBeEnabled(patience);
  await editor.getByRole('button', { name: 'Upload' }).hover();
  const { x, y, width, height } = (await editor.locator('canvas').last().boundingBox())!;
  await page.mouse.move(x + width * 0.2, y + height / 2);
  await page.mouse.down();
  await page.mouse.move(x + width * 0.8, y + height / 2, { steps: 8 });
  await page.mouse.up();
  await expect(editor.getByRole('button', { name: 'Undo' })).toBeEnabled();
  await editor.getByRole('button', { name: 'Upload' }).click();
  await expect(editor).toBeHidden(patience);
}

/** How many pixels of a picture are yellow. */
export const yellowOf = (page: Page, selector: string) =>
  page.locator(selector).evaluate(async (picture: HTMLImageElement) => {
    await picture.decode();
    const canvas = document.createElement('canvas');
    canvas.width = picture.naturalWidth;
    canvas.height = picture.naturalHeight;
    const context = canvas.getContext('2d')!;
    context.drawImage(picture, 0, 0);
    const { data } = context.getImageData(0, 0, canvas.width, canvas.height);
    return data.filter((red, at) => at % 4 === 0 && red > 180 && data[at + 1] > 180 && data[at + 2] < 110)
      .length;
  });
