import { inject, Service } from '@angular/core';
import { BehaviorSubject, type Observable } from 'rxjs';
import { Api } from '../core/requests/api';

@Service()
export class NotificationsService {
  private readonly api = inject(Api);

  /** Whether there are unread notifications; whoever counts them publishes here. */
  readonly hadUnRead = new BehaviorSubject(false);

  getReadCount(): Observable<number> {
    return this.api.get('notification/notRead/count');
  }
}
