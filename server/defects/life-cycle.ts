/*
 * Decides who can take which step with a report, and when. One table gives the stages and rights
 * of each step; `availableActions` reads it to offer steps, and `defectFor` to admit or refuse
 * one, so that offer and check agree. `changeable` also compares the version before it hands out
 * the report.
 */
import { ApiError, refusals, requireVersion } from '../api-error.ts';
import type { BackEnd } from '../back-end.ts';
import type { Account } from '../users/accounts.ts';
import type { Defect, DefectStatus } from './defects.ts';
import { visibleDefect } from './list.ts';

export type DefectAction =
  'CANCEL' | 'APPROVE' | 'COMPLETE' | 'REJECT' | 'CLOSE' | 'UPDATE' | 'READ_LOG' | 'READ_DEFECT_EDIT_HIST';

/** In which stages each step can be taken, and with which right: near misses and general defects have their own. */
const actions: Record<
  DefectAction,
  { statuses: DefectStatus[]; rights: [nearMiss: string, general: string] }
> = {
  CANCEL: { statuses: ['N'], rights: ['cancelDefect', 'cancelGeneralDefect'] },
  APPROVE: { statuses: ['N'], rights: ['approveDefect', 'approveGeneralDefect'] },
  COMPLETE: { statuses: ['I'], rights: ['completeDefect', 'completeGeneralDefect'] },
  REJECT: { statuses: ['CP'], rights: ['rejectDefect', 'rejectGeneralDefect'] },
  CLOSE: { statuses: ['CP'], rights: ['closeDefect', 'closeGeneralDefect'] },
  UPDATE: { statuses: ['N', 'I', 'CP'], rights: ['uDefect', 'uGeneralDefect'] },
  READ_LOG: { statuses: ['N', 'I', 'CP', 'CA', 'CL'], rights: ['rDefectLog', 'rGeneralDefectLog'] },
  READ_DEFECT_EDIT_HIST: {
    statuses: ['N', 'I', 'CP', 'CA', 'CL'],
    rights: ['rDefectEditHist', 'rGeneralDefectEditHist'],
  },
};

/**
 * Keeps the order of the table's keys, which is the order in which the actions are sent. For a new
 * general defect, CANCEL needs "OVK_OP:cancelGeneralDefect"; for a near miss,
 * "OVK_OP:cancelDefect".
 */
export function availableActions(account: Account, { status, urgent }: Defect): DefectAction[] {
  return (Object.keys(actions) as DefectAction[]).filter((action) => {
    const { statuses, rights } = actions[action];
    return (
      statuses.includes(status) && account.operationCodeList.includes(`OVK_OP:${rights[urgent ? 0 : 1]}`)
    );
  });
}

/** The report, if this user can take this step with it now. */
export function defectFor(backEnd: BackEnd, account: Account, id: unknown, action: DefectAction): Defect {
  // The order decides which refusal a user gets: first that the report is unknown, then that the
  // right is missing, and the stage last. So nobody learns the stage of a report through a step
  // that they may not take.
  const defect = visibleDefect(account, backEnd.records.defects, id);
  const { statuses, rights } = actions[action];
  if (!account.operationCodeList.includes(`OVK_OP:${rights[defect.urgent ? 0 : 1]}`))
    throw refusals.noRight();
  if (!statuses.includes(defect.status)) {
    throw new ApiError(409, '30011', 'Not possible now', 'The report has reached another stage.');
  }
  return defect;
}

/** As above, if the user has also seen the report's newest version. */
export function changeable(
  backEnd: BackEnd,
  account: Account,
  id: unknown,
  action: DefectAction,
  version: unknown,
): Defect {
  // The version is compared ahead of right and stage: whoever looks at an old state is told so,
  // and not that the step has become impossible.
  const defect = visibleDefect(account, backEnd.records.defects, id);
  requireVersion(defect, version);
  return defectFor(backEnd, account, id, action);
}
