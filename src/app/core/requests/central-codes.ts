import type { ApiError } from './api-error';
import { ServerCode } from './server-code';

const shellError = '/admin/generalError';
const rootError = '/generalError';

const routes: Readonly<Record<string, readonly string[]>> = {
  [ServerCode.NotSignedIn]: ['/login'],
  [ServerCode.NoApplication]: [rootError, ServerCode.NoApplication],
  [ServerCode.NoRight]: [shellError, ServerCode.NoRight],
  [ServerCode.Gone]: [shellError, ServerCode.Gone],
  [ServerCode.NoRightToList]: [shellError, ServerCode.NoRightToList],
  [ServerCode.NoModules]: [rootError, 'noAccessToModules'],
  [ServerCode.OutOfDate]: [rootError, 'outOfDate'],
  [ServerCode.Maintenance]: [rootError, 'maintenance'],
};

/** Where the whole app goes on a failure that isn't the caller's matter; undefined for every other failure. */
export function routeOf(
  { code = '', traceId }: Partial<ApiError>,
  handles10005: boolean,
): string[] | undefined {
  if (!Object.hasOwn(routes, code) || (code === ServerCode.Gone && handles10005)) return undefined;
  return code === ServerCode.NoRightToList && traceId ? [...routes[code], traceId] : [...routes[code]];
}
