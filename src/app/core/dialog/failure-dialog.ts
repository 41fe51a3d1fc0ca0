import { type DateInput } from '../date/dayjs';
import { ServerCode } from '../requests/server-code';
import type { DialogParam, TextValues } from './dialog-param';

/** As much of a failed request as the dialog shows. */
export interface RequestFailure {
  readonly code?: string;
  /** The server's word, or an i18n key. */
  readonly message?: string;
  /** Of the text of this key. */
  readonly values?: TextValues;
  /** What has failed, for somebody who has left its page. */
  readonly what?: string;
  readonly traceId?: string;
  readonly timestamp?: DateInput;
}

/**
 * The standard dialog for a failed request; "Got It" is its only way out. It may show before the dictionary is there, and
 * translates its texts itself.
 */
export function failureDialog(
  { code, message, values, what, traceId, timestamp }: RequestFailure,
  gotIt: () => void,
): Partial<DialogParam> {
  const answered = !!code && code !== ServerCode.None;
  // Without an answer there is no word of the server's.
  const reason = code === ServerCode.None ? undefined : message;
  return {
    header: {
      src: 'assets/icon/error-page/system-error.svg',
      class: 'session-expiring-img',
      text: [what, reason].filter(Boolean).join('\n') || 'COMMON.SERVER_ERROR',
      values,
      style: { 'white-space': 'pre-line', 'text-align': 'center' },
    },
    content: {
      class: answered ? 'session-expiring-dialog-error-content' : 'session-expiring-dialog-content',
      text: answered ? 'COMMON.ERROR_CODE' : 'COMMON.SERVER_ERROR_MESSAGE',
      values: answered ? { code } : { message: 'Unknown Error', code: ServerCode.None },
      traceId,
      timestamp,
    },
    primaryBtn: { first: true, text: 'COMMON.GOT_IT', onClick: gotIt },
    dialogWidth: '280px',
  };
}
