import { firstValueFrom, type Observable } from 'rxjs';

/**
 * The answer of a request as a promise, which rejects with the `ApiError`. When the wrapper has settled the failure
 * itself (a session dialog, an error page) there is neither, and the promise has the value `settled`.
 */
export function answerOf<T>(request: Observable<T>): Promise<T | undefined>;
export function answerOf<T, S>(request: Observable<T>, settled: S): Promise<T | S>;
export function answerOf<T>(request: Observable<T>, settled?: unknown): Promise<unknown> {
  return firstValueFrom(request, { defaultValue: settled });
}
