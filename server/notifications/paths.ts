/*
 * Answers how many unread notifications the caller has, counted from the records at each request.
 */
import type { Family } from '../family.ts';

export const notifications: Family = (api, backEnd) => {
  api.get('/notification/notRead/count', ({ account }) => {
    const mine = backEnd.records.notifications.filter(({ userId }) => userId === account.userId);
    return mine.filter(({ read }) => !read).length;
  });
};
