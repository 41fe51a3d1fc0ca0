/*
 * Opens the barcode and QR code scanners of the gallery page, on a phone whose scans and camera
 * permission are steered through window.phone, and in a plain browser. A test starts a scanner by
 * its button, lets codes or a failure come, and compares the page's first status element, where
 * results are joined in the order they came. The class on the html element tells whether the page
 * has made way for the camera picture. A refusal or a replaced camera has to be in place before
 * the scanner is opened.
 */
import type { Page } from '@playwright/test';
import QRCode from 'qrcode';
import { expect, test } from './fixtures.ts';

const cameraView = /scanner-modal__camera-view/;
const root = (page: Page) => page.locator('html');
const events = (page: Page) => page.getByRole('status').first();
const close = (page: Page) => page.getByRole('button', { name: 'Close' }).click();

test.describe('on a phone', () => {
  test.use({ system: 'android' });

  test('each scan gives one code, the same one again too', async ({ page }) => {
    const scan = (text: string) => page.evaluate((text) => window.phone.scan(text), text);
    await page.goto('/gallery/scanners');
    await page.getByRole('button', { name: 'Barcode' }).click();
    await expect(root(page)).toHaveClass(cameraView);
    await expect(page.getByRole('heading', { name: 'Scanners' })).toBeHidden();

    // An unknown code keeps the scanner open behind a message with "OK", while "item 7" closes it
    // without one.
    await scan('unknown');
    await page.getByRole('button', { name: 'OK' }).click();
    await scan('unknown');
    await page.getByRole('button', { name: 'OK' }).click();
    await scan('item 7');
    await expect(page.locator('tqui-barcode-scanner-modal')).toHaveCount(0);
    await expect(root(page)).not.toHaveClass(cameraView);
    await expect(events(page)).toHaveText('unknown, unknown, item 7');
    expect(await page.evaluate(() => window.phone.calls('BarcodeScanner.stopScan').length)).toBe(1);
  });

  test('a refused camera is reported once and never shown', async ({ page }) => {
    await page.goto('/gallery/scanners');
    await page.evaluate(() => window.phone.refuse('camera'));
    await page.getByRole('button', { name: 'Barcode' }).click();
    await page.getByRole('button', { name: 'Open Settings' }).click();
    expect(
      await page.evaluate(() => window.phone.calls().map(({ method }) => method.split('.')[1])),
    ).not.toContain('startScan');
    await expect(root(page)).not.toHaveClass(cameraView);
    await close(page);
    await expect(events(page)).toHaveText('INSUFFICIENT_PERMISSION');
  });
});

test.describe('in a browser', () => {
  test('without a camera the scanner says so and can be closed', async ({ page }) => {
    await page.goto('/gallery/scanners');
    await page.getByRole('button', { name: 'QR code' }).click();
    await expect(page.getByRole('button', { name: 'Open Settings' })).toBeVisible();
    await close(page);
    await expect(page.locator('tqui-qrcode-scanner-modal')).toHaveCount(0);
    await expect(events(page)).toHaveText('INSUFFICIENT_PERMISSION');
  });

  test('a code is read from the picture of a camera that takes its time', async ({ page, context }) => {
    await context.grantPermissions(['camera']);
    // The executor of a promise runs at once, so startCamera is set before anything can call it.
    let startCamera!: () => void;
    const cameraStarts = new Promise<void>((resolve) => (startCamera = resolve));
    let asked = 0;
    // The page's call waits for this promise. Once resolved it stays so, and the second opening
    // gets its camera without delay.
    await page.exposeFunction('cameraStarts', () => {
      asked++;
      return cameraStarts;
    });
    await page.addInitScript(
      (code) => {
        const canvas = document.createElement('canvas');
        canvas.width = canvas.height = 480;
        const picture = new Image();
        picture.src = code;
        // A canvas stream gives a new frame when the canvas has been drawn on, hence the repeated
        // drawing. It also bridges the time until the picture has loaded.
        setInterval(() => canvas.getContext('2d')?.drawImage(picture, 40, 40, 400, 400), 50);
        navigator.mediaDevices.getUserMedia = async () => {
          await (window as unknown as { cameraStarts(): Promise<void> }).cameraStarts();
          return canvas.captureStream(10);
        };
      },
      await QRCode.toDataURL('lobby', { margin: 4, width: 400 }),
    );
    await page.goto('/gallery/scanners');
    const open = page.getByRole('button', { name: 'QR code' });
    const video = page.locator('video');

    await open.click();
    // The scanner has to be closed while its request is pending: a camera that starts afterwards
    // may not bring the video back.
    await expect.poll(() => asked).toBe(1);
    await close(page);
    startCamera();
    await expect(video).toHaveCount(0);
    await expect(root(page)).not.toHaveClass(cameraView);

    await open.click();
    await expect(video).toBeVisible();
    await expect(page.getByText('Loading...')).toBeVisible();
    await close(page);
    // Anchored at the start, this also shows that the first closing reported nothing ahead of the
    // code.
    await expect(events(page)).toHaveText(/^lobby/);
    await expect(video).toHaveCount(0);
  });
});
