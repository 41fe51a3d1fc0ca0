import { Service } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { BehaviorSubject, Subject } from 'rxjs';
import { getLocalItem, getLocalRecord, removeLocalItem, setLocalItem } from '../settings/local-item';
import type { UserProfile } from './user-profile';

/** Of the profile kept on the device; the permission codes have a key of their own. */
const keptFields: (keyof UserProfile)[] = [
  'aamId',
  'contactNo',
  'department',
  'displayName',
  'email',
  'langPreference',
  'loginName',
  'title',
  'userId',
];

/** The small setting with the phone number whose passcode has opened the session. */
const PHONE = 'sessionPhone';

/** Until somebody has signed in, every field is missing. */
const nobody = {} as UserProfile;

/** Who is signed in and what they may do; kept on the device too, for a start without a network. */
@Service()
export class UserState {
  readonly currentUser = new BehaviorSubject<UserProfile>(nobody);
  readonly permissions = new BehaviorSubject<readonly string[]>([]);
  readonly user = toSignal(this.currentUser, { requireSync: true });
  readonly codes = toSignal(this.permissions, { requireSync: true });
  /** The session is over, or another user's begins: what was still to come for this one counts for nothing. */
  readonly forgotten = new Subject<void>();

  setUser(profile: UserProfile): void {
    setLocalItem('userInfo', JSON.stringify(profile, keptFields));
    this.currentUser.next(profile);
  }

  setPermissions(codes: readonly string[]): void {
    setLocalItem('operationCodes', JSON.stringify(codes));
    this.permissions.next(codes);
  }

  setPhone(regionCode: string, phoneNo: string): void {
    setLocalItem(PHONE, `${regionCode} ${phoneNo}`);
  }

  /** Whether the session was opened by a passcode sent to this number. */
  hasPhone(regionCode: string, phoneNo: string): boolean {
    return getLocalItem(PHONE) === `${regionCode} ${phoneNo}`;
  }

  get loaded(): boolean {
    return this.permissions.value.length > 0;
  }

  /** Another window of the app has signed in somebody else. */
  get replaced(): boolean {
    const kept = getLocalRecord<UserProfile>('userInfo');
    return this.loaded && !!kept && kept.userId !== this.currentUser.value.userId;
  }

  /** The user last loaded on this device, without taking them up. */
  get last(): UserProfile | undefined {
    const userInfo = getLocalRecord<UserProfile>('userInfo');
    const operationCodeList = getLocalRecord<string[]>('operationCodes');
    return userInfo && operationCodeList?.length ? { ...userInfo, operationCodeList } : undefined;
  }

  /** Takes up the user last loaded, unless one is there already. False when the device knows none. */
  restore(): boolean {
    if (this.loaded) return true;
    const { last } = this;
    if (!last) return false;
    this.currentUser.next(last);
    this.permissions.next(last.operationCodeList);
    return true;
  }

  forget(): void {
    removeLocalItem('userInfo', 'operationCodes', PHONE);
    this.currentUser.next(nobody);
    this.permissions.next([]);
    this.forgotten.next();
  }
}
