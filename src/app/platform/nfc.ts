import { inject, Service } from '@angular/core';
import type { INdefTag } from 'community-cordova-plugin-nfc';
import { fromEvent, merge, NEVER, Observable, share, Subject, tap } from 'rxjs';
import { AppLifecycle } from './app-lifecycle';
import { cordovaPlugins, type NfcPlugin } from './cordova';
import { Runtime } from './runtime';

export interface NfcTagEvent {
  readonly tag: INdefTag;
}

/** The tag's UID as checkpoints are known by: two lower-case hexadecimal digits per byte. */
export function tagUid({ tag }: NfcTagEvent): string {
  // Android delivers signed bytes.
  return (tag.id ?? []).map((byte) => (byte & 0xff).toString(16).padStart(2, '0')).join('');
}

/** How the phone speaks to a checkpoint's tag, and how long it waits for an answer, in milliseconds. */
const NFC_A = ['android.nfc.tech.NfcA', 500] as const;

/** The phone's tag reader. Not available in a browser: no tag is ever found. */
@Service()
export class Nfc {
  private readonly runtime = inject(Runtime);
  private readonly lifecycle = inject(AppLifecycle);
  private readonly scanned = new Subject<NfcTagEvent>();
  /** The tag that has touched an Android phone last. Whatever is sent goes to this one. */
  private touchedUid = '';
  /** A tag admits one connection at a time. */
  private lastExchange: Promise<unknown> = Promise.resolve();

  /** An iPhone reads a tag only after `scanTag`, other phones whenever one touches them. */
  readonly readsOnRequest = this.runtime.system === 'ios';
  /** A tag that holds NDEF content, as every written checkpoint tag does. */
  readonly tagFound = merge(
    this.scanned,
    this.event('ndef', 'android.nfc.tech.Ndef', (plugin, ...callbacks) =>
      plugin.addNdefListener(...callbacks),
    ),
  );
  /** A blank tag that can be written. */
  readonly blankTagFound = this.event(
    'ndef-formatable',
    'android.nfc.tech.NdefFormatable',
    (plugin, ...callbacks) => plugin.addNdefFormatableListener(...callbacks),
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

  /**
   * Sends commands to a tag over one connection and returns its answers. Fails when the tag has left the phone; once
   * another one has touched it, nothing more is sent. Android only.
   */
  exchange(uid: string, commands: readonly string[]): Promise<Uint8Array[]> {
    return this.inTurn(async (plugin) => {
      this.mustBeTouched(uid);
      try {
        await plugin.connect(...NFC_A);
        const answers: Uint8Array[] = [];
        for (const command of commands) {
          this.mustBeTouched(uid);
          answers.push(new Uint8Array(await plugin.transceive(command)));
        }
        return answers;
      } finally {
        await plugin.close().catch((error: unknown) => console.info('The tag was gone already', error));
      }
    });
  }

  /** Makes a tag open an app: writes that, and nothing else, on it. A blank tag is formatted first. Android only. */
  writeAppRecord(uid: string, packageId: string): Promise<void> {
    return this.inTurn((plugin) => {
      this.mustBeTouched(uid);
      const record = plugin.NdefPlugin.androidApplicationRecord(packageId);
      return new Promise((done, failed) => plugin.write([record], done, failed));
    });
  }

  private inTurn<T>(run: (plugin: NfcPlugin) => Promise<T>): Promise<T> {
    const exchange = this.lastExchange.then(async () => run((await cordovaPlugins()).NfcPlugin));
    this.lastExchange = exchange.catch(() => undefined);
    return exchange;
  }

  private mustBeTouched(uid: string): void {
    if (this.touchedUid !== uid) throw new Error('Another tag has touched the phone');
  }

  /**
   * The plugin registers for the phone's tags and then raises document events. While NFC is switched off it refuses; once
   * it is on, what touches the phone comes as the event "tag", until somebody has registered.
   */
  private event(
    name: string,
    technology: string,
    register: (plugin: NfcPlugin, listener: (event: NfcTagEvent) => void, done: () => void) => void,
  ): Observable<NfcTagEvent> {
    if (!this.runtime.native) return NEVER;
    return new Observable<NfcTagEvent>((subscriber) => {
      let isRegistered = false;
      // One and the same each time, or a touch would count twice.
      const listener = (event: NfcTagEvent) => subscriber.next(event);
      const tryToRegister = async () => {
        const { NfcPlugin } = await cordovaPlugins();
        if (!isRegistered && !subscriber.closed) register(NfcPlugin, listener, () => (isRegistered = true));
      };
      void tryToRegister();
      subscriber.add(this.lifecycle.resumed.subscribe(tryToRegister));
      subscriber.add(
        fromEvent<Event & NfcTagEvent>(document, 'tag').subscribe((event) => {
          void tryToRegister();
          if (event.tag.techTypes?.includes(technology)) listener(event);
        }),
      );
      return () => document.removeEventListener(name, listener as unknown as EventListener);
    }).pipe(
      tap((event) => (this.touchedUid = tagUid(event))),
      share(),
    );
  }
}
