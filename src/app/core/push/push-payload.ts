import type { Params } from '@angular/router';

/** What a notification carries, whichever push channel brought it. */
export interface PushPayload {
  readonly type: string;
  readonly targetId?: string | number;
  /** The filter of the outstanding defects. Firebase delivers texts only, so there it is JSON. */
  readonly queryParam?: Params | string;
}

export type EDocumentKind = 'eLetter' | 'ePayslip' | 'eTax';

const DOCUMENTS = '/admin/circularMemo';
const INSTRUCTIONS = '/admin/instruction';
const WORK_ORDERS = '/admin/workOrderTabs/workorder/home';
const DEFECT = '/admin/defectReport/features/report-detail';

/** The pages that open the record a notification is about. */
const RECORD_PAGES: Readonly<Record<string, string>> = {
  NEW_MEMO: DOCUMENTS,
  NEW_CIRCULAR: DOCUMENTS,
  MEMO_CIRCULAR_ACK_REMINDER: DOCUMENTS,
  NEW_INSTRUCTION: INSTRUCTIONS,
  INSTRUCTION_ACK_REMINDER: INSTRUCTIONS,
  NEW_UNASSIGNED_WORK_ORDER: WORK_ORDERS,
  NEW_ASSIGNED_WORK_ORDER: WORK_ORDERS,
  PENDING_WORK_ORDER: WORK_ORDERS,
  NEW_DEFECT: DEFECT,
  DEFECT_ASSIGNED: DEFECT,
  DEFECT_UPDATE: DEFECT,
  DEFECT_COMPLETED: DEFECT,
  DEFECT_REJECTED: DEFECT,
  DEFECT_CANCELLED: DEFECT,
  DEFECT_CLOSED: DEFECT,
  GENERAL_DEFECT_ASSIGNED: DEFECT,
};

const E_DOCUMENTS: Readonly<Record<string, EDocumentKind>> = {
  NEW_E_LETTER: 'eLetter',
  NEW_E_PAYSLIP: 'ePayslip',
  NEW_E_TAX: 'eTax',
};

const own = <T>(table: Readonly<Record<string, T>>, type: string): T | undefined =>
  Object.hasOwn(table, type) ? table[type] : undefined;

function paramsOf(queryParam: PushPayload['queryParam']): Params | undefined {
  if (typeof queryParam !== 'string') return queryParam;
  try {
    return JSON.parse(queryParam) as Params;
  } catch {
    return undefined;
  }
}

/** The page a tapped notification leads to, if it leads to one. */
export function pageOf({
  type,
  targetId,
  queryParam,
}: PushPayload): { path: string; queryParams?: Params } | undefined {
  switch (type) {
    case 'UNASSIGNED_WORK_ORDER':
      return { path: WORK_ORDERS, queryParams: { selectMenu: 'Unassigned' } };
    case 'WORK_ORDER_IN_PROGRESS':
      return { path: WORK_ORDERS, queryParams: { selectMenu: 'Progress' } };
    case 'DEFECT_OUTSTANDING':
      return { path: '/admin/notifications/outstanding', queryParams: paramsOf(queryParam) };
    default: {
      const path = own(RECORD_PAGES, type);
      // The page's way back then leads to where the user was.
      return path ? { path, queryParams: { id: targetId, isNotificationEnter: true } } : undefined;
    }
  }
}

/** The kind of e-document a notification announces; such a document opens in place. */
export function eDocumentOf({ type }: PushPayload): EDocumentKind | undefined {
  return own(E_DOCUMENTS, type);
}
