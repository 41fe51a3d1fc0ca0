import type { Family } from '../family.ts';
import { makeNotifications, type NotificationRecord } from './notifications.ts';

export const notifications: Family<{ notifications: NotificationRecord[] }> = {
  records: (clock, { accounts }) => ({ notifications: makeNotifications(clock, accounts) }),

  paths(api, backEnd) {
    api.get('/notification/notRead/count', ({ account }) => {
      const mine = backEnd.records.notifications.filter(({ userId }) => userId === account.userId);
      return mine.filter(({ read }) => !read).length;
    });
  },
};
