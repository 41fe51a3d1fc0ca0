import { LoginType } from '../settings/enumerations';
import { getLocalItem, getLocalRecord } from '../settings/local-item';

/** A phone number as its owner typed it; kept as "mobile_info". */
export interface MobileInfo {
  readonly regionCode: string;
  readonly contactNo: string;
}

/** The record under which the server knows a device. */
export interface DeviceInfo {
  readonly uid: string | null;
  readonly platform: 'IOS' | 'ANDROID';
  readonly regionCode?: string;
  readonly phoneNumber?: string;
  readonly pushTokenProvider?: string;
  readonly pushToken?: string;
}

export function deviceInfo(): DeviceInfo {
  const mobile = getLocalItem('loginType') === LoginType.Mobile && getLocalRecord<MobileInfo>('mobile_info');
  return {
    uid: getLocalItem('uuid'),
    platform: isAppleDevice() ? 'IOS' : 'ANDROID',
    ...(mobile && { regionCode: mobile.regionCode, phoneNumber: mobile.contactNo }),
  };
}

/** An iPad's browser calls itself a Macintosh. */
function isAppleDevice({ userAgent, maxTouchPoints } = navigator): boolean {
  return /iPhone|iPad|iPod/.test(userAgent) || (userAgent.includes('Macintosh') && maxTouchPoints > 1);
}
