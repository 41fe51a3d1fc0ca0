import { randomUUID } from 'node:crypto';
import { ApiError, refusals } from '../api-error.ts';
import type { BackEnd } from '../back-end.ts';
import type { Account } from '../users/accounts.ts';
import { staffId } from './technicians.ts';
import type { WorkOrder, WorkOrderLogItem, WorkOrderRecord } from './work-orders.ts';
import { type AddPaths, done, needs, type UploadedPart } from '../family.ts';
import { personOf, requireAble } from './colleagues.ts';
import { visibleOrder } from './paths.ts';

interface Change {
  /** `aamId` of who made the change, not always who is signed in when it arrives. */
  triggeredBy?: string;
}

type Progress = Change &
  Partial<
    Pick<
      WorkOrder,
      | 'arrivalTime'
      | 'actualStartTime'
      | 'scheduled'
      | 'targetIncludeTime'
      | 'targetStartTime'
      | 'targetCompletionTime'
    >
  >;

interface Assignment extends Change {
  assignedDate?: string;
  assignedBy?: string;
  followUpBy?: string;
  followUpByUserId?: string;
  ovkstatus?: string;
  remark?: { remarks?: string };
}

type Completion = Change &
  Pick<WorkOrder, 'actualCompletionTime' | 'satisfaction' | 'acceptedDate' | 'acceptedContactName'> & {
    acceptedBy?: string;
  };

interface Remark extends Change {
  workOrderId?: number;
  remarks?: string;
}

const remarkLimit = 120;

