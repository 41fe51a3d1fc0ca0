import type { DefectLogType } from '../records/defect-records';

interface Step {
  /** I18n key: as its button says it. */
  readonly name: string;
  /** What the server writes into the report's log when it takes the step. A note is looked for by its time instead. */
  readonly logged?: readonly DefectLogType[];
  /** It can be taken again while the report is open. */
  readonly isRepeatable?: boolean;
}

/** What can be done to a report. */
const STEPS = {
  approve: { name: 'DEFECT_REPORT.APPROVED_BTN', logged: ['APPROVED'] },
  cancel: { name: 'COMMON.CANCEL', logged: ['CANCELLED'] },
  complete: { name: 'DEFECT_REPORT.COMPLETE', logged: ['COMPLETED'] },
  reject: { name: 'DEFECT_REPORT.REJECT', logged: ['REJECTED'] },
  close: { name: 'DEFECT_REPORT.CLOSE', logged: ['CLOSED'] },
  note: { name: 'DEFECT_REPORT.NOTE' },
  passTo: { name: 'DEFECT_REPORT.PASS_TO', logged: ['PASS_TO'], isRepeatable: true },
  type: { name: 'DEFECT_REPORT.EDIT_DEFECT_GENERAL_TYPE', logged: ['DEFECT_TYPE'], isRepeatable: true },
  location: {
    name: 'DEFECT_REPORT.LOCATION',
    logged: ['LOCATION_UPDATED', 'CANCELLED_FOR_LOCATION_UPDATED'],
    isRepeatable: true,
  },
  convert: { name: 'DEFECT_REPORT.CONVERT', logged: ['ASSIGN_TO'] },
} satisfies Record<string, Step>;

export type CaseStep = keyof typeof STEPS;

export const CASE_STEPS: Readonly<Record<CaseStep, Step>> = STEPS;
