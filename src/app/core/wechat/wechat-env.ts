import { getLocalItem } from '../settings/local-item';

/** Whether the app runs inside the WeChat mini-program's web view. */
export function isWechatEnv(): boolean {
  return getLocalItem('appEnv') === 'wechat';
}