/** Changing work orders, at once or from a device's queue hours later. */
export const workOrdersChanges: AddPaths = (api, backEnd) => {
  const reads = needs('OVK_OP:rWO');
  const assigns = needs('OVK_OP:aWOApp');
  const path = '/workorder/:id(^\\d+$)';

  /** The order, if the user may change orders of its type and it is still open in the office. */
  function changeable(account: Account, id: unknown): WorkOrderRecord {
    const order = visibleOrder(account, backEnd.records.workOrders, id);
    if (!account.operationCodeList.includes(`WO_OP:uWO${order.orderType}`)) throw refusals.noRight();
    if (order.status !== 'A')
      throw new ApiError(409, '30020', 'Work order closed', 'It can no longer be changed.');
    return order;
  }

  function log(
    order: WorkOrderRecord,
    entry: Pick<WorkOrderLogItem, 'actionType'> & Partial<WorkOrderLogItem>,
  ): void {
    const person = nameOf(backEnd, entry.createdBy);
    order.log.push({
      createdBy: '',
      createdByName: person,
      userId: entry.createdBy ?? '',
      userDisplayName: person,
      logDateTime: backEnd.clock.from(),
      ...entry,
    });
  }

  function changed(order: WorkOrderRecord): typeof done {
    order.changed = backEnd.clock.now();
    return done;
  }

  api.post<{ Params: { id: string }; Body: Progress }>(path, reads, ({ account, params, body }) => {
    const order = changeable(account, params.id);
    const { arrivalTime, actualStartTime, scheduled, triggeredBy: createdBy } = body;
    if (arrivalTime) {
      if (!order.arrivalTime) log(order, { actionType: 'ARRIVED', createdBy, logDateTime: arrivalTime });
      order.arrivalTime = arrivalTime;
      if (order.ovkstatus !== 'COMPLETED') order.ovkstatus = 'IN_PROGRESS';
    }
    if (actualStartTime) {
      if (!order.actualStartTime)
        log(order, { actionType: 'ACTUAL_START', createdBy, logDateTime: actualStartTime });
      order.actualStartTime = actualStartTime;
    }
    if (scheduled !== undefined) {
      order.scheduled = scheduled;
      order.targetIncludeTime = scheduled && !!body.targetIncludeTime;
      order.targetStartTime = (scheduled && body.targetStartTime) || null;
      order.targetCompletionTime = (scheduled && body.targetCompletionTime) || null;
    }
    return changed(order);
  });

  api.post<{ Params: { id: string }; Body: { request?: string; signature?: UploadedPart | string } }>(
    `${path}/complete`,
    reads,
    ({ account, params, body }) => {
      const order = changeable(account, params.id);
      const completion = JSON.parse(body.request ?? '{}') as Completion;
      if (!completion.actualCompletionTime) throw invalid('A completion needs its time');
      const { actualCompletionTime, satisfaction, acceptedDate, acceptedContactName } = completion;
      Object.assign(order, { actualCompletionTime, satisfaction, acceptedDate, acceptedContactName });
      order.ovkstatus = 'COMPLETED';
      order.acceptedByName = nameOf(backEnd, completion.acceptedBy);
      if (body.signature && typeof body.signature === 'object') keep(order, body.signature, true);
      const createdBy = completion.triggeredBy;
      log(order, { actionType: 'COMPLETED', createdBy, logDateTime: actualCompletionTime });
      return changed(order);
    },
  );

  api.post<{ Params: { id: string }; Body: { file?: UploadedPart; isSignature?: string } }>(
    '/workorder/uploadAttachment/:id(^\\d+$)',
    reads,
    ({ account, params, body }) => {
      const order = changeable(account, params.id);
      if (!body.file?.bytes?.length) throw invalid('No file');
      keep(order, body.file, body.isSignature === 'true');
      return changed(order);
    },
  );

  function keep(order: WorkOrderRecord, { type, bytes }: UploadedPart, isSignature: boolean): void {
    const documentId = randomUUID();
    backEnd.files.set(documentId, { type, bytes });
    order.documents.push({ documentId, isSignature });
  }

  for (const [action, actionType] of [
    ['assignedTo', 'ASSIGNED'],
    ['passTo', 'PASSED'],
  ] as const) {
    api.post<{ Params: { id: string }; Body: Assignment }>(
      `${path}/${action}`,
      assigns,
      ({ account, params, body }) => {
        const order = changeable(account, params.id);
        handOver(order, body, actionType);
        return changed(order);
      },
    );
  }

  api.post<{ Params: { id: string }; Body: Assignment }>(
    `${path}/selfAssigned`,
    reads,
    ({ account, params, body }) => {
      const order = changeable(account, params.id);
      // Two people tap at the same time: the second one learns that the order is gone.
      if (body.ovkstatus === 'PENDING' && order.ovkstatus !== 'UNASSIGNED') {
        throw new ApiError(409, '30021', 'Already assigned', `${order.followUpByName} follows it up.`);
      }
      if (!body.followUpBy) throw invalid('Nobody to follow it up');
      handOver(order, { ...body, followUpByUserId: account.aamId }, 'SELF-ASSIGNED');
      return changed(order);
    },
  );

  function handOver(
    order: WorkOrderRecord,
    { followUpByUserId, remark, assignedDate, triggeredBy, assignedBy = triggeredBy }: Assignment,
    actionType: WorkOrderLogItem['actionType'],
  ): void {
    const message = remark?.remarks || undefined;
    requireLength(message);
    const person = personOf(backEnd, followUpByUserId);
    requireAble(order, person);
    order.followUpBy = staffId(person.staffNo, order.siteCode);
    order.followUpByName = person.name;
    order.assignedBy = assignedBy ?? '';
    if (order.ovkstatus === 'UNASSIGNED') order.ovkstatus = 'PENDING';
    const acted = { userId: person.aamId, userDisplayName: person.name, logDateTime: assignedDate, message };
    log(order, { actionType, createdBy: triggeredBy, ...acted });
  }

  api.post<{ Body: Remark }>('/workorder/remark', reads, ({ account, body }) => {
    const order = changeable(account, body.workOrderId);
    const remarks = requireRemark(body.remarks);
    const remarkId = 1 + Math.max(0, ...backEnd.records.workOrders.flatMap((each) => each.remarks.map(idOf)));
    order.remarks.push({ remarkId, remarks, createdDate: backEnd.clock.from() });
    return changed(order);
  });

  api.post<{ Params: { remarkId: string }; Body: Remark }>(
    '/workorder/remark/:remarkId',
    reads,
    ({ account, params, body }) => {
      const order = changeable(account, body.workOrderId);
      const remark = order.remarks.find(({ remarkId }) => remarkId === Number(params.remarkId));
      if (!remark) throw refusals.notAvailable();
      remark.remarks = requireRemark(body.remarks);
      return changed(order);
    },
  );
};

const idOf = ({ remarkId }: { remarkId: number }) => remarkId;

const invalid = (reason: string) => new ApiError(400, '40001', 'Invalid request', reason);

function requireLength(text = ''): void {
  if (text.length > remarkLimit) throw invalid(`A remark has at most ${remarkLimit} characters`);
}

function requireRemark(text?: string): string {
  if (!text) throw invalid('An empty remark');
  requireLength(text);
  return text;
}

function nameOf({ records }: BackEnd, aamId?: string): string {
  const account = records.accounts.find((each) => each.aamId === aamId);
  return account?.displayName ?? '';
}
