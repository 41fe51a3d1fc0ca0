import { inject, Service } from '@angular/core';
import { type Observable, Subject } from 'rxjs';
import { environment } from '../../environments/environment';
import { HttpOauth } from '../core/requests/http-oauth';
import { UserService } from '../core/session/user.service';
import { CustomStorage } from '../core/storage/custom-storage';
import { nobody, type StaffMe, type StaffMeInfo } from './staff-me-info';

@Service()
export class WorkOrderService {
  private readonly http = inject(HttpOauth);
  private readonly storage = inject(CustomStorage);

  /** How the queue of offline changes is sent. */
  readonly syncParams = {
    intervalTime: 15_000,
    retryDelayTime: 15_000,
    retryCount: 5,
    maxCount: 100,
    isSync: false,
  };
  /** The queue of offline changes was rewritten. */
  readonly onUnsyncContentChange = new Subject<void>();
  readonly onMyTrades = new Subject<void>();
  staffMeInfo = nobody;

  constructor() {
    const { retryCountSubject, maxCountSubject } = inject(UserService);
    retryCountSubject.subscribe((count) => (this.syncParams.retryCount = count));
    maxCountSubject.subscribe((count) => (this.syncParams.maxCount = count));
  }

  getStaffMe(): Observable<StaffMe> {
    return this.http.get(`${environment.OVK_URL}workorder/staff/me`);
  }

  setMyTrade(staffMeInfo: StaffMeInfo): void {
    this.staffMeInfo = staffMeInfo;
    this.onMyTrades.next();
  }

  setCacheData<T>(key: string, value: T): Promise<T | undefined> {
    return this.storage.set(key, value);
  }

  /** With a filter: the items of a stored list whose fields equal the filter's. */
  async getCacheData<T>(key: string, filter?: Record<string, unknown>): Promise<T | undefined> {
    const stored = await this.storage.get<T>(key);
    if (!filter || !Array.isArray(stored)) return stored;
    const fits = (item: Record<string, unknown>) =>
      Object.entries(filter).every(([field, value]) => item[field] === value);
    return stored.filter(fits) as T;
  }
}
