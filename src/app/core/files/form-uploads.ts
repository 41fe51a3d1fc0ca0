import { Service } from '@angular/core';
import { defer, type Observable, type Observer, type Subscription } from 'rxjs';
import { Turns } from '../requests/turns';

/**
 * What users add to forms goes up one after another: side by side on a weak signal, no file would arrive in its time. What
 * is sent in the background has nothing to do with it.
 */
@Service()
export class FormUploads {
  private readonly turns = new Turns(1);
  private readonly open = new Map<string, Subscription>();

  /** Begins the upload when all before it have ended. */
  add<T>(key: string, begin: () => Observable<T>, outcome: Partial<Observer<T>>): void {
    const upload = this.turns.take(defer(begin)).subscribe(outcome);
    this.open.set(key, upload);
    upload.add(() => this.open.delete(key));
  }

  /** Nobody needs these files any more, whether they wait, are on their way or have arrived. */
  cancel(keys: readonly string[]): void {
    // The last one first: each that waits would begin as the one before it ends.
    for (const [key, upload] of [...this.open].toReversed()) if (keys.includes(key)) upload.unsubscribe();
  }
}
