import { WorkOrderActionType } from '../../core/settings/enumerations';
import type { UserProfile } from '../../core/session/user-profile';
import type { WorkOrder } from '../order/work-order';
import { dayAndTime } from '../order/work-order-detail';
import type { CompletionFields, PhotoFields } from '../order/work-order-forms';
import type { HeldBefore } from './lost-answers';

/** What a change needs besides its order. */
export interface WorkOrderChange {
  readonly actionType: WorkOrderActionType;
  /** Shown on the unsynced-content page. */
  readonly desc?: string;
  /** What is sent; its form depends on the action. */
  readonly params: object;
}

/** A change made on this device that the server doesn't have yet. */
export interface UnsyncContentItem extends WorkOrderChange {
  /** When it was made, in milliseconds. The queue gives the next free one where that is taken. */
  readonly id: number;
  readonly module: 'workorder';
  readonly orderType: string;
  readonly workOrderId: number;
  readonly workOrderNo: string;
  readonly desc: string;
  /** Failed attempts. */
  readonly retryCount: number;
  readonly errorMsg: string;
  readonly userId: string;
  readonly userName: string;
  readonly createDate: string;
  /** Of a change that would stand on the order twice if it was sent again after its answer was lost. */
  readonly heldBefore?: HeldBefore;
  /** Why it could not even be sent: by the queue, by the user's retry, or because of its photo. */
  readonly handleUnsyncContent?: string;
  readonly onRetryError?: string;
  readonly uploadError?: string;
}

export function unsyncContentItem(
  { orderType, workOrderId, workOrderNo }: WorkOrder,
  change: WorkOrderChange,
  user: Pick<UserProfile, 'aamId' | 'displayName'>,
): UnsyncContentItem {
  const now = Date.now();
  return {
    id: now,
    module: 'workorder',
    orderType,
    workOrderId,
    workOrderNo,
    desc: '',
    retryCount: 0,
    errorMsg: '',
    userId: user.aamId,
    userName: user.displayName,
    createDate: dayAndTime(now),
    ...change,
  };
}

/** The photo, or what names it among `StoredPhotos`, if the change is one. */
export const photoOf = ({ params }: WorkOrderChange): string | undefined =>
  (params as Partial<PhotoFields> | undefined)?.file;

/** With the tenant's signature it lies one level deeper. */
export const completionOf = ({ actionType, params }: WorkOrderChange): CompletionFields =>
  actionType === WorkOrderActionType.CompleteSign
    ? (params as { params: CompletionFields }).params
    : (params as CompletionFields);
