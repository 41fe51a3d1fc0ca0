import { type ApiError, isGone, isUnanswered, serverText } from '../requests/api-error';
import { ServerCode } from '../requests/server-code';

/** What replaces a page's normal content. Texts are i18n keys, or ready texts. */
export interface PageContent {
  /** A file under assets/icon/error-page, or another path; "noNetwork" is drawn, since nothing loads without one. */
  readonly picture: string;
  readonly title?: string;
  readonly description?: readonly string[];
  /** The one line of an empty list. */
  readonly text?: string;
  /** For support: the device's id, or the trace id of the failed request. */
  readonly id?: 'device' | 'trace';
  /** Label of the button; it also decides what the button does. */
  readonly button?: string;
  readonly menu?: boolean;
  readonly background?: boolean;
}

const RETRY = 'COMMON.RETRY';
const GO_BACK = 'COMMON.GO_BACK';
const LOGOUT = 'SHELL.LOGOUT';
const RESTRICTED = 'ERROR_PAGE.RESTRICTED_ACCESS';
const NO_APPLICATION = 'ERROR_PAGE.NO_ACCESS_TO_APPLICATION';
const ASK_ADMINISTRATOR = 'ERROR_PAGE.CONTACT_YOUR_ADMINISTRATOR';

const emptyList = (picture: string, text: string): PageContent => ({ picture, text });

const notAvailable: PageContent = {
  picture: 'content-not-available.svg',
  title: 'COMMON.CONTENT_NOT_AVAILABLE',
  description: ['COMMON.CONTENT_NOT_AVAILABLE_DESC'],
  id: 'device',
  button: GO_BACK,
  menu: true,
  background: true,
};

