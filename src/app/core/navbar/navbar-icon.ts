import { NavbarActionIcon, NavbarIcon } from '../settings/enumerations';
import { isWechatEnv } from '../wechat/wechat-env';

/** WeChat has no side menu: there the menu icon leads to the home tab instead. */
export function resolveNavbarIcon(icon: string): string {
  return icon === NavbarIcon.Menu && isWechatEnv() ? NavbarIcon.WechatHome : icon;
}

/** What leads away from the page, for the phone's back button too. */
export const isWayOut = (icon: string): boolean => icon === NavbarIcon.Back || icon === NavbarIcon.Close;

const LABELS: Readonly<Record<string, string>> = {
  [NavbarIcon.Menu]: 'SHELL.MENU',
  [NavbarIcon.Back]: 'COMMON.BACK',
  [NavbarIcon.Close]: 'STOCKTAKE.CLOSE',
  [NavbarIcon.WechatHome]: 'SHELL.HOME',
  [NavbarActionIcon.Bell]: 'NOTIFICATIONS.NOTIFICATIONS',
  [NavbarActionIcon.Filter]: 'FILTER.FILTER',
  edit: 'COMMON.EDIT',
  search: 'COMMON.SEARCH',
};

/** What a screen reader says for an icon: an i18n key, or the icon's name in words. */
export function iconLabel(icon: string): string {
  return LABELS[icon] ?? icon.replaceAll('_', ' ');
}
