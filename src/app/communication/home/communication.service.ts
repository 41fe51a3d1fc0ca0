import { inject, Service } from '@angular/core';
import { map, type Observable, tap } from 'rxjs';
import { Api } from '../../core/requests/api';
import type { OvkStatus } from '../../core/settings/enumerations';
import type { StockTakeSummary } from '../../stock/stock-take/stock-take';
import type { WorkOrder } from '../../work-order/order/work-order';
import type { CommunicationDocument, DocumentType } from '../documents/communication-document';
import { NotificationsService } from '../notifications.service';

export type HomeDocument = Pick<
  CommunicationDocument,
  'id' | 'engTitle' | 'zhTitle' | 'publishDateTime' | 'ackDeadline'
>;

/** What waits for the user among the documents of one type. */
export interface CommunicationDocumentSummary {
  readonly documentType: DocumentType;
  readonly unreadCount: number;
  readonly requireAckCount: number;
  readonly latestPublishedDocuments: readonly HomeDocument[] | null;
  /** Those that fall due soon. */
  readonly ackRequiredDocuments: readonly HomeDocument[] | null;
}

export type HomeWorkOrder = Pick<
  WorkOrder,
  'workOrderId' | 'orderType' | 'tenantName' | 'description' | 'targetIncludeTime' | 'targetStartTime'
>;

/** The user's own work orders. */
export interface HomeWorkOrderSummary {
  readonly pending: number;
  readonly workOrders:
    | readonly {
        readonly status: OvkStatus;
        readonly workOrders: readonly HomeWorkOrder[] | null;
      }[]
    | null;
  /** For today. */
  readonly scheduledWorkOrders: readonly HomeWorkOrder[] | null;
  readonly hazardDefectRelatedWorkOrders: readonly HomeWorkOrder[] | null;
}

export interface TradeStatusCount {
  readonly trade: string;
  readonly workOrders: readonly { readonly status: string; readonly count: number }[] | null;
}

export interface HomeDefect {
  readonly defectId: number;
  readonly defectType: string;
  readonly siteCode: string;
  readonly reportTime: string;
}

export interface DefectHomepage {
  /** Of near misses. */
  readonly pendingCount: number;
  readonly defectList: readonly HomeDefect[] | null;
  readonly pendingCountForGeneral: number;
  readonly defectListForGeneral: readonly HomeDefect[] | null;
}

export interface StockTakeOverview extends Pick<StockTakeSummary, 'stockTakeID' | 'transNo' | 'description'> {
  /** Its time is over: by `expiredNum` of the unit in `expiredScope`. Otherwise there is as much left. */
  readonly expiredFlag: boolean;
  readonly expiredNum: number | null;
  /** Null for one that has no end. */
  readonly expiredScope: string | null;
}

/** What the home page asks the server for. */
@Service()
export class CommunicationService {
  private readonly api = inject(Api);
  private readonly notifications = inject(NotificationsService);

  getCircularInstructionList(): Observable<CommunicationDocumentSummary[]> {
    return this.api.get('communication/document/user/summary');
  }

  getStockTake(): Observable<StockTakeOverview[]> {
    return this.api.get('estock/overview/stockTake/list');
  }

  getMyWorkOrderList(): Observable<HomeWorkOrderSummary> {
    return this.api.get('/workorder/user/summary');
  }

  getManagerWorkOrderCount(): Observable<TradeStatusCount[]> {
    return this.api.get('/workorder/getWorkOrderCountByAllTradeAndStatus');
  }

  /** Of the supervisor's own trades. */
  getSupervisorWorkOrderCount(): Observable<TradeStatusCount[]> {
    return this.api.get('/workorder/getWorkOrderCountByTradeAndStatus');
  }

  getDefectHomepage(): Observable<DefectHomepage> {
    return this.api.get('defect/homepage');
  }

  /** Whether there are unread notifications; the rest of the app learns of it, too. */
  isShowDot(): Observable<boolean> {
    return this.notifications.getReadCount().pipe(
      map((count) => count > 0),
      tap((hadUnRead) => this.notifications.hadUnRead.next(hadUnRead)),
    );
  }
}
