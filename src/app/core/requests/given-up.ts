import {
  HttpErrorResponse,
  type HttpEvent,
  type HttpHandler,
  type HttpInterceptor,
  type HttpRequest,
  HttpResponse,
} from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import {
  merge,
  type MonoTypeOperatorFunction,
  type Observable,
  switchMap,
  takeWhile,
  throwError,
} from 'rxjs';
import { Reach } from './reach';

/** Cancels a request of the HTTP client, as if nothing could be reached, once it is given up. */
export const unansweredOnce = (
  givenUp: Observable<unknown>,
  { url }: HttpRequest<unknown>,
): MonoTypeOperatorFunction<HttpEvent<unknown>> => {
  const unanswered = givenUp.pipe(switchMap(() => throwError(() => new HttpErrorResponse({ url }))));
  return (answer) =>
    merge(answer, unanswered).pipe(takeWhile((event) => !(event instanceof HttpResponse), true));
};

/**
 * What is on its way when the server is given up. A web view has few connections to one host, and on a weak signal they
 * stay taken by requests that get no answer: nothing else would get through. A token that has been renewed must arrive.
 */
@Injectable()
export class GivenUp implements HttpInterceptor {
  private readonly reach = inject(Reach);

  intercept(request: HttpRequest<unknown>, next: HttpHandler): Observable<HttpEvent<unknown>> {
    const { url } = request;
    const answer = next.handle(request);
    const isOwnFile = url.startsWith('/');
    return isOwnFile || url.endsWith('/token')
      ? answer
      : answer.pipe(unansweredOnce(this.reach.givenUp, request));
  }
}
