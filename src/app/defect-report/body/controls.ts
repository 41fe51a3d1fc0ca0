import { holdsAny } from '../../core/permission/permission';
import type { DefectReport } from '../records/defect-records';
import type { DefectOptCodes } from '../steps/opt-codes';

export interface BodyRights {
  /** False where a report is only shown. */
  readonly isEdit: boolean;
  readonly optCodes: DefectOptCodes;
  readonly permissions: readonly string[];
}

type Shown = Pick<
  DefectReport,
  'status' | 'urgent' | 'availableActions' | 'duplicatedDefectCount' | 'pmsSite' | 'workOrder'
>;

export type BodyControls = ReturnType<typeof controlsOf>;

/** What the body offers for a report: its status, the server and the user's rights must agree. */
export function controlsOf(report: Shown, { isEdit, optCodes, permissions }: BodyRights) {
  const { status, urgent, workOrder } = report;
  const isNew = status === 'N';
  const isOpen = status === 'I' || status === 'CP';
  const mayUpdate = report.availableActions.includes('UPDATE');
  // A control without a code is there for everybody.
  const holds = (code: string) => !code || holdsAny(permissions, code);
  const hasDuplicates = (report.duplicatedDefectCount ?? 0) > 0;
  const takesNotes = isOpen && mayUpdate && isEdit && holds(optCodes.uDefect);

  return {
    editType: (isNew || status === 'I') && mayUpdate && isEdit && holds(optCodes.uDefect),
    typeHistory: report.availableActions.includes('READ_DEFECT_EDIT_HIST') && holds(optCodes.rDefectEditHist),
    editLocation: isNew && urgent && mayUpdate && isEdit && holds(optCodes.approve),
    similarReports:
      isNew &&
      hasDuplicates &&
      report.availableActions.includes('CANCEL') &&
      isEdit &&
      holds(optCodes.cancel),
    duplicatedReports: !isNew && hasDuplicates && isEdit,
    patrol: holds('OVK_OP:rOverviewHis'),
    workOrder: !!report.pmsSite && (status === 'I' || !!workOrder),
    convert: status === 'I' && !workOrder && !!report.pmsSite && mayUpdate,
    followUp: !isNew && status !== 'CA',
    passTo: takesNotes,
    /** In the notice of a group without active users, whatever the server allows. */
    passFromEmptyGroup: isEdit && holds(optCodes.uDefect),
    notes: !isNew && report.availableActions.includes('READ_LOG'),
    editNotes: takesNotes,
  };
}
