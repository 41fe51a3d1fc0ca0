import {
  HttpErrorResponse,
  type HttpEvent,
  type HttpHandler,
  type HttpInterceptor,
  type HttpRequest,
  HttpResponse,
} from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { merge, type Observable, switchMap, takeWhile, throwError } from 'rxjs';
import { PATIENCE, readingPatience } from '../requests/request-patience';
import { UserState } from './user-state';

/**
 * All requests wait while a token is renewed, so the renewal itself waits no longer than they do; nor does it outlast the
 * user, or its answer would end or replace the session of the next one.
 */
@Injectable()
export class TokenPatience implements HttpInterceptor {
  private readonly user = inject(UserState);

  intercept(request: HttpRequest<unknown>, next: HttpHandler): Observable<HttpEvent<unknown>> {
    // The identity service may name an address of its own for it.
    if (!request.url.endsWith('/token')) return next.handle(request);
    request.context.set(PATIENCE, readingPatience);
    const unanswered = () => throwError(() => new HttpErrorResponse({ url: request.url }));
    return merge(next.handle(request), this.user.forgotten.pipe(switchMap(unanswered))).pipe(
      takeWhile((event) => !(event instanceof HttpResponse), true),
    );
  }
}
