import {
  HttpContextToken,
  HttpErrorResponse,
  type HttpEvent,
  type HttpHandler,
  type HttpInterceptor,
  type HttpRequest,
  HttpResponse,
} from '@angular/common/http';
import { Injectable } from '@angular/core';
import { EMPTY, merge, type Observable, of, startWith, switchMap, takeWhile, throwError, timer } from 'rxjs';

/** Milliseconds in which nothing arrives before somebody who reads is told that there is no network. */
export const readingPatience = 30_000;

/** The same for a change: a minute, and the time that so many bytes need at a weak signal. */
export const changePatience = (bytes: number): number => 60_000 + Math.ceil(bytes / 10);

/** A body of so many bytes may need longer than that where it shares the line: whether it moves has to be heard. */
const longBody = 50_000;

/** For a request that waits longer or shorter than its method and its size say. */
export const PATIENCE = new HttpContextToken<number | undefined>(() => undefined);

/**
 * No request waits for ever: one that shows no sign of life for too long is cancelled, and fails as it does without a
 * network. A long body that keeps moving, or a long answer that keeps coming, is awaited to its end.
 */
@Injectable()
export class RequestPatience implements HttpInterceptor {
  intercept(request: HttpRequest<unknown>, next: HttpHandler): Observable<HttpEvent<unknown>> {
    const size = sizeOf(request.serializeBody());
    const patience =
      request.context.get(PATIENCE) ?? (request.method === 'GET' ? readingPatience : changePatience(size));
    const progress = { reportDownloadProgress: true, reportUploadProgress: size >= longBody };
    return next.handle(request.clone(progress)).pipe(
      startWith(undefined),
      switchMap((event) => merge(event ? of(event) : EMPTY, silence(patience, request.url))),
      takeWhile((event) => !(event instanceof HttpResponse), true),
    );
  }
}

/**
 * Fails after so many milliseconds. They don't run while the phone keeps the app asleep: what has come meanwhile is heard
 * first.
 */
export function silence(patience: number, url: string): Observable<never> {
  const end = Date.now() + patience;
  const slept = () => Date.now() > end + 2000;
  return timer(patience).pipe(
    switchMap(() => (slept() ? silence(patience, url) : throwError(() => new HttpErrorResponse({ url })))),
  );
}

function sizeOf(body: ReturnType<HttpRequest<unknown>['serializeBody']>): number {
  if (body instanceof FormData) return [...body.values()].reduce((sum, part) => sum + sizeOf(part), 0);
  if (body instanceof Blob) return body.size;
  return typeof body === 'string' ? body.length : 0;
}
