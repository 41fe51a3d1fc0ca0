import { type ApiError, endsSession } from '../../core/requests/api-error';
import type { UnsyncContentItem } from './unsync-content-item';

/** The sender is busy with at most one change: it is on its way, or waits for its next attempt. */
export type SenderState =
  { readonly phase: 'idle' } | { readonly phase: 'sending' | 'waiting'; readonly id: number };

export type SenderEvent =
  | { readonly type: 'send'; readonly id: number }
  /** The request failed and will be repeated. */
  | { readonly type: 'failed' }
  /** The attempt is over in any other way. */
  | { readonly type: 'ended' }
  | { readonly type: 'retryDue' }
  /** The user has taken a change off the queue. */
  | { readonly type: 'removed'; readonly id: number };

export const idle: SenderState = { phase: 'idle' };

export function nextState(state: SenderState, event: SenderEvent): SenderState {
  switch (event.type) {
    case 'send':
      return { phase: 'sending', id: event.id };
    case 'failed':
      return state.phase === 'sending' ? { ...state, phase: 'waiting' } : state;
    case 'removed':
      // A request on its way can't be called back: nothing else may go out until it has ended.
      return state.phase === 'waiting' && state.id === event.id ? idle : state;
    case 'retryDue':
    case 'ended':
      return idle;
  }
}

/** A head that has used up its attempts stays, and holds back what is behind it. */
export function isExhausted({ retryCount }: UnsyncContentItem, limit: number): boolean {
  return retryCount > limit;
}

/** The change with one more failed attempt, and whether that was the last one. The end of a session is no failure of it. */
export function countFailure(
  item: UnsyncContentItem,
  { message, code }: Pick<ApiError, 'message' | 'code'>,
  limit: number,
): { failed: UnsyncContentItem; last: boolean } {
  if (endsSession({ code })) return { failed: item, last: false };
  const failed = { ...item, retryCount: item.retryCount + 1, errorMsg: `Error: ${message} (${code})` };
  return { failed, last: item.retryCount >= limit };
}
