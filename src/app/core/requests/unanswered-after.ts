import { type MonoTypeOperatorFunction, throwError, timeout } from 'rxjs';
import { NoAnswer } from './api-error';

/** Milliseconds that something sent in the background waits for its answer; a photo longer, for weak signals. */
export const longestWait = { change: 5 * 60_000, photo: 20 * 60_000 };

/** Cancels a request without an answer after so many milliseconds, as if nothing could be reached. */
export const unansweredAfter = <T>(limit: number): MonoTypeOperatorFunction<T> =>
  timeout({ first: limit, with: () => throwError(() => new NoAnswer('No answer')) });
