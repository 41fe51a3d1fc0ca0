import { HttpHeaders } from '@angular/common/http';
import { environment } from '../../../environments/environment';
import { getLocalItem } from '../settings/local-item';

/** Session and device are told to the API alone, not to an address that merely mentions it. */
export const isApiAddress = (url: string): boolean => url.startsWith(environment.OVK_URL);

export function apiHeaders(headers?: HttpHeaders | Record<string, string | string[]>): HttpHeaders {
  const given = headers instanceof HttpHeaders ? headers : new HttpHeaders(headers);
  const added = given
    .set('Authorization', `Bearer ${getLocalItem('access_token')}`)
    .set('x-app-version', environment.appVersion.replace(/^v/, ''));
  const device = getLocalItem('uuid');
  return device ? added.set('x-device-id', device) : added;
}
