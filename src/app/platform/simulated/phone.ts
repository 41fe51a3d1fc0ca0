import type { PhoneSystem } from '../runtime';
import { installCordovaPlugins } from './cordova-plugins';
import { writtenFiles } from './files';
import { NativeBridge, type PhoneCall } from './native-bridge';
import { cutNetworkWhile } from './offline';
import { type Access, answeringPlugins } from './plugins';
import type { TagState } from './tags';
import { enlargeText } from './text-size';

declare global {
  interface Window {
    /** The simulated hardware; production builds have none. */
    readonly phone: SimulatedPhone;
  }
}

/** What must survive a reload; a test may write it before the app's first load. */
const SYSTEM = 'brellin-simulated-phone:system';
const OFFLINE = 'brellin-simulated-phone:offline';
const REFUSED = 'brellin-simulated-phone:refused';
const TEXT_SIZE = 'brellin-simulated-phone:text-size';

const BROWSER_NAMES: Record<PhoneSystem, string> = {
  android:
    'Mozilla/5.0 (Linux; Android 15; wv) AppleWebKit/537.36 (KHTML, like Gecko) Chrome/140.0 Mobile Safari/537.36',
  ios: 'Mozilla/5.0 (iPhone; CPU iPhone OS 18_0 like Mac OS X) AppleWebKit/605.1.15 (KHTML, like Gecko) Mobile/15E148',
};

/** Lets a test or a developer be the phone. Everything but `network` needs `native` to have chosen a phone. */
export class SimulatedPhone {
  private readonly bridge?: NativeBridge;
  private readonly cordova?: ReturnType<typeof installCordovaPlugins>;
  private readonly photos: (string | null)[] = [];
  private takePhoto?: (photo: string | null) => void;

  constructor() {
    cutNetworkWhile(() => sessionStorage.getItem(OFFLINE) !== null);
    const system = sessionStorage.getItem(SYSTEM) as PhoneSystem | null;
    if (!system) return;
    enlargeText(system, Number(sessionStorage.getItem(TEXT_SIZE) ?? 1));
    Object.defineProperty(navigator, 'userAgent', { configurable: true, value: BROWSER_NAMES[system] });
    this.bridge = new NativeBridge(
      system,
      answeringPlugins({
        permission: (access) => (this.refused().includes(access) ? 'denied' : 'granted'),
        photo: () => this.nextPhoto(),
        raise: (event, data) => this.raise(event, data),
      }),
    );
    this.cordova = installCordovaPlugins(system, () => !this.refused().includes('nfc'));
  }

  /** Chooses what the app runs on, from its next load: a phone, or a browser with null. */
  native(system: PhoneSystem | null): void {
    if (system) sessionStorage.setItem(SYSTEM, system);
    else sessionStorage.removeItem(SYSTEM);
  }

  /** The text size that the user has chosen for the whole phone, from now on: 1 is the usual one, 2 doubles it. */
  textSize(size: number): void {
    sessionStorage.setItem(TEXT_SIZE, String(size));
    enlargeText(sessionStorage.getItem(SYSTEM) as PhoneSystem, size);
  }

  /** Everything the app has asked of the phone since it was loaded, one kind ("SplashScreen.hide") or all. */
  calls(method?: string): PhoneCall[] {
    return (this.bridge?.calls ?? []).filter((call) => !method || call.method === method);
  }

  /** The files that the app has left in the phone's cache. */
  files(): string[] {
    return writtenFiles();
  }

  /** The user refuses an access, or allows it again. */
  refuse(access: Access, refused = true): void {
    const others = this.refused().filter((other) => other !== access);
    sessionStorage.setItem(REFUSED, JSON.stringify(refused ? [...others, access] : others));
  }

  /** Cuts the network, for reloads too: the app's own files still load, nothing else does. */
  network(online: boolean): void {
    if (online) sessionStorage.removeItem(OFFLINE);
    else sessionStorage.setItem(OFFLINE, 'true');
    window.dispatchEvent(new Event(online ? 'online' : 'offline'));
    this.raise('Network.networkStatusChange', {
      connected: online,
      connectionType: online ? 'wifi' : 'none',
    });
  }

