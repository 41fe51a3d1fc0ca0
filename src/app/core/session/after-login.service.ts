import { inject, injectAsync, Service } from '@angular/core';
import type { Observable } from 'rxjs';
import { environment } from '../../../environments/environment';
import { Runtime } from '../../platform/runtime';
import { HttpOauth } from '../requests/http-oauth';

interface Parameter {
  readonly value: string;
}

@Service()
export class AfterLoginService {
  private readonly http = inject(HttpOauth);
  private readonly runtime = inject(Runtime);
  private readonly push = injectAsync(() =>
    import('../push/push-notification.service').then((m) => m.PushNotificationService),
  );

  init(): void {
    this.useNativePlugin(async () => (await this.push()).initPush());
  }

  /** Runs work that only an app installed on a phone can do. */
  useNativePlugin(work: () => unknown): void {
    if (this.runtime.native) work();
  }

  getIndexDBRetryCount(): Observable<Parameter> {
    return this.http.get(`${environment.OVK_URL}param?code=CACHED_DB_RETRY_COUNT`);
  }

  getIndexDBWOMaxCount(): Observable<Parameter> {
    return this.http.get(`${environment.OVK_URL}param?code=MaxUploadWorkOrderThreshold`);
  }
}
