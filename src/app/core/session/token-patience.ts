import type { HttpEvent, HttpHandler, HttpInterceptor, HttpRequest } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import { unansweredOnce } from '../requests/given-up';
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
    return next.handle(request).pipe(unansweredOnce(this.user.forgotten, request));
  }
}
