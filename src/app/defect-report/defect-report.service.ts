import { inject, Service } from '@angular/core';
import { map, type Observable, of } from 'rxjs';
import { answerOf } from '../core/requests/answer-of';
import { Api, type ApiOptions, apiPath, type Query } from '../core/requests/api';
import type { Page } from '../core/requests/paged-list';
import type { TradeDescription } from '../core/session/descriptions';
import { isExternalAddress } from '../core/session/start-address';
import { getLocalItem } from '../core/settings/local-item';
import type {
  Approval,
  Cancellation,
  Completion,
  Conversion,
  DefectCreated,
  DefectCreateRequest,
  DefectLogRequest,
  LocationChange,
  Passing,
  Rejection,
  TypeChange,
} from './records/defect-bodies';
import type { DefectSite, Place } from './places/defect-places';
import {
  type AssignedGroup,
  type AssigneeUser,
  type DefectListPage,
  type DefectListView,
  type DefectLog,
  type DefectReport,
  type DefectTypeHistoryEntry,
  reportOf,
  type ServedReport,
} from './records/defect-records';
import type {
  DefectDashboard,
  DefectDateCounts,
  DefectOverview,
  DefectTypeCount,
} from './records/defect-statistics';

type Id = string | number;

/** Holders of the public link have addresses of their own for what they need. */
const open = (path: string): string => (isExternalAddress() ? `external/${path}` : path);

/**
 * Every request about defects, as the server answers it. Each answers once, fails with an `ApiError`, or ends without
 * either when the wrapper has settled the failure.
 */
@Service()
export class DefectReportService {
  private readonly api = inject(Api);

  // Reporting

  /** With what the puzzle of the public link gave. */
  createDefectReport(report: DefectCreateRequest, captcha?: string): Observable<DefectCreated> {
    const headers = captcha === undefined ? undefined : { 'x-captcha': encodeURIComponent(captcha) };
    return this.api.post(open('defect'), report, {}, { headers, mayBeEmpty: false });
  }

  /** Whether several people use this device; false without a request for one that has no id. */
  async isDeviceShared(): Promise<boolean> {
    const deviceUid = getLocalItem('uuid');
    if (!deviceUid) return false;
    return answerOf(this.api.get<boolean>('param/device/isDeviceShared', { deviceUid }), false);
  }

  // Places

  getAllSites(query: Query): Observable<DefectSite[]> {
    return this.api.get(open('param/location/AllSites'), query);
  }

  getExternalActiveSites(query: Query): Observable<DefectSite[]> {
    return this.api.get('external/param/location/active-external-sites', query);
  }

  /** The sites at which the user may do something. A kiosk asks, too: somebody has signed in there. */
  getAllSitesByACL(query: Query): Observable<DefectSite[]> {
    return this.api.get('param/location/AllSitesByACL', query);
  }

  /** The sites whose reports the user may read: `action` is "LIST" or "OVERVIEW". */
  getAllSite(module: string, query: Query): Observable<DefectSite[]> {
    return this.api.get(apiPath`param/location/${module}/site`, query);
  }

  getBuildingsBySiteCode(query: Query): Observable<Place[]> {
    return this.api.get(open('param/building/buildingsBySiteCode'), query);
  }

  getBuildingFloorsByBuildingId(buildingId: Id): Observable<{ id: number; description: string }[]> {
    return this.api.get(open('param/building/buildingFloorsByBuildingId'), { buildingId });
  }

  // Reading reports

  getDefectById(defectId: Id, options?: ApiOptions): Observable<DefectReport> {
    return this.api.get<ServedReport>(apiPath`defect/${defectId}`, {}, options).pipe(map(reportOf));
  }

  getDefectListForApp(query: Query, options?: ApiOptions): Observable<DefectListPage> {
    return this.api.get('defect/defectListForApp', query, options);
  }

  getDuplicatedDefects(defectId: Id): Observable<DefectListView[]> {
    return this.api.get(apiPath`defect/${defectId}/duplicatedDefects`);
  }

  getOutstandingDefects(query: Query): Observable<DefectListView[]> {
    return this.api.get('defect/getOutstandingDefects', query);
  }

  getDefectTypeHistoryById(defectId: Id): Observable<DefectTypeHistoryEntry[]> {
    return this.api.get(apiPath`defect/${defectId}/defectTypeHistory`);
  }

