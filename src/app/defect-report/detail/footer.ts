import { holdsAny } from '../../core/permission/permission';
import type { DefectStatus } from '../../core/settings/enumerations';
import type { DefectAction, DefectReport } from '../records/defect-records';
import { type DefectOptCodes, optCodesOf } from '../steps/opt-codes';

export type FooterStep = 'cancel' | 'approve' | 'complete' | 'reject' | 'close';

interface FooterButton {
  readonly step: FooterStep;
  readonly status: DefectStatus;
  readonly action: DefectAction;
  readonly btnText: string;
  readonly btnClass: string;
  readonly matIcon: string;
}

/** In the order in which they stand. */
const BUTTONS: readonly FooterButton[] = [
  {
    step: 'cancel',
    status: 'N',
    action: 'CANCEL',
    btnText: 'COMMON.CANCEL',
    btnClass: 'defect-cancel-btn',
    matIcon: 'close',
  },
  {
    step: 'approve',
    status: 'N',
    action: 'APPROVE',
    btnText: 'DEFECT_REPORT.APPROVED_BTN',
    btnClass: 'defect-primary-btn',
    matIcon: 'check',
  },
  {
    step: 'complete',
    status: 'I',
    action: 'COMPLETE',
    btnText: 'DEFECT_REPORT.COMPLETE',
    btnClass: 'defect-no-new-btn',
    matIcon: 'check',
  },
  {
    step: 'reject',
    status: 'CP',
    action: 'REJECT',
    btnText: 'DEFECT_REPORT.REJECT',
    btnClass: 'defect-reject-btn',
    matIcon: 'close',
  },
  {
    step: 'close',
    status: 'CP',
    action: 'CLOSE',
    btnText: 'DEFECT_REPORT.CLOSE',
    btnClass: 'defect-close-btn',
    matIcon: 'done_all',
  },
];

type Shown = Pick<DefectReport, 'status' | 'urgent' | 'availableActions'>;

/** What the footer offers for a report: its status, the server and the user's rights must agree. */
export function footerOf({ status, urgent, availableActions }: Shown, permissions: readonly string[]) {
  const codes = optCodesOf(urgent);
  const may = (action: DefectAction, right: keyof DefectOptCodes) =>
    availableActions.includes(action) && holdsAny(permissions, codes[right]);
  const buttons = BUTTONS.filter((button) => button.status === status && may(button.action, button.step));
  // A completed report has a footer only for those who decide on it; others add notes below the last one.
  const addNote = (status === 'I' || (status === 'CP' && buttons.length > 0)) && may('UPDATE', 'uDefect');
  return { addNote, buttons, isEmpty: !addNote && !buttons.length };
}

export const mayReadLog = ({ urgent, availableActions }: Shown, permissions: readonly string[]): boolean =>
  availableActions.includes('READ_LOG') && holdsAny(permissions, optCodesOf(urgent).rDefectLog);
