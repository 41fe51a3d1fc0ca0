import { inject, Service } from '@angular/core';
import type { INdefTag, INfcPlugin } from 'community-cordova-plugin-nfc';
import { merge, NEVER, Observable, share, Subject } from 'rxjs';
import { cordovaPlugins } from './cordova';
import { Runtime } from './runtime';

export interface NfcTagEvent {
  readonly tag: INdefTag;
}

/** The tag's UID as checkpoints are known by: two lower-case hexadecimal digits per byte. */
export function tagUid({ tag }: NfcTagEvent): string {
  // Android delivers signed bytes.
  return (tag.id ?? []).map((byte) => (byte & 0xff).toString(16).padStart(2, '0')).join('');
}

/** The phone's tag reader. Not available in a browser: no tag is ever found. */
@Service()
export class Nfc {
  private readonly runtime = inject(Runtime);
  private readonly scanned = new Subject<NfcTagEvent>();

  /** An iPhone reads a tag only after `scanTag`, other phones whenever one touches them. */
  readonly readsOnRequest = this.runtime.system === 'ios';
  /** A tag that holds NDEF content, as every written checkpoint tag does. */
  readonly tagFound = merge(
    this.scanned,
    this.event('ndef', (plugin, listener) => plugin.addNdefListener(listener)),
  );
  /** A blank tag that can be written. */
  readonly blankTagFound = this.event('ndef-formatable', (plugin, listener) =>
    plugin.addNdefFormatableListener(listener),
  );

  /** Lets an iPhone read one tag, which `tagFound` reports. The phone itself shows that it is reading, and a failure. */
  async scanTag(): Promise<void> {
    const { NfcPlugin } = await cordovaPlugins();
    try {
      this.scanned.next({ tag: await NfcPlugin.scanTag() });
    } catch (error) {
      console.info('No tag was read', error);
    }
  }

  /** The plugin registers for the phone's tags and then raises document events. */
  private event(
    name: string,
    register: (plugin: INfcPlugin, listener: (event: NfcTagEvent) => void) => void,
  ): Observable<NfcTagEvent> {
    if (!this.runtime.native) return NEVER;
    return new Observable<NfcTagEvent>((subscriber) => {
      const listener = (event: NfcTagEvent) => subscriber.next(event);
      const registered = cordovaPlugins().then(({ NfcPlugin }) => register(NfcPlugin, listener));
      return () =>
        void registered.then(() => document.removeEventListener(name, listener as unknown as EventListener));
    }).pipe(share());
  }
}
