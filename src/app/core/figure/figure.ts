import { computed, signal } from '@angular/core';
import type { Observable } from 'rxjs';
import { LatestRequest } from '../requests/latest-request';

/**
 * A figure or a detail that a page loads, with what stands in its place meanwhile. It is gone as soon as another is asked
 * for: a person's never stands under another name.
 */
export class Figure<T> {
  private readonly request = new LatestRequest();
  private readonly answer = signal<T | undefined>(undefined);
  private readonly givesWay = signal(false);
  private question?: Observable<T>;

  readonly hasGivenWay = this.givesWay.asReadonly();
  readonly isAwaited = computed(() => this.request.busy() || this.givesWay());
  readonly value = this.answer.asReadonly();
  /** Nothing can stand there yet. */
  readonly isLoading = computed(() => this.isAwaited() && this.answer() === undefined);
  readonly failure = this.request.failure;

  /** Without a question there is no figure. */
  load(question: Observable<T> | undefined): void {
    this.answer.set(undefined);
    void this.renew(question);
  }

  /** For the same question as before: its last answer stays until the next one is there. Fulfilled when it has ended. */
  renew(question: Observable<T> | undefined): Promise<void> {
    this.question = question;
    this.givesWay.set(false);
    if (!question) return Promise.resolve(this.drop());
    return new Promise((ended) => {
      this.request.ask(question).subscribe({
        next: (answer) => this.answer.set(answer),
        // It stands in `failure`.
        error: () => ended(),
        complete: ended,
      });
    });
  }

  /** Asks the same again. */
  retry(): void {
    void this.renew(this.question);
  }

  /** Nobody waits for an answer any longer. What has come stays. */
  drop(): void {
    this.givesWay.set(false);
    this.request.drop();
  }

  /** Ends a request that would hold up another one. The figure is still awaited; `retry` asks for it again. */
  giveWay(): void {
    if (!this.request.busy()) return;
    this.request.drop();
    this.givesWay.set(true);
  }
}
