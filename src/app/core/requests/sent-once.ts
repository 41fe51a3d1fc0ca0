import { defer, map, type Observable, of, switchMap, tap } from 'rxjs';
import { type ApiError, isOutage } from './api-error';

export interface Arrival<Answer> {
  readonly answer: Answer;
  /** The server has it as it was first sent, without what the user has corrected since. */
  readonly isOutdated: boolean;
}

/**
 * Sends something new that must not stand there twice. One whose answer was lost, or not waited for, may have arrived all
 * the same: before the next one goes out it is looked for, as it was sent then.
 */
export class SentOnce<Sent, Answer> {
  /** Nobody knows whether it has arrived. */
  private first?: Sent;

  constructor(
    private readonly create: (sent: Sent) => Observable<Answer>,
    private readonly find: (first: Sent) => Observable<Answer | undefined>,
    private readonly isSame = (one: Sent, other: Sent) => JSON.stringify(one) === JSON.stringify(other),
  ) {}

  send(sent: Sent): Observable<Arrival<Answer>> {
    return defer(() => {
      const { first } = this;
      if (first === undefined) return this.begin(sent);
      return this.find(first).pipe(
        switchMap((answer) =>
          answer === undefined ? this.begin(sent) : of({ answer, isOutdated: !this.isSame(first, sent) }),
        ),
      );
    });
  }

  /** What comes next is another one, whatever has become of the last. */
  forget(): void {
    this.first = undefined;
  }

  private begin(sent: Sent): Observable<Arrival<Answer>> {
    this.first = sent;
    return this.create(sent).pipe(
      tap({
        next: () => this.forget(),
        error: (failure: ApiError) => {
          if (!isOutage(failure)) this.forget();
        },
      }),
      map((answer) => ({ answer, isOutdated: false })),
    );
  }
}
