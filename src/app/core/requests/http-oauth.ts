import {
  HttpClient,
  HttpContext,
  type HttpErrorResponse,
  type HttpHeaders,
  type HttpParams,
} from '@angular/common/http';
import { inject, Service } from '@angular/core';
import { Router } from '@angular/router';
import { catchError, defer, EMPTY, from, type Observable, switchMap, tap, throwError } from 'rxjs';
import { download } from '../../platform/download';
import { OpenRecords } from '../pages/open-records';
import { refuseSession } from '../session/refused-session';
import { RunningPatrolPages } from '../session/running-patrol-pages';
import { SessionEnd } from '../session/session-end';
import { SessionTokens } from '../session/session-tokens';
import { getLocalItem } from '../settings/local-item';
import {
  type ApiError,
  emptyAnswer,
  endsSession,
  errorBodyOf,
  isEmpty,
  isGone,
  NoAnswer,
  withoutBody,
} from './api-error';
import { apiHeaders, isApiAddress } from './api-headers';
import { routeOf } from './central-codes';
import { PATIENCE, readingPatience } from './request-patience';
import { Reach } from './reach';
import { BACKGROUND } from './request-queue';
import { ServerCode } from './server-code';

export interface RequestOptions {
  readonly headers?: HttpHeaders | Record<string, string | string[]>;
  readonly params?:
    HttpParams | Record<string, string | number | boolean | readonly (string | number | boolean)[]>;
  readonly responseType?: 'json' | 'text' | 'blob' | 'arraybuffer';
  /** With "no-store" the answer isn't left in the web view's cache, where the user's sign-out would not reach it. */
  readonly cache?: RequestCache;
  /**
   * Nobody waits for it: it never takes the user away. What would open an error page is its failure, and so is the end of
   * the session, of which the user is told as usual.
   */
  readonly background?: boolean;
  /** A POST that changes nothing: it waits and is judged like a GET. */
  readonly reads?: boolean;
  /**
   * Whether no content is an answer, too. Unless told otherwise, what reads has to bring something, or fails; a change need
   * not.
   */
  readonly mayBeEmpty?: boolean;
  /** Milliseconds in which nothing arrives before it is given up; for what can wait longer than others: `longestWait`. */
  readonly patience?: number;
}

/**
 * The one door to the API. A request answers once, fails with an `ApiError`, or ends without either when the failure
 * concerned the whole app and was settled here. Any other address passes through the HTTP client untouched.
 */
@Service()
export class HttpOauth {
  private readonly http = inject(HttpClient);
  private readonly router = inject(Router);
  private readonly tokens = inject(SessionTokens);
  private readonly sessionEnd = inject(SessionEnd);
  private readonly reach = inject(Reach);
  private readonly patrol = inject(RunningPatrolPages);
  private readonly records = inject(OpenRecords);

  /** Of `options` only the headers go to the API; query parameters and everything else belong into `extra`. */
  get<T>(
    url: string,
    options: RequestOptions = {},
    handles10005 = false,
    extra: RequestOptions = {},
  ): Observable<T> {
    const used = isApiAddress(url) ? { ...extra, headers: options.headers } : options;
    return this.request<T>('GET', url, used, handles10005);
  }

  post<T>(url: string, body?: unknown, options: RequestOptions = {}, handles10005 = false): Observable<T> {
    return this.request<T>('POST', url, { ...options, body }, handles10005);
  }

  put<T>(url: string, body?: unknown, options: RequestOptions = {}, handles10005 = false): Observable<T> {
    return this.request<T>('PUT', url, { ...options, body }, handles10005);
  }

  delete<T>(url: string, options: RequestOptions = {}, handles10005 = false): Observable<T> {
    return this.request<T>('DELETE', url, options, handles10005);
  }

  /** The headers with those of the session and the device added. */
  AppendHeader(headers?: RequestOptions['headers']): HttpHeaders {
    return apiHeaders(headers);
  }

