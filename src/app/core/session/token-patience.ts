import {
  HttpErrorResponse,
  type HttpEvent,
  type HttpHandler,
  type HttpInterceptor,
  type HttpRequest,
  HttpResponse,
} from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { merge, type Observable, switchMap, takeWhile, tap, throwError } from 'rxjs';
import { PATIENCE, readingPatience } from '../requests/request-patience';
import { getLocalItem } from '../settings/local-item';
import { refuseSession } from './refused-session';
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
    const { url } = request;
    const isVoid = this.user.forgotten.pipe(
      switchMap(() => throwError(() => new HttpErrorResponse({ url }))),
    );
    return merge(next.handle(request), isVoid).pipe(
      takeWhile((event) => !(event instanceof HttpResponse), true),
      tap({
        error: ({ error }: HttpErrorResponse) => {
          // A network that asks for a sign-in of its own refuses, too, in other words.
          if (error?.error === 'invalid_grant' && renewsSession(request)) refuseSession();
        },
      }),
    );
  }
}

/** Not the exchange of a code, nor a renewal for a user who has been followed by another one. */
function renewsSession({ body }: HttpRequest<unknown>): boolean {
  const token = new URLSearchParams(String(body)).get('refresh_token');
  return !!token && token === getLocalItem('refresh_token');
}
