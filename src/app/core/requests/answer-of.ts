import { defer, firstValueFrom, type MonoTypeOperatorFunction, type Observable, tap } from 'rxjs';
import { type ApiError, settledElsewhere } from './api-error';

/**
 * The answer of a request as a promise, which rejects with the `ApiError`. When the wrapper has settled the failure
 * itself (a session dialog, an error page) there is neither, and the promise has the value `settled`.
 */
export function answerOf<T>(request: Observable<T>): Promise<T | undefined>;
export function answerOf<T, S>(request: Observable<T>, settled: S): Promise<T | S>;
export function answerOf<T>(request: Observable<T>, settled?: unknown): Promise<unknown> {
  return firstValueFrom(request, { defaultValue: settled });
}

/**
 * Tells whoever has asked that there is no answer, also when the wrapper has settled the failure: the user may come back
 * from the error page to a screen that must not claim to have nothing.
 */
export const onNoAnswer =
  <T>(tell: (failure: ApiError) => unknown): MonoTypeOperatorFunction<T> =>
  (request) =>
    defer(() => {
      let isAnswered = false;
      return request.pipe(
        tap({
          next: () => (isAnswered = true),
          error: tell,
          complete: () => isAnswered || tell(settledElsewhere),
        }),
      );
    });
