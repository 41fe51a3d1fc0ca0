import { inject, Service, signal } from '@angular/core';
import { defer, finalize, map, type Observable, of, switchMap } from 'rxjs';
import { InitDataService } from '../../../core/pages/init-data.service';
import { SentOnce } from '../../../core/requests/sent-once';
import type { StaffPageItem, WorkOrderLogItem } from '../../order/work-order';
import { WorkOrderService } from '../../work-order.service';

export interface Handover {
  readonly assignedDate: string;
  readonly assignedBy: string;
  readonly triggeredBy: string;
  readonly followUpBy: StaffPageItem['staffID'];
  readonly followUpByUserId: StaffPageItem['userID'];
  /** For the colleague, when the order is passed on. */
  readonly remark?: { readonly remarks: string };
}

type Way = 'assign' | 'passTo';
type Sender = SentOnce<Handover, unknown>;

/**
 * Gives orders to colleagues, at once and never through the queue. One whose answer was lost is looked for in the order's
 * log before it goes out again, also when the order was left meanwhile.
 */
@Service()
export class Handovers {
  private readonly workOrders = inject(WorkOrderService);
  private readonly senders = new Map<string, Sender>();
  private readonly underWay = signal<readonly number[]>([]);

  constructor() {
    inject(InitDataService).userLeft.subscribe(() => this.senders.clear());
  }

  /** The server hasn't answered yet whether the order changes hands. */
  isUnderWay(workOrderId: number): boolean {
    return this.underWay().includes(workOrderId);
  }

  /** Any request by which an order changes hands. */
  track<T>(workOrderId: number, request: Observable<T>): Observable<T> {
    return defer(() => {
      this.underWay.update((ids) => [...ids, workOrderId]);
      return request;
    }).pipe(finalize(() => this.underWay.update((ids) => ids.filter((id) => id !== workOrderId))));
  }

  send(way: Way, workOrderId: number, handover: Handover): Observable<unknown> {
    const sender = this.senderOf(way, workOrderId);
    const sent = sender.send(handover).pipe(
      switchMap(({ answer, isOutdated }) => {
        if (!isOutdated) return of(answer);
        // Somebody else is to have it, or another note.
        sender.forget();
        return sender.send(handover);
      }),
    );
    return this.track(workOrderId, sent);
  }

  private senderOf(way: Way, workOrderId: number): Sender {
    const key = `${way} ${workOrderId}`;
    const sender =
      this.senders.get(key) ??
      new SentOnce<Handover, unknown>(
        (handover) =>
          way === 'assign'
            ? this.workOrders.assignWorkOrder(workOrderId, handover)
            : this.workOrders.passWorkOrderTo(workOrderId, handover),
        (first) =>
          this.workOrders
            .getWorkOrderLogList({ workOrderId })
            .pipe(map((log) => tellsOf(first, log.findLast(isHandover)) || undefined)),
        isSame,
      );
    this.senders.set(key, sender);
    return sender;
  }
}

const noteOf = ({ remark }: Handover) => remark?.remarks ?? '';

const isSame = (one: Handover, other: Handover) =>
  one.followUpByUserId === other.followUpByUserId && noteOf(one) === noteOf(other);

const isHandover = ({ actionType }: WorkOrderLogItem) => /ASSIGNED|PASSED/.test(actionType);

/** The log tells minutes. */
const tellsOf = (handover: Handover, last?: WorkOrderLogItem) =>
  last?.userId === handover.followUpByUserId &&
  (last.message ?? '') === noteOf(handover) &&
  Date.parse(last.logDateTime) > Date.parse(handover.assignedDate) - 60_000;
