/**
 * The names of all small settings. Core and features read each other's: a name that changes in one place alone doesn't
 * compile. Phones hold them, so none ever changes.
 */
export type Setting =
  // The session. The OAuth client, too, knows those of its tokens.
  | 'access_token'
  | 'access_token_stored_at'
  | 'crv.sid'
  | 'currentLoginType'
  | 'expires_at'
  | 'identityPagesSignedIn'
  | 'loginType'
  | 'operationCodes'
  | 'phone_session'
  | 'preserveStateUrl'
  | 'refresh_token'
  | 'refusedSession'
  | 'sessionPhone'
  | 'userInfo'
  // The device and its users.
  | 'appEnv'
  | 'cLan'
  | 'ePatrol:kioskMode'
  | 'isAgree'
  | 'mobile_info'
  | 'unsentLanguage'
  | 'uuid'
  | 'workorder:cacheOwner'
  | 'workorder:leftBehind'
  // What features remember.
  | 'defect-report-form-item'
  | 'defect-report-form-item-user'
  | 'goneChanges'
  | 'patrolDefectDetail'
  | 'showWorkOrderBanner';

/** The stored text, or null. Whoever keeps JSON under a key parses it. */
export function getLocalItem(key: Setting): string | null {
  return localStorage.getItem(key);
}

/** Keeps the value's text form; a record is passed as JSON text. Without a value the key is removed. */
export function setLocalItem(key: Setting, value?: string | number | boolean | null): void {
  if (value === undefined || value === null) removeLocalItem(key);
  else localStorage.setItem(key, String(value));
}

export function removeLocalItem(...keys: Setting[]): void {
  keys.forEach((key) => localStorage.removeItem(key));
}

/** The record kept as JSON under a key; null when there is none or it can't be read. */
export function getLocalRecord<T>(key: Setting): T | null {
  try {
    return JSON.parse(getLocalItem(key) ?? 'null') as T | null;
  } catch {
    return null;
  }
}
