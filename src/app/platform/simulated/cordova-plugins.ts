import type { CordovaPlugins, CordovaWindow } from '../cordova';
import type { PhoneSystem } from '../runtime';
import { SimulatedTags, type TagState } from './tags';

/** The local build finds the identity service under the app's own origin; on a phone they never share one. */
const seenFromPhone = (address = '') =>
  address.replace(`${location.origin}/brellin-workplace-app-api/`, 'https://identity.example/');

/** The pages of an in-app browser in a frame over the app. They run no scripts, so the app can't start inside it. */
function openFrame(url: string, options: string): CordovaWindow {
  const events = new EventTarget();
  const hasToolbar = options.includes('toolbar=yes');
  const top = hasToolbar ? 44 : 0;
  const frame = document.createElement('iframe');
  frame.title = 'In-app browser';
  frame.dataset['options'] = options;
  frame.setAttribute('sandbox', 'allow-same-origin allow-forms');
  frame.style.cssText = `position:fixed;top:${top}px;left:0;width:100%;height:calc(100% - ${top}px);border:0;background:#fff;z-index:100000`;
  frame.src = url;
  frame.addEventListener('load', () => {
    const url = seenFromPhone(frame.contentWindow?.location.href);
    for (const type of ['loadstart', 'loadstop'])
      if (frame.isConnected) events.dispatchEvent(Object.assign(new Event(type), { url }));
  });
  const done = document.createElement('button');
  done.textContent = 'Done';
  done.hidden = !hasToolbar;
  done.style.cssText = `position:fixed;inset:0 0 auto;height:${top}px;background:#eee;z-index:100000`;
  const close = () => {
    if (!frame.isConnected) return;
    frame.remove();
    done.remove();
    events.dispatchEvent(new Event('exit'));
  };
  done.addEventListener('click', close);
  document.body.append(frame, done);
  return {
    addEventListener: (type, listener) => events.addEventListener(type, listener as unknown as EventListener),
    close,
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
export function installCordovaPlugins(system: PhoneSystem, isNfcOn = () => true): CordovaHardware {
  announceReady();
  let readTag: ((tag: Tag) => void) | undefined;
  let browser: CordovaWindow | undefined;
  const tags = new SimulatedTags();
  const registered = new Set<string>();
  const register =
    (type: string) => (listener: unknown, done?: () => void, refused?: (why: string) => void) => {
      document.addEventListener(type, listener as EventListener);
      if (!isNfcOn()) return refused?.('NFC_DISABLED');
      registered.add(type);
      done?.();
    };
  const plugins = {
    cordova: {
      InAppBrowser: {
        open: (url: string, _target: string, options: string) => {
          const opened = openFrame(url, options);
          opened.addEventListener('exit', () => (browser = undefined));
          return (browser = opened);
        },
      },
    },
    NfcPlugin: {
      addNdefListener: register('ndef'),
      addNdefFormatableListener: register('ndef-formatable'),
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
      if (!isNfcOn()) return;
      const id = (uid.match(/../g) ?? []).map((byte) => parseInt(byte, 16));
      const blank = tags.touch(uid, state);
      const content = blank ? 'NdefFormatable' : 'Ndef';
      const tag = { id, techTypes: ['android.nfc.tech.NfcA', `android.nfc.tech.${content}`] };
      if (system === 'android') {
        // Without anybody registered every tag comes, under a name of its own.
        const type = !registered.size ? 'tag' : blank ? 'ndef-formatable' : 'ndef';
        return void document.dispatchEvent(Object.assign(new Event(type), { tag }));
      }
      readTag?.(tag);
      readTag = undefined;
    },
  };
}
