import {
  HttpErrorResponse,
  type HttpEvent,
  type HttpHandler,
  type HttpInterceptor,
  type HttpRequest,
} from '@angular/common/http';
import { Injectable } from '@angular/core';
import { type Observable, throwError, timeout } from 'rxjs';
import { environment } from '../../../environments/environment';

const patience = 30_000;

/** All requests wait while a token is renewed, so the renewal itself must not wait for ever. */
@Injectable()
export class TokenPatience implements HttpInterceptor {
  intercept(request: HttpRequest<unknown>, next: HttpHandler): Observable<HttpEvent<unknown>> {
    const answer = next.handle(request);
    if (request.url !== `${environment.OAUTH_URL}/token`) return answer;
    const unanswered = () => throwError(() => new HttpErrorResponse({ url: request.url }));
    return answer.pipe(timeout({ each: patience, with: unanswered }));
  }
}
