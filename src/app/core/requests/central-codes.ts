import type { ApiError } from './api-error';

const shellError = '/admin/generalError';
const rootError = '/generalError';

export const MAINTENANCE = '50004';

const routes: Readonly<Record<string, readonly string[]>> = {
  '10000': ['/login'],
  '10001': [rootError, '10001'],
  '10002': [shellError, '10002'],
  '10005': [shellError, '10005'],
  '10010': [shellError, '10010'],
  '50001': [rootError, 'noAccessToModules'],
  '50002': [rootError, 'outOfDate'],
  [MAINTENANCE]: [rootError, 'maintenance'],
};

/** Where the whole app goes on a failure that isn't the caller's matter; undefined for every other failure. */
export function routeOf(
  { code = '', traceId }: Partial<ApiError>,
  handles10005: boolean,
): string[] | undefined {
  if (!Object.hasOwn(routes, code) || (code === '10005' && handles10005)) return undefined;
  return code === '10010' && traceId ? [...routes[code], traceId] : [...routes[code]];
}
