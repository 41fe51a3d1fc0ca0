import type { CordovaPlugins, CordovaWindow } from '../cordova';
import type { PhoneSystem } from '../runtime';
import { SimulatedTags, type TagState } from './tags';

/** The local build finds the identity service under the app's own origin; on a phone they never share one. */
const seenFromPhone = (address = '') =>
  address.replace(`${location.origin}/brellin-workplace-app-api/`, 'https://identity.example/');

/** The pages of an in-app browser in a frame over the app. They run no scripts, so the app can't start inside it. */
function openFrame(url: string): CordovaWindow {
  const events = new EventTarget();
  const frame = document.createElement('iframe');
  frame.title = 'In-app browser';
  frame.setAttribute('sandbox', 'allow-same-origin allow-forms');
  frame.style.cssText =
    'position:fixed;inset:0;width:100%;height:100%;border:0;background:#fff;z-index:100000';
  frame.src = url;
  frame.addEventListener('load', () => {
    const url = seenFromPhone(frame.contentWindow?.location.href);
    for (const type of ['loadstart', 'loadstop'])
      if (frame.isConnected) events.dispatchEvent(Object.assign(new Event(type), { url }));
  });
  document.body.append(frame);
  return {
    addEventListener: (type, listener) => events.addEventListener(type, listener as unknown as EventListener),
    close: () => {
      if (!frame.isConnected) return;
      frame.remove();
      events.dispatchEvent(new Event('exit'));
    },
  };
}

/** Whoever asks for "deviceready" late is told at once, as on a phone. */
function announceReady(): void {
  const listen = document.addEventListener.bind(document);
  document.addEventListener = (type: string, listener: EventListener, options?: AddEventListenerOptions) =>
    type === 'deviceready'
      ? queueMicrotask(() => listener(new Event(type)))
      : listen(type, listener, options);
}

interface Tag {
  readonly id: number[];
  readonly techTypes: string[];
}

interface CordovaHardware {
  /** Closes the browser window that was opened last; false without one. */
  closeBrowser(): boolean;
  touchTag(uid: string, state: TagState): void;
  /** What is on a tag that has touched the phone, in hexadecimal digits. */
  pagesOf(uid: string): string[];
}

/** Puts the Cordova plugins on the page. */
export function installCordovaPlugins(system: PhoneSystem): CordovaHardware {
  announceReady();
  let readTag: ((tag: Tag) => void) | undefined;
  let browser: CordovaWindow | undefined;
  const tags = new SimulatedTags();
  const plugins = {
    cordova: {
      InAppBrowser: {
        open: (url: string) => {
          const opened = openFrame(url);
          opened.addEventListener('exit', () => (browser = undefined));
          return (browser = opened);
        },
      },
    },
    NfcPlugin: {
      addNdefListener: (listener: unknown) => document.addEventListener('ndef', listener as EventListener),
      addNdefFormatableListener: (listener: unknown) =>
        document.addEventListener('ndef-formatable', listener as EventListener),
      ...tags.plugin,
      scanTag: () => new Promise((resolve) => (readTag = resolve)),
    },
  };
  Object.assign(window, plugins as unknown as CordovaPlugins);
  return {
    closeBrowser: () => {
      const open = browser !== undefined;
      browser?.close();
      return open;
    },
    pagesOf: (uid) => tags.pagesOf(uid),
    touchTag: (uid, state) => {
      const id = (uid.match(/../g) ?? []).map((byte) => parseInt(byte, 16));
      const tag = { id, techTypes: ['android.nfc.tech.NfcA'] };
      const blank = tags.touch(uid, state);
      if (system === 'android')
        return void document.dispatchEvent(
          Object.assign(new Event(blank ? 'ndef-formatable' : 'ndef'), { tag }),
        );
      readTag?.(tag);
      readTag = undefined;
    },
  };
}
