import { inject, Service } from '@angular/core';
import { map, type Observable } from 'rxjs';
import { Api, type ApiOptions, apiPath, type Query } from '../../core/requests/api';
import { longestWait } from '../../core/requests/unanswered-after';
import type { StaffMe } from '../staff/staff-me-info';
import type {
  AllAndDeltaChangeResult,
  DateDot,
  PmsBuilding,
  ScheduleResult,
  StaffPage,
  StatusWorkOrderPage,
  WorkOrderDeltaChange,
  WorkOrderLogItem,
  WorkOrderPage,
} from './work-order';
import { detailOf, type WorkOrderDetail } from './work-order-detail';
import { type CompletionFields, completionForm, type PhotoFields, photoForm } from './work-order-forms';
import type {
  CompletedDashboard,
  DateCount,
  OngoingWorkOrderCounts,
  TeammateWorkOrderCount,
  TradeCount,
} from './work-order-overview';

type Id = string | number;

/**
 * Every request about work orders. Each answers once, fails with an `ApiError`, or ends without either when the wrapper
 * has settled the failure.
 */
@Service()
export class WorkOrderRequests {
  private readonly api = inject(Api);

  // Reading

  /** With its times as the detail shows them. */
  getWorkOrderDetail(workOrderId: Id, options?: ApiOptions): Observable<WorkOrderDetail> {
    const path = apiPath`workorder/${workOrderId}`;
    return this.api.get<WorkOrderDetail>(path, {}, options).pipe(map(detailOf));
  }

  getWorkOrderList(query: Query): Observable<WorkOrderPage> {
    return this.api.get('workorder/all', query);
  }

  /** The first page of every status. */
  getWorkOrderCard(query: Query): Observable<StatusWorkOrderPage[]> {
    return this.api.get('workorder/allForCard', query);
  }

  /** The next page of one status, and what has changed in all of them. */
  getAllAndDeltaChange(body: object, query: Query): Observable<AllAndDeltaChangeResult> {
    return this.api.post('workorder/allAndDeltaChange', body, query, { reads: true });
  }

  getDeltaChange(excludedIds: readonly number[], query: Query): Observable<WorkOrderDeltaChange[]> {
    return this.api.post('workorder/deltaChangeNew', excludedIds, query, { reads: true });
  }

  getScheduleList(query: Query): Observable<ScheduleResult> {
    return this.api.get('workorder/schedule', query);
  }

  getDateDotList(query: Query): Observable<DateDot[]> {
    return this.api.get('workorder/getDateDotList', query);
  }

  /** Oldest first. */
  getWorkOrderLogList(query: Query): Observable<WorkOrderLogItem[]> {
    return this.api.get('workorder/getWorkOrderLogList', query);
  }

  getAttachmentImage(documentId: Id, options?: ApiOptions): Observable<Blob> {
    return this.api.get('workorder/attachment', { documentId }, { ...options, responseType: 'blob' });
  }

  // Changing: sent by the queue

  updateWorkOrder(workOrderId: Id, fields: object): Observable<unknown> {
    return this.send(apiPath`workorder/${workOrderId}`, fields);
  }

  completeWorkOrder(workOrderId: Id, fields: CompletionFields): Observable<unknown> {
    return this.send(apiPath`workorder/${workOrderId}/complete`, completionForm(fields));
  }

  /** A photo that can't be decoded sends nothing; the reason is then in `uploadError` of the item. */
  uploadAttachment(
    workOrderId: Id,
    fields: PhotoFields,
    item: { uploadError?: string },
    isSignature = false,
  ): Observable<unknown> | undefined {
    try {
      const path = apiPath`workorder/uploadAttachment/${workOrderId}`;
      return this.send(path, photoForm(fields, isSignature), longestWait.photo);
    } catch (error) {
      item.uploadError = (error as Error).message;
      return undefined;
    }
  }

  addRemark(body: object): Observable<unknown> {
    return this.send('workorder/remark', body);
  }

  updateRemark(remarkId: Id, body: object): Observable<unknown> {
    return this.send(apiPath`workorder/remark/${remarkId}`, body);
  }

  // Handing over: sent at once

  assignWorkOrder(workOrderId: Id, body: object): Observable<unknown> {
    return this.api.post(apiPath`workorder/${workOrderId}/assignedTo`, body);
  }

  passWorkOrderTo(workOrderId: Id, body: object): Observable<unknown> {
    return this.api.post(apiPath`workorder/${workOrderId}/passTo`, body);
  }

  selfAssignWorkOrder(workOrderId: Id, body: object): Observable<unknown> {
    return this.api.post(apiPath`workorder/${workOrderId}/selfAssigned`, body);
  }

  /** Answers when the person may take the order, fails when not. */
  aclSelected(userID: Id, query: Query): Observable<unknown> {
    return this.api.get(apiPath`workorder/ACLEvaluationForSelectedStaff/${userID}`, query, {
      mayBeEmpty: true,
    });
  }

  // Staff and tables

  getStaffPaging(query: Query): Observable<StaffPage> {
    return this.api.get('workorder/staff/paging', query);
  }

  getStaffMe(): Observable<StaffMe> {
    return this.api.get('workorder/staff/me');
  }

  /** The user's buildings. */
  getChipBuild(): Observable<PmsBuilding[]> {
    return this.api.get('param/pms/building/me');
  }

  // Dashboards, asked by an `OverviewQuery`

  getOnGoingWorkOrderCount(query: Query): Observable<OngoingWorkOrderCounts> {
    return this.api.get('workorder/getOnGoingWorkOrderCount', query);
  }

  getTeammatesWorkOrderCount(query: Query): Observable<StaffPage<TeammateWorkOrderCount>> {
    return this.api.get('workorder/getTeammatesWorkOrderCount', query);
  }

  getWorkOrderDateCount(query: Query): Observable<DateCount[]> {
    return this.api.get('workorder/getWorkOrderDateCount', query);
  }

  getWorkOrderCountGroupByTrade(query: Query): Observable<TradeCount[]> {
    return this.api.get('workorder/getWorkOrderCountGroupByTrade', query);
  }

  getWorkOrderCompletedDashboard(query: Query): Observable<CompletedDashboard> {
    return this.api.get('workorder/getWorkOrderCompletedDashboard', query);
  }

  private send(path: string, body: object, patience = longestWait.change): Observable<unknown> {
    return this.api.post(path, body, {}, { background: true, patience });
  }
}
