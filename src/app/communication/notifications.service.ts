import { inject, Service } from '@angular/core';
import { BehaviorSubject, type Observable } from 'rxjs';
import { Api, apiPath } from '../core/requests/api';
import type { Page } from '../core/requests/paged-list';

export interface NotificationRecord {
  readonly id: number;
  /** A type that the app doesn't know opens nothing. */
  readonly type: string;
  /** Any of the three may be empty. */
  readonly descEn?: string;
  readonly descTc?: string;
  readonly descSc?: string;
  /** Of the record that it is about. */
  readonly targetId: number;
  readonly read: boolean;
  /** Of outstanding defects: what the page that lists them is asked for. */
  readonly queryParam?: Readonly<Record<string, string | number | boolean>>;
  readonly createdDate: string;
}

@Service()
export class NotificationsService {
  private readonly api = inject(Api);

  /** Whether there are unread notifications; whoever counts them publishes here. */
  readonly hadUnRead = new BehaviorSubject(false);

  getNotificationList(params: { page: number; size: number }): Observable<Page<NotificationRecord>> {
    return this.api.get('notification/paging/all', params);
  }

  getReadCount(): Observable<number> {
    return this.api.get('notification/notRead/count');
  }

  putAllRead(): Observable<unknown> {
    return this.api.put('notification/all/read');
  }

  putSingleRead(id: number): Observable<unknown> {
    return this.api.put(apiPath`notification/${id}/read`);
  }
}
