import type { UserProfile } from '../../core/session/user-profile';
import { OvkStatus, WorkOrderActionType } from '../../core/settings/enumerations';
import type { LocalChange } from '../local-changes/change-overlay';
import type { WorkOrder, WorkOrderRemark } from '../order/work-order';
import { dayAndTime, type WorkOrderDetail } from '../order/work-order-detail';
import type { WorkOrderChange } from '../queue/unsync-content-item';

/** A change that the user has made; `changedOrder` tells what it makes of the order. */
export interface OrderChange extends WorkOrderChange {
  /** For the cards of the lists. */
  readonly shown: LocalChange;
}

type Me = Pick<UserProfile, 'aamId' | 'displayName'>;
export type MakeChange = (order: WorkOrderDetail, me: Me) => OrderChange;

/** What the server wants to have back with every change. */
export const origin = ({ createdBy, createdDate }: WorkOrder, { aamId }: Me) => ({
  createdBy,
  createdDate,
  triggeredBy: aamId,
});

type Progress = Pick<WorkOrder, 'arrivalTime' | 'actualStartTime'>;

function progressed(actionType: WorkOrderActionType, time: Date, progress: Progress): MakeChange {
  return (order, me) => ({
    actionType,
    desc: dayAndTime(time),
    params: { ...progress, ...origin(order, me) },
    shown: progress,
  });
}

export const arrived = (time: Date): MakeChange =>
  progressed(WorkOrderActionType.Arrived, time, { arrivalTime: time.toISOString() });

export const actualStarted = (time: Date): MakeChange =>
  progressed(WorkOrderActionType.ActualStarted, time, { actualStartTime: time.toISOString() });

export const arrivedAndStarted = (time: Date): MakeChange =>
  progressed(WorkOrderActionType.ArrivedActual, time, {
    arrivalTime: time.toISOString(),
    actualStartTime: time.toISOString(),
  });

export function remarkAdded(remarks: string): MakeChange {
  return (order, me) => ({
    actionType: WorkOrderActionType.AddedRemark,
    desc: remarks,
    params: { remarks, workOrderId: order.workOrderId, ...origin(order, me) },
    shown: { desc: remarks },
  });
}

export function remarkEdited(remarks: string, { remarkId }: WorkOrderRemark): MakeChange {
  return (order, me) => ({
    actionType: WorkOrderActionType.EditedRemark,
    desc: remarks,
    params: { remarks, workOrderId: order.workOrderId, ...origin(order, me), remarkId },
    shown: { desc: remarks },
  });
}

/** The photo is a JPEG data URL. */
export function photoAdded(file: string): MakeChange {
  return (order, me) => ({
    actionType: WorkOrderActionType.UploadedImage,
    params: { file, ...origin(order, me) },
    shown: { updateFile: true },
  });
}

/** What the tenant has said to the finished work. */
export interface AcceptanceData {
  readonly currentAcceptedBy: string;
  readonly acceptedDate: string;
  /** 0 without a rating. */
  readonly satisfactoryLevel: number;
  /** A PNG data URL, or null when signing was skipped. */
  readonly signature: string | null;
}

type Acceptance = Required<Pick<WorkOrder, 'satisfaction' | 'acceptedDate' | 'acceptedContactName'>>;

const completionRequest = (order: WorkOrder, me: Me, actualCompletionTime: string, by: Acceptance) => ({
  ovkstatus: OvkStatus.Completed,
  actualCompletionTime,
  ...by,
  acceptedBy: me.aamId,
  ...origin(order, me),
});

/** Without a tenant, whoever did the work accepts it. */
export function completed(now = new Date()): MakeChange {
  const time = now.toISOString();
  return (order, me) => {
    const by = { satisfaction: null, acceptedDate: time, acceptedContactName: me.displayName };
    const request = completionRequest(order, me, time, by);
    return {
      actionType: WorkOrderActionType.Completed,
      params: { id: order.workOrderId, request },
      shown: request,
    };
  };
}

export function completedAndSigned(data: AcceptanceData, now = new Date()): MakeChange {
  const time = now.toISOString();
  return (order, me) => {
    const request = completionRequest(order, me, time, {
      satisfaction: data.satisfactoryLevel,
      acceptedDate: data.acceptedDate,
      acceptedContactName: data.currentAcceptedBy,
    });
    return {
      actionType: WorkOrderActionType.CompleteSign,
      params: { params: { id: order.workOrderId, request, signature: data.signature } },
      shown: request,
    };
  };
}
