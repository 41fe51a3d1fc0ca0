import { type MonoTypeOperatorFunction, throwError, timeout } from 'rxjs';
import { NoAnswer } from './api-error';

/** Milliseconds of `patience` for what is sent in the background; more for a photo, for weak signals. */
export const longestWait = { change: 5 * 60_000, photo: 20 * 60_000 };

/** For an answer that is of use only soon: cancels its request after so many milliseconds, as if nothing could be reached. */
export const unansweredAfter = <T>(limit: number): MonoTypeOperatorFunction<T> =>
  timeout({ first: limit, with: () => throwError(() => new NoAnswer('No answer')) });
