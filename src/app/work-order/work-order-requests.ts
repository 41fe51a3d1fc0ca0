import { inject, Service } from '@angular/core';
import { map, type Observable } from 'rxjs';
import { environment } from '../../environments/environment';
import { HttpOauth, type RequestOptions } from '../core/requests/http-oauth';
import type { TradeDescription } from '../core/session/descriptions';
import type { StaffMe } from './staff-me-info';
import type {
  AllAndDeltaChangeResult,
  DateDot,
  PmsBuilding,
  Query,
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
  private readonly http = inject(HttpOauth);

  readonly serverPath = environment.OVK_URL;

  // Reading

  /** With its times as the detail shows them. */
  getWorkOrderDetail(workOrderId: Id): Observable<WorkOrderDetail> {
    return this.get<WorkOrderDetail>(`workorder/${segment(workOrderId)}`).pipe(map(detailOf));
  }

  getWorkOrderList(query: Query): Observable<WorkOrderPage> {
    return this.get('workorder/all', query);
  }

  /** The first page of every status. */
  getWorkOrderCard(query: Query): Observable<StatusWorkOrderPage[]> {
    return this.get('workorder/allForCard', query);
  }

  /** The next page of one status, and what has changed in all of them. */
  getAllAndDeltaChange(body: object, query: Query): Observable<AllAndDeltaChangeResult> {
    return this.post('workorder/allAndDeltaChange', body, query);
  }

  getDeltaChange(excludedIds: readonly number[], query: Query): Observable<WorkOrderDeltaChange[]> {
    return this.post('workorder/deltaChangeNew', excludedIds, query);
  }

  getScheduleList(query: Query): Observable<ScheduleResult> {
    return this.get('workorder/schedule', query);
  }

  getDateDotList(query: Query): Observable<DateDot[]> {
    return this.get('workorder/getDateDotList', query);
  }

  /** Oldest first. */
  getWorkOrderLogList(query: Query): Observable<WorkOrderLogItem[]> {
    return this.get('workorder/getWorkOrderLogList', query);
  }

  getAttachmentImage(documentId: Id): Observable<Blob> {
    return this.get('workorder/attachment', { documentId }, 'blob');
  }

  // Changing: sent by the queue

  updateWorkOrder(workOrderId: Id, fields: object): Observable<unknown> {
    return this.send(`workorder/${segment(workOrderId)}`, fields);
  }

  completeWorkOrder(workOrderId: Id, fields: CompletionFields): Observable<unknown> {
    return this.send(`workorder/${segment(workOrderId)}/complete`, completionForm(fields));
  }

  /** A photo that can't be decoded sends nothing; the reason is then in `uploadError` of the item. */
  uploadAttachment(
    workOrderId: Id,
    fields: PhotoFields,
    item: { uploadError?: string },
    isSignature = false,
  ): Observable<unknown> | undefined {
    try {
      return this.send(`workorder/uploadAttachment/${segment(workOrderId)}`, photoForm(fields, isSignature));
    } catch (error) {
      item.uploadError = (error as Error).message;
      return undefined;
    }
  }

  addRemark(body: object): Observable<unknown> {
    return this.send('workorder/remark', body);
  }

  updateRemark(remarkId: Id, body: object): Observable<unknown> {
    return this.send(`workorder/remark/${segment(remarkId)}`, body);
  }

  // Handing over: sent at once

  assignWorkOrder(workOrderId: Id, body: object): Observable<unknown> {
    return this.post(`workorder/${segment(workOrderId)}/assignedTo`, body);
  }

  passWorkOrderTo(workOrderId: Id, body: object): Observable<unknown> {
    return this.post(`workorder/${segment(workOrderId)}/passTo`, body);
  }

  selfAssignWorkOrder(workOrderId: Id, body: object): Observable<unknown> {
    return this.post(`workorder/${segment(workOrderId)}/selfAssigned`, body);
  }

  /** Answers when the person may take the order, fails when not. */
  aclSelected(userID: Id, query: Query): Observable<unknown> {
    return this.get(`workorder/ACLEvaluationForSelectedStaff/${segment(userID)}`, query);
  }

  // Staff and tables

  getStaffPaging(query: Query): Observable<StaffPage> {
    return this.get('workorder/staff/paging', query);
  }

  getStaffMe(): Observable<StaffMe> {
    return this.get('workorder/staff/me');
  }

  getAllCodeDescriptions(query: Query): Observable<TradeDescription[]> {
    return this.get('param/pms/codeDescription/all', query);
  }

  /** The user's buildings. */
  getChipBuild(): Observable<PmsBuilding[]> {
    return this.get('param/pms/building/me');
  }

  // Dashboards, asked by an `OverviewQuery`

  getOnGoingWorkOrderCount(query: Query): Observable<OngoingWorkOrderCounts> {
    return this.get('workorder/getOnGoingWorkOrderCount', query);
  }

  getTeammatesWorkOrderCount(query: Query): Observable<StaffPage<TeammateWorkOrderCount>> {
    return this.get('workorder/getTeammatesWorkOrderCount', query);
  }

  getWorkOrderDateCount(query: Query): Observable<DateCount[]> {
    return this.get('workorder/getWorkOrderDateCount', query);
  }

  getWorkOrderCountGroupByTrade(query: Query): Observable<TradeCount[]> {
    return this.get('workorder/getWorkOrderCountGroupByTrade', query);
  }

  getWorkOrderCompletedDashboard(query: Query): Observable<CompletedDashboard> {
    return this.get('workorder/getWorkOrderCompletedDashboard', query);
  }

  private get<T>(path: string, query: Query = {}, responseType?: 'blob'): Observable<T> {
    return this.http.get<T>(this.serverPath + path, {}, false, { params: given(query), responseType });
  }

  private post<T>(path: string, body: object, query: Query = {}): Observable<T> {
    return this.http.post<T>(this.serverPath + path, body, { params: given(query) });
  }

  /** In the background: an order that is gone must not take users away from what they are doing. */
  private send(path: string, body: object): Observable<unknown> {
    const handles10005 = true;
    return this.http.post(this.serverPath + path, body, {}, handles10005);
  }
}

const segment = (value: Id): string => encodeURIComponent(value);

function given(query: Query): RequestOptions['params'] {
  const entries = Object.entries(query).filter(([, value]) => value !== null && value !== undefined);
  return Object.fromEntries(entries) as RequestOptions['params'];
}
