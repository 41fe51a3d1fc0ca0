/** A near miss at any site, a general defect in Hong Kong, one in mainland China. Each has its own table of types. */
export type ReportKind = 1 | 2 | 3;

export const typeTables: Readonly<Record<ReportKind, string>> = {
  1: 'DEFECT_TYPE_SAFETY',
  2: 'DEFECT_TYPE_NON_SAFETY',
  3: 'DEFECT_TYPE_NON_SAFETY.PRC',
};

export const kindOf = (urgent: boolean, region?: string): ReportKind =>
  urgent ? 1 : region === 'PRC' ? 3 : 2;

/** The part of the server that keeps sites and buildings for this kind of report. */
export const moduleTypeOf = (urgent: boolean): 'DEFECT' | 'PATROL' => (urgent ? 'DEFECT' : 'PATROL');

/** The permission for the same act on this kind of report; named by the one for near misses. */
export const permissionOf = (urgent: boolean, code: string): string =>
  urgent ? code : code.replace('Defect', 'GeneralDefect');

const ofGeneralDefects: Readonly<Record<string, string>> = {
  'DEFECT_REPORT.DEFECT': 'STARTPATROL.DEFECT',
  'DEFECT_REPORT.DEFECT_TYPE': 'STARTPATROL.DEFECT_TYPE',
  'DEFECT_REPORT.DEFECT_DETAILS': 'STARTPATROL.DEFECT_DETAILS',
  'DEFECT_REPORT.DEFECT_DESCRIPTION': 'STARTPATROL.DEFECT_DESCRIPTION',
  'DEFECT_REPORT.REPORT_NEAR_MISS_DEFECT': 'DEFECT_REPORT.REPORT_GENERAL_DEFECT',
  'DEFECT_REPORT.SELECT_DEFECT_TYPE': 'DEFECT_REPORT.SELECT_DEFECT_GENERAL_TYPE',
  'DEFECT_REPORT.SELECT_A_DEFECT_TYPE': 'DEFECT_REPORT.SELECT_A_DEFECT_GENERAL_TYPE',
  'DEFECT_REPORT.EDIT_DEFECT_TYPE': 'DEFECT_REPORT.EDIT_DEFECT_GENERAL_TYPE',
  'DEFECT_REPORT.CONFIRM_TO_LEAVE': 'DEFECT_REPORT.CONFIRM_TO_LEAVE_BY_GENERAL',
  'DEFECT_REPORT.DEFECT_REPORTED_SUCCESSFULLY': 'DEFECT_REPORT.GENERAL_DEFECT_REPORTED_SUCCESSFULLY',
  'DEFECT_REPORT.DEFECT_REPORT_ID': 'DEFECT_REPORT.GENERAL_DEFECT_REPORT_ID',
  'DEFECT_REPORT.VIEW_DEFECT_REOPRT_DETAILS': 'DEFECT_REPORT.VIEW_GENERAL_DEFECT_REOPRT_DETAILS',
  'DEFECT_REPORT.REPORT_ANOTHER': 'DEFECT_REPORT.REPORT_GENERAL_ANOTHER',
  'DEFECT_REPORT.APPROVE_DEFECT': 'DEFECT_REPORT.APPROVE_GENERAL_DEFECT',
  'DEFECT_REPORT.CANCEL_DEFECT': 'DEFECT_REPORT.CANCEL_GENERAL_DEFECT',
  'DEFECT_REPORT.COMPLETE_DEFECT': 'DEFECT_REPORT.COMPLETE_GENERAL_DEFECT',
  'DEFECT_REPORT.DEFECT_FOLLOW_BY': 'DEFECT_REPORT.DEFECT_GENERAL_FOLLOW_BY',
};

/** The i18n key that says the same of this kind of report; named by the one for near misses. */
export const textOf = (urgent: boolean, key: string): string =>
  urgent ? key : (ofGeneralDefects[key] ?? `${key}_GENERAL`);
