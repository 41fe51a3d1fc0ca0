import { inject, Service } from '@angular/core';
import type { Observable } from 'rxjs';
import { Api, apiPath } from '../../core/requests/api';

const moduleType = 'PATROL';

/** Whether the user is told of patrols that haven't begun in time. */
@Service()
export class SettingsService {
  private readonly api = inject(Api);

  getLatePatrolNotification(
    userId: number | string,
  ): Observable<readonly { readonly notificationStatus: boolean }[]> {
    return this.api.get(apiPath`patrol/notification/config/${userId}`, { moduleType });
  }

  setLatePatrolNotification(
    userId: number | string,
    status: boolean,
  ): Observable<{ readonly status: string }> {
    const path = apiPath`patrol/notification/set/status/${userId}`;
    return this.api.put(path, undefined, { moduleType, status }, { mayBeEmpty: false });
  }
}
