import type { TranslateService } from '@ngx-translate/core';
import { type DateInput } from '../date/dayjs';
import { ServerCode } from '../requests/server-code';
import type { DialogParam } from './dialog-param';

/** As much of a failed request as the dialog shows. */
export interface RequestFailure {
  readonly code?: string;
  readonly message?: string;
  /** What has failed, for somebody who has left its page. */
  readonly what?: string;
  readonly traceId?: string;
  readonly timestamp?: DateInput;
}

/** The standard dialog for a failed request; "Got It" is its only way out. */
export function failureDialog(
  { code, message, what, traceId, timestamp }: RequestFailure,
  translate: Pick<TranslateService, 'instant'>,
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
      style: { 'white-space': 'pre-line', 'text-align': 'center' },
    },
    content: {
      class: answered ? 'session-expiring-dialog-error-content' : 'session-expiring-dialog-content',
      text: answered
        ? translate.instant('COMMON.ERROR_CODE', { code })
        : translate.instant('COMMON.SERVER_ERROR_MESSAGE', {
            message: 'Unknown Error',
            code: ServerCode.None,
          }),
      traceId,
      timestamp,
    },
    primaryBtn: { first: true, text: 'COMMON.GOT_IT', onClick: gotIt },
    dialogWidth: '280px',
  };
}
