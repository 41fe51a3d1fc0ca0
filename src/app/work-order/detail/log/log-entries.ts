import type { WorkOrderLogItem } from '../../order/work-order';
import { dayAndTime } from '../../order/work-order-detail';

/** What the log shows of an action. */
interface Look {
  readonly text: string;
  readonly iconUrl: string;
  readonly color: string;
}

const GOLD = '#be904a';
const STONE = '#968c75';
const GREEN = '#339749';

const LOOKS: Readonly<Record<string, Look>> = {
  REPORTED_BY: { text: 'SCHEDULE.REPORTED_BY', iconUrl: 'assets/icon/log/report.svg', color: GOLD },
  APPROVED_BY: { text: 'SCHEDULE.APPROVED_BY', iconUrl: 'assets/icon/log/check.svg', color: GOLD },
  'SELF-ASSIGNED': { text: 'SCHEDULE.SELF-ASSIGNED', iconUrl: 'assets/icon/log/add-user.svg', color: STONE },
  ASSIGNED: { text: 'SCHEDULE.ASSIGNED', iconUrl: 'assets/icon/log/add-user.svg', color: STONE },
  ARRIVED: { text: 'SCHEDULE.ARRIVED', iconUrl: 'assets/icon/log/login.svg', color: GOLD },
  ACTUAL_START: { text: 'SCHEDULE.ACTUAL_START', iconUrl: 'assets/icon/log/play.svg', color: GOLD },
  PASSED: { text: 'SCHEDULE.PASSED', iconUrl: 'assets/icon/log/pass.svg', color: STONE },
  COMPLETED: { text: 'SCHEDULE.COMPLETED', iconUrl: 'assets/icon/log/check.svg', color: GREEN },
};

export interface LogEntry extends Look {
  readonly timestamp: string;
  readonly message?: string;
  readonly user: string;
  readonly assignee: string | null;
}

/** Newest first, in the words of whoever reads: `you` stands for their own name. */
export const logEntries = (log: readonly WorkOrderLogItem[], me: string, you: string): LogEntry[] =>
  log.toReversed().map((item) => ({
    // An action that this app doesn't know is shown by its name.
    ...(LOOKS[item.actionType] ?? { text: item.actionType, iconUrl: '', color: GOLD }),
    timestamp: dayAndTime(item.logDateTime),
    message: item.message,
    user: item.createdBy === me ? you : item.createdByName || 'PMS User',
    assignee: item.userId === me ? you : item.userDisplayName,
  }));
