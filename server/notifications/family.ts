/*
 * Lets somebody read their notifications, page by page or as a count, and mark them as read. Every
 * route starts from the caller's own notifications, picked out by user id. The settings for work
 * orders and late patrols have their routes in modules of their own, but their records are created
 * here with the rest.
 */
import { refusals } from '../api-error.ts';
import { done, type Family } from '../family.ts';
import type { Account } from '../users/accounts.ts';
import { latePatrols } from './late-patrols.ts';
import { makeNotifications, type NotificationRecord } from './notifications.ts';
import {
  makeWorkOrderConfigs,
  workOrderConfig,
  type WorkOrderNotificationConfig,
} from './work-order-config.ts';

interface NotificationRecords {
  notifications: NotificationRecord[];
  workOrderConfigs: WorkOrderNotificationConfig[];
  /** Who doesn't want to hear of late patrols, by user id. */
  latePatrolsMuted: number[];
}

/** What the app tells somebody, and what they want to be told. */
export const notifications: Family<NotificationRecords> = {
  records: (clock, company) => ({
    notifications: makeNotifications(clock, company),
    workOrderConfigs: makeWorkOrderConfigs(),
    latePatrolsMuted: [],
  }),

  paths(api, backEnd) {
    const of = ({ userId }: Account) =>
      backEnd.records.notifications.filter((notification) => notification.userId === userId);

    api.get<{ Querystring: { page?: string; size?: string } }>(
      '/notification/paging/all',
      ({ account, query }) => {
        // Pages count from 0: page 1 of size 20 holds the entries 20 to 39. Both values are sent
        // back as numbers.
        const [number, size] = [Number(query.page), Number(query.size)];
        const mine = of(account);
        return {
          content: mine.slice(number * size, (number + 1) * size),
          totalElements: mine.length,
          totalPages: Math.ceil(mine.length / size),
          size,
          number,
        };
      },
    );

    // Counted at each request, so it follows the two routes below without a counter to keep in
    // step.
    api.get('/notification/notRead/count', ({ account }) => of(account).filter(({ read }) => !read).length);

    api.put('/notification/all/read', ({ account }) => {
      // The filtered list is new but holds the stored records themselves, so setting the flag here
      // changes what later requests see.
      for (const notification of of(account)) notification.read = true;
      return done;
    });

    api.put<{ Params: { id: string } }>('/notification/:id/read', ({ account, params }) => {
      // Looked up among the caller's own, so somebody else's notification is refused just like an
      // unknown id.
      const notification = of(account).find(({ id }) => id === Number(params.id));
      if (!notification) throw refusals.notAvailable();
      notification.read = true;
      return done;
    });

    // Both add their routes to the same api and work on the records created above.
    workOrderConfig(api, backEnd);
    latePatrols(api, backEnd);
  },
};
