/*
 * Hands out system parameters one at a time by their code, and the client id for signing in.
 */
import { refusals } from '../api-error.ts';
import { clientId } from '../identity/client-id.ts';
import type { Family } from '../family.ts';
import { makeParameters, type Parameter } from './parameters.ts';

export const parameters: Family<{ parameters: Parameter[] }> = {
  records: () => ({ parameters: makeParameters() }),

  paths(api, backEnd) {
    api.get('/external/param/getCognitoClient', () => ({ clientId }));

    api.get<{ Querystring: { code?: string } }>('/param', (request) => {
      // The code must match exactly, with its capitals; an unknown or missing one is refused.
      const parameter = backEnd.records.parameters.find(({ code }) => code === request.query.code);
      if (!parameter) throw refusals.notAvailable();
      return parameter;
    });
  },
};
