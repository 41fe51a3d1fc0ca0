import { signal } from '@angular/core';
import { defer, finalize, type Observable, Subject, takeUntil } from 'rxjs';
import { onNoAnswer } from './answer-of';
import type { ApiError } from './api-error';

/**
 * For a list, a figure or a detail that shows the answer of the latest question only: a request that is made through
 * `ask` drops the one before, which then ends without an answer.
 */
export class LatestRequest {
  private readonly dropped = new Subject<void>();
  private readonly waiting = signal(false);
  private readonly failed = signal<ApiError | undefined>(undefined);

  readonly busy = this.waiting.asReadonly();
  /** Why the latest question has no answer; until the next one is asked. For the `info` of `app-error-page`. */
  readonly failure = this.failed.asReadonly();

  ask<T>(request: Observable<T>): Observable<T> {
    return defer(() => {
      this.drop();
      this.waiting.set(true);
      return request.pipe(
        onNoAnswer((failure) => this.failed.set(failure)),
        takeUntil(this.dropped),
        finalize(() => this.waiting.set(false)),
      );
    });
  }

  /** Nobody waits for the answer any longer: the page was left or the question is void. */
  drop(): void {
    this.dropped.next();
    this.failed.set(undefined);
  }
}
