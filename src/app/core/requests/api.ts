import { inject, Service } from '@angular/core';
import type { Observable } from 'rxjs';
import { environment } from '../../../environments/environment';
import { HttpOauth, type RequestOptions } from './http-oauth';

type Value = string | number | boolean;

/** Query parameters; a list goes out as the same key repeated, an empty text as `key=`, an absent value not at all. */
export type Query = Readonly<Record<string, Value | readonly Value[] | null | undefined>>;

export interface ApiOptions extends Pick<
  RequestOptions,
  'headers' | 'responseType' | 'background' | 'cache' | 'reads' | 'mayBeEmpty' | 'patience'
> {
  /**
   * "10005" comes back as a failure, as it always does for a file. Otherwise it takes the user to a page which says that
   * the content is gone.
   */
  readonly handles10005?: boolean;
}

/** A record as the server sends it: whatever it lacks may be null. */
export type Served<T> = { readonly [Field in keyof T]: T[Field] | null };

/** Tag of a path that holds values: each stays one segment, whatever is in it. */
export const apiPath = (texts: TemplateStringsArray, ...values: (string | number)[]): string =>
  String.raw({ raw: texts }, ...values.map((value) => encodeURIComponent(value)));

/**
 * Requests to the API by their path, which is appended as it is written. Each answers once, fails with an `ApiError`,
 * or ends without either when the wrapper has settled the failure.
 */
@Service()
export class Api {
  private readonly http = inject(HttpOauth);

  readonly serverPath = environment.OVK_URL;

  get<T>(path: string, query?: Query, { headers, handles10005, ...rest }: ApiOptions = {}): Observable<T> {
    const extra = { ...rest, params: given(query) };
    return this.http.get<T>(this.serverPath + path, { headers }, handles10005, extra);
  }

  post<T>(path: string, body?: unknown, query?: Query, options: ApiOptions = {}): Observable<T> {
    const { handles10005, ...rest } = options;
    return this.http.post<T>(this.serverPath + path, body, { ...rest, params: given(query) }, handles10005);
  }

  put<T>(path: string, body?: unknown, query?: Query, options: ApiOptions = {}): Observable<T> {
    const { handles10005, ...rest } = options;
    return this.http.put<T>(this.serverPath + path, body, { ...rest, params: given(query) }, handles10005);
  }
}

function given(query: Query = {}): RequestOptions['params'] {
  const entries = Object.entries(query).filter(([, value]) => value !== null && value !== undefined);
  return Object.fromEntries(entries) as RequestOptions['params'];
}
