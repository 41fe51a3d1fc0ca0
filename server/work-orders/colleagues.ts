import { ApiError, refusals } from '../api-error.ts';
import type { BackEnd } from '../back-end.ts';
import type { WorkOrderRecord } from './work-orders.ts';
import { allTechnicians, staffId, staffIdsOf, type Technician } from './technicians.ts';
import { type AddPaths, needs } from '../family.ts';
import { visibleOrder } from './paths.ts';

interface StaffQuery {
  page?: string;
  size?: string;
  search?: string;
  siteCode?: string;
  tradeCode?: string;
  showWorkOrderStats?: string;
}

/** Who may follow up work orders, and where. */
export const workOrdersStaff: AddPaths = (api, backEnd) => {
  const reads = needs('OVK_OP:rWO');

  api.get<{ Querystring: StaffQuery }>('/workorder/staff/paging', reads, ({ account, query }) => {
    const { search = '', siteCode, tradeCode } = query;
    const sites = account.siteCodes.filter((code) => !siteCode || code === siteCode);
    const words = search.trim().toLowerCase();
    const found = allTechnicians(backEnd.records).filter(
      (person) =>
        person.siteCodes.some((code) => sites.includes(code)) &&
        (!tradeCode || person.tradeCode === tradeCode) &&
        `${person.name}\n${person.staffNo}`.toLowerCase().includes(words),
    );
    const size = Number(query.size) || 10;
    const first = (Number(query.page) || 0) * size;
    return {
      content: found.slice(first, first + size).map((person) => ({
        staffID: staffId(person.staffNo, person.siteCodes.find((code) => sites.includes(code)) ?? ''),
        userID: person.aamId,
        name: person.name,
        staffNo: person.staffNo,
        tradeCode: person.tradeCode,
        workOrders:
          query.showWorkOrderStats === 'true' ? workload(person, backEnd.records.workOrders) : undefined,
      })),
      totalPages: Math.ceil(found.length / size),
    };
  });

  api.get<{ Params: { userId: string }; Querystring: { workOrderId?: string } }>(
    '/workorder/ACLEvaluationForSelectedStaff/:userId',
    reads,
    ({ account, params, query }) => {
      const order = visibleOrder(account, backEnd.records.workOrders, query.workOrderId);
      requireAble(order, personOf(backEnd, params.userId));
      return true;
    },
  );
};

export function personOf(backEnd: BackEnd, aamId: unknown): Technician {
  const person = allTechnicians(backEnd.records).find((each) => each.aamId === aamId);
  if (!person) throw refusals.notAvailable();
  return person;
}

/** Refuses a person who doesn't work at the order's site or may not follow up its type. */
export function requireAble(order: WorkOrderRecord, { name, siteCodes, orderTypes }: Technician): void {
  if (siteCodes.includes(order.siteCode) && orderTypes.includes(order.orderType)) return;
  const description = `${name} may not follow up ${order.orderType} work orders at ${order.siteCode}.`;
  throw new ApiError(403, '30022', 'Staff not authorised', description);
}

function workload(person: Technician, orders: WorkOrderRecord[]) {
  const ids = staffIdsOf(person);
  return (['PENDING', 'IN_PROGRESS'] as const).map((status) => ({
    status,
    count: orders.filter(({ ovkstatus, followUpBy }) => ovkstatus === status && ids.includes(followUpBy))
      .length,
  }));
}
