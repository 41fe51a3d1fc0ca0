import { type DateInput } from '../date/dayjs';
import { type ApiError, textOf } from '../requests/api-error';

/** What a screen keeps for its error page and binds to the inputs of the same names. */
export interface ErrorPageInfo {
  /** In place of the content, or as a dialog over it. */
  readonly type: 'page' | 'modal';
  readonly errorCode: string;
  readonly showDialog: boolean;
  readonly traceId?: string;
  readonly timestamp?: DateInput;
  readonly errorMessage?: string;
}

export const noErrorPage: ErrorPageInfo = { type: 'modal', errorCode: '', showDialog: false };
export const noNetworkPage: ErrorPageInfo = { type: 'page', errorCode: 'noNetwork', showDialog: false };

/** The dialog for a failed request. */
export function failedRequestPage(error: ApiError): ErrorPageInfo {
  const { code, traceId, timestamp } = error;
  return {
    type: 'modal',
    errorCode: code,
    showDialog: true,
    traceId,
    timestamp,
    errorMessage: textOf(error),
  };
}
