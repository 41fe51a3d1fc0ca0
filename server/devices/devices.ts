/** A phone as it registers itself: at sign-in, and again once it has a push token. */
export interface Device {
  uid: string | null;
  platform: 'IOS' | 'ANDROID';
  regionCode?: string;
  phoneNumber?: string;
  pushTokenProvider?: string;
  pushToken?: string;
  userId: number;
  /** Several people report from it. */
  isShared?: boolean;
}
