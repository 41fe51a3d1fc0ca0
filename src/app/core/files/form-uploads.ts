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

  /** Nobody needs the file any more, whether it waits, is on its way or has arrived. */
  cancel(key: string): void {
    this.open.get(key)?.unsubscribe();
  }
}