  getDefectLogsByDefectId(defectId: Id): Observable<DefectLog[]> {
    return this.api.get('defect/defectLog/getDefectLogsByDefectId', { defectId });
  }

  /** A photo or its thumbnail, by its key in the file store. */
  getFileByKey(key: string, options?: ApiOptions): Observable<Blob> {
    return this.api.get('defect/file', { key }, { ...options, responseType: 'blob' });
  }

  // Changing reports

  addDefectLog(note: DefectLogRequest): Observable<{ data: DefectLog }> {
    return this.api.post('defect/defectLog', note);
  }

  updateDefectLog(logId: Id, note: DefectLogRequest): Observable<{ data: DefectLog }> {
    return this.api.post(apiPath`defect/defectLog/${logId}`, note);
  }

  updateDefectType(defectId: Id, change: TypeChange): Observable<unknown> {
    return this.api.post(apiPath`defect/update/${defectId}/defectType`, change);
  }

  updateDefectLocation(defectId: Id, change: LocationChange): Observable<unknown> {
    return this.api.post(apiPath`defect/${defectId}/location`, change);
  }

  updateDefectLocationAndDefectTypeRequest(
    defectId: Id,
    change: LocationChange & TypeChange,
  ): Observable<unknown> {
    return this.api.post(apiPath`defect/${defectId}/location-defectType`, change);
  }

  cancelDefect(defectId: Id, cancellation: Cancellation): Observable<unknown> {
    return this.api.post(apiPath`defect/${defectId}/cancel`, cancellation);
  }

  approveDefect(defectId: Id, approval: Approval): Observable<unknown> {
    return this.api.post(apiPath`defect/${defectId}/approve`, approval);
  }

  passDefectTo(defectId: Id, passing: Passing): Observable<unknown> {
    return this.api.post(apiPath`defect/${defectId}/passTo`, passing);
  }

  /** Done only when the answer says "SUCCESS". */
  rejectDefect(defectId: Id, rejection: Rejection): Observable<{ status: string }> {
    return this.api.post(apiPath`defect/${defectId}/reject`, rejection, {}, { mayBeEmpty: false });
  }

  /** Done only when the answer says "SUCCESS". */
  closeDefect(defectId: Id, version: number): Observable<{ status: string }> {
    return this.api.post(apiPath`defect/${defectId}/close`, { version }, {}, { mayBeEmpty: false });
  }

  completeDefect(defectId: Id, completion: Completion): Observable<unknown> {
    return this.api.post(apiPath`defect/${defectId}/complete`, completion);
  }

  linkDefectToWorkOrder(
    defectId: Id,
    conversion: Conversion,
  ): Observable<{ data: { workOrder: { workOrderNo: string } } }> {
    return this.api.post(apiPath`defect/${defectId}/toWorkOrder`, conversion, {}, { mayBeEmpty: false });
  }

  // Who may follow up

  getUsersForDefectAssignment(query: Query, defectId: Id): Observable<Page<AssigneeUser>> {
    return this.api.get(apiPath`defect/${defectId}/getUsersForDefectAssignment`, query);
  }

  getAssignedGroupForDefectAssignment(query: Query): Observable<Page<AssignedGroup>> {
    return this.api.get('param/assignedGroup/getAssignedGroupForDefectAssignment', query);
  }

  /** The code of the trade that sees to this type of defect at a site, if there is one. */
  getSelectTradeCode(defectType: string, siteCode: string): Observable<{ tradeCode?: string } | null> {
    if (!defectType || !siteCode) return of({});
    const query = { defectType, siteCode };
    return this.api.get('param/defectType/getDefectTypeTradeCodeBySiteCode', query, { mayBeEmpty: true });
  }

  /** A table of the work-order system: "WorkOrderStatus" tells what the status of a linked order means. */
  getAllCodeDescriptions(codeKey: string): Observable<TradeDescription[]> {
    return this.api.get('/param/pms/codeDescription/all', { codeKey });
  }

  // Statistics

  getDefectDashboard(query: Query): Observable<DefectDashboard> {
    return this.api.get('defect/dashboard', query);
  }

  getDefectTypeCount(query: Query): Observable<DefectTypeCount[]> {
    return this.api.get('defect/defectTypeCount', query);
  }

  getDefectOverview(query: Query): Observable<DefectOverview> {
    return this.api.get('defect/overView', query);
  }

  getDefectDateCount(query: Query): Observable<DefectDateCounts[]> {
    return this.api.get('defect/defectDateCount', query);
  }
}
