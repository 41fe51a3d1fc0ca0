import { Clock } from './clock.ts';
import { Passcodes } from './identity/passcodes.ts';
import { Sessions } from './identity/sessions.ts';
import { makeRecords, type Records } from './records.ts';
import { Traffic } from './traffic.ts';

export interface StoredFile {
  type: string;
  bytes: Buffer;
}

/** All that one running back end knows. Nothing is shared, so several can run side by side. */
export class BackEnd {
  readonly clock = new Clock();
  readonly traffic = new Traffic(this.clock);
  readonly sessions = new Sessions(this.clock);
  readonly passcodes = new Passcodes(this.clock);
  /** Uploaded files by storage key; null while one is awaited. */
  readonly files = new Map<string, StoredFile | null>();
  /** Where the file storage listens; known once it does. */
  storagePort = 0;
  /** Read it anew for every request: starting afresh replaces it. */
  records: Records = makeRecords(this.clock);

  /** Everything as on the first day, at a time of one's own or at the real one. */
  startAfresh(time: number | null = null): void {
    this.clock.set(time);
    this.traffic.clear();
    this.sessions.clear();
    this.passcodes.clear();
    this.files.clear();
    this.records = makeRecords(this.clock);
  }
}
