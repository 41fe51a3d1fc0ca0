import { randomUUID } from 'node:crypto';
import type { Family } from '../family.ts';

export const uploads: Family = {
  paths(api, backEnd) {
    for (const path of ['/storage/file/uploadUrl', '/external/storage/file/uploadUrl']) {
      api.get<{ Querystring: { key?: string } }>(path, (request) => {
        const name = (request.query.key ?? '').replace(/[^\w.-]/g, '_');
        const key = `${randomUUID()}-${name}`;
        backEnd.files.set(key, null);
        return { uploadUrl: `http://${request.hostname}:${backEnd.storagePort}/${key}`, key };
      });
    }
  },
};
