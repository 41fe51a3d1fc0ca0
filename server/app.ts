import cors from '@fastify/cors';
import multipart from '@fastify/multipart';
import statics from '@fastify/static';
import Fastify, { type FastifyError, type FastifyInstance } from 'fastify';
import type { UploadedPart } from './family.ts';
import { families } from './families.ts';
import { requireSignIn } from './identity/signed-in.ts';
import { ApiError, errorBody } from './api-error.ts';
import type { BackEnd } from './back-end.ts';
import { control } from './control.ts';
import { identity } from './identity/identity.ts';
import { connections } from './traffic.ts';

const photoLimit = 50 * 1024 * 1024;

/** The whole back end but its file storage: API, identity service, control door and, given its folder, a built app. */
export function createBackEnd(backEnd: BackEnd, staticDir?: string): FastifyInstance {
  const server = Fastify({
    trustProxy: true,
    bodyLimit: photoLimit,
    ...connections,
    routerOptions: { ignoreDuplicateSlashes: true },
  });
  server.register(cors, { methods: ['GET', 'POST', 'PUT', 'DELETE'] });
  server.register(multipart, {
    attachFieldsToBody: 'keyValues',
    limits: { fileSize: photoLimit, fieldSize: photoLimit },
    async onFile(part) {
      const file: UploadedPart = {
        name: part.filename,
        type: part.mimetype,
        bytes: await part.toBuffer(),
      };
      part.value = file;
    },
  });
  server.addContentTypeParser(
    'application/x-www-form-urlencoded',
    { parseAs: 'string' },
    (_request, body, parsed) => parsed(null, Object.fromEntries(new URLSearchParams(String(body)))),
  );

  server.register(async (api) => mountApi(api, backEnd), { prefix: '/brellin-workplace-app-api' });
  server.register(async (door) => control(door, backEnd), { prefix: '/control' });
  if (staticDir) serveApp(server, staticDir);
  return server;
}

function mountApi(api: FastifyInstance, backEnd: BackEnd): void {
  const now = () => backEnd.clock.now();
  backEnd.traffic.watch(api);
  api.setErrorHandler((error: FastifyError | ApiError, _request, reply) => {
    if (error instanceof ApiError) return reply.code(error.status).send(errorBody(error, now()));
    const status = error.statusCode ?? 500;
    if (status >= 500) console.error(error);
    const { message } = error;
    return reply.code(status).send(errorBody({ code: '99999', message, description: message }, now()));
  });
  // A route, or the app's start page would answer for paths that the API lacks.
  api.all('/*', () => {
    throw new ApiError(404, '40400', 'No such path');
  });

  api.register(async (service) => identity(service, backEnd), { prefix: '/cognito' });
  api.register(async (signedIn) => {
    requireSignIn(signedIn, backEnd);
    for (const { paths } of families) paths(signedIn, backEnd);
  });
}

/** Named after its content, so that a browser which has it need not ask again. */
const isNamedByContent = /-[\w-]{8}\.(js|css|woff2)$/;

/** The app's own routes get its start page; a missing file stays missing. */
function serveApp(server: FastifyInstance, staticDir: string): void {
  server.register(statics, {
    root: staticDir,
    setHeaders(reply, path) {
      if (isNamedByContent.test(path)) reply.header('Cache-Control', 'max-age=31536000, immutable');
    },
  });
  server.setNotFoundHandler((request, reply) => {
    const isPage = request.method === 'GET' && request.headers.accept?.includes('text/html');
    return isPage ? reply.sendFile('index.html') : reply.code(404).send();
  });
}
