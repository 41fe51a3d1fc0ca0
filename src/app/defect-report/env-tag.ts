import { environment } from '../../environments/environment';

/** Marks the titles of the reporting pages on every host but the production one. */
export function getEnvTag(host = location.hostname): '[DEV]' | '[UAT]' | '' {
  const { test, production } = environment.envTagHosts;
  if (host === production) return '';
  return host === test ? '[UAT]' : '[DEV]';
}
