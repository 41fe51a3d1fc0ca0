import { NavbarIcon } from '../settings/enumerations';
import { isWechatEnv } from '../wechat-env';

/** WeChat has no side menu: there the menu icon leads to the home tab instead. */
export function resolveNavbarIcon(icon: string): string {
  return icon === NavbarIcon.Menu && isWechatEnv() ? NavbarIcon.WechatHome : icon;
}
