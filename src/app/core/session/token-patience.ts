import {
  HttpErrorResponse,
  type HttpEvent,
  type HttpHandler,
  type HttpInterceptor,
  type HttpRequest,
  HttpResponse,
} from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { merge, type Observable, switchMap, takeWhile, throwError, timeout } from 'rxjs';
import { UserState } from './user-state';

const patience = 30_000;

/**
 * All requests wait while a token is renewed, so the renewal itself must not wait for ever; nor outlast the user, or its
 * answer would end or replace the session of the next one.
 */
@Injectable()
export class TokenPatience implements HttpInterceptor {
  private readonly user = inject(UserState);

  intercept(request: HttpRequest<unknown>, next: HttpHandler): Observable<HttpEvent<unknown>> {
    const answer = next.handle(request);
    // The identity service may name an address of its own for it.
    if (!request.url.endsWith('/token')) return answer;
    const unanswered = () => throwError(() => new HttpErrorResponse({ url: request.url }));
    return merge(
      answer.pipe(timeout({ each: patience, with: unanswered })),
      this.user.forgotten.pipe(switchMap(unanswered)),
    ).pipe(takeWhile((event) => !(event instanceof HttpResponse), true));
  }
}
