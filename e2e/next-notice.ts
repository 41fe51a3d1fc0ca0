import type { Page } from '@playwright/test';

/** Whether the next notice leaves what this selector finds free. It is soon gone again, and one before it may still be there. */
export const nextNoticeLeavesFree = (page: Page, selector: string) =>
  page.evaluate(async (selector) => {
    const nextFrame = () => new Promise(requestAnimationFrame);
    const findNotice = () => document.querySelector('tqui-snackbar');
    const before = findNotice();
    let next = before;
    while (!next || next === before) {
      await nextFrame();
      next = findNotice();
    }
    await nextFrame();
    const button = document.querySelector(selector)?.getBoundingClientRect();
    const notice = next.getBoundingClientRect();
    return !!button && !!notice.height && (notice.bottom < button.top || notice.top > button.bottom);
  }, selector);
