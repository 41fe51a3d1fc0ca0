import type { Page } from '@playwright/test';

/**
 * Uploads move, but slowly: for the app, whose clock has to be installed, so many milliseconds pass while they do, again and
 * again. Answers how often. In less than half a minute nobody loses patience with an answer that is awaited by then.
 */
export async function slowUploads(page: Page, bytesPerSecond: number, wait: number): Promise<() => number> {
  const browser = await page.context().newCDPSession(page);
  const line = { offline: false, latency: 0, downloadThroughput: -1, uploadThroughput: bytesPerSecond };
  await browser.send('Network.emulateNetworkConditions', line);
  let times = 0;
  let isPassing = false;
  await page.exposeFunction('passTime', async () => {
    // What piled up would pass after the last piece, when nothing moves any more.
    if (isPassing) return;
    isPassing = true;
    await page.clock.runFor(wait);
    isPassing = false;
    times++;
  });
  await page.evaluate(() => {
    const { send } = XMLHttpRequest.prototype;
    XMLHttpRequest.prototype.send = function (body) {
      this.upload.addEventListener('progress', ({ loaded, total }) => {
        if (loaded < total) void (window as unknown as { passTime(): Promise<void> }).passTime();
      });
      send.call(this, body);
    };
  });
  return () => times;
}
