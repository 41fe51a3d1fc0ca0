import { OvkStatus } from '../../core/settings/enumerations';
import { hasTenant, type WorkOrder } from '../order/work-order';

/** The button that moves an order on. */
export interface StatusAction {
  /** I18n key; it also decides what the button does. */
  readonly btnText: string;
  readonly btnClass: string;
  readonly matIcon: string;
}

const filled = (btnText: string, matIcon: string): StatusAction => ({
  btnText,
  btnClass: 'technical-icon-btn2',
  matIcon,
});

const complete = filled('WORK_ORDER.COMPLETE', 'check');
export const firstAction: StatusAction = {
  ...filled('WORK_ORDER.ASSIGN', 'person_add'),
  btnClass: 'technical-icon-btn',
};
export const acceptanceAction: StatusAction = {
  btnText: 'WORK_ORDER.ACCEPTANCE_DETAILS',
  btnClass: 'technical-pull-btn',
  matIcon: '',
};
export const completedAction: StatusAction = { ...complete, btnClass: 'technical-icon-disable-btn' };

/** Undefined for a status that this app doesn't know: the button stays as it is. */
export function statusAction(order: WorkOrder, mayAssign: boolean): StatusAction | undefined {
  switch (order.ovkstatus) {
    case OvkStatus.Unassigned:
      return filled(mayAssign ? 'WORK_ORDER.ASSIGN' : 'WORK_ORDER.SELF_ASSIGN', 'person_add');
    case OvkStatus.Pending:
      return filled('WORK_ORDER.ARRIVE', 'login');
    case OvkStatus.InProgress:
      return order.actualStartTime ? complete : filled('WORK_ORDER.ACTUAL_START', 'play_circle_outline');
    case OvkStatus.Completed:
      return hasTenant(order) ? acceptanceAction : completedAction;
  }
}
