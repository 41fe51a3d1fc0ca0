import type { Page } from '@playwright/test';

const pieces = 6;

/**
 * Uploads move, but slowly: before each piece so many milliseconds pass for the app, whose clock has to be installed, however
 * fast the machine is. Answers how often. In less than half a minute nobody loses patience.
 */
export async function slowUploads(page: Page, wait: number): Promise<() => number> {
  let times = 0;
  let passing: Promise<void> | undefined;
  // Uploads that go up side by side share the time.
  await page.exposeFunction('passTime', () => {
    passing ??= page.clock.runFor(wait).finally(() => {
      times++;
      passing = undefined;
    });
    return passing;
  });
  await page.evaluate((pieces) => {
    const { passTime } = window as unknown as { passTime(): Promise<void> };
    const { send } = XMLHttpRequest.prototype;
    const sendSlowly = async (request: XMLHttpRequest, body?: Parameters<typeof send>[0]) => {
      for (let loaded = 1; loaded <= pieces; loaded++) {
        await passTime();
        request.upload.dispatchEvent(new ProgressEvent('progress', { loaded }));
      }
      send.call(request, body);
    };
    XMLHttpRequest.prototype.send = function (body) {
      void sendSlowly(this, body);
    };
  }, pieces);
  return () => times;
}