const CONTENTS: Readonly<Record<string, PageContent>> = {
  noNetwork: {
    picture: 'noNetwork',
    title: 'COMMON.NO_NETWORK_CONNECTION',
    description: ['COMMON.NO_NETWORK_CONNECTION_DESC'],
    button: RETRY,
  },
  // No dictionary is there, so it has words of its own, for everybody.
  noTexts: {
    picture: 'noNetwork',
    title: 'No Connection · 未能連線',
    description: [
      'The app could not be loaded completely. Please check your connection and try again.',
      '應用程式未能完整載入，請檢查網絡連線後重試。',
      '应用未能完整加载，请检查网络连接后重试。',
    ],
    button: 'Retry · 重試 · 重试',
  },
  [ServerCode.Gone]: notAvailable,
  [ServerCode.Recalled]: notAvailable,
  eDocNotAvailable: notAvailable,
  noSuchPage: notAvailable,
  [ServerCode.NoApplication]: {
    picture: 'single-neutral-actions-lock.svg',
    title: RESTRICTED,
    description: [NO_APPLICATION],
    id: 'device',
    button: LOGOUT,
    background: true,
  },
  [ServerCode.NoRight]: {
    picture: 'single-neutral-actions-lock.svg',
    title: RESTRICTED,
    description: [NO_APPLICATION, ASK_ADMINISTRATOR],
    id: 'device',
    button: GO_BACK,
    menu: true,
    background: true,
  },
  [ServerCode.NoRightToList]: {
    picture: 'content-not-available.svg',
    title: 'ERROR_PAGE.NO_ACCESS_RIGHT',
    description: ['ERROR_PAGE.ACCESS_RIGHT_TO_ACCESS_THE_LIST'],
    id: 'trace',
    button: GO_BACK,
    menu: true,
    background: true,
  },
  noAccessToModules: {
    picture: 'door-lock.svg',
    title: RESTRICTED,
    description: ['ERROR_PAGE.NO_ACCESS_TO_MODULES', ASK_ADMINISTRATOR],
    id: 'device',
    button: LOGOUT,
    background: true,
  },
  noAccessToPages: {
    picture: 'door-lock.svg',
    title: RESTRICTED,
    description: ['ERROR_PAGE.NO_ACCESS_TO_PAGES', ASK_ADMINISTRATOR],
    id: 'device',
    button: GO_BACK,
    menu: true,
    background: true,
  },
  notExistPhone: {
    picture: 'single-neutral-actions-lock.svg',
    title: RESTRICTED,
    description: [NO_APPLICATION, ASK_ADMINISTRATOR],
    button: GO_BACK,
    background: true,
  },
  // Title and description are the identity provider's own.
  ADError: { picture: 'door-lock.svg', button: LOGOUT, background: true },
  maintenance: {
    picture: 'hammer-wench.svg',
    title: 'ERROR_PAGE.SORRY_MAINTENANCE',
    description: ['ERROR_PAGE.BACK_SHORTLY'],
    background: true,
  },
  outOfDate: {
    picture: 'update-required.svg',
    title: 'ERROR_PAGE.UPDATE_REQUIRED',
    description: ['ERROR_PAGE.UPDATE_LATEST_VERSION'],
    button: 'ERROR_PAGE.UPDATE_NOW',
    background: true,
  },
  killApp: {
    picture: 'system-error.svg',
    title: 'ERROR_PAGE.SORRY_SYSTEM_ERROR_OCCURRED',
    description: ['ERROR_PAGE.PLEASE_REOPEN_APP'],
    button: 'ERROR_PAGE.CLOSE_APP',
    background: true,
  },
  noDefectReport: {
    picture: 'common-file-remove.svg',
    title: 'DEFECT_REPORT.NO_DEFECT_REPORT',
    description: ['DEFECT_REPORT.PLEASE_TRY_TO_ADJUST_THE_FILTER'],
  },
  noData: emptyList('notes-list.svg', 'CIRCULAR_MEMO.NO_CIRCULAR_MEMO'),
  noSearchData: emptyList('search-remove.svg', 'CIRCULAR_MEMO.NO_RESULT_FOUND'),
  noResultsMatch: emptyList('search-remove.svg', 'COMMON.NO_RESULTS_MATCH'),
  noNotifications: emptyList('notes-list.svg', 'NOTIFICATIONS.NO_NOTIFICATIONS'),
  noRelatedStaff: emptyList('no-related-staff.svg', 'COMMON.NO_RELATED_STAFF'),
  noUnsynced: emptyList('no-unsynced.svg', 'COMMON.NO_UNSYNCED'),
  emptyState: emptyList('time-clock-file-remove.svg', 'ERROR_PAGE.NO_RECORDS_FOR_THIS_WORK_ORDER'),
  noStockTake: emptyList('../stock-take/stockEmpty.svg', 'STOCKTAKE.NOSTOCKTAKE'),
  noRelatedItem: emptyList('../inventory/noRecords.svg', 'STOCKTAKE.NORELATEDITEM'),
  noItems: emptyList('../inventory/noResultsMatch.svg', 'INVENTORY.NORESULTS'),
  noPurchaseOrders: emptyList('../inventory/noRecords.svg', 'INVENTORY.NOPORECORDS'),
  noItemWorkOrders: emptyList('../inventory/noRecords.svg', 'INVENTORY.NOWORECORDS'),
  noPatrolDefects: emptyList('../ePatrol/ePatrolNull.svg', 'STARTPATROL.NO_DEFECT_DATA'),
  noPatrolRecords: emptyList('../ePatrol/ePatrolNull.svg', 'OVERVIEW_HISTORY.NO_PATROL_RECORD_YET'),
};

/** The content for a code; none for a code that says nothing to the user. */
export function pageContentOf(code: string, workorderType: string): PageContent | undefined {
  if (code === 'noWorkOrder') return emptyList('no-workorder.svg', `COMMON.NO_WORD_ORDER_${workorderType}`);
  if (code === 'noSchedule') {
    const text = workorderType === 'ongoing' ? 'COMMON.NO_SCHEDULE_ONGOING' : 'COMMON.NO_SCHEDULE_DATE';
    return emptyList('schedule.svg', text);
  }
  return Object.hasOwn(CONTENTS, code) ? CONTENTS[code] : undefined;
}

/** For an address whose code means nothing to the app. */
export const unknownError: PageContent = {
  picture: 'system-error.svg',
  title: 'COMMON.SERVER_ERROR',
  description: ['COMMON.ERROR_CODE'],
  id: 'trace',
  button: GO_BACK,
  menu: true,
  background: true,
};

export function failedLoadContent(failure: ApiError): PageContent {
  if (isUnanswered(failure)) return CONTENTS['noNetwork'];
  // The bar of the record stays above it.
  if (isGone(failure)) return { ...notAvailable, menu: false };
  return {
    picture: 'system-error.svg',
    title: serverText(failure) || 'COMMON.SERVER_ERROR',
    description: ['COMMON.ERROR_CODE'],
    id: 'trace',
    button: RETRY,
  };
}
