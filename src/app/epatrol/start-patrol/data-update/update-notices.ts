interface NoticeTexts {
  /** A file under assets/icon/ePatrol. */
  readonly icon?: string;
  readonly title?: string;
  readonly text: string;
  readonly button: string;
  /** There is a choice. */
  readonly hasCancel?: true;
}

const GOT_IT = 'COMMON.GOT_IT';

/** What the Start Patrol page says about the master data: i18n keys. */
export const UPDATE_NOTICES = {
  latest: {
    icon: 'latestVersion.svg',
    title: 'EPATROL.PATROL_LATEST_VERSION',
    text: 'EPATROL.PATROL_LATEST_VERSION_DES',
    button: GOT_IT,
  },
  newData: {
    icon: 'newPatrolData.svg',
    title: 'EPATROL.NEW_PATROL_DATA',
    text: 'EPATROL.NEW_PATROL_DATA_DES',
    button: 'EPATROL.UPDATE',
    hasCancel: true,
  },
  /** Nothing can be started meanwhile. */
  updating: {
    icon: 'newPatrolData.svg',
    title: 'EPATROL.UPDATING_PATROL_DATA',
    text: 'EPATROL.UPDATE_REMINDER',
    button: GOT_IT,
  },
  completed: {
    icon: 'latestVersion.svg',
    title: 'EPATROL.PATROL_DATA_UPDATE_COMP',
    text: 'EPATROL.CAN_START_PATROL',
    button: GOT_IT,
  },
  /** A patrol has to end first. */
  running: { text: 'EPATROL.COMPLETE_PATROL', button: GOT_IT },
  failed: {
    icon: 'newPatrolData.svg',
    title: 'EPATROL.UPDATE_FAILED',
    text: 'EPATROL.UPDATE_FAILED_DES',
    button: 'COMMON.RETRY',
    hasCancel: true,
  },
  /** On a device that guards share. */
  expired: {
    icon: '../common/session_expiring.svg',
    title: 'COMMON.SESSION_EXPIRING',
    text: 'STARTPATROL.SIGN_IN_TO_SEND',
    button: GOT_IT,
  },
  offline: {
    icon: 'offline.svg',
    title: 'COMMON.NO_NETWORK_CONNECTION',
    text: 'COMMON.NO_NETWORK_CONNECTION_DESC',
    button: GOT_IT,
  },
} satisfies Record<string, NoticeTexts>;

export type UpdateNotice = keyof typeof UPDATE_NOTICES;

export const noticeTexts = (notice: UpdateNotice): NoticeTexts => UPDATE_NOTICES[notice];
