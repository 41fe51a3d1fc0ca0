import { inject } from '@angular/core';
import { environment } from '../../../environments/environment';
import { Runtime } from '../../platform/runtime';

/**
 * Marks the titles of the reporting pages on every host but the production one. An app on a phone is its own host; there
 * the one that it was built for counts.
 */
export function getEnvTag(): '[DEV]' | '[UAT]' | '' {
  const { APP_BASE_URL, envTagHosts } = environment;
  const host = inject(Runtime).native ? new URL(APP_BASE_URL).hostname : location.hostname;
  if (host === envTagHosts.production) return '';
  return host === envTagHosts.test ? '[UAT]' : '[DEV]';
}
