import type { Params } from '@angular/router';
import { pageOf, type PushPayload } from '../../core/push/push-payload';

/** How a row looks: its colour tells the feature, its badge what has happened. */
export interface NotificationLook {
  readonly theme: 'green' | 'orange' | 'brown' | 'blue';
  /** File under assets/icon. */
  readonly icon: string;
  /** File under assets/icon/notifications. */
  readonly badge: string;
  /** The badge is red: somebody waits. */
  readonly isUrgent?: boolean;
}

const circular = { theme: 'green', icon: 'communication/circular&memo' } as const;
const instruction = { theme: 'green', icon: 'communication/instruction' } as const;
const workOrder = { theme: 'orange', icon: 'communication/work_outline' } as const;
const nearMiss = { theme: 'brown', icon: 'defect-report/near_miss' } as const;
const eDocument = { theme: 'blue', badge: 'fiber_new' } as const;

const LOOKS: Readonly<Record<string, NotificationLook>> = {
  NEW_MEMO: { ...circular, badge: 'new' },
  NEW_CIRCULAR: { ...circular, badge: 'new' },
  MEMO_CIRCULAR_ACK_REMINDER: { ...circular, badge: 'remind', isUrgent: true },
  NEW_INSTRUCTION: { ...instruction, badge: 'new' },
  INSTRUCTION_ACK_REMINDER: { ...instruction, badge: 'remind', isUrgent: true },
  NEW_UNASSIGNED_WORK_ORDER: { ...workOrder, badge: 'new' },
  NEW_ASSIGNED_WORK_ORDER: { ...workOrder, badge: 'down' },
  PENDING_WORK_ORDER: { ...workOrder, badge: 'down' },
  UNASSIGNED_WORK_ORDER: { ...workOrder, badge: 'error_outline', isUrgent: true },
  WORK_ORDER_IN_PROGRESS: { ...workOrder, badge: 'notification_important', isUrgent: true },
  NEW_DEFECT: { ...nearMiss, badge: 'new' },
  DEFECT_ASSIGNED: { ...nearMiss, badge: 'new' },
  GENERAL_DEFECT_ASSIGNED: { theme: 'brown', icon: 'communication/category', badge: 'new' },
  DEFECT_UPDATE: { ...nearMiss, badge: 'check' },
  DEFECT_COMPLETED: { ...nearMiss, badge: 'check' },
  DEFECT_CLOSED: { ...nearMiss, badge: 'check' },
  DEFECT_REJECTED: { ...nearMiss, badge: 'close' },
  DEFECT_CANCELLED: { ...nearMiss, badge: 'close' },
  DEFECT_OUTSTANDING: { ...nearMiss, badge: 'timer' },
  NEW_E_LETTER: { ...eDocument, icon: 'notifications/history_edu' },
  NEW_E_PAYSLIP: { ...eDocument, icon: 'notifications/receipt' },
  NEW_E_TAX: { ...eDocument, icon: 'notifications/request_quote' },
};

/** The only type that opens nothing, and has no picture but glyphs. */
export const LATE_PATROL = 'PATROL_TIMEOUT';

export const lookOf = (type: string): NotificationLook | undefined =>
  Object.hasOwn(LOOKS, type) ? LOOKS[type] : undefined;

/** I18n key. */
export const titleOf = (type: string): string =>
  type === LATE_PATROL ? 'SETTINGS.LATE_PATROL_NOTIFICATION' : `NOTIFICATIONS.${type}`;

const LISTS: Readonly<Record<string, Params>> = {
  UNASSIGNED_WORK_ORDER: {},
  WORK_ORDER_IN_PROGRESS: { myWorkOrder: 'MyWorkOrder' },
};

/** Where a tap leads: as from the phone's own notification, but that a list knows whence the user has come. */
export function targetOf(notification: PushPayload): ReturnType<typeof pageOf> {
  const page = pageOf(notification);
  const { type, targetId } = notification;
  if (!page || !Object.hasOwn(LISTS, type)) return page;
  const queryParams = { id: targetId, isNotificationEnter: true, ...page.queryParams, ...LISTS[type] };
  return { ...page, queryParams };
}
