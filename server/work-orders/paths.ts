/*
 * Serves work orders for reading. Each path first narrows the records to what the account may see,
 * then filters, sorts and cuts them to a page, and sends orders without their office fields. The
 * card paths share cardsOf, which also drops old completed orders, while the full list and single
 * orders keep them. An app loads the cards once, then asks for further pages or for changes since
 * a time, telling which ids it already holds.
 */
import { refusals } from '../api-error.ts';
import type { BackEnd } from '../back-end.ts';
import type { Account } from '../users/accounts.ts';
import { demoPicture } from './pictures.ts';
import type { WorkOrderRecord, WorkOrderStatus } from './work-orders.ts';
import { type AddPaths, needs } from '../family.ts';
import {
  asSent,
  cardOrder,
  filterOf,
  one,
  pageOf,
  sorted,
  statuses,
  timeOf,
  visibleTo,
  type WorkOrderQuery,
} from './query.ts';

/**
 * Sixty days in milliseconds.
 */
const completedCardsLast = 60 * 24 * 60 * 60 * 1000;

interface NextPageQuery extends WorkOrderQuery {
  fromDate?: string;
  lastRecordDate?: string;
}

/** Cards don't show what was completed long ago. */
export function cardsOf(
  { clock, records }: BackEnd,
  account: Account,
  query: WorkOrderQuery,
): WorkOrderRecord[] {
  // Counted from the present moment, so a completed card disappears between two requests once it
  // passes this age. A completed order without a completion time has time 0 and is left out too.
  const oldest = clock.now() - completedCardsLast;
  return visibleTo(account, records.workOrders)
    .filter(filterOf(query, account))
    .filter((order) => order.ovkstatus !== 'COMPLETED' || timeOf(order, 'actualCompletionTime') >= oldest);
}

/** Reading work orders: the cards with their changes, the list and a single order. */
export const workOrdersRead: AddPaths = (api, backEnd) => {
  const reads = needs('OVK_OP:rWO');

  const cardsFor = (account: Account, query: WorkOrderQuery) => cardsOf(backEnd, account, query);

  /** Every status with its total and the orders that have changed since a time. */
  function changesFor(account: Account, query: NextPageQuery, excludedIds: unknown[] = []) {
    // The status filter is lifted, so an order that moved from PENDING to IN_PROGRESS is still
    // reported, under its new status.
    const orders = cardsFor(account, { ...query, status: undefined });
    // Milliseconds as text. A missing or unreadable value becomes 0, which asks for everything.
    const since = Number(query.fromDate) || 0;
    return statuses.map((status) => {
      const inStatus = orders.filter(({ ovkstatus }) => ovkstatus === status);
      // Ids are compared as text, so 17 and "17" in the body mean the same order. An order changed
      // exactly at the given time is included.
      const changed = inStatus.filter(
        (order) => order.changed >= since && !excludedIds.map(String).includes(String(order.workOrderId)),
      );
      // The count covers all orders in the status, not just the changed ones, so the app can show
      // totals from a partial answer.
      return { status, orders: changed.map(asSent), count: inStatus.length };
    });
  }

  api.get<{ Querystring: WorkOrderQuery }>('/workorder/all', reads, ({ account, query }) => {
    const orders = visibleTo(account, backEnd.records.workOrders).filter(filterOf(query, account));
    // A missing value arrives from one as an empty text; turning it into undefined lets the
    // defaults of sorted apply, newest report first.
    return pageOf(sorted(orders, one(query.sortBy) || undefined, one(query.order) || undefined), query.page);
  });

  api.get<{ Querystring: WorkOrderQuery }>('/workorder/allForCard', reads, ({ account, query }) => {
    const orders = cardsFor(account, query);
    return statuses.map((status) => {
      const inStatus = orders.filter(({ ovkstatus }) => ovkstatus === status);
      const { sortBy, order } = cardOrder[status];
      return { status, workOrderPage: pageOf(sorted(inStatus, sortBy, order)) };
    });
  });

  // The next page begins at the time of the last card, that moment included: its cards come as excluded ids.
  api.post<{ Querystring: NextPageQuery; Body: { excludedIds?: unknown[] } }>(
    '/workorder/allAndDeltaChange',
    reads,
    ({ account, query, body }) => {
      // Without a known status the cards are sorted as pending ones are.
      const { sortBy, order } = cardOrder[one(query.status) as WorkOrderStatus] ?? cardOrder.PENDING;
      const inStatus = sorted(cardsFor(account, query), sortBy, order);
      // Unreadable or missing gives NaN, which below means starting from the first card.
      const last = Date.parse(query.lastRecordDate ?? '');
      const excluded = new Set((body?.excludedIds ?? []).map(String));
      const following = inStatus.filter((each) => {
        const time = timeOf(each, sortBy);
        // Compares in the direction of the sort: descending from 10:00, cards of 10:00 and 09:00
        // follow, one of 11:00 doesn't. Cards of the same moment stay in, so those already held
        // must be excluded by id or they would come twice.
        const reached = Number.isNaN(last) || (order === 'asc' ? time >= last : time <= last);
        return reached && !excluded.has(String(each.workOrderId));
      });
      // The list is already cut to what follows, hence page 0, while the total is that of the
      // whole list. With 25 cards and 10 held, the next 10 come with a total of 25 and 3 pages.
      return {
        workOrderPage: pageOf(following, 0, inStatus.length),
        deltaChangeWorkOrderList: changesFor(account, query),
      };
    },
  );

  api.post<{ Querystring: NextPageQuery; Body: unknown[] | null }>(
    '/workorder/deltaChangeNew',
    reads,
    ({ account, query, body }) => changesFor(account, query, body ?? []),
  );

  // The pattern takes digits only, so names such as "all" are not read as an id.
  api.get<{ Params: { id: string } }>('/workorder/:id(^\\d+$)', reads, ({ account, params }) => {
    return asSent(visibleOrder(account, backEnd.records.workOrders, params.id));
  });

  // The log is left out when an order is sent, so it has a path of its own.
  api.get<{ Querystring: { workOrderId?: string } }>(
    '/workorder/getWorkOrderLogList',
    reads,
    ({ account, query }) => visibleOrder(account, backEnd.records.workOrders, query.workOrderId).log,
  );

  api.get<{ Querystring: { documentId?: string } }>('/workorder/attachment', reads, (request, reply) => {
    const { documentId = '' } = request.query;
    const orders = visibleTo(request.account, backEnd.records.workOrders);
    // The document must belong to an order that the account can see before any file is looked up.
    // An unknown document and one of another site end in the same refusal.
    const known = orders.some(({ documents }) => documents.some((each) => each.documentId === documentId));
    const file = known && (backEnd.files.get(documentId) ?? demoPicture(documentId));
    if (!file) throw refusals.notAvailable();
    return reply.type(file.type).send(file.bytes);
  });
};

/** An order of another site is as unknown as one that never was. */
export function visibleOrder(account: Account, orders: WorkOrderRecord[], id: unknown): WorkOrderRecord {
  // A missing or non-numeric id becomes NaN, which equals no order and so leads to the refusal.
  const order = visibleTo(account, orders).find(({ workOrderId }) => workOrderId === Number(id));
  if (!order) throw refusals.notAvailable();
  return order;
}
