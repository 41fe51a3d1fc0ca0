import { OvkStatus, WorkOrderActionType } from '../../core/settings/enumerations';
import type { WorkOrder, WorkOrderRemark } from '../order/work-order';
import { progressOf, targetOf, type WorkOrderDetail } from '../order/work-order-detail';
import { completionOf, photoOf, type UnsyncContentItem } from '../queue/unsync-content-item';

/**
 * The order with a queued change. The stored copy may hold the change already, or lack it because the app was closed too
 * soon: what an order gains by a change, it gains once.
 */
export function changedOrder(order: WorkOrderDetail, change: UnsyncContentItem): WorkOrderDetail {
  const { id: key, actionType, createDate } = change;
  switch (actionType) {
    case WorkOrderActionType.Arrived:
    case WorkOrderActionType.ActualStarted:
    case WorkOrderActionType.ArrivedActual: {
      const progress = change.params as Partial<WorkOrder>;
      const begins = progress.arrivalTime && order.ovkstatus !== OvkStatus.Completed;
      return { ...order, ...progressOf(progress), ...(begins && { ovkstatus: OvkStatus.InProgress }) };
    }
    case WorkOrderActionType.Schedule: {
      const schedule = change.params as Partial<WorkOrder>;
      const { scheduled, targetIncludeTime } = schedule;
      return { ...order, ...noTarget, scheduled, targetIncludeTime, ...targetOf(schedule) };
    }
    case WorkOrderActionType.AddedRemark: {
      const { remarks = [] } = order;
      if (remarks.some((remark) => remark.key === key)) return order;
      const { remarks: text } = change.params as WorkOrderRemark;
      return { ...order, remarks: [...remarks, { key, remarks: text, createdDate: createDate }] };
    }
    case WorkOrderActionType.EditedRemark: {
      const { remarkId, remarks } = change.params as WorkOrderRemark;
      return {
        ...order,
        remarks: order.remarks?.map((remark) =>
          remark.remarkId === remarkId ? { ...remark, remarks } : remark,
        ),
      };
    }
    case WorkOrderActionType.UploadedImage: {
      const { documents = [] } = order;
      const url = photoOf(change);
      if (documents.some((photo) => photo.url === url)) return order;
      return { ...order, documents: [...documents, { key, filename: 'image', url }] };
    }
    case WorkOrderActionType.Completed:
    case WorkOrderActionType.CompleteSign: {
      const { request, signature: url } = completionOf(change);
      const { actualCompletionTime, satisfaction, acceptedDate, acceptedContactName } = request;
      const { documents = [] } = order;
      const isNew = !!url && !documents.some(({ isSignature }) => isSignature);
      return {
        ...order,
        ovkstatus: OvkStatus.Completed,
        ...progressOf({ actualCompletionTime }),
        satisfaction,
        acceptedDate,
        acceptedContactName,
        acceptedByName: change.userName,
        documents: isNew ? [...documents, { key, isSignature: true, url }] : documents,
      };
    }
    default:
      return order;
  }
}

const noTarget = {
  targetStartTime: null,
  targetCompletionTime: null,
  targetStartTimeDisplay: '',
  targetCompletionTimeDisplay: '',
};
