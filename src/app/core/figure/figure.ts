import { signal } from '@angular/core';
import { EMPTY, type Observable } from 'rxjs';
import { LatestRequest } from '../requests/latest-request';

/**
 * A figure or a detail that a page loads, with what stands in its place meanwhile. It is gone as soon as another is asked
 * for: a person's never stands under another name.
 */
export class Figure<T> {
  private readonly request = new LatestRequest();
  private readonly answer = signal<T | undefined>(undefined);
  private question?: Observable<T>;

  readonly value = this.answer.asReadonly();
  readonly isLoading = this.request.busy;
  readonly failure = this.request.failure;

  /** Without a question there is no figure. */
  load(question: Observable<T> | undefined): void {
    this.question = question;
    this.answer.set(undefined);
    this.refresh();
  }

  retry(): void {
    this.load(this.question);
  }

  /** Asks the same again: what there is stays until the answer comes, and without one. */
  refresh(): void {
    this.request.ask(this.question ?? EMPTY).subscribe({
      next: (answer) => this.answer.set(answer),
      // It stands in `failure`.
      error: () => undefined,
    });
  }
}
