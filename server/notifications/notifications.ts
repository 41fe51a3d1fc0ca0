/*
 * Makes the sample notifications of every account. It creates documents, defects and work orders
 * with their own makers and looks up, for each account, the first fitting record to point to. The
 * texts are then filtered by the account's rights and repeated for three days. Since the records
 * are made here afresh, the target ids fit others only while the makers give the same ids for the
 * same clock and company.
 */
import type { Clock } from '../clock.ts';
import type { Company } from '../company.ts';
import { visibleTo as defectsFor } from '../defects/list.ts';
import { makeDefects } from '../defects/make-defects.ts';
import { makeDocuments } from '../documents/documents.ts';
import { makeEDocuments } from '../e-documents/e-documents.ts';
import type { Account } from '../users/accounts.ts';
import { visibleTo as ordersFor } from '../work-orders/query.ts';
import { makeWorkOrders } from '../work-orders/work-orders.ts';

export interface NotificationRecord {
  id: number;
  userId: number;
  type: string;
  descEn: string;
  descTc: string;
  descSc: string;
  /**
   * The id of what the notification is about, or 0 if makeNotifications found nothing for the
   * account.
   */
  targetId: number;
  read: boolean;
  /** The filter of the outstanding defects. */
  queryParam?: Record<string, string | number | boolean>;
  createdDate: string;
}

/** An unread notification of the technician. Tests lay their own fields over it. */
export function makeNotification(
  fields: Partial<NotificationRecord> & Pick<NotificationRecord, 'createdDate'>,
): NotificationRecord {
  // createdDate has no default, which is why the parameter type demands it while the other fields
  // stay optional.
  return {
    id: 1,
    userId: 1001,
    type: 'NEW_CIRCULAR',
    descEn: 'Typhoon arrangements for on-site staff',
    descTc: '前線員工颱風安排',
    descSc: '前线员工台风安排',
    targetId: 1,
    read: false,
    ...fields,
  };
}

/**
 * The right is the operation code an account needs to get the text, and the target names the entry
 * of Targets that supplies the id.
 */
type Text = [type: string, right: string, target: keyof Targets, en: string, tc: string, sc: string];

/**
 * Each is optional because the search behind it may find nothing.
 */
interface Targets {
  circular?: number;
  memo?: number;
  instruction?: number;
  unassigned?: number;
  pending?: number;
  nearMiss?: number;
  general?: number;
  payslip?: number;
  own?: number;
}

/**
 * The order counts: within a day an earlier text is newer, and on the latest day only the first
 * five that an account gets are unread.
 */
const texts: Text[] = [
  [
    'NEW_CIRCULAR',
    'OVK_OP:rMemoListApp',
    'circular',
    'Typhoon arrangements for on-site staff',
    '前線員工颱風安排',
    '前线员工台风安排',
  ],
  [
    'NEW_E_PAYSLIP',
    'OVK_OP:rEDocDetail',
    'payslip',
    'Your payslip of last month is ready.',
    '上月的電子糧單已可查閱。',
    '上月的电子工资单已可查阅。',
  ],
  [
    'NEW_UNASSIGNED_WORK_ORDER',
    'OVK_OP:rWO',
    'unassigned',
    'A new work order waits for somebody of your trade.',
    '有新的工單等候同工種的同事跟進。',
    '有新的工单等候同工种的同事跟进。',
  ],
  [
    'NEW_ASSIGNED_WORK_ORDER',
    'OVK_OP:rWO',
    'pending',
    'Winnie Lau has assigned a work order to you.',
    'Winnie Lau 已將一張工單分派給你。',
    'Winnie Lau 已将一张工单分派给你。',
  ],
  [
    'NEW_DEFECT',
    'OVK_OP:rDefectList',
    'nearMiss',
    'A near miss has been reported at your site.',
    '你的地盤有新的險失事故報告。',
    '你的项目有新的未遂事件报告。',
  ],
  [
    'DEFECT_OUTSTANDING',
    'OVK_OP:rDefectList',
    'own',
    'Near misses at Harbour View Centre have been open for more than a day.',
    '海景中心有險失事故報告超過一天未處理。',
    '海景中心有未遂事件报告超过一天未处理。',
  ],
  ['NEW_MEMO', 'OVK_OP:rMemoListApp', 'memo', 'New duty roster for January', '一月份更表', '一月份更表'],
  [
    'INSTRUCTION_ACK_REMINDER',
    'OVK_OP:rInstructionListApp',
    'instruction',
    'Check all roof drains before the rain',
    '雨季前檢查所有天台去水口',
    '雨季前检查所有天台去水口',
  ],
  [
    'UNASSIGNED_WORK_ORDER',
    'OVK_OP:rWO',
    'unassigned',
    'Work orders of your trade have waited for more than an hour.',
    '有工單已等候超過一小時仍未分派。',
    '有工单已等候超过一小时仍未分派。',
  ],
  [
    'WORK_ORDER_IN_PROGRESS',
    'OVK_OP:rWO',
    'pending',
    'You still have work orders in progress.',
    '你仍有進行中的工單。',
    '你仍有进行中的工单。',
  ],
  [
    'GENERAL_DEFECT_ASSIGNED',
    'OVK_OP:rGeneralDefectList',
    'general',
    'A general defect has been assigned to your team.',
    '一份一般缺陷報告已分派給你的團隊。',
    '一份一般缺陷报告已分配给你的团队。',
  ],
  [
    'PATROL_TIMEOUT',
    'OVK_OP:rPatrolNot',
    'own',
    'The night patrol of Tower 1 has not begun in time.',
    '第一座的夜間巡邏未有準時開始。',
    '第一座的夜间巡逻未有准时开始。',
  ],
];

