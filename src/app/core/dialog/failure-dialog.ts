import type { TranslateService } from '@ngx-translate/core';
import { type DateInput } from '../date/dayjs';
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

const NO_CODE = '0';

/** The standard dialog for a failed request; "Got It" is its only way out. */
export function failureDialog(
  { code, message, what, traceId, timestamp }: RequestFailure,
  translate: Pick<TranslateService, 'instant'>,
  gotIt: () => void,
): Partial<DialogParam> {
  const answered = !!code && code !== NO_CODE;
  // Without an answer there is no word of the server's.
  const reason = code === NO_CODE ? undefined : message;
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
        : translate.instant('COMMON.SERVER_ERROR_MESSAGE', { message: 'Unknown Error', code: NO_CODE }),
      traceId,
      timestamp,
    },
    primaryBtn: { first: true, text: 'COMMON.GOT_IT', onClick: gotIt },
    dialogWidth: '280px',
  };
}
