import { Service } from '@angular/core';

/** The WeChat mini-program whose web view may hold the app. */
@Service()
export class WeChat {
  /** The marker comes late on some phones, when WeChat's own bridge is ready; the browser's name is there at once. */
  get miniProgram(): boolean {
    return window.__wxjs_environment === 'miniprogram' || /miniprogram/i.test(navigator.userAgent);
  }

  /** Leaves the app for a page of the mini-program. */
  async relaunch(page: string): Promise<void> {
    const { default: wx } = await import('weixin-js-sdk');
    wx.miniProgram.reLaunch({ url: page });
  }
}