  /** Another app comes to the front. */
  pause(): void {
    this.raise('App.pause');
    document.dispatchEvent(new Event('pause'));
  }

  resume(): void {
    this.raise('App.resume');
    document.dispatchEvent(new Event('resume'));
  }

  /**
   * Android's back button: it closes an open in-app browser, else the app gets it. The toolkit doesn't listen before the
   * app has been idle for the first time; whoever sees nothing happen presses again.
   */
  async back(): Promise<void> {
    if (this.cordova?.closeBrowser() || sessionStorage.getItem(SYSTEM) !== 'android') return;
    this.raise('App.backButton', { canGoBack: history.length > 1 });
    while (!isBackHeard()) await new Promise((later) => setTimeout(later, 100));
  }

  /** The keyboard shows with this height, in pixels; 0 hides it. */
  keyboard(height: number): void {
    this.raise(height ? 'Keyboard.keyboardWillShow' : 'Keyboard.keyboardWillHide', {
      keyboardHeight: height,
    });
  }

  /**
   * A tag touches the phone and stays there, unless it is to leave or another one comes. The UID is written in hexadecimal
   * digits. An iPhone takes notice only while the app has asked for a tag.
   */
  tag(uid: string, state: TagState = {}): void {
    this.cordova?.touchTag(uid, state);
  }

  /** The memory of a tag that has touched the phone, page by page: its lock bytes end the third one. */
  tagPages(uid: string): string[] {
    return this.cordova?.pagesOf(uid) ?? [];
  }

  /** A barcode or QR code comes before the camera. It stays there until the scanner reads it. */
  scan(text: string): void {
    this.raise('BarcodeScanner.barcodesScanned', { barcodes: [{ rawValue: text, displayValue: text }] });
  }

  /** What the user takes or picks when the app asks for a photo, now or next time; null gives up. */
  photo(dataUrl: string | null): void {
    if (!this.takePhoto) this.photos.push(dataUrl);
    this.takePhoto?.(dataUrl);
    this.takePhoto = undefined;
  }

  /** The user taps a notification from the server that carries this payload. */
  push(payload: object): void {
    this.raise('PushNotifications.pushNotificationActionPerformed', {
      notification: this.notification(payload),
    });
  }

  /** A notification comes while the app is open. */
  pushArrives(payload: object, title = '', body = ''): void {
    this.raise('PushNotifications.pushNotificationReceived', { ...this.notification(payload), title, body });
  }

  /** The user taps the newest notification that the app itself has shown. */
  tapNotification(): void {
    const { notifications } = this.calls('LocalNotifications.schedule').at(-1)?.options as {
      notifications: unknown[];
    };
    this.raise('LocalNotifications.localNotificationActionPerformed', { notification: notifications.at(-1) });
  }

  private notification(payload: object) {
    if (sessionStorage.getItem(SYSTEM) === 'ios') return { data: { aps: { data: payload } } };
    // Firebase delivers texts only.
    const texts = Object.entries(payload).map(([name, value]) => [
      name,
      typeof value === 'string' ? value : JSON.stringify(value),
    ]);
    return { data: Object.fromEntries(texts) as unknown };
  }

  private async nextPhoto(): Promise<string | null> {
    const [photo] = this.photos.splice(0, 1);
    return photo === undefined ? new Promise((resolve) => (this.takePhoto = resolve)) : photo;
  }

  private refused(): Access[] {
    return JSON.parse(sessionStorage.getItem(REFUSED) ?? '[]') as Access[];
  }

  private raise(event: string, data?: unknown): void {
    // A notification's tap may be what started the app, and a code stays before the camera.
    this.bridge?.raise(event, data, { keep: /Notifications|BarcodeScanner/.test(event) });
  }
}

/** Presses the back button once; whether the toolkit has heard it. */
function isBackHeard(): boolean {
  let isHeard = false;
  const hear = () => (isHeard = true);
  document.addEventListener('ionBackButton', hear);
  document.dispatchEvent(new Event('backbutton'));
  document.removeEventListener('ionBackButton', hear);
  return isHeard;
}
