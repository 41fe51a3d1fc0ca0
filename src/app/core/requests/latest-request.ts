import { signal } from '@angular/core';
import { defer, finalize, type Observable, Subject, takeUntil } from 'rxjs';

/**
 * For a list, a figure or a detail that shows the answer of the latest question only: a request that is made through
 * `ask` drops the one before, which then ends without an answer.
 */
export class LatestRequest {
  private readonly dropped = new Subject<void>();
  private readonly waiting = signal(false);

  readonly busy = this.waiting.asReadonly();

  ask<T>(request: Observable<T>): Observable<T> {
    return defer(() => {
      this.drop();
      this.waiting.set(true);
      return request.pipe(
        takeUntil(this.dropped),
        finalize(() => this.waiting.set(false)),
      );
    });
  }

  /** Nobody waits for the answer any longer: the page was left or the question is void. */
  drop(): void {
    this.dropped.next();
  }
}
