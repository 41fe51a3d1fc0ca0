import { inject, Service } from '@angular/core';
import { BehaviorSubject, type Observable } from 'rxjs';
import { environment } from '../../environments/environment';
import { HttpOauth } from '../core/requests/http-oauth';

@Service()
export class NotificationsService {
  private readonly http = inject(HttpOauth);

  /** Whether there are unread notifications; whoever counts them publishes here. */
  readonly hadUnRead = new BehaviorSubject(false);

  getReadCount(): Observable<number> {
    return this.http.get(`${environment.OVK_URL}notification/notRead/count`);
  }
}
