import { HttpErrorResponse, type HttpEvent, type HttpRequest, HttpResponse } from '@angular/common/http';
import {
  merge,
  type MonoTypeOperatorFunction,
  type Observable,
  switchMap,
  takeWhile,
  throwError,
} from 'rxjs';

/** Cancels a request of the HTTP client, as if nothing could be reached, once it is given up. */
export const unansweredOnce = (
  givenUp: Observable<unknown>,
  { url }: HttpRequest<unknown>,
): MonoTypeOperatorFunction<HttpEvent<unknown>> => {
  const unanswered = givenUp.pipe(switchMap(() => throwError(() => new HttpErrorResponse({ url }))));
  return (answer) =>
    merge(answer, unanswered).pipe(takeWhile((event) => !(event instanceof HttpResponse), true));
};
