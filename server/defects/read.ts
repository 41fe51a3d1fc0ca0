import { refusals } from '../api-error.ts';
import type { BackEnd } from '../back-end.ts';
import type { AddPaths } from '../family.ts';
import type { Account } from '../users/accounts.ts';
import { demoPicture } from '../work-orders/pictures.ts';
import type { Defect, DefectLog } from './defects.ts';
import { groupAsSent } from './groups.ts';
import { availableActions, defectFor } from './life-cycle.ts';
import { asCard, visibleDefect, visibleTo } from './list.ts';

/** A single report with its course, its pictures and the reports that tell of the same thing. */
export const defectRead: AddPaths = (api, backEnd) => {
  const path = '/defect/:id(^\\d+$)';
  const seen = (account: Account, id: unknown) => visibleDefect(account, backEnd.records.defects, id);

  api.get<{ Params: { id: string } }>(path, ({ account, params }) =>
    asSent(backEnd, account, seen(account, params.id)),
  );

  api.get<{ Params: { id: string } }>(`${path}/duplicatedDefects`, ({ account, params }) =>
    related(seen(account, params.id), visibleTo(account, backEnd.records.defects)).map(asCard),
  );

  api.get<{ Params: { id: string } }>(`${path}/defectTypeHistory`, ({ account, params }) =>
    defectFor(backEnd, account, params.id, 'READ_DEFECT_EDIT_HIST')
      .defectLogs.filter(({ actionType }) => ['REPORTED', 'DEFECT_TYPE'].includes(actionType))
      .map(({ userDisplayName, actionType, logDateTime, defectType }) => ({
        userDisplayName,
        actionType,
        logDateTime,
        defectType,
      })),
  );

  api.get<{ Querystring: { defectId?: string } }>(
    '/defect/defectLog/getDefectLogsByDefectId',
    ({ account, query }) => defectFor(backEnd, account, query.defectId, 'READ_LOG').defectLogs,
  );

  api.get<{ Querystring: { key?: string } }>('/defect/file', ({ account, query }, reply) => {
    const { key = '' } = query;
    const known = visibleTo(account, backEnd.records.defects)
      .flatMap(({ defectAttachments, defectLogs }) => [
        ...defectAttachments,
        ...defectLogs.flatMap((entry) => entry.defectAttachments),
      ])
      .some(({ attachment }) => [attachment.s3Id, attachment.s3ThumbnailId].includes(key));
    const file = known && (backEnd.files.get(key) ?? demoPicture(key));
    if (!file) throw refusals.notAvailable();
    return reply.type(file.type).send(file.bytes);
  });
};

function asSent(backEnd: BackEnd, account: Account, defect: Defect) {
  const { records } = backEnd;
  const group = records.defectGroups.find(({ id }) => id === defect.assignedGroupId);
  const order = records.workOrders.find(({ workOrderId }) => workOrderId === defect.workOrderId);
  return {
    ...defect,
    availableActions: availableActions(account, defect),
    duplicatedDefectCount: related(defect, visibleTo(account, records.defects)).length,
    assignedGroup: group && groupAsSent(group, records),
    defectLogs: defect.defectLogs.filter(isNote),
    workOrder: order && {
      workOrderNo: order.workOrderNo,
      orderType: order.orderType,
      // The office closes it later: until then the order itself still takes remarks and photos.
      status: order.ovkstatus === 'COMPLETED' ? 'P' : order.status,
      followUpByName: order.followUpByName,
    },
  };
}

/** The report tells what was said and whose it became; the log tells every step. */
const isNote = ({ content, defectAttachments, duplicatedId, user, assignedGroup }: DefectLog): boolean =>
  !!(content || defectAttachments.length || duplicatedId || user || assignedGroup);

/**
 * What a new report may repeat: open ones of its type in the same building. Later on only what was cancelled as its
 * duplicate counts, or the report that it was cancelled for.
 */
function related(defect: Defect, defects: Defect[]): Defect[] {
  const others = defects.filter(({ id }) => id !== defect.id);
  if (defect.status === 'N') {
    const { defectType, buildingFloor } = defect;
    return others.filter(
      (each) =>
        ['N', 'I'].includes(each.status) &&
        each.defectType === defectType &&
        each.buildingFloor.buildingId === buildingFloor.buildingId,
    );
  }
  const repeats = (one: Defect, other: Defect) =>
    one.defectLogs.some(({ duplicatedId }) => duplicatedId === other.id);
  return others.filter((each) => repeats(each, defect) || repeats(defect, each));
}