/** Three days of what each account may open, newest first. What is older than half a day has been read. */
export function makeNotifications(clock: Clock, company: Company): NotificationRecord[] {
  // Made once, outside the loop over the accounts, which then only search in them.
  const documents = makeDocuments(clock);
  const eDocuments = makeEDocuments(clock, company);
  const [defects, orders] = [makeDefects(clock, company), makeWorkOrders(clock, company)];
  const targetsOf = (account: Account): Targets => {
    // The same for every account, unlike orders and defects, which are first narrowed to what the
    // account may see.
    const document = (kind: string) => documents.find(({ documentType }) => documentType === kind)?.id;
    // Takes the first order with the status among those visible to the account, or undefined if
    // there is none.
    const order = (status: string) =>
      ordersFor(account, orders).find(({ ovkstatus }) => ovkstatus === status)?.workOrderId;
    // True looks for an urgent defect, which serves as the near miss, and false for a general one.
    const defect = (kind: boolean) => defectsFor(account, defects).find(({ urgent }) => urgent === kind)?.id;
    return {
      circular: document('circular'),
      memo: document('memo'),
      instruction: document('instruction'),
      unassigned: order('UNASSIGNED'),
      pending: order('PENDING'),
      nearMiss: defect(true),
      general: defect(false),
      payslip: eDocuments.find(({ userId, kind }) => userId === account.userId && kind === 'e-payslip')?.id,
      own: 1,
    };
  };
  // Runs on over all accounts and days, so an id is unique in the whole list. The first is 1.
  let id = 0;
  return company.accounts.flatMap((account) => {
    const targets = targetsOf(account);
    // Filtered before the mapping, so the index counts only the texts this account gets and leaves
    // no gaps in the times.
    const mine = texts.filter(([, right]) => account.operationCodeList.includes(right));
    // Days run backwards from today and each text lies 50 minutes before the previous one. With 12
    // texts the last is 12 + 11 * 50 = 562 minutes back, less than a day, so an account's list
    // stays newest first. Today's sixth text, 262 minutes old, is the first one already read.
    return [0, 1, 2].flatMap((day) =>
      mine.map(([type, , target, descEn, descTc, descSc], index) =>
        makeNotification({
          id: ++id,
          userId: account.userId,
          type,
          descEn,
          descTc,
          descSc,
          targetId: targets[target] ?? 0,
          read: day > 0 || index > 4,
          ...(type === 'DEFECT_OUTSTANDING' && {
            queryParam: { siteCode: account.siteCodes[0], unit: 'DAY', value: 1, isUrgentDefect: true },
          }),
          createdDate: clock.from({ days: -day, minutes: -12 - index * 50 }),
        }),
      ),
    );
  });
}
