import { inject, Service } from '@angular/core';
import type { INdefTag, INfcPlugin } from 'community-cordova-plugin-nfc';
import { NEVER, Observable, share } from 'rxjs';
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
  private readonly available = inject(Runtime).native;

  /** A tag that holds NDEF content, as every written checkpoint tag does. */
  readonly tagFound = this.event('ndef', (plugin, listener) => plugin.addNdefListener(listener));
  /** A blank tag that can be written. */
  readonly blankTagFound = this.event('ndef-formatable', (plugin, listener) =>
    plugin.addNdefFormatableListener(listener),
  );

  /** The plugin registers for the phone's tags and then raises document events. */
  private event(
    name: string,
    register: (plugin: INfcPlugin, listener: (event: NfcTagEvent) => void) => void,
  ): Observable<NfcTagEvent> {
    if (!this.available) return NEVER;
    return new Observable<NfcTagEvent>((subscriber) => {
      const listener = (event: NfcTagEvent) => subscriber.next(event);
      const registered = cordovaPlugins().then(({ NfcPlugin }) => register(NfcPlugin, listener));
      return () =>
        void registered.then(() => document.removeEventListener(name, listener as unknown as EventListener));
    }).pipe(share());
  }
}
