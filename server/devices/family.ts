/*
 * Keeps one entry per device uid and tells whether a uid is marked as shared. Both write paths run
 * the same handler, so either may come first.
 */
import type { Device } from './devices.ts';
import { done, type Family } from '../family.ts';

export const devices: Family<{ devices: Device[] }> = {
  records: () => ({ devices: [] }),

  paths(api, backEnd) {
    // Sign-in sends the first, push registration the second with the push token added.
    for (const path of ['/param/device/upsertDevice', '/param/device/syncDevice']) {
      api.post<{ Body: Omit<Device, 'userId'> }>(path, ({ account, body }) => {
        const { devices } = backEnd.records;
        const known = devices.find(({ uid }) => uid === body.uid);
        // Merges, so a push token stored earlier survives a body without one. The entry passes to
        // the user who is signed in now.
        if (known) Object.assign(known, body, { userId: account.userId });
        else devices.push({ ...body, userId: account.userId });
        return done;
      });
    }

    api.get<{ Querystring: { deviceUid?: string } }>('/param/device/isDeviceShared', ({ query }) =>
      backEnd.records.devices.some(({ uid, isShared }) => uid === query.deviceUid && !!isShared),
    );
  },
};
