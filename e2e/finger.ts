import type {} from '@ionic/core';
import type { Locator, Page } from '@playwright/test';

/** A tap at a time of the finger's own, in milliseconds, however long the machine takes; `shift` moves it down the screen. */
type Tap = (time: number, shift?: number) => Promise<void>;

/** A finger over the middle of a button or a text, where it stays. It has rested since whatever was clicked before. */
export async function fingerOn(page: Page, target: Locator): Promise<Tap> {
  await target.click({ trial: true });
  const { x, y, width, height } = (await target.boundingBox())!;
  const browser = await page.context().newCDPSession(page);
  const start = Date.now() + 1000;
  return async (time, shift = 0) => {
    const timestamp = (start + time) / 1000;
    const touchPoints = [{ x: x + width / 2, y: y + height / 2 + shift }];
    await browser.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints, timestamp });
    await browser.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [], timestamp });
  };
}

/** Taps on from one time to another, more than three times a second. */
export async function tapOn(tap: Tap, from: number, to: number): Promise<void> {
  for (let time = from; time <= to; time += 300) await tap(time);
}

/** Scrolls the page until the upper edge of something on it is this far down the screen. */
export const scrollTo = (target: Locator, y: number): Promise<void> =>
  target.evaluate(async (element, y) => {
    const content = element.closest<HTMLIonContentElement>('ion-content')!;
    const list = await content.getScrollElement();
    list.scrollTop += element.getBoundingClientRect().top - y;
  }, y);
