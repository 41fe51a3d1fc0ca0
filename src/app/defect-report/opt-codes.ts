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
export function optCodesOf(urgent: boolean): DefectOptCodes {
  const report = urgent ? 'Defect' : 'GeneralDefect';
  return {
    reject: `OVK_OP:reject${report}`,
    cancel: `OVK_OP:cancel${report}`,
    complete: `OVK_OP:complete${report}`,
    close: `OVK_OP:close${report}`,
    approve: `OVK_OP:approve${report}`,
    rDefectEditHist: `OVK_OP:r${report}EditHist`,
    uDefect: `OVK_OP:u${report}`,
    rDefectLog: `OVK_OP:r${report}Log`,
  };
}
