import { permissionOf } from '../records/defect-kind';

/** The permission codes that apply to a report. An empty one asks for nothing: the report can only be read. */
export interface DefectOptCodes {
  readonly reject: string;
  readonly cancel: string;
  readonly complete: string;
  readonly close: string;
  readonly approve: string;
  readonly rDefectEditHist: string;
  readonly uDefect: string;
  readonly rDefectLog: string;
}

export const NO_CODES: DefectOptCodes = {
  reject: '',
  cancel: '',
  complete: '',
  close: '',
  approve: '',
  rDefectEditHist: '',
  uDefect: '',
  rDefectLog: '',
};

/** Near misses and general defects have rights of their own. */
export const optCodesOf = (urgent: boolean): DefectOptCodes => ({
  reject: permissionOf(urgent, 'OVK_OP:rejectDefect'),
  cancel: permissionOf(urgent, 'OVK_OP:cancelDefect'),
  complete: permissionOf(urgent, 'OVK_OP:completeDefect'),
  close: permissionOf(urgent, 'OVK_OP:closeDefect'),
  approve: permissionOf(urgent, 'OVK_OP:approveDefect'),
  rDefectEditHist: permissionOf(urgent, 'OVK_OP:rDefectEditHist'),
  uDefect: permissionOf(urgent, 'OVK_OP:uDefect'),
  rDefectLog: permissionOf(urgent, 'OVK_OP:rDefectLog'),
});
