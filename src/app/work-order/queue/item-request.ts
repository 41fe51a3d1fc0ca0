/*
 * Turns a queued change into the request for its action type without subscribing to it: the
 * scheduler does that later, once it knows that the change is still needed.
 */
import type { Observable } from 'rxjs';
import { WorkOrderActionType } from '../../core/settings/enumerations';
import type { PhotoFields } from '../order/work-order-forms';
import type { WorkOrderRequests } from '../order/work-order-requests';
import { completionOf, type UnsyncContentItem } from './unsync-content-item';

/** The request that sends a queued change. Throws when there is none, or when its photo can't be decoded. */
export function requestOf(
  item: UnsyncContentItem,
  requests: WorkOrderRequests,
  file = '',
): Observable<unknown> {
  const { workOrderId, params } = item;
  switch (item.actionType) {
    case WorkOrderActionType.Arrived:
    case WorkOrderActionType.ActualStarted:
    case WorkOrderActionType.ArrivedActual:
    case WorkOrderActionType.Schedule:
      return requests.updateWorkOrder(workOrderId, params);
    case WorkOrderActionType.AddedRemark:
      return requests.addRemark(params);
    case WorkOrderActionType.EditedRemark: {
      const { remarkId, ...remark } = params as { remarkId: string | number };
      return requests.updateRemark(remarkId, remark);
    }
    case WorkOrderActionType.UploadedImage: {
      // The file comes last so that the photo read from storage replaces the one in params, which
      // may be no more than its name there.
      const request = requests.uploadAttachment(workOrderId, { ...(params as PhotoFields), file }, item);
      if (!request) throw new Error(item.uploadError);
      return request;
    }
    case WorkOrderActionType.Completed:
    case WorkOrderActionType.CompleteSign:
      return requests.completeWorkOrder(workOrderId, completionOf(item));
    default:
      // Thrown at once and not through the observable, so the scheduler stores the message with
      // the change and counts no attempt.
      throw new Error(`No request sends "${item.actionType}"`);
  }
}
