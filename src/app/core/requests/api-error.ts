import { HttpErrorResponse } from '@angular/common/http';
import { type Observable, throwError } from 'rxjs';
import { ServerCode } from './server-code';

/** How every request to the API fails: with the server's error body. */
export interface ApiError {
  /** "0" when the server sent no usable body. */
  readonly code: string;
  readonly message: string;
  readonly description: string;
  /** Shown to the user for support. */
  readonly traceId?: string;
  readonly timestamp?: string;
  /** Of the HTTP answer; there is none when nothing answered. */
  readonly status?: number;
}

/** What the server tells the user. Without its word there are only addresses and English, which help nobody. */
export const serverText = ({ code, description }: ApiError): string | undefined =>
  code === ServerCode.None ? undefined : description;

/** The failure of a request that got no answer at all: the device or the server is out of reach. */
export class NoAnswer implements ApiError {
  readonly code = ServerCode.None;

  constructor(
    readonly message: string,
    readonly description = message,
  ) {}
}

/** Nothing was asked: the device had no connection then. */
export class NotAsked extends NoAnswer {}

/** In place of a request that a device without a connection need not try. */
export const noConnection: Observable<never> = throwError(() => new NotAsked('No network connection'));

/** The failure of a request whose answer brought nothing, although something was asked for. */
export const emptyAnswer: ApiError = {
  code: ServerCode.None,
  message: 'Unknown Error',
  description: 'Empty answer',
  status: 204,
};

/** Stands where an answer should, once the user has been told of its failure by a dialog or an error page. */
export const settledElsewhere: ApiError = {
  code: ServerCode.None,
  message: 'Unknown Error',
  description: 'Settled elsewhere',
};

export const isEmpty = (answer: unknown): boolean =>
  answer === null || answer === '' || (answer instanceof Blob && !answer.size);

/** Whether a failure, an `ApiError` or the HTTP client's own, says nothing about what the server thinks. */
export function isUnanswered(failure: unknown): boolean {
  return failure instanceof NoAnswer || (failure instanceof HttpErrorResponse && failure.status === 0);
}

/**
 * Whether a failure says nothing against the user: the server is out of reach or out of order, or a "yes" came without
 * what it should bring.
 */
export function isOutage(failure: unknown): boolean {
  const { status = 0 } = (failure ?? {}) as Partial<ApiError>;
  return isUnanswered(failure) || status >= 500 || (status >= 200 && status < 300);
}

const goneCodes: readonly string[] = [ServerCode.Gone, ServerCode.Recalled];

/** Whether what was asked for is there no longer: deleted, expired or recalled. */
export const isGone = (failure: unknown): boolean =>
  goneCodes.includes((failure as Partial<ApiError> | null | undefined)?.code ?? '');

const sessionCodes: readonly string[] = [
  ServerCode.NotSignedIn,
  ServerCode.SessionExpired,
  ServerCode.SessionEnded,
];

/** Whether a request failed only because the session has ended: it can be made again after the next sign-in. */
export const endsSession = (failure: Pick<Partial<ApiError>, 'code'> | null | undefined): boolean =>
  sessionCodes.includes(failure?.code ?? '');

/** The error body of a failed request; undefined when there is none that can be used. */
export async function errorBodyOf({ error }: HttpErrorResponse): Promise<Partial<ApiError> | undefined> {
  // A request for a file or a text gets its error body in that form, too.
  const body = error instanceof Blob ? await error.text() : error;
  if (typeof body !== 'string') return body ?? undefined;
  try {
    return JSON.parse(body) ?? undefined;
  } catch {
    return undefined;
  }
}

/** The same for a request that didn't go through the wrapper: its failure is the HTTP client's own. */
export async function apiErrorOf(failure: HttpErrorResponse): Promise<Partial<ApiError>> {
  const body = failure.status >= 400 && (await errorBodyOf(failure));
  return body ? { ...body, status: failure.status } : withoutBody(failure);
}

export function withoutBody({ status, message }: HttpErrorResponse): ApiError {
  // The HTTP client's own text names an address: nothing to show to a user.
  const shown = 'Unknown Error';
  return status === 0
    ? new NoAnswer(shown, message)
    : { message: shown, code: ServerCode.None, description: message, status };
}
