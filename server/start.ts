import type { AddressInfo } from 'node:net';
import { resolve } from 'node:path';
import { parseArgs } from 'node:util';
import { createBackEnd } from './app.ts';
import { BackEnd } from './back-end.ts';
import { createStorage } from './uploads/storage.ts';
import { welcome } from './welcome.ts';

interface StartOptions {
  /** A free one when 0 or left out; the same for the storage. */
  port?: number;
  storagePort?: number;
  /** Folder of a built app to serve. */
  staticDir?: string;
  /** Where a development server shows the app; opening the back end's own address leads there. */
  appUrl?: string;
  /** Every answer is held back for a random part of so many milliseconds. */
  longestDelay?: number;
}

export interface RunningBackEnd {
  url: string;
  storageUrl: string;
  close: () => Promise<void>;
}

export async function startBackEnd(options: StartOptions = {}): Promise<RunningBackEnd> {
  const backEnd = new BackEnd();
  backEnd.traffic.longestDelay = options.longestDelay ?? 0;
  const storage = createStorage(backEnd);
  const server = createBackEnd(backEnd, options.staticDir);
  const { appUrl } = options;
  if (appUrl) server.get('/', (_request, reply) => reply.redirect(appUrl));
  await storage.listen({ host: 'localhost', port: options.storagePort ?? 0 });
  backEnd.storagePort = (storage.server.address() as AddressInfo).port;
  await server.listen({ host: 'localhost', port: options.port ?? 0 });
  return {
    url: `http://localhost:${(server.server.address() as AddressInfo).port}`,
    storageUrl: `http://localhost:${backEnd.storagePort}`,
    close: async () => {
      backEnd.traffic.release();
      await Promise.all([server.close(), storage.close()]);
    },
  };
}

if (import.meta.main) {
  const { values } = parseArgs({
    options: {
      port: { type: 'string' },
      'storage-port': { type: 'string' },
      static: { type: 'string' },
      'app-url': { type: 'string' },
    },
  });
  const appUrl = values['app-url'];
  const { url } = await startBackEnd({
    port: Number(values.port ?? 0),
    storagePort: Number(values['storage-port'] ?? 0),
    staticDir: values.static && resolve(values.static),
    appUrl,
  });
  console.info(welcome(appUrl ?? url));
}
