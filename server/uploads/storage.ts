import cors from '@fastify/cors';
import Fastify, { type FastifyInstance } from 'fastify';
import type { BackEnd } from '../back-end.ts';
import { connections } from '../traffic.ts';

const fileLimit = 50 * 1024 * 1024;

interface Keyed {
  Params: { key: string };
}

/** File storage on an address of its own, as in the cloud: it must never see the app's tokens. */
export function createStorage(backEnd: BackEnd): FastifyInstance {
  const { files } = backEnd;
  const storage = Fastify({ bodyLimit: fileLimit, ...connections });
  storage.register(cors, { methods: ['GET', 'PUT'] });
  storage.removeAllContentTypeParsers();
  storage.addContentTypeParser('*', { parseAs: 'buffer' }, (_request, body, parsed) => parsed(null, body));

  storage.register(async (paths) => {
    backEnd.traffic.watch(paths);

    paths.put<Keyed & { Body: Buffer | null }>('/:key', ({ params, headers, body }, reply) => {
      if (!files.has(params.key)) return reply.code(403).send();
      const type = headers['content-type'] ?? 'application/octet-stream';
      files.set(params.key, { type, bytes: body ?? Buffer.alloc(0) });
      return reply.send();
    });

    paths.get<Keyed>('/:key', ({ params }, reply) => {
      const file = files.get(params.key);
      return file ? reply.type(file.type).send(file.bytes) : reply.code(404).send();
    });
  });
  return storage;
}
