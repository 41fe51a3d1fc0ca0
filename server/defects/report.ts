/*
 * Takes new defect reports on two routes and files them in the same way. The staff route asks for
 * a right that depends on urgency, the public one for a solved captcha. Then file checks the
 * report before it touches the records, so a refused one leaves no defect behind.
 */
import { ApiError, refusals } from '../api-error.ts';
import { takeSolution } from '../captcha/family.ts';
import { type AddPaths, done } from '../family.ts';
import { type Defect, type DefectAttachment, placeOf } from './defects.ts';
import { logEntry, nextLogId } from './log.ts';
import { makeDefect } from './make-defects.ts';

/**
 * Everything is optional because it comes straight from a request; file insists on the fields it
 * cannot do without.
 */
type Report = Partial<
  Pick<
    Defect,
    | 'contactNo'
    | 'defectDesc'
    | 'defectType'
    | 'department'
    | 'email'
    | 'locationDesc'
    | 'reportTime'
    | 'siteId'
    | 'staffName'
    | 'staffNo'
    | 'urgent'
    | 'buildingFloorId'
  > & { defectAttachments: DefectAttachment[] }
>;

/** A new report, from staff or through the public link. */
export const defectReport: AddPaths = (api, backEnd) => {
  api.post<{ Body: Report }>('/defect', ({ account, body }) => {
    const right = body.urgent ? 'OVK_OP:cDefect' : 'OVK_OP:cGeneralDefect';
    if (!account.operationCodeList.includes(right)) throw refusals.noRight();
    return file(body, account.userId);
  });

  api.post<{ Body: Report }>('/external/defect', ({ headers, body }) => {
    if (!takeSolution(backEnd, headers['x-captcha'])) throw invalid('The puzzle has not been solved');
    // Nobody is signed in here, so the log names user 0 with the staffName from the report.
    return file(body, 0);
  });

  function file(report: Report, userId: number) {
    const { staffName, reportTime, defectType, defectDesc, defectAttachments = [] } = report;
    const { records, files, clock } = backEnd;
    const place = placeOf(Number(report.buildingFloorId), records.sites);
    const office = records.sites.some(({ id }) => id === report.siteId);
    if (!staffName || !reportTime || !defectType || !defectDesc || !place || !office)
      throw invalid('The report lacks something');
    // Each photo has two keys, and both must already be uploaded. Without photos the list is empty
    // and the check passes.
    const keys = defectAttachments.flatMap(({ attachment }) => [attachment.s3Id, attachment.s3ThumbnailId]);
    if (!keys.every((key) => files.get(key))) throw invalid('A photo has not been uploaded');

    // One above the highest id, and 1 when there are no defects yet. Defect 1 gets the defectNo
    // '270001'.
    const id = 1 + Math.max(0, ...records.defects.map((each) => each.id));
    const reporter = { userId, displayName: staffName };
    // The place, id, number and log follow the report's own fields, so they win over anything the
    // body carries under those names.
    const defect = makeDefect({
      ...report,
      ...place,
      id,
      reportTime,
      defectNo: String(270_000 + id),
      defectLogs: [logEntry(nextLogId(backEnd), 'REPORTED', reporter, clock.from(), { defectType })],
    });
    records.defects.push(defect);
    return { ...done, data: defect };
  }
};

const invalid = (reason: string) => new ApiError(400, '40001', 'Invalid request', reason);
