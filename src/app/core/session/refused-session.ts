import { getLocalItem, removeLocalItem, setLocalItem } from '../settings/local-item';
import { isSharedDevice } from './shared-device';

/** The small setting that outlives the app: when the token came that the server no longer wants. */
const REFUSED = 'refusedSession';

const timeOfToken = () => getLocalItem('access_token_stored_at');

/** Notes that the server has said no to the session that the device holds, not to one before it. */
export function refuseSession(): void {
  if (getLocalItem('access_token')) setLocalItem(REFUSED, timeOfToken());
}

/** The server has said yes. A new token needs no such word. */
export function confirmSession(): void {
  removeLocalItem(REFUSED);
}

/**
 * Whether the server's last word was no. Then the app opens only with its next yes, also where nobody can be asked. Guards
 * who share a device go on; they could not sign in.
 */
export function isSessionRefused(): boolean {
  const refused = getLocalItem(REFUSED);
  return refused !== null && refused === timeOfToken() && !isSharedDevice();
}