  /** Saves data as a file of the given name. */
  downloadFile(data: BlobPart, fileName: string, type: string): void {
    download(new File([data], fileName, { type }));
  }

  /** An address under which the page can show the data. */
  transformFile(data: BlobPart, type: string): string {
    return URL.createObjectURL(new Blob([data], { type }));
  }

  private request<T>(
    method: string,
    url: string,
    { background = false, reads = method === 'GET', ...given }: RequestOptions & { body?: unknown },
    handles10005: boolean,
  ): Observable<T> {
    const { mayBeEmpty = !reads, patience = reads ? readingPatience : undefined, ...rest } = given;
    const context = new HttpContext().set(PATIENCE, patience).set(BACKGROUND, background);
    const options = { ...rest, context };
    if (!isApiAddress(url)) return this.http.request(method, url, options) as Observable<T>;
    // A file that is gone is missing in its place; the record that names it stays open.
    const handlesGone = handles10005 || options.responseType === 'blob';
    const send = () => {
      const token = getLocalItem('access_token');
      const request = this.http.request(method, url, { ...options, headers: apiHeaders(options.headers) });
      return (request as Observable<T>).pipe(
        tap({
          next: () => this.reach.heard(),
          error: ({ status }: HttpErrorResponse) => status >= 400 && this.reach.heard(),
        }),
        catchError((failure: HttpErrorResponse) => this.settle(failure, token, handlesGone, background)),
        tap((answer) => {
          if (!mayBeEmpty && isEmpty(answer)) throw emptyAnswer;
        }),
      );
    };
    return defer(() => {
      const renewal = this.tokens.renewal();
      if (!renewal) return send();
      return from(renewal).pipe(
        // The identity service answers. Whether the API does is still to be heard.
        tap(() => this.reach.answers.next()),
        switchMap(send),
      );
    });
  }

  private settle(
    failure: HttpErrorResponse,
    token: string | null,
    handles10005: boolean,
    background: boolean,
  ): Observable<never> {
    return from(this.bodyOf(failure)).pipe(
      switchMap((answer) => {
        if (!answer) return throwError(() => withoutBody(failure));
        const body = { ...answer, status: failure.status };
        // A token that has been renewed meanwhile, or belongs to the next session, isn't meant.
        const isCurrent = token === getLocalItem('access_token');
        if (isCurrent && (endsSession(body) || body.code === ServerCode.NoApplication)) refuseSession();
        if (body.code === ServerCode.SessionExpired) {
          if (token && isCurrent) this.sessionEnd.tellExpired({ revoke: true });
          return throwError(() => body);
        }
        if (failure.status < 400) return throwError(() => withoutBody(failure));
        const settled = background ? throwError(() => body) : EMPTY;
        if (endsSession(body) && !isCurrent) return settled;
        if (body.code === ServerCode.SessionEnded) {
          this.sessionEnd.tellExpired({ revoke: false });
          return settled;
        }
        const route = routeOf(body, handles10005);
        if (!route || (background && !endsSession(body))) return throwError(() => body);
        const record = isGone(body) && this.records.current;
        if (record)
          return from(this.records.isGone(record)).pipe(
            switchMap((isTold) => (isTold ? EMPTY : throwError(() => body))),
          );
        // Nobody is led back to a page that would only fail again. What concerns the whole app leaves it as it is.
        const lead = () => void this.router.navigate(route, { replaceUrl: route[0].startsWith('/admin/') });
        if (body.code !== ServerCode.NotSignedIn) lead();
        else
          this.sessionEnd.whenFree(() => {
            // With the token still there the login page would send the user straight back.
            this.sessionEnd.clearLocalToken();
            lead();
          });
        return settled;
      }),
    );
  }

  private async bodyOf(failure: HttpErrorResponse): Promise<Partial<ApiError> | undefined> {
    const body = await errorBodyOf(failure);
    // During a patrol maintenance is no more than a lost network.
    if (body?.code === ServerCode.Maintenance && (await this.patrol.areOpen()))
      throw new NoAnswer('Under maintenance');
    return body;
  }
}
