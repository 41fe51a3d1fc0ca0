import type { INdefRecord } from 'community-cordova-plugin-nfc';
import type { NfcPlugin } from '../cordova';

/** How a tag is when it touches the phone. One that is known stays as it was, unless it is said to be blank. */
export interface TagState {
  /** Has no content yet. */
  readonly blank?: boolean;
  /** The app that its content names; that of a new tag is this one. */
  readonly opens?: string;
  /** How many commands it answers before it leaves the phone. */
  readonly leavesAfter?: number;
}

const OWN_APP = 'com.brellin.workplace';
const PAGE = 4;
const hex = (bytes: Iterable<number>) =>
  [...bytes].map((byte) => byte.toString(16).padStart(2, '0')).join('');
const bytesOf = (text: string) => [...new TextEncoder().encode(text)];

/** A record that opens an app. */
const appRecord = (packageId: string): INdefRecord => ({
  tnf: 4,
  type: bytesOf('android.com:pkg'),
  id: [],
  payload: bytesOf(packageId),
});

/** An NFC Forum Type 2 tag: pages of four bytes, and lock bits that are never cleared. */
class SimulatedTag {
  readonly memory = new Uint8Array(45 * PAGE);

  get isBlank(): boolean {
    return this.memory[3 * PAGE] === 0;
  }

  get pages(): string[] {
    return hex(this.memory).match(/.{8}/g) ?? [];
  }

  private get isLocked(): boolean {
    return this.memory[10] === 0xff && this.memory[11] === 0xff;
  }

  write([{ tnf, type, payload }]: INdefRecord[]): void {
    if (this.isLocked) throw new Error('Tag is read only');
    const record = [0xd0 | tnf, type.length, payload.length, ...type, ...payload];
    this.memory.set([0xe1, 0x10, 0x12, 0, 3, record.length, ...record, 0xfe], 3 * PAGE);
  }

  answer([command, page, ...data]: number[]): Uint8Array {
    if (command === 0x30) return this.memory.slice(page * PAGE, (page + 4) * PAGE);
    if (command !== 0xa2 || page !== 2) throw new Error('Transceive failed');
    this.memory[10] |= data[2];
    this.memory[11] |= data[3];
    return Uint8Array.of(0x0a);
  }

  lock(): void {
    this.answer([0xa2, 2, 0, 0, 0xff, 0xff]);
  }
}

/** The tags that a test holds to the phone, and what the phone's plugin does with the last of them. */
export class SimulatedTags {
  private readonly known = new Map<string, SimulatedTag>();
  private touching?: SimulatedTag;
  private answersLeft = 0;
  private isConnected = false;

  readonly plugin: Pick<NfcPlugin, 'close' | 'connect' | 'transceive' | 'write'> & {
    readonly NdefPlugin: Pick<NfcPlugin['NdefPlugin'], 'androidApplicationRecord'>;
  } = {
    NdefPlugin: { androidApplicationRecord: appRecord },
    connect: async () => {
      if (this.isConnected) throw new Error('Close other technology first!');
      if (!this.answersLeft) throw new Error('Tag connection failed');
      this.isConnected = true;
    },
    close: async () => void (this.isConnected = false),
    transceive: async (command) => {
      if (!this.isConnected) throw new Error('Not connected');
      const bytes = command.split(' ').map((byte) => parseInt(byte, 16));
      return this.tagInField().answer(bytes).buffer as ArrayBuffer;
    },
    write: (message, done, failed) =>
      queueMicrotask(() => {
        try {
          this.tagInField().write(message);
          done();
        } catch (error) {
          failed(String(error));
        }
      }),
  };

  /** Whether the tag that touches the phone now is blank. */
  touch(uid: string, { blank, opens, leavesAfter = Infinity }: TagState): boolean {
    let tag = blank || opens ? undefined : this.known.get(uid);
    if (!tag) {
      this.known.set(uid, (tag = new SimulatedTag()));
      if (!blank) {
        tag.write([appRecord(opens ?? OWN_APP)]);
        tag.lock();
      }
    }
    this.touching = tag;
    this.answersLeft = leavesAfter;
    this.isConnected = false;
    return tag.isBlank;
  }

  pagesOf(uid: string): string[] {
    return this.known.get(uid)?.pages ?? [];
  }

  private tagInField(): SimulatedTag {
    if (!this.touching || !this.answersLeft) throw new Error('Tag was lost.');
    this.answersLeft--;
    return this.touching;
  }
}
