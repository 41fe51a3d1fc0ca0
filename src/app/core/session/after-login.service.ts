import { inject, injectAsync, Service } from '@angular/core';
import type { Observable } from 'rxjs';
import { environment } from '../../../environments/environment';
import { InitDataService } from '../init-data.service';
import { HttpOauth } from '../requests/http-oauth';

interface Parameter {
  readonly value: string;
}

@Service()
export class AfterLoginService {
  private readonly http = inject(HttpOauth);
  private readonly initData = inject(InitDataService);
  private readonly push = injectAsync(() =>
    import('../push/push-notification.service').then((m) => m.PushNotificationService),
  );

  init(): void {
    this.initData.useNativePlugin(async () => (await this.push()).initPush());
  }

  getIndexDBRetryCount(): Observable<Parameter> {
    return this.http.get(`${environment.OVK_URL}param?code=CACHED_DB_RETRY_COUNT`);
  }

  getIndexDBWOMaxCount(): Observable<Parameter> {
    return this.http.get(`${environment.OVK_URL}param?code=MaxUploadWorkOrderThreshold`);
  }
}
