import type { Observable } from 'rxjs';
import { WorkOrderActionType } from '../../core/settings/enumerations';
import type { CompletionFields, PhotoFields } from '../work-order-forms';
import type { WorkOrderRequests } from '../work-order-requests';
import type { UnsyncContentItem } from './unsync-content-item';

/** The request that sends a queued change. Throws when there is none, or when its photo can't be decoded. */
export function requestOf(item: UnsyncContentItem, requests: WorkOrderRequests): Observable<unknown> {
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
      const request = requests.uploadAttachment(workOrderId, params as PhotoFields, item);
      if (!request) throw new Error(item.uploadError);
      return request;
    }
    case WorkOrderActionType.Completed:
      return requests.completeWorkOrder(workOrderId, params as CompletionFields);
    case WorkOrderActionType.CompleteSign:
      return requests.completeWorkOrder(workOrderId, (params as { params: CompletionFields }).params);
    default:
      throw new Error(`No request sends "${item.actionType}"`);
  }
}
