import type { Page } from '@playwright/test';

/** Whether the next notice leaves what this selector finds free: it is soon gone again. */
export const nextNoticeLeavesFree = (page: Page, selector: string) =>
  page.evaluate(async (selector) => {
    const find = (selector: string) => document.querySelector(selector)?.getBoundingClientRect();
    const nextFrame = () => new Promise(requestAnimationFrame);
    while (!find('tqui-snackbar')) await nextFrame();
    await nextFrame();
    const [notice, button] = [find('tqui-snackbar'), find(selector)];
    return !!notice && !!button && (notice.bottom < button.top || notice.top > button.bottom);
  }, selector);
