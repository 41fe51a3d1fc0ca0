import { computed, signal } from '@angular/core';
import type { Observable } from 'rxjs';
import { answerOf } from '../core/requests/answer-of';
import { LatestRequest } from '../core/requests/latest-request';

/** One figure of a dashboard. It is gone as soon as another is asked for: a person's never stands under another name. */
export class Figure<T> {
  private readonly request = new LatestRequest();
  private readonly answer = signal<T | undefined>(undefined);
  private question?: Observable<T>;

  readonly value = this.answer.asReadonly();
  readonly isLoading = computed(() => this.request.busy());
  readonly failure = this.request.failure;

  /** Without a question there is no figure. */
  load(question: Observable<T> | undefined): void {
    this.question = question;
    this.answer.set(undefined);
    this.request.drop();
    if (!question) return;
    answerOf(this.request.ask(question)).then(
      (answer) => answer !== undefined && this.answer.set(answer),
      () => undefined,
    );
  }

  retry(): void {
    this.load(this.question);
  }
}
