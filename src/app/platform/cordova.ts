import type { INdefRecord, NfcManager } from 'community-cordova-plugin-nfc';

/** One page-holding window of the in-app browser plugin. */
export interface CordovaWindow {
  addEventListener(type: 'loadstart' | 'loadstop' | 'exit', listener: (event: { url: string }) => void): void;
  close(): void;
}

/** Its own types are wrong about two methods. */
export interface NfcPlugin extends Omit<NfcManager, 'transceive' | 'write'> {
  /** A command in hexadecimal digits. */
  transceive(command: string): Promise<ArrayBuffer>;
  /** Returns nothing that could be waited for. */
  write(message: INdefRecord[], done: () => void, failed: (reason: string) => void): void;
}

/** What the Cordova plugins put on the page of a phone. */
export interface CordovaPlugins {
  readonly cordova: {
    readonly InAppBrowser: { open(url: string, target: string, options: string): CordovaWindow };
  };
  readonly NfcPlugin: NfcPlugin;
}

/** The Cordova plugins; they stand a moment later than the app's own first scripts. Only a phone has them. */
export function cordovaPlugins(): Promise<CordovaPlugins> {
  return new Promise((resolve) =>
    document.addEventListener('deviceready', () => resolve(window as unknown as CordovaPlugins), {
      once: true,
    }),
  );
}
